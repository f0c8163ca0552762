using Tarvo.Rules.Cards;

namespace Tarvo.Game.Shell;

/// <summary>The four suits, hopping one after the other while the whole game waits.</summary>
public sealed class WaitingSuits : View
{
    const float Size = 64, Step = 84, HopHeight = 26, HopsPerSecond = 0.9f, Lag = 0.12f;

    static readonly Suits[] order = [Suits.SPADES, Suits.HEARTS, Suits.CLUBS, Suits.DIAMONDS];

    Image[] suits = [];

    protected override Part[] Build()
    {
        suits = [.. order.Select((suit, i) => Panel(SuitShapes.Outlined(suit)).AtCenter((i - 1.5f) * Step, 0, Size, Size))];
        return [Group([.. suits]).Sized(4 * Step, Size + 2 * HopHeight)];
    }

    protected override void OnUpdate()
    {
        for (var i = 0; i < suits.Length; i++)
        {
            var height = HopHeight * Math.Max(0, Math.Sin(Math.Tau * (Engine.Time.Unscaled * HopsPerSecond - i * Lag)));
            suits[i].Rect.Position = suits[i].Rect.Position with { Y = (float)height };
        }
    }
}
