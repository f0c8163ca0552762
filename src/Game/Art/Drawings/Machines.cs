/*
 * Paints the gear of the mini-games with a Pen, on a canvas of roughly 100 by 100 units whose
 * middle is 50, 50. The methods keep no state: a drawing is a fixed run of pen calls from back to
 * front, so moving a line changes what covers what. Larger pictures take in smaller ones by
 * handing a drawing to Put with a place, a size and a turn, as Dice and Roulette do with Die.
 * Turns, shifts and clips last until their using ends, so its scope decides which shapes they
 * touch.
 */
using static Tarvo.Game.Art.Hues;
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art.Drawings;

/// <summary>What the mini-games are played with.</summary>
static class Machines
{
    public static void Wheel(Pen pen) => Wheel(pen, [Red, Yellow, Green, Blue, Violet, Orange, Teal, Pink]);

    /// <summary>
    /// The colours alternate so that the last Cream also differs from the first Purple, which it
    /// touches when the circle closes.
    /// </summary>
    public static void GoldenWheel(Pen pen) => Wheel(pen, [Purple, Cream, Wine, Cream, Purple, Cream, Wine, Cream]);

    public static void Slot(Pen pen)
    {
        // The arm comes first so that the red body, which reaches x 82, hides its lower end at x
        // 80.
        pen.Rod("M80 62H87Q91 62 91 56V30", Silver, 4.4f);
        pen.Solid(Disc(91, 25, 6.5f), Red);
        pen.Solid("M20 26C22 2 66 2 68 26Z", Gold);
        pen.Solid(Star(44, 17, 7.5f), Snow);
        pen.Solid(Box(6, 24, 76, 58, 9), Red);
        pen.Solid(Box(10.5f, 30, 67, 38, 6), Gold);
        // The windows start at x 14, 34.5 and 55. With a width of 19 that leaves gaps of 1.5, and
        // the sevens at 23.5, 44 and 64.5 fall on their middles.
        for (var i = 0; i < 3; i++)
        {
            pen.Fill(Box(14 + 20.5f * i, 33.5f, 19, 31, 2.5f), Silver, Color.White, Color.White, Silver);
            pen.Fill(Letters("7", 23.5f + 20.5f * i, 49, 26), Red, Wine);
        }
        pen.Solid("M8 74H80L85 86V92H3V86Z", Wine);
        pen.Solid(Oval(22, 81, 6, 3) + Oval(38, 81, 6, 3), Yellow);
        pen.Solid(Oval(62, 81, 11, 3.4f), Green);
    }

    public static void ScratchCard(Pen pen)
    {
        // The block ends before the chip is drawn, so the chip gets its own turn of 15 and not the
        // card's -10 on top.
        using (pen.Turned(-10))
        {
            pen.Solid(Box(14, 8, 66, 82, 8), Blue);
            pen.Fill(Star(47, 20, 7) + Star(32, 21, 4.6f) + Star(62, 21, 4.6f), Yellow);
            pen.Solid(Box(21, 31, 52, 51, 5), Silver);
            pen.Line("M29 52L46 38L30 65L60 39L36 74L65 50L54 72", Cream, 10);
            pen.Put(Money.Gem, 46, 56, 32);
        }
        pen.Put(Money.Chip, 77, 75, 38, 15);
    }

    public static void Plinko(Pen pen, Color board, params Color[] balls)
    {
        pen.Solid("M42 10Q50 2 58 10L94 74V86Q94 92 88 92H12Q6 92 6 86V74Z", board);
        // Row n has n + 1 pegs, 16 apart, and moves left by 8 a row to stay centred on 50. The
        // last row, 3, has pegs at x 26, 42, 58 and 74.
        for (var row = 0; row < 4; row++)
            for (var peg = 0; peg <= row; peg++)
                pen.Lit(Disc(50 + 16 * peg - 8 * row, 27 + 13.5f * row, 2.8f), Snow);
        Color[] pockets = [Red, Orange, Yellow, Orange, Red];
        for (var i = 0; i < pockets.Length; i++) pen.Solid(Box(11 + 16 * i, 77, 14, 11, 3), pockets[i]);
        (float X, float Y)[] places = [(62, 28), (33, 44), (60, 63)];
        // Zip stops at the shorter list: there are three places, so a fourth ball is not drawn,
        // and without balls the board stays empty.
        foreach (var (ball, (x, y)) in balls.Zip(places))
        {
            pen.Solid(Disc(x, y, 8.5f), ball);
            pen.Shine(Disc(x - 2.6f, y - 3, 2.4f), 0.8f);
        }
    }

