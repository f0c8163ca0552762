/*
 * Paints trophies and other marks of victory with a Pen on a canvas of about 100 by 100 units. Cup
 * and Medal take the metal as a colour and the sign as path text, and both hand these to Stamp,
 * which engraves the sign. The other drawings have fixed shapes, with Both for mirrored parts and
 * Round for repeated ones.
 */
using static Tarvo.Game.Art.Hues;
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art.Drawings;

/// <summary>What winners get to show.</summary>
static class Prizes
{
    /// <summary>
    /// The sign is drawn where its path says, with no fitting, so it must suit the bowl; TeamCup
    /// centres a star at 50, 34.
    /// </summary>
    public static void Cup(Pen pen, Color metal, string sign)
    {
        // The handles come first so that the bowl covers their inner ends.
        pen.Both(() => pen.Rod("M28 19H14Q9 19 10 26C12 40 22 47 36 50", metal.Darker(0.1f), 6));
        pen.Solid("M44 56H56C55 68 58 72 65 77H35C42 72 45 68 44 56Z", metal.Darker(0.08f));
        pen.Solid("M25 10H75C76 42 66 60 50 60C34 60 24 42 25 10Z", metal);
        pen.Shine("M31 17H37C37 32 39 43 43 52C35 46 31 32 31 17Z");
        pen.Solid(Box(21, 6, 58, 8, 4), metal.Lighter(0.2f));
        pen.Solid(Box(27, 77, 46, 17, 3), Cocoa.Lighter(0.1f));
        pen.Lit(Box(38, 82, 24, 7, 1.5f), metal);
        Stamp(pen, sign, metal);
        pen.Sparkle(71, 18, 7);
    }

    /// <summary>
    /// Paths.Star is spelled out because the Star method of this class hides the imported one.
    /// </summary>
    public static void TeamCup(Pen pen) => Cup(pen, Gold, Paths.Star(50, 34, 14));

    public static void Medal(Pen pen, Color metal, string sign)
    {
        pen.Solid("M20 4H42L60 38H38Z", Blue);
        pen.Solid("M58 4H80L62 38H40Z", Red);
        pen.Fill("M66 4.6H72L54 38H48Z", Snow);
        // Covers the lower ends of the ribbons, which run down to y 38 while the disc starts at
        // 31.
        pen.Solid(Disc(50, 63, 32), metal);
        pen.Fill(Disc(50, 63, 24.6f), metal.Darker(0.25f), metal.Lighter(0.45f));
        pen.Lit(Disc(50, 63, 22.6f), metal);
        Stamp(pen, sign, metal);
    }

    public static void Crown(Pen pen)
    {
        pen.Solid("M20 62C14 22 86 22 80 62Z", Wine);
        pen.Solid("M17 76L8 32L32 52L50 20L68 52L92 32L83 76Z", Gold);
        pen.Solid(Disc(9, 30, 5.5f) + Disc(50, 17, 6.5f) + Disc(91, 30, 5.5f), Gold.Lighter(0.3f));
        pen.Solid("M14 72Q50 66 86 72V84Q50 90 14 84Z", Gold.Darker(0.06f));
        pen.Solid("M50 43L57 54L50 65L43 54Z", Red);
        pen.Solid(Disc(30, 78, 3.4f) + Disc(70, 78, 3.4f), Blue);
        pen.Solid(Disc(50, 78, 4), Green);
        pen.Sparkle(24, 56, 6);
    }

    public static void Star(Pen pen)
    {
        pen.Solid(Paths.Star(50, 54, 48, inner: 0.52f), Gold);
        // Round turns about 50, 50, so the shift of 4 moves it to the star's middle at 54. The
        // triangle lights the left half of each point.
        using (pen.At(0, 4)) pen.Round(5, _ => pen.Shine("M50 50V5L36 30Z", 0.28f));
    }

    /// <summary>Two branches that rise on both sides of the middle.</summary>
    public static void Laurel(Pen pen, Color color) => pen.Both(() =>
    {
        // Goes from 305 degrees down to 200, so the lowest leaf is painted last and overlaps the
        // one above it.
        for (var i = 5; i >= 0; i--)
            using (pen.Turned(200 + 21 * i, 50, 50))
                pen.Solid("M44 11Q46 1 60 1Q58 8 51 11Q58 12 61 18Q48 20 44 11Z", color);
    });

    static void Stamp(Pen pen, string sign, Color metal)
    {
        // A light copy 1.2 lower shows beneath the dark sign and makes it look sunk into the
        // metal.
        using (pen.At(0, 1.2f)) pen.Shine(sign, 0.6f);
        pen.Fill(sign, metal.Darker(0.6f), metal.Darker(0.4f));
    }
}
