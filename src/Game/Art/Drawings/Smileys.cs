/*
 * Paints round faces on a canvas of about 100 by 100 units. Most go through Face, which paints a
 * Head in the skin colour and then runs the given parts, such as eyes and mouth, in order on top.
 * Faces in another colour call Head directly. Animated ones compute their shapes from the moment
 * alone and keep nothing between frames, so any frame can be drawn by itself; overloads without a
 * moment pick one for a still picture. What stands outside a using block does not share the head's
 * movement.
 */
using Tarvo.Rules.Cards;
using static Tarvo.Game.Art.Hues;
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art.Drawings;

/// <summary>Round faces. Those that take a moment, from 0 to 1, move in a loop.</summary>
static class Smileys
{
    static readonly Color ink = Color.Hex("#4A2410"), tongue = Color.Hex("#F0506A"), water = Color.Hex("#5BC8FF");

    /// <summary>
    /// Think also uses it for the hand, slightly darker.
    /// </summary>
    public static readonly Color Skin = Color.Hex("#FFC832");

    public static void Smile(Pen pen) => Face(pen, Eyes, Smiling);

    public static void Laugh(Pen pen) => Face(pen, HappyEyes, Laughing);

    public static void Wink(Pen pen) => Face(pen, WinkingEyes, Smiling);

    /// <summary>
    /// At 0.75 the glasses have dropped, the glint is over and the lift at 0.88 has not begun.
    /// </summary>
    public static void Cool(Pen pen) => Cool(pen, 0.75f);

    public static void Love(Pen pen) => Love(pen, 0);

    public static void Angry(Pen pen) => Angry(pen, 0);

    public static void Cry(Pen pen) => Cry(pen, 0);

    /// <summary>
    /// Halfway, one letter has risen by 0.5 and the other by 0.12, so they stand apart.
    /// </summary>
    public static void Sleepy(Pen pen) => Sleepy(pen, 0.5f);

    public static void Joy(Pen pen) => Joy(pen, 0);

    /// <summary>
    /// At 0.3 the heart has just left the mouth, at about 76, 71.
    /// </summary>
    public static void Kiss(Pen pen) => Kiss(pen, 0.3f);

    public static void Surprised(Pen pen)
    {
        Face(pen, WideEyes);
        pen.Both(() => pen.Line("M25 24Q32 17 41 21", ink, 3.2f));
        pen.Fill(Oval(50, 72, 9.5f, 12), ink);
    }

    public static void Sad(Pen pen)
    {
        Face(pen);
        pen.Both(() => { pen.Fill(Oval(35, 47, 4.8f, 7), ink); pen.Line("M23 36Q33 35 40 28", ink, 3.2f); });
        pen.Line("M35 74Q50 61 65 74", ink, 4.6f);
    }

    public static void Tongue(Pen pen)
    {
        Face(pen, WinkingEyes);
        pen.Fill("M27 58H73Q69 76 50 76Q31 76 27 58Z", ink);
        pen.Lit("M39 66Q50 62 61 66V76C61 91 39 91 39 76Z", tongue);
        pen.Line("M50 67V78", tongue.Darker(0.3f), 1.6f);
    }

    public static void Think(Pen pen)
    {
        Face(pen);
        pen.Fill(Oval(38, 40, 4.6f, 6.4f) + Oval(67, 40, 4.6f, 6.4f), ink);
        pen.Line("M27 26Q35 18 45 24M58 30L75 28M42 62Q54 59 64 65", ink, 3.8f);
        // Painted last so that the hand covers the chin.
        pen.Solid("M18 76L19 63Q23 57 27 63L29 72L52 70Q58 73 53 78L43 80C46 96 16 100 18 76Z", Skin.Darker(0.05f));
    }

    public static void Nervous(Pen pen)
    {
        Face(pen, Eyes);
        pen.Fill(Box(26, 58, 48, 19, 9.5f), ink);
        // Inset by 3 on all sides, which leaves an even dark border; the corner radius shrinks by
        // 3 as well, from 9.5 to 6.5.
        pen.Fill(Box(29, 61, 42, 13, 6.5f), Color.White);
        pen.Line("M39 61V74M50 61V74M61 61V74", Silver, 1.4f);
        Drop(pen, 81, 28, 1.2f, 0);
    }

    public static void Angel(Pen pen)
    {
        // The scale of 0.94 with a shift of 3 keeps the head centred on 50 and lowers its top from
        // 3.5 to about 10, which makes room for the halo.
        using (pen.At(3, 7, 0.94f)) Face(pen, HappyEyes, Smiling, Blush);
        pen.Rod(Oval(50, 13, 30, 7), Sky, 5);
    }

    public static void Devil(Pen pen)
    {
        // The horns come before the head, which hides their roots.
        pen.Both(() => pen.Solid("M14 32Q4 18 10 4Q18 14 32 14Z", Purple));
        Head(pen, Violet);
        Frown(pen);
        pen.Line("M30 63Q50 82 70 63", ink, 4.6f);
    }