    public static void Plane(Pen pen)
    {
        pen.Line("M4 92Q20 88 30 76M16 96Q28 93 36 85", Color.White.WithAlpha(0.7f), 3);
        // Starts after the two trails, which keep their own direction, and tilts the rest up to
        // the end of the method.
        using var climb = pen.Turned(-22);
        pen.Solid("M50 44L44 22Q50 18 56 22L68 44Z", Wine);
        pen.Solid("M8 50L4 28Q10 24 15 29L28 46Z", Gold);
        pen.Solid("M48 41C52 28 66 28 72 41Z", Sky);
        pen.Solid("M6 48C30 42 60 37 80 39Q88 40 88 51Q88 62 78 63C52 64 26 59 6 53Z", Red);
        pen.Line("M20 50.4L78 47", Snow, 3);
        pen.Solid("M46 54H68L52 84Q44 88 37 83Z", Gold);
        pen.Solid("M12 52H26L15 65Q10 66 8 63Z", Gold);
        pen.Solid(Oval(91, 51, 2.6f, 21), Silver);
        pen.Solid("M87 44Q98 46 98 51Q98 56 87 58Z", Gold);
    }

    public static void Dice(Pen pen)
    {
        // The smaller die is painted first, so the larger one in front overlaps it.
        pen.Put(it => Die(it, Snow, Coal), 68, 37, 60, 14);
        pen.Put(it => Die(it, Red, Snow), 35, 62, 68, -10);
    }

    public static void Roulette(Pen pen)
    {
        // The drawing ignores its argument and uses the outer pen, so it counts on Put having
        // moved and scaled that same pen.
        pen.Put(_ =>
        {
            pen.Solid(Disc(50, 50, 47), Brown);
            // Fourteen pockets take 25.7 degrees each; wedges of 26 overlap slightly and leave no
            // seams. Pocket 0 is green, odd ones are dark and even ones red, so no two neighbours
            // match, not even 13 and 0.
            pen.Round(14, i => pen.Fill(Wedge(50, 50, 40, 0, 26), i == 0 ? Green : i % 2 == 0 ? Red : Coal));
            pen.Line(Disc(50, 50, 40), Gold, 2);
            pen.Solid(Disc(50, 50, 23), Brown.Darker());
            pen.Rod("M38 38L62 62M62 38L38 62", Gold, 4);
            pen.Solid(Disc(50, 50, 6), Gold);
        }, 45, 44, 86);
        pen.Put(it => Die(it, Snow, Coal), 75, 73, 48, 10);
    }

    public static void Football(Pen pen)
    {
        var ball = Disc(50, 50, 45);
        pen.Solid(ball, Snow);
        // The outer patches reach y 0 while the ball starts at y 5, so without the clip they would
        // stick out over its edge.
        using var inside = pen.Inside(ball);
        using var tilt = pen.Turned(12);
        // The five corners lie 72 degrees apart at radius 16. The first is at 50, 34, just where
        // the seam below begins.
        pen.Fill(Polygon(Enumerable.Range(0, 5).Select(i => Around(50, 50, 16, 72 * i))), Slate, Coal);
        pen.Round(5, _ =>
        {
            pen.Line("M50 34V22M64 12L82 25", Slate, 1.5f);
            pen.Fill("M50 23L35 13L40 0H60L65 13Z", Coal);
        });
        // Comes last to shade the patches along with the white. The middle colour has no opacity,
        // so the pattern stays clear between the highlight and the dark edge.
        pen.Radial(ball, 42, 36, 62, Color.White.WithAlpha(0.15f), Color.White.WithAlpha(0), Navy.WithAlpha(0.35f));
    }

    public static void Horse(Pen pen) => Horse(pen, Brown, Cocoa.Darker(0.3f));

