/*
 * Paints food and drink with a Pen on a canvas of about 100 by 100 units. What is served on a
 * plate calls Plate first and then builds upwards from it, with steam last where there is any.
 * Small repeated pieces are drawn around 0, 0 and placed with At. Patterns that run past their
 * shape are cut by a clip on the same outline. Only Tea takes a moment, which it passes on to the
 * steam; the rest are still.
 */
using static Tarvo.Game.Art.Hues;
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art.Drawings;

/// <summary>What is eaten and drunk at a table.</summary>
static class Treats
{
    /// <summary>
    /// Shared by the baklava, one of the cubes and the lower scoop.
    /// </summary>
    static readonly Color pistachio = Color.Hex("#7CB83C");

    public static void Tea(Pen pen) => Tea(pen, 0);

    public static void Tea(Pen pen, float moment)
    {
        const string glass = "M30 22H70C69 37 61 44 62 54C72 69 68 85 58 85H42C32 85 28 69 38 54C39 44 31 37 30 22Z";
        Plate(pen, 83, 39, 11);
        // The dots follow the curve of the plate: at x 20 and 80 they sit at y 85.2, in the middle
        // at 90.4.
        for (var i = -2; i <= 2; i++) pen.Fill(Oval(50 + 15 * i, 90.4f - 1.3f * i * i, 3.6f, 1.8f), Red);
        pen.Rim(glass, Silver);
        pen.Fill(glass, Color.Hex("#E4EEFA"));
        // Lies inside the outline of the glass and starts at y 32, which leaves an empty part
        // below the rim at 22.
        pen.Fill("M33.6 32H66.4C63 42 59 46 60 55C69 69 66 81 57 81H43C34 81 31 69 40 55C41 46 37 42 33.6 32Z",
            Color.Hex("#F0842A", "#C83A14", "#8A160C"));
        pen.Fill(Oval(50, 32, 16.4f, 2.6f), Color.Hex("#FFB05A"));
        pen.Line(Oval(50, 22, 20, 2.6f), Gold, 2);
        pen.Line("M43 59Q37 68 41 76M39 38L42 45", Color.White.WithAlpha(0.6f), 2.2f);
        pen.Solid(Box(70, 75, 10, 9, 1.5f), Snow);
        Effects.Steam(pen, 50, 17, moment);
    }

    public static void Coffee(Pen pen)
    {
        const string cup = "M20 38H74C74 62 68 80 56 81H38C26 80 20 62 20 38Z";
        Plate(pen, 80, 44, 13);
        pen.Line(Oval(50, 80, 38, 10), Navy, 1.6f);
        // Comes before the cup, which covers both ends of the handle.
        pen.Rod("M72 46C92 40 92 66 67 68", Gold, 4.6f);
        pen.Solid(cup, Snow);
        // The blue band runs from x 10 to 84, wider than the cup, and is cut to its sides here.
        using (pen.Inside(cup))
        {
            pen.Fill("M10 48Q47 60 84 48V64Q47 76 10 64Z", Navy.Lighter(0.1f), Navy);
            // The stars bend with the band, from y 62 in the middle to 59.2 at the ends. Testing
            // for 0 also works for negative i, as -1 % 2 is -1 in C#.
            for (var i = -2; i <= 2; i++) pen.Fill(Star(47 + 11 * i, 62 - 0.7f * i * i, 4.6f, 4, 0.45f), i % 2 == 0 ? Sky : Gold);
        }
        pen.Solid(Oval(47, 38, 27, 8), Gold);
        pen.Fill(Oval(47, 38, 24, 6), Cocoa, Brown);
        pen.Fill(Oval(44, 39, 13, 2.8f), Sand.WithAlpha(0.7f));
        Effects.Steam(pen, 47, 26, 0);
    }

    public static void Baklava(Pen pen)
    {
        Plate(pen, 70, 47, 21);
        // The rear piece is listed first, so the two in front overlap it.
        foreach (var (x, y) in ((float, float)[])[(50, 33), (29, 52), (70, 54)])
            using (pen.At(x, y))
            {
                pen.Solid("M-23 0H23V13L0 25L-23 13Z", Sand);
                // The green layer lies between the two brown lines and follows the same fold at
                // the front corner.
                pen.Line("M-22 7.6L0 19L22 7.6", pistachio.Darker(), 3.6f);
                pen.Line("M-22 3.4L0 15L22 3.4M-22 11.6L0 23L22 11.6", Brown, 0.7f);
                pen.Solid("M-23 0Q-12 -10 0 -13Q12 -10 23 0L0 12Z", Color.Hex("#F0A434"));
                pen.Fill(Disc(0, -3, 3.4f) + Disc(-5, -1, 2.4f) + Disc(5, -1, 2.4f) + Disc(0, 2, 2), pistachio);
            }
    }

