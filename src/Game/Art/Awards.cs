/*
 * Builds the award pictures once, as static fields, and hands out the stored sprites. Cups and
 * medals are arrays of four: three for the numbered places and a last one for any other place,
 * with IndexOf turning a place into the index. Jackpots are stored as pairs, whole and broken,
 * under their game family. Static fields are set from top to bottom, so metals has to stay above
 * the two arrays that read it.
 */
using Tarvo.Game.Art.Drawings;
using Tarvo.Rules.Cards;

namespace Tarvo.Game.Art;

/// <summary>Cups, medals and pots. A place below the third has no metal and no number.</summary>
public static class Awards
{
    static readonly Color[] metals = [Hues.Gold, Hues.Silver, Hues.Bronze, Hues.Blue];

    static readonly VectorSprite[] cups =
        [.. metals.Select((metal, i) => Sketch.Thing(pen => Prizes.Cup(pen, metal, Sign(i + 1, 33, 30))))];
    static readonly VectorSprite[] medals =
        [.. metals.Select((metal, i) => Sketch.Thing(pen => Prizes.Medal(pen, metal, Sign(i + 1, 63, 38))))];

    /// <summary>
    /// A family without an entry here makes both jackpot lookups throw KeyNotFoundException, so a
    /// new one needs its pot added.
    /// </summary>
    static readonly Dictionary<MAIN_GAME_TYPES, (VectorSprite Whole, VectorSprite Broken)> pots = new()
    {
        [MAIN_GAME_TYPES.BATAK] = Pot(Hues.Slate, SuitShapes.Path(Suits.SPADES, 50, 68, 32)),
        [MAIN_GAME_TYPES.PISTI] = Pot(Hues.Wine, SuitShapes.Path(Suits.DIAMONDS, 50, 68, 32)),
        [MAIN_GAME_TYPES.OKEY] = Pot(Hues.Navy.Lighter(0.1f), Paths.Star(50, 69, 16)),
    };

    /// <summary>The height of <see cref="Ribbon"/> as a part of its width.</summary>
    public const float RibbonRatio = 0.22f;

    /// <summary>For a headline. Its ends are folded back.</summary>
    public static readonly VectorSprite Ribbon = Sketch.Flat(DrawRibbon, 100 * RibbonRatio, margin: 2);

    public static readonly VectorSprite
        TeamCup = Sketch.Thing(Prizes.TeamCup),
        Crown = Sketch.Thing(Prizes.Crown),
        Star = Sketch.Thing(Prizes.Star);

    public static VectorSprite Cup(int place) => cups[IndexOf(place)];
    public static VectorSprite Medal(int place) => medals[IndexOf(place)];
    public static VectorSprite Jackpot(MAIN_GAME_TYPES family) => pots[family].Whole;
    public static VectorSprite BrokenJackpot(MAIN_GAME_TYPES family) => pots[family].Broken;

    static (VectorSprite, VectorSprite) Pot(Color color, string sign) =>
        (Sketch.Thing(pen => Boxes.Pot(pen, color, sign)), Sketch.Thing(pen => Boxes.BrokenPot(pen, color, sign)));

    /// <summary>
    /// The tails come first, then the dark folds, then the band, which hides their inner ends.
    /// </summary>
    static void DrawRibbon(Pen pen)
    {
        var cloth = Hues.Red;
        pen.Solid("M1 6H18V21H1L5 13.5Z", cloth.Darker(0.25f));
        pen.Solid("M99 6H82V21H99L95 13.5Z", cloth.Darker(0.25f));
        pen.Fill("M10 17L18 21V17ZM90 17L82 21V17Z", cloth.Darker(0.6f));
        pen.Solid("M10 2Q50 -1 90 2V17.5Q50 14.5 10 17.5Z", cloth);
    }

    /// <summary>
    /// Place 2 gives 1, while 0, -5 and 9 give 3, so the index stays within the four pictures.
    /// </summary>
    static int IndexOf(int place) => place is >= 1 and <= 3 ? place - 1 : 3;

    /// <summary>
    /// On a cup, place 4 gets a star at y 34 with size 0.45 * 30 = 13.5.
    /// </summary>
    static string Sign(int place, float y, float size) =>
        place <= 3 ? Paths.Letters($"{place}", 50, y, size) : Paths.Star(50, y + 1, 0.45f * size);
}
