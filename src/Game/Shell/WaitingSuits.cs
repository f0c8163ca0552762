/*
 * Build places the cards once, and OnUpdate then works out each height afresh from the engine's
 * clock, so no progress of a hop is kept between frames.
 */
using Tarvo.Rules.Cards;

namespace Tarvo.Game.Shell;

/// <summary>Four small cards, hopping one after the other while the whole game waits.</summary>
public sealed class WaitingSuits : View
{
    const float Width = 60, Height = 84, Step = 76, HopHeight = 26, HopsPerSecond = 0.9f, Lag = 0.12f;

    static readonly Suits[] order = [Suits.SPADES, Suits.HEARTS, Suits.CLUBS, Suits.DIAMONDS];

    static readonly VectorSprite face = Plates.Flat(Color.White, 9);

    Image[] suits = [];

    protected override Part[] Build()
    {
        // The centres come to -114, -38, 38 and 114.
        suits = [.. order.Select((suit, i) => Card(suit).AtCenter((i - 1.5f) * Step, 0, Width, Height))];
        return [Group([.. suits]).Sized(4 * Step, Height + 2 * HopHeight)];
    }

    static Image Card(Suits suit) => Panel(face, Panel(SuitShapes.Of(suit)).AtCenter(0, 0, 42, 42));

    protected override void OnUpdate()
    {
        for (var i = 0; i < suits.Length; i++)
        {
            // Cutting the sine's negative half to 0 rests a card for half of its 1.11 s cycle; the
            // last card runs 0.36 of a cycle behind the first.
            var height = HopHeight * Math.Max(0, Math.Sin(Math.Tau * (Engine.Time.Now * HopsPerSecond - i * Lag)));
            suits[i].Rect.Position = suits[i].Rect.Position with { Y = (float)height };
        }
    }
}
