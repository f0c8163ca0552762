/*
 * Draws buildings, trees and other scenery on a sheet of 100 units where y grows downwards, with
 * the foot of most of them at 98. Parts are laid from back to front: masts, flags and trunks go
 * first, and what stands before them hides their ends. Castle is put together from Tower, which
 * plants a Flag of its own, and Tent uses Flag directly. Where a pattern has to follow a curved or
 * slanting outline, that outline is kept as a constant, used once to draw and once to clip.
 */
using static Tarvo.Game.Art.Hues;
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art.Drawings;

/// <summary>What stands in a landscape. All stand on the lower edge of their sheet.</summary>
static class Landmarks
{
    static readonly Color stone = Color.Hex("#F6DDB0"), tuff = Color.Hex("#EDB387");

    public static void Castle(Pen pen)
    {
        // The middle tower stands behind the wall and so comes before it; the side towers come
        // after and cover the wall's ends.
        Tower(pen, 50, 36, 22, Red);
        pen.Solid("M16 98V64H22V68H27V64H33V68H38V60H44V64H47V60H53V64H56V60H62V68H67V64H73V68H78V64H84V98Z", stone.Darker(0.08f));
        // Both mirrors the whole tower, so the one at 15 also appears at 85, with its flag flying
        // the other way.
        pen.Both(() => Tower(pen, 15, 54, 17, Blue));
        pen.Solid("M41 98V84A9 9 0 0 1 59 84V98Z", Cocoa);
        pen.Fill("M43.5 98V84A6.5 6.5 0 0 1 56.5 84V98Z", Yellow, Orange);
        pen.Both(() => pen.Solid("M28 74H36V88L32 85L28 88Z", Wine));
        pen.Fill(Star(50, 69, 3.6f), Gold.Darker(0.2f));
    }

    public static void Lighthouse(Pen pen)
    {
        const string body = "M41 36H59L65 88H35Z";
        pen.Solid("M16 98Q20 84 36 85H64Q82 84 86 98Z", Slate);
        pen.Solid(body, Snow);
        // The bands are 40 wide, more than the tower, and clipping gives them its slanting sides.
        using (pen.Inside(body)) pen.Fill(Box(30, 48, 40, 10) + Box(30, 70, 40, 10), Red);
        pen.Solid(Box(43, 20, 14, 14, 1), Yellow);
        pen.Solid(Box(37, 32, 26, 5, 2), Coal);
        pen.Solid("M39 21L50 7L61 21Z", Red);
    }

    public static void Boat(Pen pen)
    {
        // The mast runs down to 78, and the hull, from 74, hides its foot.
        pen.Rod("M50 8V78", Brown, 3);
        pen.Solid("M54 12Q84 38 84 68H54Z", Snow);
        pen.Solid("M46 22Q28 44 18 68H46Z", Red);
        pen.Solid("M8 74H94Q86 94 70 94H28Q14 92 8 74Z", Brown);
        pen.Line("M16 81H86", Gold, 2);
    }

    public static void Balloon(Pen pen, Color cloth, Color stripe)
    {
        const string envelope = "M42 72C34 60 18 52 18 34C18 -6 82 -6 82 34C82 52 66 60 58 72Z";
        pen.Both(() => pen.Line("M43 72L45 86", Cocoa, 1.4f));
        pen.Solid(envelope, cloth);
        // A wide oval of stripe with a narrow one of cloth on top leaves two curved stripes. Both
        // ovals reach past the envelope, hence the clipping.
        using (pen.Inside(envelope))
        {
            pen.Lit(Oval(50, 34, 21, 42), stripe);
            pen.Lit(Oval(50, 34, 8, 42), cloth);
        }
        pen.Shine(Oval(33, 22, 4, 9), 0.35f);
        pen.Solid(Box(43, 84, 14, 11, 2), Brown);
    }

    /// <summary>A cone of soft rock with a hard cap, and rooms cut into it.</summary>
    public static void FairyChimney(Pen pen)
    {
        pen.Solid("M24 98C36 76 40 48 43 24H57C60 48 66 76 78 98Z", tuff);
        pen.Shade("M53 25H57C60 48 66 76 77 97H62C58 74 55 48 53 25Z");
        // The cap is drawn over the cone and hides its flat top.
        pen.Solid("M33 27Q42 18 49 3Q58 18 67 27Q50 33 33 27Z", Brown.Darker(0.15f));
        pen.Fill("M43 97V86A5 5 0 0 1 53 86V97Z" + Box(46, 48, 5, 8, 2.5f), Cocoa);
        pen.Fill(Box(52, 66, 5, 7, 2.5f), Yellow);
    }

