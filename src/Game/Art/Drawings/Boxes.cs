/*
 * Draws chests, gifts and jackpot pots on a sheet of 100 units, from back to front, so that later
 * shapes hide the ends of earlier ones. Chest is steered by one number, open, from which the lid,
 * the load, the glow and the clasp take their places. Whole and broken pots share PotBody and
 * differ in the outline of the bowl. The drawing methods keep no state, so the same arguments
 * repeat the same picture.
 */
using static Tarvo.Game.Art.Hues;
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art.Drawings;

/// <summary>What has something in it.</summary>
static class Boxes
{
    /// <summary>From the plainest chest to the richest.</summary>
    public static readonly (Color Body, Color Metal, Color? Jewel)[] Chests =
    [
        (Brown, Color.Hex("#8E9AB4"), null), (Forest, Bronze, null), (Color.Hex("#2E74D0"), Silver.Lighter(), Sky),
        (Color.Hex("#C8303C"), Gold, Green), (Purple, Gold, Red),
    ];

    /// <param name="open">From 0, shut, to 1, with the lid thrown back.</param>
    public static void Chest(Pen pen, int rank, float open, Action<Pen> load)
    {
        // The rank is not clamped here: one outside the table throws. ChestArt clamps it
        // beforehand.
        var (body, metal, jewel) = Chests[rank];
        // The lid's lower edge climbs from 52, shut, to 16, open. During the overshoot open
        // reaches about 1.1 and the edge about 12.4, which is why the glow and the clasp cap it at
        // 1.
        var edge = 52 - 36 * open;
        if (open > 0)
        {
            pen.Solid(Polygon([(12, edge), (88, edge), (84, 54), (16, 54)]), metal.Darker(0.12f));
            pen.Fill(Polygon([(18, edge + 2), (82, edge + 2), (79, 54), (21, 54)]), body.Darker(0.75f), body.Darker(0.35f));
            pen.Glow(50, 42, 44, Yellow.Lighter().WithAlpha(Math.Min(1, open)));
            // The load is cut off above the rising edge but may spill sideways. At half open the
            // edge is at 34 and the load still 9 units below its final place; the body, drawn
            // later, hides its foot.
            using (pen.Inside(Polygon([(-20, edge), (120, edge), (120, 60), (-20, 60)])))
            using (pen.At(0, 18 * (1 - open)))
                load(pen);
        }
        ChestBody(pen, body, metal);
        // Lid draws upwards from 0, so it is moved to the edge and flattened to 38 % of its
        // height, as if tipped back. That keeps its top on the sheet: 16 - 34.6 * 0.38 is about 3.
        using (pen.At(0, edge))
        using (pen.Stretched(1, 1 - 0.62f * open, 50, 0))
            Lid(pen, body, metal);
        Clasp(pen, metal, jewel, 52 + 6 * Math.Min(1, open));
        // The size is zero or less until the lid is half open, and grows to 7 when it is fully
        // open.
        pen.Sparkle(16, 30, 7 * (2 * open - 1));
        pen.Sparkle(84, 22, 9 * (2 * open - 1));
    }

    public static void Gift(Pen pen) => Gift(pen, Red, Gold);

    public static void Gift(Pen pen, Color paper, Color ribbon)
    {
        pen.Solid(Box(15, 46, 70, 47, 5), paper);
        pen.Solid(Box(42, 46, 16, 47), ribbon);
        pen.Shade(Box(15, 46, 70, 10), 0.25f);
        pen.Both(() =>
        {
            pen.Solid("M50 32C40 6 20 4 20 19C20 31 38 33 50 32Z", ribbon);
            pen.Fill("M45 29C38 17 28 14 28 20C28 26 38 28 45 29Z", ribbon.Darker(0.45f));
        });
        // The lid comes after the bow's loops and the box, and covers the seam between them; the
        // knot then hides where the loops meet.
        pen.Solid(Box(9, 32, 82, 19, 4), paper.Lighter(0.1f));
        pen.Solid(Box(40, 32, 20, 19), ribbon);
        pen.Solid(Box(43, 22, 14, 12, 5), ribbon.Lighter(0.15f));
    }