    public static void Starstruck(Pen pen)
    {
        // Has no eyes of its own; the stars take their place.
        Face(pen, Laughing);
        pen.Both(() => pen.Solid(Star(31, 38, 16), Blue));
    }

    public static void Neutral(Pen pen)
    {
        Face(pen, Eyes);
        pen.Line("M34 68H66", ink, 4.6f);
    }

    /// <summary>The glasses drop on the nose, and glint.</summary>
    public static void Cool(Pen pen, float moment)
    {
        Face(pen, Eyes);
        pen.Line("M36 71Q56 79 68 65", ink, 4.6f);
        // Measures how far the glasses are above the nose, in steps of 22 units. The drop between
        // 0.1 and 0.35 takes the lift away, and the last term gives it back up to 1, so the end of
        // the loop meets its start.
        var lift = 1 - Curves.Overshoot(Curves.Between(moment, 0.1f, 0.35f)) + Curves.Between(moment, 0.88f, 1);
        using var place = pen.At(0, -22 * lift);
        pen.Solid("M10 31H90V38C87 62 57 61 54 40H46C43 61 13 62 10 38Z", Coal);
        pen.Line("M21 46L30 37M62 46L71 37", Color.White.WithAlpha(0.45f), 3);
        pen.Sparkle(84, 33, 13 * Curves.Bounce(Curves.Between(moment, 0.4f, 0.7f)));
    }

    public static void Love(Pen pen, float moment)
    {
        // Opened before the face, so the eyes drawn later sway along with it.
        using var sway = pen.Turned(6 * Curves.Wave(moment));
        Face(pen, Laughing);
        pen.Both(() => pen.Solid(SuitShapes.Path(Suits.HEARTS, 31, 37, 34 + 11 * Curves.Bounce(moment, 2)), Red));
    }

    public static void Angry(Pen pen, float moment)
    {
        var rage = Curves.Bounce(moment);
        // The puffs drift up and outwards, the first from 14, 24 to 6, 8, with a size that follows
        // the rage. They are drawn before the shake begins and thus stay out of it.
        var steam = Disc(14 - 8 * moment, 24 - 16 * moment, 9 * rage) + Disc(24 - 4 * moment, 14 - 10 * moment, 6 * rage);
        pen.Both(() => pen.Shine(steam, 0.85f));
        using var shake = pen.At(2.4f * rage * Curves.Wave(moment, 7), 0);
        Head(pen, Color.Lerp(Color.Hex("#F4603C"), Color.Hex("#E02030"), rage));
        Frown(pen);
        pen.Line("M35 74Q50 60 65 74", ink, 4.6f);
    }

    public static void Cry(Pen pen, float moment)
    {
        using var sob = pen.At(0, -2 * Curves.Bounce(moment, 3));
        Face(pen);
        // Uses the same disc as Head and must change with it. The streams end at y 97, below the
        // chin at 94.5, and would hang over without the clip.
        using (pen.Inside(Disc(50, 49, 45.5f)))
            pen.Both(() =>
            {
                pen.Fill(Box(25, 43, 14, 54, 3), water.Lighter(), water.Darker(0.1f));
                // Three glints run down each stream, a third of the way apart and twice per loop.
                // Twice is a whole number, so moment 1 looks like moment 0. At 0.5 the second one
                // is at 1.33 % 1 = 0.33, about y 60. The float in 3f matters: whole division would
                // put all three together.
                for (var i = 0; i < 3; i++) pen.Shine(Box(28 + 3 * i, 45 + 46 * ((2 * moment + i / 3f) % 1), 2.4f, 8, 1.2f), 0.7f);
            });
        pen.Both(() => pen.Line("M23 44Q32 37 42 44M24 31Q33 30 39 24", ink, 3.8f));
        pen.Fill(Oval(50, 69, 8.5f, 10 + 3 * Curves.Bounce(moment, 3)), ink);
    }

    public static void Sleepy(Pen pen, float moment)
    {
        using (pen.Turned(-8 * Curves.Bounce(moment)))
        {
            Face(pen, Blush);
            pen.Both(() => pen.Line("M25 47Q34 55 43 47", ink, 4.2f));
            pen.Fill(Disc(50, 71, 3.5f + 3.5f * Curves.Bounce(moment)), ink);
        }
        // The second letter is 0.62 of a loop ahead and wraps round at 1. Both grow and shrink
        // with Bounce, which hides the jump back to the start.
        foreach (var rise in (float[])[moment, (moment + 0.62f) % 1])
            pen.Put(it => it.Rod("M28 26H72L28 74H72", Sky, 17), 66 + 26 * rise, 36 - 32 * rise, 32 * Curves.Bounce(rise));
    }

