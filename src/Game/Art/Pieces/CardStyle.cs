/*
 * Draws playing cards in four styles and turns a style into a PackArt. A card is an int id from 0
 * to 51, or Back; Id composes it and Draw takes it apart again. All ways in lead to Draw: ToPack
 * wraps it in sprites, while Fan and Put place cards within a larger picture. Draw lays down
 * shadow, paper and border, then hands over to DrawFace or to the style's DrawBack. DrawFace
 * chooses between pips, ace and court, and adds the corner signs.
 */
using Tarvo.Game.Art.People;
using Tarvo.Rules.Cards;
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art.Pieces;

/// <summary>
/// How a pack of cards looks. A fan shows only the left third of a card, so that holds nothing but rank and suit;
/// pips and court figures stand in an arch beside it.
/// </summary>
/// <param name="Trim">The line around the arch.</param>
/// <param name="DrawBack">Fills the back inside its border.</param>
sealed record CardStyle(Color Paper, Color Red, Color Black, Color Trim, Action<Pen> DrawBack)
{
    public const float Height = 142;

    /// <summary>In place of a card's id.</summary>
    public const int Back = -1;

    /// <summary>
    /// ShadowReach is handed to the sprites as their margin, so that the shadow isn't counted in
    /// the card's size. Middle is the centre line of the Arch, halfway between 37 and 94.
    /// </summary>
    const float ShadowReach = 20, Middle = 65.5f;
    const string Arch = "M37 131V50C37 29 55 24 65.5 9C76 24 94 29 94 50V131Q94 136 89 136H42Q37 136 37 131Z";

    public static readonly CardStyle
        Classic = new(Color.White, Palette.RedSuit, Palette.BlackSuit, Color.Hex("#C6CFE0"), CardBacks.Lattice),
        Night = new(Color.Hex("#222C52"), Color.Hex("#FF7A78"), Color.Hex("#EEF2FF"), Color.Hex("#C9A24A"), CardBacks.Moon),
        Tulip = new(Color.Hex("#FFFDF6"), Color.Hex("#D2382E"), Color.Hex("#173A86"), Color.Hex("#4FBFC4"), CardBacks.Tulips),
        Palace = new(Color.Hex("#FFF3D4"), Color.Hex("#B81E34"), Color.Hex("#2A1E1A"), Color.Hex("#D9A636"), CardBacks.Medallion);

    /// <summary>
    /// A rank is its place here plus one, so the order is part of every card id.
    /// </summary>
    static readonly string[] ranks = ["A", "2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K"];

    static string Outline => Box(0, 0, 100, Height, 9);

    /// <summary>
    /// Thirteen ids to a suit. For a suit of value 1, "Q" gives 13 + 11 = 24; Draw gets back 24 /
    /// 13 = 1 and 24 % 13 + 1 = 12. The rank must be spelled as in ranks, because IndexOf answers
    /// -1 for anything else.
    /// </summary>
    public static int Id(string rank, Suits suit) => 13 * (int)suit + Array.IndexOf(ranks, rank);

    public Color InkOf(Suits suit) => suit is Suits.HEARTS or Suits.DIAMONDS ? Red : Black;

    /// <summary>
    /// The faces are listed in the order of their ids, so a card's id is also its index.
    /// </summary>
    public PackArt ToPack() => new(
        [.. Enumerable.Range(0, 52).Select(card => Sketch.Flat(pen => Draw(pen, card), Height, ShadowReach))],
        Sketch.Flat(pen => Draw(pen, Back), Height, ShadowReach),
        Sketch.Thing(pen =>
        {
            // The back goes first, so that the queen overlaps it.
            Put(pen, Back, 31, 48, 51, -9);
            Put(pen, Id("Q", Suits.HEARTS), 69, 52, 51, 9);
        }))
    {
        // Judged by the green of the paper: Night has 44 / 255 = 0.17 and counts as dark, the
        // other three lie above 0.9.
        IsDark = Paper.G < 0.5f,
    };

    /// <summary>Cards held in a hand, filling a square.</summary>
    public void Fan(Pen pen, params int[] cards)
    {
        // More than three cards are drawn smaller and closer together. The angles are balanced
        // around zero: three cards stand at -15.5, 0 and 15.5 degrees, four at -18, -6, 6 and 18.
        // No cards draw nothing.
        var (width, step) = cards.Length > 3 ? (44, 12f) : (49, 15.5f);
        for (var i = 0; i < cards.Length; i++)
            using (pen.Turned(step * (i - (cards.Length - 1) / 2f), 50, 112))
                Put(pen, cards[i], 50, 47, width);
    }

    /// <summary>A card as a part of a larger picture, by its middle.</summary>
    public void Put(Pen pen, int card, float x, float y, float width, float degrees = 0) =>
        pen.Put(it => Draw(it, card), x, y, width, degrees, Height);

    void Draw(Pen pen, int card)
    {
        pen.Shadow(Height, corner: 9, down: 3.5f, blur: 8);
        pen.Fill(Outline, Paper, Paper.Darker(0.06f));
        pen.Line(Box(0.4f, 0.4f, 99.2f, Height - 0.8f, 8.6f), Trim.Darker(0.1f), 0.8f);
        if (card != Back) DrawFace(pen, (Suits)(card / 13), card % 13 + 1);
        else
            using (pen.Inside(Box(5.5f, 5.5f, 89, Height - 11, 5)))
                DrawBack(pen);
    }

