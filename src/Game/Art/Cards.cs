using Tarvo.Game.Art.Pieces;
using Tarvo.Rules.Cards;

namespace Tarvo.Game.Art;

/// <summary>The 52 playing cards that come with the game and their back, in any <see cref="Size"/>.</summary>
public static class Cards
{
    public static readonly PackArt BuiltIn = CardStyle.Classic.ToPack();

    public static VectorSprite Back => BuiltIn.Back;

    /// <summary>The face of a card by its id; without one, the back.</summary>
    public static VectorSprite Of(int card) => BuiltIn.Of(card);

    public static Vector2 Size(float width) => new(width, MathF.Round(CardStyle.Height / 100 * width));

    public static Color ColorOf(Suits suit) => CardStyle.Classic.InkOf(suit);
}