    public static void Simit(Pen pen)
    {
        // Flattens the ring and its seeds together, as if seen at an angle.
        using var tilt = pen.Stretched(1, 0.88f);
        pen.Rod(Disc(50, 50, 33), Color.Hex("#C8762A"), 23);
        // The marks are given once for the top of the ring, which spans y 5.5 to 28.5, and
        // repeated in steps of 40 degrees.
        pen.Round(9, i =>
        {
            pen.Line("M42 7Q54 14 52 28", Cocoa.WithAlpha(0.45f), 1.6f);
            pen.Line("M57 11l2.4 1M63 17l1 2.4M57 21l2.2 -1M41 14l2.2 1.2M45 23l-2 1.6", Cream, 1.7f);
        });
    }

    public static void Delight(Pen pen)
    {
        Plate(pen, 73, 46, 18);
        (float, float, Color)[] cubes = [(31, 53, Pink), (69, 53, pistachio.Lighter()), (50, 27, Color.Hex("#FF6A84"))];
        // The upper cube is the last in the list, so it covers the two below and seems to rest on
        // them.
        foreach (var (x, y, color) in cubes)
            using (pen.At(x, y))
            {
                pen.Solid("M-18 -3L0 -11L18 -3V18L0 27L-18 18Z", color);
                // Darkens the right face, and the next line lightens the top; the left face keeps
                // the plain colour.
                pen.Shade("M0 6L18 -3V18L0 27Z", 0.12f);
                pen.Shine("M-18 -3L0 -11L18 -3L0 6Z", 0.75f);
                pen.Shine(Disc(-11, 9, 1) + Disc(-6, 16, 1.2f) + Disc(8, 11, 1) + Disc(12, 16, 1.1f) + Disc(-13, 15, 0.8f), 0.85f);
            }
    }

    public static void Cake(Pen pen)
    {
        Plate(pen, 83, 45, 11);
        pen.Solid("M16 46H84V78A34 10 0 0 1 16 78Z", Cocoa.Lighter(0.15f));
        pen.Line("M17.6 71Q50 85 82.4 71", Cream, 4);
        // The icing's uneven lower edge runs over the side painted before, which gives the drips.
        pen.Solid("M15 45A35 11 0 0 1 85 45V58Q80 66 75 59Q70 72 62 62Q56 68 50 63Q42 74 36 61Q30 66 26 59Q19 67 15 57Z", Pink);
        pen.Shine(Oval(50, 44, 31, 8), 0.35f);
        pen.Solid(Disc(28, 42, 5) + Disc(72, 42, 5) + Disc(39, 48, 5) + Disc(61, 48, 5), Red);
        // Follows the cherries and the light on the icing, so the candle stands in front of them.
        pen.Solid(Box(46.5f, 22, 7, 22, 2), Sky);
        pen.Solid("M50 3C54 9 57 12 56 16A6 6 0 0 1 44 16C43 12 47 9 50 3Z", Gold);
    }

    public static void IceCream(Pen pen)
    {
        const string cone = "M29 50H71L52 95Q50 98 48 95Z";
        pen.Solid(cone, Sand);
        // The waffle lines are drawn too long on purpose of the clip, which trims them to the
        // cone.
        using (pen.Inside(cone)) pen.Line("M30 52L62 84M42 50L68 74M56 50L72 64M70 52L38 84M58 50L32 74M44 50L28 64", Brown, 1.2f);
        // The scoops go on from the bottom up, and this one also hides the cone's upper edge.
        pen.Solid("M27 48C22 22 78 22 73 48Q78 57 68 57Q62 62 56 57Q50 64 43 57Q37 61 32 57Q22 57 27 48Z", pistachio.Lighter(0.35f));
        pen.Solid("M31 31C28 6 72 6 69 31Q72 39 63 38Q57 44 51 38Q44 43 38 38Q28 39 31 31Z", Pink);
        pen.Solid(Disc(52, 10, 6), Red);
    }

    public static void Tomato(Pen pen)
    {
        pen.Solid("M50 26C72 16 92 32 90 56C88 80 68 89 50 89C32 89 12 80 10 56C8 32 28 16 50 26Z", Red);
        pen.Line("M21 54Q21 41 31 37", Color.White.WithAlpha(0.6f), 4);
        // Flattened about its own middle at 50, 28, so the leaves get lower without moving away
        // from the stalk.
        using (pen.Stretched(1, 0.55f, 50, 28)) pen.Solid(Star(50, 28, 25, 6, 0.36f), Green);
        pen.Rod("M50 27Q49 17 55 12", Forest, 5);
    }

    /// <summary>
    /// The y is the plate's middle, not its edge. The inner oval scales with the plate, so for Tea
    /// 39 by 11 gives about 25.7 by 6.6.
    /// </summary>
    static void Plate(Pen pen, float y, float radiusX, float radiusY)
    {
        pen.Solid(Oval(50, y, radiusX, radiusY), Snow);
        pen.Fill(Oval(50, y - 0.5f, 0.66f * radiusX, 0.6f * radiusY), Silver.WithAlpha(0.6f));
    }
}
