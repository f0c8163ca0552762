/*
 * Paints hats with a Pen in the same space as the haircuts, centred on x = 50. A hat is an
 * Action<Pen>: fixed ones are methods passed by name, while those with a choice of colour are
 * functions that take the colour and return the painter. Later strokes cover earlier ones, so the
 * order within a method decides what is in front. Nothing is kept between calls, and one painter
 * can serve many portraits.
 */
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art.People;

/// <summary>What a <see cref="Person"/> can wear on the head.</summary>
static class Hats
{
    /// <summary>
    /// The crown comes first, then the seams, then the peak, which covers the crown's lower edge.
    /// </summary>
    public static void FlatCap(Pen pen)
    {
        var tweed = Color.Hex("#7C7468");
        pen.Lit("M27 36C18 22 34 11 52 11C70 11 82 22 73 36Z", tweed);
        pen.Line("M50 12L36 29M52 12L64 29", tweed.Darker(0.25f), 0.8f);
        pen.Fill("M27 37Q30 27 50 27Q70 27 73 37Q50 32 27 37Z", tweed.Darker(0.3f), tweed.Darker(0.5f));
    }

    /// <summary>
    /// Returns a painter that remembers the wool colour, so it has to be called with a colour when
    /// a person is set up, as in Hats.Beanie(Orange).
    /// </summary>
    public static Action<Pen> Beanie(Color wool) => pen =>
    {
        // The bobble reaches down to y = 14.6 and the cap tops out at 11.75, so painting it first
        // tucks its lower part behind the wool.
        pen.Lit(Disc(50, 9.6f, 5), Hues.Snow);
        pen.Lit("M28 32C27 5 73 5 72 32Z", wool);
        pen.Fill("M27 28Q50 20 73 28L73.6 37Q50 30 26.4 37Z", wool.Darker(0.22f));
        pen.Line("M33 28v5M40 26.4v5M47 25.8v5M54 25.8v5M61 26.6v5M68 28v5", wool.Lighter(0.2f), 1);
    };

    public static Action<Pen> Beret(Color felt) => pen =>
    {
        pen.Lit("M28 32C14 22 34 7 54 9C72 10 82 22 71 30Q50 22 28 32Z", felt);
        // One stroke draws both the rim and the little stalk on top.
        pen.Line("M29 31.6Q50 22 70.6 29.6M52 9L53 5.6", felt.Darker(0.35f), 2.2f);
    };

    public static Action<Pen> Feathered(Color felt) => pen =>
    {
        // The feather is painted before the felt, which hides its root at (62, 22).
        pen.Lit("M62 22C62 8 74 0 88 1C86 12 78 22 62 25Z", Hues.Gold);
        pen.Line("M64 22Q73 10 84 4", Hues.Orange.Darker(), 0.9f);
        pen.Lit("M27 33C12 22 32 8 52 9C72 9 84 22 73 33Z", felt);
        pen.Line("M28 33Q50 24 72 33", Hues.Gold, 3.4f);
        pen.Lit(Disc(64, 29, 3.2f), Hues.Teal);
    };

    public static void Fez(Pen pen)
    {
        pen.Lit("M32 30L36.6 8Q50 5 63.4 8L68 30Q50 25 32 30Z", Hues.Wine.Lighter(0.08f));
        pen.Shine("M39 10L43 9.4L40.6 26L36 27Z", 0.16f);
        // The cord starts at the middle of the top, and the tassel begins at y = 17, one unit
        // above the cord's end, so no gap shows.
        pen.Line("M50 6.6Q68 5 70 18", Hues.Coal, 1.2f);
        pen.Fill("M68.6 17H71.4L74 30H67.4Z", Hues.Coal);
    }

