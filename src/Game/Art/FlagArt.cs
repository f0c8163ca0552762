/*
 * Draws flags by laying plain shapes over each other, so the order of the fills decides what is
 * seen. Language flags go through Cloth, which rounds the corners and adds light; country flags
 * fill a flat square of 100. Bands and Pales feed Striped, Sign puts one shape on a ground, and
 * the remaining countries draw their own details over Square. DrawCrosses serves both formats
 * because it takes the height.
 */
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art;

/// <summary>The flags of the languages, three wide and two high, and of countries.</summary>
public static class FlagArt
{
    /// <summary>
    /// Two thirds of the width, which is 100.
    /// </summary>
    const float Height = 66.7f;
    /// <summary>
    /// For the square flags. The bar is centred on 50, but the upright runs from 28 to 46, nearer
    /// the left edge.
    /// </summary>
    const string NordicCross = "M28 0H46V41H100V59H46V100H28V59H0V41H28Z";

    public static readonly VectorSprite Turkish = Cloth("#E30A17", pen =>
    {
        // A crescent is a white disc with a smaller one in the ground's colour over it. The white
        // starts at 19.3 and the cover at 26.9, which leaves 7.6 at the left; at the right the
        // cover ends at 53.5, past the white's 52.7, and so opens the crescent.
        pen.Fill(Disc(36, Height / 2, 16.7f), Color.White);
        // Must have the same colour as the ground, or the cut shows as a disc.
        pen.Fill(Disc(40.2f, Height / 2, 13.3f), Color.Hex("#E30A17"));
        // The star is drawn around the origin, so that the turn is about its own centre.
        using (pen.At(57.4f, Height / 2, degrees: -90)) pen.Fill(Star(0, 0, 8.3f, inner: 0.382f), Color.White);
    });

    public static readonly VectorSprite English = Cloth("#16348C", pen => DrawCrosses(pen, Height));

    /// <summary>Square, to be worn as round avatars.</summary>
    public static readonly Dictionary<string, VectorSprite> ByCountry = new()
    {
        ["tr"] = Square("#E30A17", pen =>
        {
            // The sizes of the oblong flag times 1.5, as the height grows from 66.7 to 100, with
            // the group moved to the middle: it spans 17 to 84.5.
            pen.Fill(Disc(42, 50, 25), Color.White);
            pen.Fill(Disc(48.3f, 50, 20), Color.Hex("#E30A17"));
            using (pen.At(72, 50, degrees: -90)) pen.Fill(Star(0, 0, 12.5f, inner: 0.382f), Color.White);
        }),
        ["de"] = Bands("#151515", "#DD0000", "#FFCE00"),
        ["nl"] = Bands("#AE1C28", "#FFFFFF", "#21468B"),
        ["at"] = Bands("#C8102E", "#FFFFFF", "#C8102E"),
        ["bg"] = Bands("#FFFFFF", "#00966E", "#D62612"),
        ["ua"] = Bands("#0057B7", "#FFD700"),
        ["fr"] = Pales("#0055A4", "#FFFFFF", "#EF4135"),
        ["it"] = Pales("#009246", "#FFFFFF", "#CE2B37"),
        ["be"] = Pales("#151515", "#FDDA24", "#EF3340"),
        ["ro"] = Pales("#002B7F", "#FCD116", "#CE1126"),
        ["az"] = Square("#00B5E2", pen =>
        {
            // Reaches to the bottom edge; the green then covers its lower half.
            pen.Fill(Box(0, 33.3f, 100, 66.7f), Color.Hex("#EF3340"));
            pen.Fill(Box(0, 66.7f, 100, 33.3f), Color.Hex("#509E2F"));
            pen.Fill(Disc(47, 50, 13), Color.White);
            pen.Fill(Disc(50.5f, 50, 10.8f), Color.Hex("#EF3340"));
            pen.Fill(Star(59, 50, 7, points: 8, inner: 0.6f), Color.White);
        }),
        ["gb"] = Square("#16348C", pen => DrawCrosses(pen, height: 100)),
        ["ch"] = Sign("#DA291C", "M41 20H59V41H80V59H59V80H41V59H20V41H41Z", "#FFFFFF"),
        ["dk"] = Sign("#C8102E", NordicCross, "#FFFFFF"),
        ["se"] = Sign("#006AA7", NordicCross, "#FECC02"),
        ["fi"] = Sign("#FFFFFF", NordicCross, "#002F6C"),
        ["ie"] = Pales("#169B62", "#FFFFFF", "#FF883E"),
        ["pl"] = Bands("#FFFFFF", "#DC143C"),
        ["hu"] = Bands("#CE2939", "#FFFFFF", "#477050"),
        ["jp"] = Sign("#FFFFFF", Disc(50, 50, 27), "#BC002D"),
    };

    static VectorSprite Square(string ground, Action<Pen> draw) => Sketch.Flat(pen =>
    {
        pen.Fill(Box(0, 0, 100, 100), Color.Hex(ground));
        draw(pen);
    });

    static VectorSprite Sign(string ground, string shape, string color) => Square(ground, pen => pen.Fill(shape, Color.Hex(color)));

    /// <summary>
    /// Each stripe runs on to the far edge and the next covers the rest of it, so no gap can open
    /// between two.
    /// </summary>
    static VectorSprite Bands(params string[] colors) => Striped(colors, from => Box(0, from, 100, 100 - from));

    static VectorSprite Pales(params string[] colors) => Striped(colors, from => Box(from, 0, 100 - from, 100));

    static VectorSprite Striped(string[] colors, Func<float, string> restFrom) => Sketch.Flat(pen =>
    {
        // Three colours start at 0, 33.3 and 66.7, two at 0 and 50. The list must be drawn in
        // order, since a later stripe covers the earlier ones.
        foreach (var (index, color) in colors.Index()) pen.Fill(restFrom(100f * index / colors.Length), Color.Hex(color));
    });

    /// <summary>The upright and the slanted crosses of the British flag.</summary>
    static void DrawCrosses(Pen pen, float height)
    {
        // Both slants are one path, so that all of their white lies under all of their red.
        var saltire = Segment(0, 0, 100, height) + Segment(100, 0, 0, height);
        var cross = Segment(50, 0, 50, height) + Segment(0, height / 2, 100, height / 2);
        pen.Line(saltire, Color.White, 13);
        pen.Line(saltire, Color.Hex("#C8102E"), 4.4f);
        // Covers the middle of the slanted cross. The red of 13 on this 22 leaves 4.5 of white on
        // each side.
        pen.Line(cross, Color.White, 22);
        pen.Line(cross, Color.Hex("#C8102E"), 13);
    }

    /// <summary>Lit from above, with round corners.</summary>
    static VectorSprite Cloth(string ground, Action<Pen> draw) => Sketch.Flat(pen =>
    {
        var cloth = Box(0, 0, 100, Height, 8);
        // Holds to the end of the drawing, so crosses that run into the corners are cut to the
        // rounding.
        using var inside = pen.Inside(cloth);
        pen.Fill(cloth, Color.Hex(ground));
        draw(pen);
        // Comes last, to shade the drawing along with the ground: a little white above, clear in
        // between, a little black below.
        pen.Fill(cloth, Color.White.WithAlpha(0.14f), Color.White.WithAlpha(0), Color.Black.WithAlpha(0.1f));
    }, Height);
}