    /// <summary>A pot full of chips, marked with the game that it belongs to.</summary>
    public static void Pot(Pen pen, Color color, string sign)
    {
        // The chips go first, so that bowl and rim hide the lower part of the mound.
        pen.Put(Money.ChipMound, 50, 37, 100);
        PotBody(pen, color, "M20 44C2 62 14 90 50 90C86 90 98 62 80 44Z");
        pen.Solid(Box(12, 38, 76, 10, 5), color.Lighter(0.18f));
        pen.Solid(sign, Gold);
        pen.Sparkle(84, 20, 8);
    }

    /// <summary>The same pot without its rim, empty and cracked.</summary>
    public static void BrokenPot(Pen pen, Color color, string sign)
    {
        // One outline both draws the bowl and clips the sign, so the sign breaks off along the
        // same jagged edge.
        const string bowl = "M13 54L26 64L34 50L46 68L58 52L68 66L87 54C96 72 82 90 50 90C18 90 4 72 13 54Z";
        pen.Solid("M16 50L30 56L40 42L52 58L62 42L72 56L84 50L76 70H24Z", color.Darker(0.5f));
        PotBody(pen, color, bowl);
        using (pen.Inside(bowl)) pen.Solid(sign, Gold);
        pen.Line("M46 68L52 76L46 84M68 66L63 75", color.Darker(0.6f), 2.5f);
        pen.Solid("M2 86L14 78L20 92L8 95ZM82 94L93 80L99 92Z", color.Lighter(0.1f));
    }

    /// <summary>
    /// The feet come before the bowl, which covers their upper ends.
    /// </summary>
    static void PotBody(Pen pen, Color color, string bowl)
    {
        pen.Both(() => pen.Solid("M28 82L23 94H34L40 86Z", color.Darker(0.3f)));
        pen.Solid(bowl, color);
        pen.Shine("M21 56Q15 68 24 78Q22 66 27 56Z", 0.3f);
    }

    static void ChestBody(Pen pen, Color body, Color metal)
    {
        pen.Solid("M11 52H89L86 90H14Z", body.Darker(0.08f));
        pen.Line("M13 68H87M14 78H86", body.Darker(0.45f), 1);
        pen.Both(() =>
        {
            pen.Solid("M10 52H23L24.6 92H12.6Z", metal);
            pen.Fill(Disc(17.4f, 67, 1.5f) + Disc(18, 78, 1.5f), metal.Darker(0.5f));
        });
        pen.Solid(Box(11, 85, 78, 7, 2), metal);
        pen.Solid(Box(8, 52, 84, 7, 2), metal);
    }

    /// <summary>Its lower edge is at 0.</summary>
    static void Lid(Pen pen, Color body, Color metal)
    {
        pen.Solid("M11 0C9 -22 16 -33 28 -33H72C84 -33 91 -22 89 0Z", body);
        pen.Line("M12 -15H88M16 -25H84", body.Darker(0.35f), 1);
        pen.Both(() =>
        {
            pen.Solid("M9.6 0C8 -22 14 -34.6 26 -34.6H33C25 -32 22 -20 23 0Z", metal);
            pen.Fill(Disc(16.4f, -13, 1.5f) + Disc(20, -25, 1.5f), metal.Darker(0.5f));
        });
        pen.Solid(Box(8, -7, 84, 7, 2), metal);
    }

    static void Clasp(Pen pen, Color metal, Color? jewel, float y)
    {
        using var place = pen.At(0, y);
        pen.Solid("M39 -8Q50 -13 61 -8V8Q58 15 50 18Q42 15 39 8Z", metal.Lighter(0.15f));
        // Paths are strings, so a disc and a slot joined with + make one keyhole, filled in one
        // go. It stands in where the chest has no jewel.
        if (jewel is { } stone) pen.Solid("M50 -5L56.6 3L50 12L43.4 3Z", stone);
        else pen.Fill(Disc(50, 0, 3.6f) + "M48.4 1H51.6L53 10H47Z", Coal);
    }
}