    public static void Crown(Pen pen)
    {
        // The cloth cap tops out at 10.5 and the gold dips to 19.6 between its points, so the cap
        // shows through there. It must come first.
        pen.Lit("M33 24C32 6 68 6 67 24Z", Hues.Wine);
        pen.Lit("M30.6 30L26 11L39 19.6L50 6L61 19.6L74 11L69.4 30Q50 24 30.6 30Z", Hues.Gold);
        pen.Line("M31 29.6Q50 23.6 69 29.6", Hues.Gold.Darker(0.25f), 3.4f);
        // The pearls sit 0.4 above the three outer and middle tips, so moving a tip means moving
        // its pearl.
        pen.Lit(Disc(26, 10.6f, 2.3f) + Disc(50, 5.6f, 2.5f) + Disc(74, 10.6f, 2.3f), Hues.Cream);
        pen.Lit("M50 14L53.4 19L50 24L46.6 19Z", Hues.Red);
        pen.Fill(Disc(36, 23.6f, 1.7f) + Disc(64, 23.6f, 1.7f), Hues.Blue);
    }

    public static void Tiara(Pen pen)
    {
        pen.Lit("M34 25L31 12L42 16.6L50 5L58 16.6L69 12L66 25Q50 18.6 34 25Z", Hues.Gold);
        pen.Lit(Disc(31, 11.6f, 2) + Disc(50, 5, 2.2f) + Disc(69, 11.6f, 2), Hues.Snow);
        pen.Lit("M50 11.6L53 16L50 20L47 16Z", Hues.Teal);
    }

    public static void Turban(Pen pen)
    {
        // The cap spans y = 4 to 18, and the wrapped cloth painted next leaves only its top in
        // view.
        pen.Lit(Oval(50, 11, 8, 7), Hues.Wine);
        pen.Lit("M28 39C10 24 28 7 50 10C72 7 90 24 72 39Q60 35 50 29Q40 35 28 39Z", Hues.Snow);
        pen.Line("M50 28Q60 16 72 15M55 31Q66 22 77 23M47 24Q38 15 28 15M44 31Q34 22 23 23", Hues.Silver, 1.1f);
        pen.Lit("M50 22C43 14 48 5 56 2C53 9 56 14 50 22Z", Hues.Teal);
        // The brooch covers the foot of the feather at (50, 22), and the smaller stone leaves a
        // gold rim of about 2 units.
        pen.Lit(Oval(50, 24, 4.6f, 5.4f), Hues.Gold);
        pen.Lit(Oval(50, 24, 2.5f, 3.2f), Hues.Red);
    }

    public static void Captain(Pen pen)
    {
        pen.Lit("M29 28C14 18 34 8 50 8C66 8 86 18 71 28Z", Hues.Snow);
        pen.Fill("M29 25Q50 20 71 25V33H29Z", Hues.Navy.Darker(0.3f));
        pen.Lit("M27 34Q50 26 73 34Q50 41 27 34Z", Hues.Coal);
        pen.Line("M30 31Q50 25.6 70 31", Hues.Gold, 1.3f);
        pen.Fill(Glyph(Icons.Anchor, 50, 16, 12), Hues.Gold.Darker());
    }

    public static void Pirate(Pen pen)
    {
        // Fill and gold edge use the same path, so the trim cannot drift from the shape.
        const string hat = "M14 31C22 26 26 7 50 7C74 7 78 26 86 31Q78 38 68 33Q50 26 32 33Q22 38 14 31Z";
        // The headcloth comes down to y = 33 in the middle and the hat to 29.5, which leaves a red
        // strip 3.5 units high.
        pen.Fill("M28.6 28H71.4V37Q50 29 28.6 37Z", Hues.Red);
        pen.Lit(hat, Hues.Coal);
        pen.Line(hat, Hues.Gold, 1.3f);
        pen.Fill(Glyph(Icons.SkullCrossbones, 50, 18.6f, 16), Hues.Snow);
    }

