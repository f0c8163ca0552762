/*
 * Draws hand signs, some still and some for a given moment. Clap and Wave without a moment call
 * the moving version with a fixed one, chosen so that the still picture shows the gesture. Both
 * place the same open palm, Open, and differ in how they shift and turn it. ThumbDown reuses
 * ThumbUp in the same way.
 */
using static Tarvo.Game.Art.Hues;
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art.Drawings;

/// <summary>Hands that say something.</summary>
static class Hands
{
    public static void ThumbUp(Pen pen)
    {
        pen.Solid("M26 50C38 44 42 30 44 12C46 4 60 5 61 18C62 26 59 34 57 41H74V88H46Q34 88 26 83Z", Smileys.Skin);
        // From the lowest finger to the top one, so that each overlaps the one below. The second
        // from the top is the longest, at 35; the others measure 33, 28 and 25.5.
        for (var i = 3; i >= 0; i--) pen.Solid(Box(58, 40 + 12.2f * i, i == 1 ? 35 : 33 - 2.5f * i, 12.2f, 6.1f), Smileys.Skin);
        pen.Solid(Box(8, 45, 20, 46, 5), Blue);
        pen.Fill(Disc(18, 81, 2.8f), Snow);
    }

    public static void ThumbDown(Pen pen)
    {
        using (pen.Turned(180)) ThumbUp(pen);
    }

    /// <summary>
    /// At 0.04 the hands are a quarter of the way apart, near enough for the clap lines to show.
    /// </summary>
    public static void Clap(Pen pen) => Clap(pen, 0.04f);

    public static void Clap(Pen pen, float moment)
    {
        // The hands meet at 0, 0.5 and 1 and are widest apart at 0.25 and 0.75, so the clap can
        // loop.
        var apart = Curves.Bounce(moment, 2);
        pen.Put(it => Open(it, Smileys.Skin.Darker(0.12f)), 58 + 7 * apart, 52, 82, -16 + 32 * apart);
        pen.Put(it => Open(it, Smileys.Skin), 44 - 5 * apart, 58, 82, -30 - 6 * apart);
        if (apart < 0.5f) pen.Rod("M14 20L8 14M27 11L25 4M7 34L1 32", Sky, 3.4f);
    }

    public static void Wave(Pen pen) => Wave(pen, 0.1f);

    public static void Wave(Pen pen, float moment)
    {
        // The turn is about a point near the wrist, so the fingers swing widest.
        using (pen.Turned(17 * Curves.Wave(moment, 2), 50, 90)) pen.Put(it => Open(it, Smileys.Skin), 48, 50, 96);
    }

    /// <summary>A white glove whose fingertip is at (30, 6).</summary>
    public static void Pointing(Pen pen)
    {
        // Turning about the fingertip keeps it at (30, 6), whatever the angle.
        using var tilt = pen.Turned(-18, 30, 6);
        pen.Solid("M23 13A7 7 0 0 1 37 13V39A5.6 5.6 0 0 1 48 42A5.6 5.6 0 0 1 59 46A5.4 5.4 0 0 1 69.6 48V62Q69.6 76 62 84H30"
            + "C22 76 12 66 6 56C3 49 11 44 16 50L23 58Z", Snow);
        pen.Line("M37 40V51M48 43V52M59 47V54M41 66V75M49 66V75M57 66V75", Silver, 1.8f);
        pen.Solid(Box(26, 82, 40, 12, 5), Gold);
    }

    /// <summary>Seen from the palm, fingers up, the thumb on the right.</summary>
    static void Open(Pen pen, Color color)
    {
        pen.Solid("M23 62L16 30A6 6 0 0 1 28 27L33 48L30 15A6.2 6.2 0 0 1 42.4 14L46 45L47 9A6.2 6.2 0 0 1 59.4 9.6L58.6 46L64 18"
            + "A6 6 0 0 1 76 20L70 62L81 49A6.6 6.6 0 0 1 92 57C82 70 76 94 50 94C32 94 26 80 23 62Z", color);
        pen.Line("M69 62Q55 66 54 79M36 60Q46 55 58 56", color.Darker(0.25f), 1.6f);
    }
}
