/*
 * Makes the pictures that HorseFigure paints and turns. Each limb is drawn in its own coordinates,
 * with its joint at (0, 0) and up negative, in a box that also places the picture when it is
 * painted. The methods that take a Pen are static because field initialisers call them; their
 * namesakes that take a Painter pose the finished pictures. Breeches and boot are shared by all
 * figures, while the other limbs are made for each figure from its HorseData.
 */
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.MiniGames.HorseRace.Track;

partial class HorseFigure
{
    /// <summary>
    /// The fill covers the inner half of this stroke, so 2 units show. A limb's box needs room for
    /// them: the hoof reaches 8.5 to the right, its box 12.
    /// </summary>
    const float RimWidth = 4;

    static readonly Color skin = Color.Hex("#F2BE94");

    /// <summary>
    /// Both have the knee at (0, 0). DrawJockey turns the breeches by crouch - 24 and the boot back
    /// by 24 - crouch, so the boot hangs the same at any crouch.
    /// </summary>
    static readonly Limb
        breeches = new(new(-37, -21, 9, 9), pen =>
            Shape(pen, "M-26 -18C-16 -16 -4 -8 3 -4C7 0 4 6 -1 5C-10 4 -20 2 -28 -1C-36 -5 -34 -18 -26 -18Z", Hues.Snow)),
        boot = new(new(-15, -7, 9, 29), pen =>
        {
            Shape(pen, "M-4 -2Q1 -5 5 0L-3 18L4 21Q6 25 1 25H-10Q-12 22 -10 17Z", Hues.Coal);
            pen.Line("M-3 1L3 4", Hues.Bronze, 4);
        });

    /// <summary>
    /// The body is painted without a bend, so its (0, 0) is the figure's origin on the ground. The
    /// hip, shoulder and neck joints in HorseFigure are points of this drawing and must move with
    /// it.
    /// </summary>
    readonly Limb
        body = new(new(-63, -110, 58, -53), pen => DrawBody(pen, horse, number)),
        neck = new(new(-24, -63, 45, 22), pen => DrawNeck(pen, horse)),
        head = new(new(-12, -26, 38, 36), pen => DrawHead(pen, horse)),
        jockey = new(new(-11, -43, 60, 18), pen => DrawJockey(pen, horse)),
        forearm = new(new(-14, -18, 14, 40), pen =>
            Joined(pen, "M-10 2C-8 12 -5 20 -4.5 29C-7 37 6 38 5 30C5 22 11 10 10 -2", "C8 -18 -10 -16 -10 2Z", horse.Coat)),
        thigh = new(new(-22, -18, 22, 54), pen =>
            Joined(pen, "M-18 0C-18 10 -12 18 -12 27C-12 34 -15 39 -17 44C-16 52 -6 52 -6 45C-3 34 14 26 17 10", "C20 -20 -16 -20 -18 0Z",
                horse.Coat)),
        cannon = new(new(-8, -7, 8, 32), pen =>
        {
            Joined(pen, "M-4.3 1L-3 8V21C-7 30 6 31 3.5 22L3 8L4.3 1", "C4 -5 -4 -5 -4.3 1Z", horse.Coat);
            pen.Fill(Box(-3.6f, 9, 7.2f, 13, 2), horse.Color.Lighter(0.15f));
        }),
        hoof = new(new(-8, -6, 12, 15), pen =>
        {
            Joined(pen, "M-3.6 1L-3 6H5.5L3.4 0", "C2 -4 -3 -4 -3.6 1Z", horse.Coat);
            Shape(pen, "M-3 6.5L5.5 5.5L8.5 11H-3.5Z", Hues.Coal);
        }),
        dock = new(new(-10, -7, 10, 31), pen => Shape(pen, "M-3 -2Q0 -5 3 -2C6 6 7 16 6 24Q0 30 -6 24C-7 16 -6 6 -3 -2Z", horse.Mane)),
        tail = new(new(-13, -8, 13, 42), pen =>
        {
            Joined(pen, "M-6.3 -1C-9 10 -10 20 -7 32L-3 24L0 38L4 23L8 29C10 18 8 8 6.3 -1", "Q0 -10 -6.3 -1Z", horse.Mane);
            pen.Line("M-2 -4Q-4 8 -3 18M3 0Q4 8 3 16", horse.Mane.Lighter(0.25f), 1.4f);
        });

    /// <summary>
    /// With no joint to close the path, it must end in Z itself.
    /// </summary>
    static void Shape(Pen pen, string shape, Color color) => Joined(pen, shape, "", color);

    /// <summary>A shape without a rim where it grows out of another, so that the joint doesn't show.</summary>
    static void Joined(Pen pen, string outline, string joint, Color color)
    {
        // The outline stays open and the joint goes on from its last point, so the fill alone
        // crosses the gap: the forearm's rim runs from (-10, 2) round to (10, -2), and its top has
        // none.
        pen.Line(outline, color.Rim(), RimWidth);
        pen.Fill(outline + joint, color);
    }