    void DrawFace(Pen pen, Suits suit, int rank)
    {
        var ink = InkOf(suit);
        pen.Fill(Arch, ink.WithAlpha(0.01f), ink.WithAlpha(0.05f));
        if (rank > 10) DrawCourt(pen, suit, rank);
        else if (rank == 1) DrawAce(pen, suit);
        else
            foreach (var (x, y) in Pips(rank))
                pen.Fill(SuitShapes.Path(suit, Middle + x, y, rank <= 3 ? 31 : rank <= 6 ? 25 : 22), ink);
        // Follows the contents, so the line covers the edge where a court figure was cut off.
        pen.Line(Arch, Trim, 1);
        // The two digits of "10" are allowed more width and sit a little further right.
        pen.Fill(Letters(ranks[rank - 1], rank == 10 ? 22.5f : 20, 20, 37, widest: rank == 10 ? 35 : 29), ink);
        pen.Fill(SuitShapes.Path(suit, 19.5f, 51, 27), ink);
    }

    void DrawAce(Pen pen, Suits suit)
    {
        var ink = InkOf(suit);
        pen.Fill(SuitShapes.Path(suit, Middle, 82, 54), ink.Lighter(0.14f), ink);
        // The inner line shows on red aces only; for the black suits its alpha is 0.
        pen.Line(SuitShapes.Path(suit, Middle, 82, 38), Paper.WithAlpha(suit is Suits.HEARTS or Suits.DIAMONDS ? 0.55f : 0), 1);
        foreach (var side in (float[])[1, -1])
            using (pen.Stretched(1, side, Middle, 82))
            {
                pen.Line("M51 116Q58 112 65.5 117Q73 112 80 116", Hues.Gold.Darker(0.15f), 1.3f);
                pen.Fill(Star(Middle, 123, 4, 4, 0.4f), Hues.Gold.Darker(0.15f));
            }
    }

    void DrawCourt(Pen pen, Suits suit, int rank)
    {
        // Holds until the method returns. The figure is put down 92 wide and the arch is only 57,
        // so without the clip it would run over the rank and suit.
        using var arch = pen.Inside(Arch);
        var person = Court(suit, rank);
        pen.Fill(Arch, person.Cloth.Lighter(0.3f).WithAlpha(0.5f), person.Cloth.WithAlpha(0.05f));
        pen.Put(person.Draw, Middle, 80, 92);
        pen.Lit(Disc(Middle, 124.5f, 9), Hues.Gold);
        pen.Fill(Disc(Middle, 124.5f, 7.4f), Color.White);
        // Takes the ink of Classic because the disc is white in every style. The pale "black" of
        // Night would vanish on it.
        pen.Fill(SuitShapes.Path(suit, Middle, 124.5f, 12), Classic.InkOf(suit));
    }

    /// <summary>
    /// Expects rank 11, 12 or 13; the last arm takes the king. Diamonds fall to the default arm of
    /// the suits. The kings of spades and diamonds are grey, the other two keep the hair of their
    /// suit.
    /// </summary>
    static Person Court(Suits suit, int rank)
    {
        var (cloth, hair, skin, tresses) = suit switch
        {
            Suits.CLUBS => (Hues.Forest, Cast.Black, Cast.Olive, Hair.Braids),
            Suits.HEARTS => (Palette.RedSuit, Cast.Auburn, Cast.Fair, Hair.Wavy),
            Suits.SPADES => (Hues.Navy, Cast.Black, Cast.Light, Hair.Long),
            _ => (Color.Hex("#E0602A"), Cast.Blond, Cast.Light, Hair.Long),
        };
        return rank switch
        {
            11 => new(Hair.Mane, hair, skin, Outfit.Uniform, cloth) { Hat = Hats.Feathered(cloth), Mouth = Mouth.Smirk },
            12 => new(tresses, hair, skin, Outfit.Gown, cloth) { Hat = Hats.Tiara, Mouth = Mouth.Smile, HasEarrings = true },
            _ => new(Hair.Mane, suit is Suits.SPADES or Suits.DIAMONDS ? Cast.Grey : hair, skin, Outfit.Robe, cloth)
            {
                Hat = Hats.Crown,
                Beard = Beard.Long,
                Mouth = Mouth.Smile,
            },
        };
    }

    static IEnumerable<(float X, float Y)> Pips(int rank)
    {
        // Each row holds two pips and each entry of between holds one in the middle. Seven is 3
        // rows and 1 single, ten is 4 rows and 2 singles. Only ranks 2 to 10 come here.
        float[] rows = rank switch { <= 3 => [], <= 5 => [56, 114], <= 8 => [52, 85, 118], _ => [50, 74, 98, 122] };
        float[] between = rank switch
        {
            2 => [60, 106],
            3 => [46, 81, 116],
            5 => [85],
            7 => [68.5f],
            8 => [68.5f, 101.5f],
            9 => [86],
            10 => [62, 110],
            _ => [],
        };
        // The distance of a pip from the middle. From seven on, pips are 22 wide with centres 32
        // apart; for four to six they are 25 wide and 28 apart.
        var apart = rank >= 7 ? 16 : 14;
        return [.. rows.SelectMany(y => new[] { (-apart, y), ((float)apart, y) }), .. between.Select(y => (0f, y))];
    }
}
