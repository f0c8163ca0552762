/*
 * Draws numbered tiles, the fake okey and the back in four materials, and turns a style into a
 * PackArt. Ids run by colour and number, with FakeOkey following the last numbered tile and Back
 * below them all. ToPack and Put both end in Draw, which paints the bare block first and then one
 * of three faces on it. Numbers, marks and the star go through Engrave, which makes them look cut
 * into the material.
 */
using Tarvo.Rules.Tiles;
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art.Pieces;

/// <summary>How a pack of tiles looks. Each colour has a mark of its own, for those who can't tell colours apart.</summary>
/// <param name="Front">The edge that faces the player.</param>
/// <param name="Inks">By <see cref="TileColor"/>.</param>
/// <param name="Grain">Lines in the material.</param>
/// <param name="Ornament">The colour of the star on the back.</param>
sealed record TileStyle(Color Top, Color Bottom, Color Front, Color[] Inks, string Grain, Color Ornament)
{
    public const float Height = 138;

    /// <summary>In place of the id of a numbered tile.</summary>
    public const int FakeOkey = 52, Back = -1;

    /// <summary>
    /// The face ends at 116; the 22 below it, down to Height, are the front edge.
    /// </summary>
    const float ShadowReach = 16, FaceHeight = 116;

    const string Veins =
        "M-4 30Q14 34 24 20T52 6M24 20Q30 36 20 48M104 52Q84 58 80 76T52 100Q44 106 44 120M80 76Q92 84 102 82M-2 92Q12 88 20 102";
    const string Rings =
        "M12 0Q18 40 10 70T14 120M30 0Q38 30 31 60T34 120M56 0Q48 34 58 66T54 120M74 0Q68 40 78 76T74 120M90 0Q86 50 92 120";

    /// <summary>Around orange, which alone is too light to be read on ivory.</summary>
    static readonly Color orangeRim = Color.Hex("#9A5200");

    /// <summary>
    /// Must stand above the styles: static fields are filled in the order of the text, and Ivory
    /// and Marble would otherwise be given null. Both hold this same array, so a change to an entry
    /// would show in both.
    /// </summary>
    static readonly Color[] usual = Color.Hex("#D42F36", "#2467C9", "#EE8A10", "#20242E");

    public static readonly TileStyle
        Ivory = new(Color.Hex("#FFFDF4"), Color.Hex("#F4E9CF"), Color.Hex("#CDB98C"), usual, "", Color.Hex("#CDB98C")),
        Marble = new(Color.White, Color.Hex("#E2E9F2"), Color.Hex("#9FB0C8"), usual, Veins, Color.Hex("#2E9CAA")),
        Maple = new(Color.Hex("#FBE6BC"), Color.Hex("#EECB90"), Color.Hex("#B47C40"),
            Color.Hex("#C41E2A", "#1858B4", "#D86A00", "#20242E"), Rings, Color.Hex("#8A5224")),
        Onyx = new(Color.Hex("#3A4056"), Color.Hex("#1E2232"), Color.Hex("#B48C38"),
            Color.Hex("#FF6A6A", "#62B4FF", "#FFB830", "#F2F4FA"), "", Color.Hex("#E0B654"));

    /// <summary>
    /// Numbers count from 1. Number 7 in a colour of value 2 gives 26 + 6 = 32, and Draw gets back
    /// 32 / 13 = 2 and 32 % 13 + 1 = 7.
    /// </summary>
    public static int Id(int number, TileColor color) => 13 * (int)color + number - 1;

    /// <summary>
    /// One sprite more than the 52 numbered tiles, so that the fake okey is found at its own id.
    /// </summary>
    public PackArt ToPack() => new(
        [.. Enumerable.Range(0, FakeOkey + 1).Select(tile => Sketch.Flat(pen => Draw(pen, tile), Height, ShadowReach))],
        Sketch.Flat(pen => Draw(pen, Back), Height, ShadowReach),
        Sketch.Thing(pen =>
        {
            Put(pen, Back, 28, 46, 46, -9);
            Put(pen, Id(7, TileColor.RED), 71, 54, 46, 9);
        }));