    public static void Chef(Pen pen)
    {
        // The box fills the space below and between the four puffs; one combined path keeps them a
        // single shape.
        pen.Lit(Disc(32, 17, 9) + Disc(43, 12, 9) + Disc(57, 12, 9) + Disc(68, 17, 9) + Box(32, 14, 36, 12), Hues.Snow);
        pen.Line("M40 16L41 23M50 14V22M60 16L59 23", Hues.Silver, 1);
        pen.Fill("M31 24Q50 20 69 24V33Q50 28 31 33Z", Color.White, Hues.Silver.Lighter());
    }

    public static void TopHat(Pen pen)
    {
        pen.Lit("M33 28L31 5Q50 1 69 5L67 28Z", Hues.Coal);
        pen.Fill("M32.4 19Q50 22 67.6 19L67 28H33Z", Hues.Red);
        // The brim comes after the ribbon and covers its lower edge.
        pen.Lit("M20 26Q50 31 80 26Q78 34 50 34Q22 34 20 26Z", Hues.Coal);
        pen.Shine("M36 6L40 5.4L40.6 18.6L37 18Z", 0.15f);
    }

    public static void Straw(Pen pen)
    {
        pen.Lit("M10 33C16 22 84 22 90 33C84 42 72 33 50 32C28 33 16 42 10 33Z", Hues.Sand);
        pen.Lit("M31 27C30 3 70 3 69 27Q50 22 31 27Z", Hues.Sand.Lighter(0.15f));
        pen.Line("M32 25Q50 19.6 68 25", Hues.Red, 4);
        // Painted last so that the flower lies on the ribbon.
        Blossom(pen, 66, 23, Color.White);
    }

    public static void Headphones(Pen pen)
    {
        pen.Line("M25 44C20 2 80 2 75 44", Hues.Coal, 4);
        // Only the cups are mirrored, since the band already spans both sides. The pink pad
        // overlaps the dark one by 2.4 units.
        pen.Both(() =>
        {
            pen.Lit(Box(25, 39, 6.4f, 20, 3), Hues.Coal);
            pen.Lit(Box(20, 41, 7.4f, 16, 3.6f), Hues.Pink);
        });
    }

    public static void Wreath(Pen pen)
    {
        pen.Line("M28 32Q50 10 72 32", Hues.Green, 4);
        // Runs i from -2 to 2: x is 29.2, 39.6, 50, 60.4 and 70.8, and y is 30.2, 23, 20.6, 23 and
        // 30.2, which follows the green arc. Testing the remainder against 0 also works for
        // negative i, where -1 % 2 is -1.
        for (var i = -2; i <= 2; i++) Blossom(pen, 50 + 10.4f * i, 20.6f + 2.4f * i * i, i % 2 == 0 ? Color.White : Hues.Pink);
    }

    public static void Helmet(Pen pen)
    {
        // The glass is fully clear in the middle and reaches 0.4 opacity at the rim, so a face
        // beneath stays visible.
        pen.Radial(Disc(50, 44, 32), 50, 44, 32, Hues.Sky.WithAlpha(0), Hues.Sky.WithAlpha(0.05f), Hues.Sky.WithAlpha(0.4f));
        pen.Line(Disc(50, 44, 32), Hues.Snow, 4.4f);
        pen.Line("M26 34Q30 23 41 19", Color.White.WithAlpha(0.75f), 2.2f);
        pen.Both(() => pen.Lit(Box(12.6f, 37, 7, 16, 3), Hues.Orange));
        // The collar starts at y = 73 and covers the bottom of the ring, which reaches 76.
        pen.Lit(Box(32, 73, 36, 7, 3.4f), Hues.Silver);
    }

    /// <summary>
    /// Draws the flower large around (50, 50) and lets Put bring it to x, y at size 11. The lambdas
    /// ignore their argument and use the captured pen.
    /// </summary>
    static void Blossom(Pen pen, float x, float y, Color petals) => pen.Put(_ =>
    {
        pen.Round(5, _ => pen.Fill(Disc(50, 24, 22), petals));
        // Comes after the petals, whose inner ends reach y = 46, while the heart begins at 33 and
        // hides them.
        pen.Fill(Disc(50, 50, 17), Hues.Gold);
    }, x, y, 11);
}