    public static void Joy(Pen pen, float moment)
    {
        using var roll = pen.Turned(13 * Curves.Wave(moment));
        using var shake = pen.At(0, -3 * Curves.Bounce(moment, 4));
        Face(pen, HappyEyes, Laughing);
        pen.Both(() => Drop(pen, 13 - 3 * Curves.Bounce(moment, 4), 54, 1.15f, 42));
    }

    public static void Kiss(Pen pen, float moment)
    {
        Face(pen, WinkingEyes, Blush);
        pen.Line("M47 60Q62 62 51 68Q62 74 47 77", ink, 3.8f);
        // The square makes the heart rise slowly at first and then faster, while it moves right at
        // an even pace.
        pen.Put(Tools.Heart, 70 + 20 * moment, 74 - 34 * moment * moment, 38 * Curves.Bounce(moment), 18);
    }

    public static void Party(Pen pen, float moment)
    {
        using (pen.Turned(6 * Curves.Wave(moment)))
        {
            // Shrinks the face to leave room for the hat. Its middle moves to 48, where the mouth
            // below is placed.
            using (pen.At(4, 11, 0.88f)) Face(pen, HappyEyes, Blush);
            pen.Solid("M16 34L14 4L44 16Q34 30 16 34Z", Violet);
            pen.Line("M16 22Q25 20 30 11", Yellow, 3);
            // The blower's tip moves between x 70 and 90, and the ball on it gets smaller as it
            // stretches.
            var reach = 70 + 20 * Curves.Bounce(moment);
            pen.Fill(Disc(48, 72, 5), ink);
            pen.Rod(Segment(49, 72, reach, 75), Blue, 7);
            pen.Solid(Disc(reach, 71, 8 - 2 * Curves.Bounce(moment)), Pink);
        }
        Effects.Confetti(pen, moment);
    }

    /// <summary>
    /// Later parts cover earlier ones. Without parts only the bare head is drawn, and the caller
    /// adds the features.
    /// </summary>
    static void Face(Pen pen, params ReadOnlySpan<Action<Pen>> parts)
    {
        Head(pen, Skin);
        foreach (var part in parts) part(pen);
    }

    static void Head(Pen pen, Color color)
    {
        var head = Disc(50, 49, 45.5f);
        pen.Rim(head, color.Darker(0.1f));
        pen.Radial(head, 44, 30, 68, color.Lighter(0.5f), color, color.Darker(0.24f));
        pen.Fill(Oval(48, 17, 22, 10), Color.White.WithAlpha(0.5f), Color.White.WithAlpha(0));
    }

    static void Eyes(Pen pen) => pen.Both(() => pen.Fill(Oval(35, 40, 5, 7.6f), ink));

    static void HappyEyes(Pen pen) => pen.Both(() => pen.Line("M26 43Q34 31 42 43", ink, 4.4f));

    /// <summary>
    /// The two eyes differ, so they are drawn one by one and not mirrored.
    /// </summary>
    static void WinkingEyes(Pen pen)
    {
        pen.Fill(Oval(35, 40, 5, 7.6f), ink);
        pen.Line("M57 43Q65 35 75 42", ink, 4.4f);
    }

    static void WideEyes(Pen pen) => pen.Both(() =>
    {
        pen.Fill(Oval(34, 41, 10, 11.5f), Color.White);
        // The pupil sits 1 to the right of the white's middle; mirrored, both look slightly
        // inwards.
        pen.Fill(Disc(35, 42, 4.8f), ink);
    });

    /// <summary>
    /// Contains the eyes as well as the brows, so it replaces Eyes and is not combined with it.
    /// </summary>
    static void Frown(Pen pen) => pen.Both(() =>
    {
        pen.Fill(Oval(35, 47, 4.8f, 6.6f), ink);
        pen.Line("M24 33L44 42", ink, 4.6f);
    });

    static void Blush(Pen pen) => pen.Both(() => pen.Glow(22, 59, 12, tongue.WithAlpha(0.7f)));

    static void Smiling(Pen pen) => pen.Line("M30 62Q50 81 70 62", ink, 4.6f);

    static void Laughing(Pen pen)
    {
        const string mouth = "M24 56Q50 60 76 56Q73 83 50 83Q27 83 24 56Z";
        pen.Fill(mouth, ink);
        pen.Fill("M29 59.4Q50 62.6 71 59.4L69 65Q50 68 31 65Z", Color.White);
        // The tongue reaches y 91 while the mouth ends at 83; the clip cuts it off at the lip.
        using (pen.Inside(mouth)) pen.Fill(Oval(50, 82, 14, 9), tongue);
    }

    /// <summary>
    /// The shape is built around 0, 0 with its tip at -13, so the point given is inside the drop
    /// and it turns about that point.
    /// </summary>
    static void Drop(Pen pen, float x, float y, float scale, float degrees)
    {
        using (pen.At(x, y, scale, degrees)) pen.Solid("M0 -13C3 -6 7.5 -2 7.5 3A7.5 7.5 0 0 1 -7.5 3C-7.5 -2 -3 -6 0 -13Z", water);
    }
}