    /// <summary>A tile as a part of a larger picture, by its middle.</summary>
    public void Put(Pen pen, int tile, float x, float y, float width, float degrees = 0) =>
        pen.Put(it => Draw(it, tile), x, y, width, degrees, Height);

    void Draw(Pen pen, int tile)
    {
        DrawBlock(pen);
        if (tile == Back) DrawBack(pen);
        else if (tile == FakeOkey) DrawFakeOkey(pen);
        else DrawNumber(pen, (TileColor)(tile / 13), tile % 13 + 1);
    }

    void DrawBlock(Pen pen)
    {
        var (block, face) = (Box(0, 0, 100, Height, 13), Box(0.8f, 0.8f, 98.4f, FaceHeight, 12.4f));
        pen.Shadow(Height, corner: 13, down: 6, blur: 11);
        // The whole block gets the colour of the front. The face then covers its upper part and
        // leaves the edge below.
        pen.Fill(block, Front.Lighter(0.3f), Front.Lighter(0.3f), Front.Lighter(0.25f), Front.Darker(0.06f));
        pen.Fill(face, Top, Bottom);
        // The lines start and end outside the sheet, at x -4 or 104 for instance, so they need the
        // clip to stop at the face.
        if (Grain != "")
            using (pen.Inside(face))
                pen.Line(Grain, Front.WithAlpha(0.3f), 1.4f);
        pen.Line("M4 14Q5 4.5 14 4H86M12 116H88", Top.Lighter(0.5f).WithAlpha(0.7f), 1.8f);
    }

    void DrawNumber(Pen pen, TileColor color, int number)
    {
        var ink = Inks[(int)color];
        Color? rim = color == TileColor.ORANGE ? orangeRim : null;
        Engrave(pen, Letters($"{number}", 50, 39, 68, widest: 74), ink, rim);
        pen.Fill(Disc(50, 90, 19), Front.WithAlpha(0.36f), Front.WithAlpha(0.06f));
        // The red mark is a ring, drawn as a line of 8 on radius 14 and so reaching from 10 to 18.
        // Engrave fills its shape and would make a full disc of it.
        if (color == TileColor.RED) pen.Line(Disc(50, 90, 14), ink, 8);
        else Engrave(pen, MarkOf(color), ink, rim);
    }

    /// <summary>
    /// Red never gets here, since DrawNumber draws its ring itself; the square is for the colour
    /// that remains. All marks lie around (50, 90), on the faint disc.
    /// </summary>
    static string MarkOf(TileColor color) => color switch
    {
        TileColor.BLUE => "M50 71L69 90L50 109L31 90Z",
        TileColor.ORANGE => "M50 71L67.5 101.5H32.5Z",
        _ => Box(36, 76, 28, 28, 2),
    };

    void DrawFakeOkey(Pen pen)
    {
        // Borrows the first two inks of the style, so the fake okey changes along with the
        // numbers.
        pen.Line(Disc(50, 58, 34), Inks[0], 5);
        Engrave(pen, Star(50, 59.5f, 26, inner: 0.45f), Inks[1]);
    }

    void DrawBack(Pen pen)
    {
        pen.Fill(Box(0.8f, 0.8f, 98.4f, FaceHeight, 12.4f), Front.WithAlpha(0.2f));
        pen.Line(Box(11, 11, 78, 96, 6) + Star(50, 59, 27, 8, 0.76f), Ornament, 2.4f);
        pen.Fill(Star(50, 59, 14, 8, 0.55f), Ornament);
    }

    /// <summary>
    /// The order makes the effect: a light copy 1.4 lower forms the lit lower lip, then comes the
    /// rim, then the ink. The rim's line is 3.4 wide and centred on the outline, so the ink covers
    /// its inner half and 1.7 stays visible.
    /// </summary>
    void Engrave(Pen pen, string shape, Color ink, Color? rim = null)
    {
        using (pen.At(0, 1.4f)) pen.Fill(shape, Top.Lighter(0.2f));
        if (rim is { } dark) pen.Line(shape, dark, 3.4f);
        pen.Fill(shape, ink.Darker(0.1f), ink);
    }
}
