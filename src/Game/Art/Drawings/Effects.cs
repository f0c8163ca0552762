/*
 * Draws effects for one moment of a moving picture, with the place, size and opacity of the parts
 * worked out from that moment alone. Nothing is remembered between frames, so they can be drawn in
 * any order. Confetti and Steam wrap round and look the same at 0 and 1, so they can loop; Burst
 * and Splat run once.
 */
using static Tarvo.Game.Art.Hues;
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art.Drawings;

/// <summary>What flies about in moving pictures. A moment runs from 0 to 1.</summary>
static class Effects
{
    static readonly Color[] bright = [Red, Yellow, Green, Blue, Pink, Orange];

    /// <summary>Falls without end.</summary>
    public static void Confetti(Pen pen, float moment)
    {
        for (var i = 0; i < 12; i++)
        {
            // Each piece starts at another height: at moment 0 the fourth is at 3 * 0.37 = 1.11,
            // so 0.11. Its size falls to 0 at both ends, which hides the jump from bottom to top.
            var fall = (moment + i * 0.37f) % 1;
            using (pen.At(4 + i * 41 % 93, 100 * fall, MathF.Sqrt(Curves.Bounce(fall)), 360 * fall + 50 * i))
                pen.Fill(Box(-3, -1.6f, 6, 3.2f), bright[i % bright.Length]);
        }
    }

    /// <summary>Sparks that leave a point and die.</summary>
    public static void Burst(Pen pen, float x, float y, float radius, Color color, float moment)
    {
        // Nothing is drawn at the ends, so a clamped moment can be passed before and after the
        // burst.
        if (moment is <= 0 or >= 1) return;
        // Fast at first, then slower: halfway through, the sparks have gone 0.75 of the radius.
        var reach = radius * (1 - (1 - moment) * (1 - moment));
        pen.Glow(x, y, radius, color.WithAlpha(0.6f * (1 - moment)));
        for (var i = 0; i < 16; i++)
        {
            var length = i % 2 == 0 ? reach : 0.72f * reach;
            // The inner end catches up with the outer one, so a spark shrinks to nothing at moment
            // 1.
            var (from, to) = (Around(x, y, length * (0.3f + 0.7f * moment), 22.5f * i), Around(x, y, length, 22.5f * i));
            // Full strength until 0.75, then fading: 0.4 is left at 0.9.
            pen.Line(Segment(from.X, from.Y, to.X, to.Y),
                (i % 2 == 0 ? color : color.Lighter(0.6f)).WithAlpha(Math.Min(1, 4 - 4 * moment)), 3);
        }
    }

    /// <summary>Two wisps above a point.</summary>
    public static void Steam(Pen pen, float x, float y, float moment)
    {
        foreach (var side in (int[])[-1, 1])
        {
            // The wisps are 0.34 apart. Adding 0.5 keeps the sum positive, since % would keep a
            // minus sign: the left one starts at 0.33, not -0.17.
            var rise = (moment + 0.5f + 0.17f * side) % 1;
            using (pen.At(x + 6 * side, y + 3 - 6 * rise)) pen.Line("M0 0C-6 -6 5 -8 0 -15", Snow.WithAlpha(0.85f * Curves.Bounce(rise)), 2.6f);
        }
    }

    /// <summary>Something soft that has hit the middle.</summary>
    public static void Splat(Pen pen, Color color, float moment)
    {
        // The splat is at full size after a quarter of the time, having briefly passed it; the
        // drips go on growing to the end.
        using var spread = pen.Stretched(Curves.Overshoot(Curves.Between(moment, 0, 0.25f)), Curves.Overshoot(Curves.Between(moment, 0, 0.25f)));
        var drip = 14 * moment;
        pen.Solid("M50 20C58 6 68 14 64 28C80 16 92 28 76 40C96 44 94 60 76 58C88 74 74 82 64 70C60 88 44 86 44 72C30 86 16 74 28 62"
            + "C6 64 6 46 24 44C10 28 26 18 36 30C34 12 46 10 50 20Z" + Box(48, 66, 8, 16 + drip, 4) + Box(29, 62, 6, 14 + drip / 2, 3),
                color);
        pen.Solid(Disc(14, 20, 3.4f) + Disc(88, 16, 2.8f) + Disc(91, 76, 3.2f) + Disc(11, 80, 2.6f), color);
    }
}
