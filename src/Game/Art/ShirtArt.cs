/*
 * Builds a shirt sprite for each club from two colours and one pattern, looked up by the club's
 * name. Shirt paints from back to front: sleeves, body, pattern, collar.
 */
using static Tarvo.Game.Art.Hues;

namespace Tarvo.Game.Art;

/// <summary>The shirts of the football clubs. No two share both colours and pattern.</summary>
static class ShirtArt
{
    const string Body = "M38 11Q50 19 62 11L76 16L74 46V90Q50 95 26 90V46L24 16Z", Sleeve = "M26 15L4 38L17 52L28 43Z";

    /// <summary>
    /// The patterns reach beyond the shirt and rely on the clip to Body for their outline. Half
    /// starts at x 50, so it colours only the right side.
    /// </summary>
    const string Stripes = "M31 0H39V100H31ZM46 0H54V100H46ZM61 0H69V100H61Z", Hoops = "M0 28H100V38H0ZM0 49H100V59H0ZM0 70H100V80H0Z",
        Half = "M50 0H100V100H50Z", Sash = "M66 8L84 20L30 98L14 84Z", Band = "M0 38H100V56H0Z",
        Chevron = "M20 24L50 44L80 24V38L50 58L20 38Z";

    public static readonly Dictionary<string, VectorSprite> ByClub = new()
    {
        ["Akarsu"] = Shirt(Blue, Snow, Hoops),
        ["Beyazkale"] = Shirt(Snow, Red, Sash),
        ["Çamlık"] = Shirt(Forest, Snow, Stripes),
        ["Doruk"] = Shirt(Purple, Snow, Chevron),
        ["Esintepe"] = Shirt(Sky, Navy, Band),
        ["Fenerburnu"] = Shirt(Orange, Navy, Half),
        ["Gümüşova"] = Shirt(Silver, Coal, Chevron),
        ["Harmanlı"] = Shirt(Yellow, Forest, Band),
        ["Ilıca"] = Shirt(Red, Snow, Stripes),
        ["Karataş"] = Shirt(Coal, Gold, Sash),
        ["Limanspor"] = Shirt(Navy, Red, Hoops),
        ["Menekşe"] = Shirt(Violet, Yellow, Half),
        ["Nehirköy"] = Shirt(Teal, Coal, Stripes),
        ["Sahilkent"] = Shirt(Gold, Blue, Hoops),
        ["Tuzla Rüzgar"] = Shirt(Wine, Cream, Band),
        ["Yelken"] = Shirt(Snow, Blue, Chevron),
    };

    static VectorSprite Shirt(Color cloth, Color trim, string pattern) => Sketch.Thing(pen =>
    {
        // Sleeves come first, so the body covers the seam where they join.
        pen.Both(() =>
        {
            pen.Solid(Sleeve, cloth);
            pen.Line("M7 37.6L17.6 49", trim, 3.4f);
        });
        pen.Solid(Body, cloth);
        // The clip also keeps the pattern off the sleeves, which show the trim only as a cuff.
        using (pen.Inside(Body)) pen.Lit(pattern, trim);
        // The collar goes on last, over the pattern, and hides its upper edge at the neck.
        pen.Solid("M37 10L42 9Q50 20 58 9L63 10Q60 22 50 26Q40 22 37 10Z", trim);
    });
}
