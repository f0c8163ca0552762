/*
 * Paints four card backs, each a method that fits the DrawBack of a CardStyle. A back covers the
 * whole Field, adds its ornament and usually a Frame, and finishes with a motif around the middle,
 * (50, 71). CardStyle clips the pen to the card's border before it calls one, so the patterns may
 * run out to the edge. Grid repeats a shape over the sheet, and Rosette is the centrepiece that
 * Lattice and Medallion share.
 */
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art.Pieces;

/// <summary>The patterns on the backs of cards, around (50, 71).</summary>
static class CardBacks
{
    static string Field => Box(0, 0, 100, CardStyle.Height);
    static string Frame => Box(9, 9, 82, CardStyle.Height - 18, 3);

    public static void Lattice(Pen pen)
    {
        var blue = Color.Hex("#2C5CAC");
        pen.Radial(Field, 50, 71, 80, Color.Hex("#4680D6", "#1F478C"));
        using (pen.Inside(Frame))
        {
            // 20.5 is half the 41 from the middle to the frame's side, so the outer columns fall
            // on x 9 and 91. The radius is half the step, so neighbouring stars touch.
            pen.Line(Grid(20.5f, (x, y) => Star(x, y, 10.25f, 8, 0.76f)), Color.White.WithAlpha(0.26f), 0.8f);
            pen.Shine(Grid(20.5f, (x, y) => Star(x, y, 3.4f, 4, 0.5f)), 0.26f);
        }
        // Drawn after the clip has ended, which would have cut off the outer half of the line.
        pen.Line(Frame, Color.White.WithAlpha(0.7f), 1);
        Rosette(pen, blue.Darker(0.25f), Color.White);
    }

    public static void Moon(Pen pen)
    {
        var gold = Color.Hex("#F0C868");
        pen.Radial(Field, 50, 71, 80, Color.Hex("#3A3C8C", "#10142E"));
        // A fixed seed gives the same sky at each drawing. Every star takes its x and then its y
        // from it, so one more call in between would move all later stars.
        var sky = new Random(7);
        for (var i = 0; i < 44; i++)
            pen.Fill(Star(sky.Next(13, 88), sky.Next(13, 130), i % 5 == 0 ? 3.2f : 1.2f, 4, 0.35f), gold.WithAlpha(0.8f));
        // Hides the stars behind the moon.
        pen.Fill(Disc(50, 71, 27), Color.Hex("#1A1E48"));
        pen.Line(Frame + Disc(50, 71, 27), gold, 1);
        pen.Lit("M55 52A19.6 19.6 0 1 0 68 79A15.6 15.6 0 0 1 55 52Z", gold);
        pen.Sparkle(62, 66, 5.5f);
    }

    public static void Tulips(Pen pen)
    {
        var (cobalt, turquoise) = (Color.Hex("#1C48A0"), Color.Hex("#35B4BC"));
        pen.Fill(Field, cobalt);
        pen.Fill(Grid(10.25f, (x, y) => Star(x, y, 2.6f, 4, 0.5f)), turquoise.WithAlpha(0.7f));
        const string window = "M50 11C60 28 84 38 84 71C84 104 60 114 50 131C40 114 16 104 16 71C16 38 40 28 50 11Z";
        pen.Line(window, turquoise, 5);
        pen.Fill(window, Color.Hex("#FFFDF6"));
        // Draws the flower upright and then mirrored top to bottom about y 71.
        foreach (var side in (float[])[1, -1])
            using (pen.Stretched(1, side, 50, 71))
            {
                pen.Line("M50 71V52", Hues.Forest, 1.6f);
                pen.Both(() => pen.Fill("M50 70C38 70 27 64 26 51C36 53 44 60 50 70Z", turquoise));
                pen.Fill("M50 56C38 54 42 42 37 33Q44 35 46 41Q46 32 50 25Q54 32 54 41Q56 35 63 33C58 42 62 54 50 56Z",
                    Color.Hex("#D2382E"));
            }
        pen.Fill(Star(50, 71, 6.5f, 8, 0.7f), cobalt);
    }

    public static void Medallion(Pen pen)
    {
        var gold = Color.Hex("#F0C050");
        pen.Radial(Field, 50, 71, 80, Color.Hex("#C02A44", "#701026"));
        using (pen.Inside(Frame))
        {
            pen.Line(Grid(13.7f, (x, y) => Star(x, y, 6.85f, 2, 1)), gold.WithAlpha(0.3f), 0.7f);
            // Discs centred on the frame's corners, of which the clip leaves a quarter each.
            var corners = Disc(9, 9, 17) + Disc(91, 9, 17) + Disc(9, 133, 17) + Disc(91, 133, 17);
            pen.Fill(corners, Color.Hex("#14503E"));
            pen.Line(corners, gold, 1.2f);
        }
        pen.Line(Frame, gold, 1.6f);
        pen.Lit(Star(50, 35, 8, 4, 0.5f) + Star(50, 107, 8, 4, 0.5f), gold);
        Rosette(pen, Color.Hex("#14503E"), gold);
    }

    static void Rosette(Pen pen, Color ground, Color line)
    {
        pen.Fill(Star(50, 71, 28, 8, 0.77f), ground);
        pen.Line(Star(50, 71, 28, 8, 0.77f) + Disc(50, 71, 17.5f), line, 1.3f);
        // The petal is drawn on a sheet of its own and put down at width 31, so its outer tip, 48
        // from the middle, ends up 14.9 away, inside the ring of 17.5.
        pen.Put(_ => pen.Round(8, _ => pen.Fill("M50 42Q37 22 50 2Q63 22 50 42Z", line)), 50, 71, 31);
    }

    static string Grid(float step, Func<float, float, string> shape)
    {
        // Truncation keeps the centres on the sheet, and counting both ways from zero puts one
        // shape in the middle. A step of 20.5 gives 2 columns to each side and 3 rows up and down:
        // 5 by 7, 35 shapes.
        int columns = (int)(50 / step), rows = (int)(71 / step);
        return string.Concat(
            from row in Enumerable.Range(-rows, 2 * rows + 1)
            from column in Enumerable.Range(-columns, 2 * columns + 1)
            select shape(50 + column * step, 71 + row * step));
    }
}