    public static void Windmill(Pen pen)
    {
        pen.Solid("M38 44H62L68 98H32Z", Snow);
        pen.Solid("M34 46L50 26L66 46Z", Red);
        pen.Fill("M45 97V86A5 5 0 0 1 55 86V97Z", Cocoa);
        // The sails stand at 30, 120, 210 and 300 degrees about the hub, whose disc then covers
        // where they meet.
        for (var sail = 0; sail < 4; sail++)
            using (pen.Turned(30 + 90 * sail, 50, 42))
                pen.Solid("M49 42V4H61L52 32V42Z", Cream);
        pen.Solid(Disc(50, 42, 3.5f), Brown);
    }

    public static void Tent(Pen pen)
    {
        const string cloth = "M50 34Q64 58 88 68L92 98H8L12 68Q36 58 50 34Z";
        // The pole's foot at 36 lies just below the peak at 34, so the cloth, drawn next, hides
        // it.
        Flag(pen, 50, 36, 18, Gold);
        pen.Solid(cloth, Cream);
        using (pen.Inside(cloth)) pen.Both(() => pen.Lit("M50 30L20 68L18 99H32L35 68Z", Red));
        pen.Line("M12 68Q50 76 88 68", Gold, 3);
        pen.Fill("M50 74L60 97H40Z", Cocoa);
    }

    public static void Pine(Pen pen, Color needles)
    {
        pen.Solid(Box(45, 80, 10, 18, 2), Brown);
        // From the lowest tier up: each one overlaps the tier below and is a shade lighter.
        pen.Solid("M50 34L80 84Q50 92 20 84Z", needles.Darker(0.1f));
        pen.Solid("M50 16L73 60Q50 68 27 60Z", needles);
        pen.Solid("M50 2L66 37Q50 43 34 37Z", needles.Lighter(0.1f));
    }

    public static void Tree(Pen pen, Color leaves)
    {
        pen.Solid("M45 60H55L58 98H42Z", Brown);
        pen.Solid("M28 72C4 70 4 40 24 37C22 6 74 2 76 35C98 40 96 70 72 72Q50 80 28 72Z", leaves);
        pen.Shine(Oval(40, 28, 9, 6) + Oval(22, 50, 5, 4), 0.25f);
    }

    /// <summary>A round stone to stand on.</summary>
    public static void Pedestal(Pen pen, Color color)
    {
        // The darker oval, 12 units lower, shows below the upper one as the side of the stone.
        pen.Solid(Oval(50, 58, 47, 38), color.Darker(0.4f));
        pen.Solid(Oval(50, 46, 47, 38), color);
        pen.Line(Oval(50, 46, 38, 29.5f), Color.White.WithAlpha(0.45f), 2.4f);
    }

    /// <summary>
    /// The parameter top is the y of the wall's upper edge, so a smaller number makes a taller
    /// tower: 36 gives a wall of 98 - 36 = 62.
    /// </summary>
    static void Tower(Pen pen, float x, float top, float width, Color roof)
    {
        var half = width / 2;
        // The pole starts 2 units below the roof's tip at top - 22, so the roof hides its foot.
        Flag(pen, x, top - 20, 13, Gold);
        pen.Solid(Box(x - half, top, width, 98 - top), stone);
        pen.Shade(Box(x + half - 4, top, 4, 98 - top), 0.12f);
        pen.Solid(Polygon([(x - half - 3, top + 1), (x, top - 22), (x + half + 3, top + 1)]), roof);
        pen.Fill(Box(x - 2.5f, top + 8, 5, 9, 2.5f), Cocoa, Orange);
    }

    /// <summary>
    /// The pole rises from foot by height; the pennant hangs from its tip, 11 wide and 7 high, and
    /// points right.
    /// </summary>
    static void Flag(Pen pen, float x, float foot, float height, Color color)
    {
        pen.Line(Segment(x, foot, x, foot - height), Cocoa, 1.2f);
        pen.Solid(Polygon([(x, foot - height), (x + 11, foot - height + 3.5f), (x, foot - height + 7)]), color);
    }
}
