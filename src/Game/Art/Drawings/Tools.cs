/*
 * Paints everyday objects as icons with a Pen, on a canvas of about 100 by 100 units. The methods
 * stand alone: none calls another or keeps state, and each is a fixed run of shapes from back to
 * front. Shapes are path text, so adding two with a plus gives one path that is painted in one go.
 * Where a part seems cut off or joined, a later shape usually covers its end, so the order of
 * calls is part of the picture.
 */
using static Tarvo.Game.Art.Hues;
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art.Drawings;

/// <summary>Everyday things that stand for what the game does.</summary>
static class Tools
{
    public static void Megaphone(Pen pen)
    {
        // Holds to the end of the method, so the whole megaphone is drawn level and then tilted as
        // one.
        using var tilt = pen.Turned(-16);
        pen.Solid("M24 58H38L42 84Q36 89 29 86Z", Slate);
        pen.Solid("M26 38C44 36 58 28 70 17V83C58 72 44 64 26 62Z", Red);
        pen.Solid(Box(8, 36, 22, 28, 8), Snow);
        pen.Solid(Oval(71, 50, 9, 34), Snow);
        // Smaller than the white oval and 1 further right, which leaves a rim around the dark
        // opening.
        pen.Fill(Oval(72, 50, 5, 28), Wine.Darker(0.3f));
        pen.Rod("M87 50H95M85 33L92 28M85 67L92 72", Gold, 4);
    }

    public static void Lock(Pen pen)
    {
        // The bow ends at y 46, below the top of the body at 42, so the body painted next hides
        // both ends.
        pen.Rod("M32 46V31C32 6 68 6 68 31V46", Silver, 10);
        pen.Solid(Box(17, 42, 66, 51, 11), Gold);
        // The round hole and the slot below it are one path and therefore get one shared filling.
        pen.Fill(Disc(50, 62, 7.5f) + "M46.6 64H53.4L55.6 81H44.4Z", Cocoa);
    }

    public static void Key(Pen pen)
    {
        // Upright, the key is a little longer than the 100 units of the canvas; it fits only along
        // the diagonal.
        using var tilt = pen.Turned(45);
        pen.Solid("M45 34H55V72H70V81H62V87H70V96H55V100Q50 105 45 100Z", Gold);
        // Painted as a thick ring and not as a disc, so the hole in the middle stays open.
        pen.Rod(Disc(50, 20, 16), Gold, 10);
        pen.Solid(Box(40, 41, 20, 7, 3.5f), Gold.Lighter(0.2f));
    }

    public static void Clock(Pen pen)
    {
        pen.Solid(Box(45, 10, 10, 12), Silver);
        pen.Solid(Box(38, 4, 24, 9, 4), Red);
        pen.Rod("M76 28L82 22", Silver, 8);
        pen.Solid(Disc(50, 56, 39), Blue);
        pen.Solid(Disc(50, 56, 30), Snow);
        // Covers a third of the dial, from twelve to four, and ends along the short hand, which
        // points at four o'clock.
        pen.Fill(Wedge(50, 56, 26, 0, 120), Gold.WithAlpha(0.55f));
        // Round turns about 50, 50, but the dial's middle is at 56. The shift of 6 brings the
        // marks to it, at 23 to 26 units from the middle.
        using (pen.At(0, 6)) pen.Round(12, _ => pen.Line("M50 24V27", Slate, 1.5f));
        pen.Line("M50 35V56L64 64", Coal, 4);
        pen.Fill(Disc(50, 56, 4), Red);
    }

    public static void Calendar(Pen pen)
    {
        pen.Solid(Box(10, 15, 80, 77, 10), Snow);
        // Has round corners only at the top, so the header meets the page below in a straight
        // line.
        pen.Solid("M10 38V25Q10 15 20 15H80Q90 15 90 25V38Z", Red);
        pen.Both(() => pen.Rod("M31 9V23", Silver, 7));
        pen.Rod("M33 64L45 76L68 52", Green, 9);
    }

    public static void Video(Pen pen)
    {
        pen.Solid(Box(6, 18, 88, 66, 12), Purple);
        // Five holes in each strip, from x 15 to 85, which leaves the same margin on both sides.
        for (var i = 0; i < 5; i++) pen.Shine(Box(15 + 15 * i, 23, 10, 6, 2) + Box(15 + 15 * i, 73, 10, 6, 2), 0.7f);
        pen.Fill(Box(6, 33, 88, 36), Violet.Lighter(0.15f), Violet);
        pen.Solid("M41 37L66 51L41 65Z", Snow);
    }

    public static void Heart(Pen pen)
    {
        pen.Solid(SuitShapes.Path(Rules.Cards.Suits.HEARTS, 50, 50, 108), Red);
        pen.Line("M16 34Q17 21 29 20", Color.White.WithAlpha(0.65f), 5);
    }

    public static void Ticket(Pen pen)
    {
        using var tilt = pen.Turned(-14);
        // The arcs of radius 8 span 16 units of each side, from 58 to 42, and so bite a half
        // circle out of the edge.
        pen.Solid("M12 24H88Q94 24 94 30V42A8 8 0 0 0 94 58V70Q94 76 88 76H12Q6 76 6 70V58A8 8 0 0 0 6 42V30Q6 24 12 24Z", Orange);
        pen.Line(Box(21, 31, 58, 38, 4), Cream, 1.6f);
        pen.Solid(Star(50, 51.5f, 15), Cream);
    }