    static void DrawBody(Pen pen, HorseData horse, int number)
    {
        const string outline = "M24 -102C14 -98 4 -96 -8 -97C-20 -99 -30 -105 -42 -102C-56 -99 -62 -86 -57 -74C-52 -62 -36 -60 -24 -65"
            + "C-10 -60 10 -55 28 -58C42 -59 53 -66 53 -79";
        // The gap in the rim, from (53, -79) to (24, -102), is where the neck comes out. The neck
        // is painted before the body, so a rim here would cut across it.
        Joined(pen, outline, "C52 -92 40 -102 24 -102Z", horse.Coat);
        pen.Shade("M-24 -65C-10 -60 10 -55 28 -58L26 -66C10 -64 -8 -67 -22 -72Z");
        pen.Line("M-52 -93Q-44 -102 -30 -98", horse.Coat.Lighter(0.35f), 3);
        pen.Line("M24 -99Q36 -80 52 -82", horse.Color, 3.5f);
        pen.Line("M14 -80V-59", Hues.Snow, 4);
        pen.Line(Box(-22, -98, 42, 29, 5), horse.Color.Rim(), RimWidth);
        pen.Lit(Box(-22, -98, 42, 29, 5), horse.Color);
        pen.Fill(Letters($"{number}", -9, -82, 25), horse.Ink);
        Shape(pen, "M-10 -104Q4 -98 20 -105L19 -97Q4 -93 -8 -98Z", Hues.Cocoa);
    }

    static void DrawNeck(Pen pen, HorseData horse)
    {
        // The mane goes first, so that the neck covers its inner edge.
        Shape(pen, "M36 -52L26 -59L24 -54L12 -56L13 -49L0 -48L4 -42L-9 -38L-4 -33L-16 -27L-10 -23L-20 -15L0 -10Z", horse.Mane);
        Shape(pen, "M-18 -6C-4 -20 10 -47 32 -50C42 -50 42 -36 36 -28C28 -18 22 -4 16 10C6 22 -16 12 -18 -6Z", horse.Coat);
        pen.Line("M2 -24Q12 -41 25 -45", horse.Coat.Lighter(0.3f), 2.6f);
        pen.Shade("M36 -28C28 -18 22 -4 16 10L13 4C18 -10 22 -22 30 -32Z", 0.14f);
        // The rein goes on in the head's picture: its end there, (0, 8), meets (35, -33) here
        // while the head, jointed at (35, -41), is unturned.
        pen.Line("M35 -33Q20 -22 2 -24", Hues.Cocoa.Darker(), 1.8f);
    }

    static void DrawHead(Pen pen, HorseData horse)
    {
        // The far ear goes under the head, the near one over it.
        Shape(pen, "M2 -8Q1 -17 6 -21Q10 -14 8 -6Z", horse.Coat.Darker());
        Joined(pen, "M-3 -9C5 -11 11 -7 14 -2L32 20C36 27 31 33 25 32C21 32 19 28 15 26C6 24 -2 20 -4 11", "L-8 0Z", horse.Coat);
        pen.Fill("M12 -3L14 -2L30 18L26 18Z", Hues.Cream);
        pen.Shade("M31 19C36 27 31 33 25 32C21 32 19 28 17 27Z", 0.25f);
        Shape(pen, "M-4 -6Q-8 -15 -4 -22Q3 -16 3 -7Z", horse.Coat);
        pen.Fill("M1 -11Q13 -12 16 0Q7 -3 1 -11Z", horse.Mane);
        pen.Line("M26 14L16 26M20 21L-1 -5", horse.Color, 3);
        pen.Line("M20 23Q10 16 0 8", Hues.Cocoa.Darker(), 1.8f);
        pen.Fill(Oval(11, 4, 3.3f, 3.5f), Color.White);
        pen.Fill(Oval(11.6f, 4.2f, 2.4f, 2.8f) + Oval(29.5f, 24, 1.5f, 2), Hues.Coal.Darker(0.5f));
    }

    static void DrawJockey(Pen pen, HorseData horse)
    {
        const string shirt = "M-5 -7C2 -18 18 -23 30 -20C38 -17 37 -6 29 -4C18 -2 10 2 4 7C-4 8 -9 0 -5 -7Z";
        Shape(pen, shirt, horse.Color);
        // The stripe is longer than the shirt and is cut to it. The clip must end before the head
        // and arm, which reach outside.
        using (pen.Inside(shirt)) pen.Line("M8 -22L17 4", Hues.Snow, 6);
        Shape(pen, Disc(40, -24, 8.5f), skin);
        Shape(pen, "M30 -25C29 -40 49 -42 49 -29L56 -27Q56 -25 48 -25.5Q38 -28 30 -25Z", horse.Color);
        pen.Shine("M34 -31Q37 -37 43 -35Q38 -35 34 -31Z", 0.7f);
        pen.Line("M33 -23L43 -22", Hues.Coal, 1.6f);
        pen.Fill(Oval(45, -22, 3.6f, 2.6f), Hues.Coal);
        // An open line gets its rim from a wider one beneath: (10 - 6.5) / 2 leaves 1.75 on each
        // side.
        pen.Line("M27 -13L31 1L45 7", horse.Color.Rim(), 10);
        pen.Line("M27 -13L31 1L45 7", horse.Color.Lighter(0.2f), 6.5f);
        Shape(pen, Disc(48, 8, 3.4f), Hues.Snow);
    }
}
