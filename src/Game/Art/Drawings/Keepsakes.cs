/*
 * Draws small presents and throwables on a sheet of 100 units, built up from back to front. Things
 * that lean, such as the rose, the beads and the rocket, are drawn upright under a turn that lasts
 * to the end of their method. Bomb alone depends on a changing value; the others give the same
 * picture on each call. Ring and Teddy borrow a gem and a heart from other drawings.
 */
using static Tarvo.Game.Art.Hues;
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art.Drawings;

/// <summary>Gifts that are not eaten.</summary>
static class Keepsakes
{
    public static void Rose(Pen pen)
    {
        using var tilt = pen.Turned(16);
        // Stem and leaves come first, then the flower from its back petals to the two front ones,
        // which overlap in the middle.
        pen.Rod("M50 48Q47 74 51 96", Forest, 4.4f);
        pen.Solid("M49 80C34 82 24 72 22 62C36 60 46 68 49 80Z", Green);
        pen.Solid("M50 72C54 60 66 56 77 59C74 70 62 76 50 72Z", Green);
        pen.Solid("M34 48Q50 62 66 48L50 42Z", Forest);
        pen.Solid("M32 14Q40 3 51 6Q62 2 69 14L64 40H36Z", Wine);
        pen.Solid("M38 14Q50 7 63 14L60 34H41Z", Red);
        pen.Line("M45 15Q52 11 57 15Q52 21 46 18", Wine.Darker(), 1.6f);
        pen.Solid("M75 17C58 18 44 30 42 51C64 56 77 40 75 17Z", Red.Darker(0.1f));
        pen.Solid("M25 17C42 18 58 32 60 50C38 58 23 40 25 17Z", Red);
    }

    /// <summary>The glass bead against the evil eye.</summary>
    public static void Amulet(Pen pen)
    {
        pen.Rod(Oval(50, 12, 6, 8), Gold, 3);
        pen.Solid("M50 13C62 13 88 32 88 57A38 38 0 0 1 12 57C12 32 38 13 50 13Z", Color.Hex("#1C48C8"));
        // Three discs about one middle, each smaller than the last, leave rings of white and light
        // blue round the pupil.
        pen.Lit(Disc(50, 58, 25), Snow);
        pen.Lit(Disc(50, 58, 16.5f), Color.Hex("#58C4F8"));
        pen.Fill(Disc(50, 58, 8.5f), Coal);
        pen.Line("M21 50Q24 35 37 27", Color.White.WithAlpha(0.55f), 3.6f);
        pen.Shine(Disc(54, 54, 2.6f), 0.9f);
    }

    /// <summary>A string of beads, as fingered in every coffee house.</summary>
    public static void Beads(Pen pen)
    {
        using var tilt = pen.Turned(-24);
        pen.Solid("M47 80H53L59 100Q50 103 41 100Z", Red);
        // Fifteen steps of 24 degrees close the circle. At radius 29 neighbours are about 12
        // apart, the width of a bead, so they just touch; another count needs another step and
        // bead size.
        for (var i = 0; i < 15; i++)
        {
            var (x, y) = Around(50, 36, 29, 24 * i);
            pen.Solid(Disc(x, y, 6), Orange);
            pen.Shine(Disc(x - 1.6f, y - 2, 1.6f), 0.8f);
        }
        // Drawn last, to cover the bottom of the loop and the top of the tassel.
        pen.Solid(Box(45.5f, 64, 9, 19, 4.5f), Gold);
    }

    public static void Teddy(Pen pen)
    {
        var fur = Color.Hex("#C8844A");
        pen.Solid(Oval(50, 71, 23, 22), fur);
        // One ear and one foot are described and Both mirrors them. The head comes later and hides
        // the inner part of the ears.
        pen.Both(() =>
        {
            pen.Solid(Disc(28, 15, 10), fur);
            pen.Fill(Disc(28, 15, 5.4f), Sand);
            pen.Solid(Disc(25, 84, 11.5f), fur);
            pen.Fill(Oval(25, 85, 6, 6.6f), Cream);
        });
        pen.Solid(Oval(50, 33, 26, 23), fur);
        pen.Lit(Oval(50, 41, 12, 9.5f), Cream);
        pen.Fill(Disc(39, 30, 3) + Disc(61, 30, 3) + Oval(50, 37.5f, 4.4f, 3.2f), Coal);
        pen.Line("M50 40V43M45 44Q48 47 50 43Q52 47 55 44", Coal, 1.3f);
        pen.Put(Tools.Heart, 50, 71, 32);
        // The arms go on last, so that they lie over the body.
        pen.Both(() => pen.Rod("M26 60L34 68", fur, 13));
    }

    public static void Ring(Pen pen)
    {
        pen.Rod(Disc(50, 64, 26), Gold, 9);
        pen.Solid("M36 30H64L57 43H43Z", Gold);
        // Wrapped in a lambda to pass the stone's colour along with the pen.
        pen.Put(it => Money.Gem(it, Color.Hex("#6CCBFA")), 50, 22, 46);
        pen.Sparkle(80, 18, 8);
    }

    public static void Car(Pen pen)
    {
        pen.Solid("M4 50L20 46C30 32 40 30 52 31C60 32 66 39 72 45C86 47 96 52 97 60V67Q97 70 93 70H8Q3 70 3 64Z", Red);
        pen.Fill("M28 46Q35 36 44 35.4V46ZM47.6 35.4Q58 35 65 46H47.6Z", Sky, Blue);
        pen.Line("M46 49V64M36 66H62", Wine, 1.2f);
        pen.Fill("M87 52Q93 54 95 58H87Z", Cream);
        pen.Solid("M2 41H16L14 45H5Z", Coal);
        // The wheels come after the body and cover its lower edge; both are the same but for x.
        foreach (var x in (float[])[24, 76])
        {
            pen.Solid(Disc(x, 68, 11.5f), Coal);
            pen.Lit(Disc(x, 68, 6.6f), Silver);
            pen.Fill(Star(x, 68, 5.6f, inner: 0.35f), Slate);
        }
    }

    /// <param name="burnt">How much of the fuse is gone, from 0 to 1.</param>
    public static void Bomb(Pen pen, float burnt)
    {
        // The burning end runs from (84, 14) to (67, 24), close to the fuse's foot at (64, 28). At
        // half it is at (75.5, 19).
        var (x, y) = (84 - 17 * burnt, 14 + 10 * burnt);
        pen.Rod(Segment(64, 28, x, y), Sand, 3.4f);
        pen.Rod("M59 36L64 29", Slate, 15);
        pen.Solid(Disc(45, 60, 33), Color.Hex("#3C4462"));
        pen.Line("M23 56Q25 42 37 37", Color.White.WithAlpha(0.5f), 4.6f);
        // The flame turns about its own middle, a little more than once over the whole fuse, so it
        // flickers without leaving the tip.
        using (pen.Turned(400 * burnt, x, y)) pen.Fill(Star(x, y, 11, 7, 0.45f), Yellow, Orange);
        pen.Fill(Disc(x, y, 3), Color.White);
    }

    public static void Rocket(Pen pen)
    {
        using var tilt = pen.Turned(35);
        // The stick goes first and vanishes behind the body.
        pen.Rod("M50 60V98", Sand, 3.4f);
        pen.Solid(Box(37, 28, 26, 44, 3), Snow);
        // The stripes end at 37 and 63, the sides of the body, so they need no clipping.
        pen.Fill("M37 40L63 31V40L37 49ZM37 58L63 49V58L37 67Z", Red);
        pen.Solid("M50 2L69 30H31Z", Blue);
    }
}