    public static void Envelope(Pen pen)
    {
        pen.Solid(Box(7, 21, 86, 60, 7), Cream);
        pen.Line("M10 78L40 50M90 78L60 50", Sand, 2);
        // The flap goes over the fold lines, and the seal that follows covers its tip.
        pen.Solid("M9 24Q10 21 14 21H86Q90 21 91 24L54 58Q50 61 46 58Z", Cream.Lighter());
        pen.Solid(Disc(50, 56, 10), Red);
        pen.Fill(Star(50, 56.4f, 6), Wine);
    }

    public static void Bell(Pen pen)
    {
        // Only the lower part of the clapper remains visible once the bell and its band are
        // painted over it.
        pen.Solid(Disc(50, 84, 10), Orange);
        pen.Solid(Disc(50, 12, 7), Gold.Darker(0.1f));
        pen.Solid("M50 14C70 14 76 30 76 46C76 62 80 68 87 74H13C20 68 24 62 24 46C24 30 30 14 50 14Z", Gold);
        pen.Solid(Box(9, 71, 82, 11, 5.5f), Gold.Lighter(0.15f));
        pen.Line("M34 54C33 40 34 29 43 24", Color.White.WithAlpha(0.65f), 4);
    }

    public static void Target(Pen pen)
    {
        // The radii fall by 10, from 41 to 11, which gives rings of equal width around 46, 54.
        pen.Solid(Disc(46, 54, 41), Red);
        pen.Lit(Disc(46, 54, 31), Snow);
        pen.Lit(Disc(46, 54, 21), Red);
        pen.Lit(Disc(46, 54, 11), Gold);
        pen.Solid("M72 28L73 14L85 4L86 14L96 15L86 27Z", Blue);
        // Drawn after the feathers and the rings, with its end next to the middle of the target.
        pen.Rod("M47 53L84 16", Sand, 4.4f);
    }

    public static void Door(Pen pen)
    {
        pen.Solid(Box(12, 7, 56, 84, 4), Cream);
        pen.Fill(Box(18, 13, 44, 78), Navy, Coal);
        // The free edge runs from 21 to 97, lower than the frame at 91, which makes the door seem
        // to open towards the viewer.
        pen.Solid("M17 12L44 21V97L17 91Z", Brown);
        pen.Line("M23 24L38 28V48L23 46ZM23 60L38 63V86L23 82Z", Brown.Darker(0.35f), 1.4f);
        pen.Lit(Disc(39, 56, 2.6f), Gold);
        pen.Solid("M52 45H73V32L96 53L73 74V61H52Z", Red);
    }

    public static void Robot(Pen pen)
    {
        pen.Rod("M50 26V14", Slate, 4);
        pen.Solid(Disc(50, 11, 6.5f), Red);
        // Wider than the head by 9 on both sides; what the head leaves uncovered are the ears.
        pen.Solid(Box(4, 45, 92, 24, 7), Blue);
        pen.Solid(Box(13, 25, 74, 64, 19), Snow);
        pen.Solid(Box(21, 36, 58, 40, 14), Coal);
        pen.Both(() => pen.Fill(Box(32, 45, 9, 14, 4.5f), Sky));
        pen.Line("M42 65Q50 71 58 65", Sky, 3);
    }

    public static void Frame(Pen pen)
    {
        var grey = Color.Hex("#8FA3C6");
        pen.Solid(Box(12, 16, 76, 68, 11), grey);
        // Mountains and sun are one path, so a single light layer covers them evenly.
        pen.Shine("M20 74L40 48L53 63L62 54L80 74Z" + Disc(66, 36, 7), 0.7f);
    }

    /// <summary>With a red exclamation mark.</summary>
    public static void Cloud(Pen pen)
    {
        // Must come before the cloud: the red shows through the gap that the glyph leaves for its
        // mark. Painted later, it would be a plain bar.
        pen.Fill(Box(44, 27, 12, 46), Red);
        pen.Solid(Glyph(Icons.CloudAlert, 50, 50, 94), Snow);
    }

    public static void Speech(Pen pen)
    {
        // The rear bubble is first, so the blue one overlaps its corner.
        pen.Solid("M52 38H82Q95 38 95 51V67Q95 79 84 80L87 93L70 80H52Q39 80 39 67V51Q39 38 52 38Z", Gold);
        pen.Solid("M21 10H60Q76 10 76 26V44Q76 60 60 60H34L14 76L18 60Q5 58 5 44V26Q5 10 21 10Z", Blue);
        // Dots at x 24, 40 and 56, about the middle of the blue bubble.
        for (var x = 24; x <= 56; x += 16) pen.Fill(Disc(x, 35, 5), Snow);
    }

    public static void Magnifier(Pen pen)
    {
        // The handle starts about 30 units from the lens's middle, inside the frame's radius of
        // 35, so the frame covers the joint.
        pen.Solid("M56 67L67 56L92 80Q97 86 91 91Q86 97 80 92Z", Brown);
        pen.Solid(Disc(41, 41, 35), Gold);
        pen.Solid(Disc(41, 41, 25), Sky);
        pen.Fill("M24 40Q25 25 40 24Q29 29 24 40Z", Snow);
    }
}
