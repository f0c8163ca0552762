using static Tarvo.Game.Art.Hues;

namespace Tarvo.Game.Art;

/// <summary>The shirts of the football clubs. No two share both colours and pattern.</summary>
static class KitArt
{
    const string Body = "M38 11Q50 19 62 11L76 16L74 46V90Q50 95 26 90V46L24 16Z", Sleeve = "M26 15L4 38L17 52L28 43Z";

    const string Stripes = "M31 0H39V100H31ZM46 0H54V100H46ZM61 0H69V100H61Z", Hoops = "M0 28H100V38H0ZM0 49H100V59H0ZM0 70H100V80H0Z",
        Half = "M50 0H100V100H50Z", Sash = "M66 8L84 20L30 98L14 84Z", Band = "M0 38H100V56H0Z",
        Chevron = "M20 24L50 44L80 24V38L50 58L20 38Z";

    public static readonly Dictionary<string, VectorSprite> ByClub = new()
    {
        ["Akarsu"] = Kit(Blue, Snow, Hoops),
        ["Beyazkale"] = Kit(Snow, Red, Sash),
        ["Çamlık"] = Kit(Forest, Snow, Stripes),
        ["Doruk"] = Kit(Purple, Snow, Chevron),
        ["Esintepe"] = Kit(Sky, Navy, Band),
        ["Fenerburnu"] = Kit(Orange, Navy, Half),
        ["Gümüşova"] = Kit(Silver, Coal, Chevron),
        ["Harmanlı"] = Kit(Yellow, Forest, Band),
        ["Ilıca"] = Kit(Red, Snow, Stripes),
        ["Karataş"] = Kit(Coal, Gold, Sash),
        ["Limanspor"] = Kit(Navy, Red, Hoops),
        ["Menekşe"] = Kit(Violet, Yellow, Half),
        ["Nehirköy"] = Kit(Teal, Coal, Stripes),
        ["Sahilkent"] = Kit(Gold, Blue, Hoops),
        ["Tuzla Rüzgar"] = Kit(Wine, Cream, Band),
        ["Yelken"] = Kit(Snow, Blue, Chevron),
    };

    static VectorSprite Kit(Color shirt, Color trim, string pattern) => Sketch.Thing(pen =>
    {
        pen.Both(() =>
        {
            pen.Solid(Sleeve, shirt);
            pen.Line("M7 37.6L17.6 49", trim, 3.4f);
        });
        pen.Solid(Body, shirt);
        using (pen.Inside(Body)) pen.Lit(pattern, trim);
        pen.Solid("M37 10L42 9Q50 20 58 9L63 10Q60 22 50 26Q40 22 37 10Z", trim);
    });
}