    /// <summary>Head and neck, looking right.</summary>
    public static void Horse(Pen pen, Color coat, Color mane, Color? bridle = null)
    {
        pen.Solid("M54 16C38 10 26 18 16 22L25 27C16 32 12 40 6 46L16 47C9 55 8 64 4 72L14 70Q10 80 11 88L40 70Z", mane);
        // One ear goes under the head and is darker, the other is painted after it, which gives
        // the head depth.
        pen.Solid("M56 20L60 4Q67 12 65 24Z", coat.Darker(0.2f));
        pen.Solid("M17 90C17 56 26 26 50 19C60 17 68 22 73 31L92 56C97 63 92 72 84 72C79 72 76 68 71 65C65 63 59 62 55 58"
            + "C56 70 62 78 68 90Q42 98 17 90Z", coat);
        pen.Line("M55 58Q47 52 49 42", coat.Darker(0.35f), 1.6f);
        pen.Fill("M68 27L72 31L90 55L85 54Z", Cream);
        pen.Solid("M44 24Q41 12 47 5Q55 12 54 22Z", coat);
        pen.Solid("M52 18Q66 14 72 28Q62 28 52 18Z", mane);
        // Without a bridle colour the straps are red.
        pen.Line("M83 47L73 64M77 56L48 28M75 60Q52 80 22 70", bridle ?? Red, 2.8f);
        pen.Lit(Disc(76, 58, 3), Gold);
        pen.Fill(Oval(66, 36, 3, 3.4f) + Oval(88, 61, 1.8f, 2.4f), Coal);
        pen.Shine(Disc(67, 35, 1), 1);
    }

    public static void Horseshoe(Pen pen)
    {
        pen.Solid("M20 8H40L38 18C24 42 28 74 50 74C72 74 76 42 62 18L60 8H80V17C100 52 86 94 50 94C14 94 0 52 20 17Z", Gold);
        // Three holes are given for the left arm; Both adds their mirror images on the right.
        pen.Both(() => pen.Fill(Disc(24, 34, 2.6f) + Disc(21, 54, 2.6f) + Disc(30, 75, 2.6f), Cocoa));
    }

    /// <summary>Seen from above a corner: one, two and three.</summary>
    static void Die(Pen pen, Color color, Color pips)
    {
        // The outline has the plain colour. A light layer makes the top face and a dark one the
        // right face, so the left face is what remains untouched.
        pen.Solid("M45 7Q50 4.4 55 7L86 24Q90 26 90 31V68Q90 73 86 75L55 93Q50 95.6 45 93L14 75Q10 73 10 68V31Q10 26 14 24Z", color);
        pen.Shine("M50 7L87 27.4L50 48L13 27.4Z", 0.3f);
        pen.Shade("M52 51L90 30V68Q90 73 86 75L52 94Z", 0.16f);
        // The single pip is red on a Snow die, whatever pip colour was asked for; other dice use
        // the given colour.
        pen.Fill(Oval(50, 27, 9, 5.4f), color == Snow ? Red : pips);
        pen.Fill(Oval(22, 48, 4.6f, 6) + Oval(38, 74, 4.6f, 6), pips);
        pen.Fill(Oval(61, 77, 4.4f, 5.6f) + Oval(70.5f, 61, 4.4f, 5.6f) + Oval(80, 45, 4.4f, 5.6f), pips);
    }

    /// <summary>
    /// Expects eight fields: the wedges are fixed at 45 degrees, so fewer would leave gaps and more
    /// would overlap. Starting at -22.5 centres the first field under the pointer.
    /// </summary>
    static void Wheel(Pen pen, Color[] fields)
    {
        using (pen.At(0, 2))
        {
            pen.Solid(Disc(50, 50, 44), Gold);
            pen.Round(fields.Length, i => pen.Fill(Wedge(50, 50, 36, -22.5f, 45), fields[i].Darker(0.08f), fields[i].Lighter(0.2f)));
            pen.Line(Disc(50, 50, 36), Gold.Rim(), 1.2f);
            pen.Round(12, _ => pen.Fill(Disc(50, 10, 2), Color.White));
            pen.Solid(Disc(50, 50, 10), Gold);
            pen.Fill(Star(50, 50.4f, 6.4f), Gold.Darker(0.45f));
        }
        // Drawn outside the shifted block, so the pointer keeps its place at the top edge.
        pen.Solid("M41 4H59L50 24Z", Snow);
    }
}
