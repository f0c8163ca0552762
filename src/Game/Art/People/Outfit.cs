/*
 * Draws the clothed shoulders in layers. An Outfit holds a neckline path and two optional
 * painters, one for below the neck and one for above it; Draw fixes their order and hands them the
 * wearer's cloth colour. The instances are shared by all wearers and so keep nothing about a
 * person. Collar and Lapels are pieces used by several outfits, and mirrored halves are drawn once
 * through Pen.Both.
 */
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art.People;

/// <summary>Shoulders and neck, and what is worn on them.</summary>
sealed class Outfit(string neckline, Action<Pen, Color>? under = null, Action<Pen, Color>? over = null)
{
    /// <summary>
    /// Both bodies end at y = 112 and are centred on x = 50; Broad is 78 units wide and Narrow 68.
    /// </summary>
    const string Broad = "M11 112C11 86 22 79 40 74H60C78 79 89 86 89 112Z", Narrow = "M16 112C16 87 26 80 42 75H58C74 80 84 87 84 112Z";
    /// <summary>
    /// Crew dips to 81.5, Vee comes to a point at 86, and Scoop is the widest and reaches 87.5.
    /// </summary>
    const string Crew = "M40.6 74H59.4C58 84 42 84 40.6 74Z", Vee = "M41.4 74H58.6L50 86Z", Scoop = "M43 74H57L63 77C61 91 39 91 37 77Z";

    /// <summary>
    /// The rim follows the curve of Crew slightly lower. It belongs above the neck, which would
    /// otherwise cover part of it.
    /// </summary>
    public static readonly Outfit Tee =
        new(Crew, over: (pen, cloth) => pen.Line("M39.6 74.6C41 85 59 85 60.4 74.6", cloth.Darker(0.25f), 2.4f));

    /// <summary>
    /// The stripes run from x = 0 to 100, beyond the body, and rely on the clip that Draw sets for
    /// the lower layer.
    /// </summary>
    public static readonly Outfit Striped = new(Crew,
        under: (pen, _) => pen.Line("M0 81Q50 91 100 81M0 88Q50 98 100 88M0 95Q50 105 100 95", Hues.Snow, 3));

    public static readonly Outfit Shirt = new(Vee, over: (pen, cloth) =>
    {
        pen.Line("M50 85V112", cloth.Darker(0.25f), 0.9f);
        pen.Fill(Disc(52.4f, 91, 1) + Disc(52.4f, 98, 1), Hues.Snow);
        Collar(pen, cloth.Lighter(0.45f));
    });

    /// <summary>
    /// The collar follows the tie so that its wings lie over the knot; in Tuxedo the bow comes last
    /// and lies over the collar.
    /// </summary>
    public static readonly Outfit Suit = new(Vee, Lapels, (pen, _) =>
    {
        pen.Lit("M46.8 82H53.2L52 87L54.4 100L50 106L45.6 100L48 87Z", Hues.Red);
        Collar(pen, Color.White);
    });

    public static readonly Outfit Tuxedo = new("", Lapels, (pen, _) =>
    {
        Collar(pen, Color.White);
        pen.Lit("M50 81L58 77.6V87.4L50 84L42 87.4V77.6Z", Hues.Wine);
        pen.Fill(Box(48, 80.2f, 4, 4.6f, 1.4f), Hues.Wine.Darker(0.3f));
    });

    public static readonly Outfit Waistcoat = new(Vee, under: (pen, cloth) =>
    {
        pen.Lit(Box(0, 70, 100, 44), Hues.Snow);
        // The half reaches x = 50.2, so it and its mirror image overlap by 0.4 and no shirt shows
        // between them.
        pen.Both(() => pen.Lit("M25 76L37 72Q40 90 50.2 98V112H26Q30 94 25 76Z", cloth));
    }, over: (pen, _) => Collar(pen, Color.White));

    public static readonly Outfit Hoodie = new(Vee, over: (pen, cloth) => pen.Both(() =>
    {
        // The cord starts at y = 85, beneath the edge of the hood painted next.
        pen.Line("M44.6 85Q43.4 92 44.4 98", Hues.Snow, 1.4f);
        pen.Fill("M41.6 68C30 68 27 74 29 78C33 85 44 87 50.2 87V84C44 80 41.6 76 41.6 68Z", cloth.Lighter(0.25f), cloth.Darker(0.22f));
    }));

    /// <summary>
    /// Has to be an upper layer, as it covers the neck from y = 68 down.
    /// </summary>
    public static readonly Outfit Turtleneck = new("",
        over: (pen, cloth) => pen.Fill("M40.6 68Q50 74 59.4 68L61 79Q50 86 39 79Z", cloth.Darker(0.35f), cloth.Lighter(0.15f)));

    public static readonly Outfit Blouse = new(Scoop, over: (pen, _) =>
    {
        pen.Line("M42.6 75Q50 89 57.4 75", Hues.Gold, 0.9f);
        pen.Lit(Disc(50, 83.4f, 2), Hues.Gold);
    });

    public static readonly Outfit Gown = new(Scoop, over: (pen, _) =>
    {
        pen.Line("M36.4 77C39 92 61 92 63.6 77", Hues.Gold, 2.2f);
        // Seven pearls from x = 42.2 to 57.8; y is 81.4 in the middle and 75.82 at the ends, so
        // the string hangs. Steps of 2.6 are below the diameter of 3, so they touch.
        for (var i = -3; i <= 3; i++) pen.Lit(Disc(50 + 2.6f * i, 81.4f - 0.62f * i * i, 1.5f), Hues.Snow);
    });

    public static readonly Outfit Jacket = new(Crew, under: (pen, cloth) =>
    {
        pen.Lit("M38 72H62L59 112H41Z", Hues.Snow);
        pen.Both(() => pen.Fill("M40 72L43 100L31 88L35 85L29 80Z", cloth.Darker(0.28f)));
    });

    /// <summary>With gold on the shoulders and buttons.</summary>
    public static readonly Outfit Uniform = new("", over: (pen, cloth) =>
    {
        pen.Fill("M40.6 69Q50 75 59.4 69L60.6 78Q50 84 39.4 78Z", cloth.Darker(0.25f));
        pen.Line("M39.6 78Q50 84 60.4 78M50 81V112", Hues.Gold, 1.3f);
        pen.Both(() =>
        {
            pen.Lit(Disc(44, 88, 1.7f) + Disc(44, 96, 1.7f) + Disc(44, 104, 1.7f), Hues.Gold);
            pen.Line("M34 78.6L22 84", Hues.Gold, 3.6f);
        });
    });

    /// <summary>Trimmed with ermine.</summary>
    public static readonly Outfit Robe = new(Vee, under: (pen, _) => pen.Lit("M38 72H62L59 112H41Z", Hues.Gold),
        over: (pen, _) => pen.Both(() =>
        {
            // The fur ends at x = 46 and its mirror image at 54, which leaves the gold in view
            // between them.
            pen.Lit("M41 70C30 70 21 76 21 82C28 90 37 92 38 112H46C47 94 42 84 41 70Z", Hues.Snow);
            pen.Line("M29 79v2M36 83v2M40 93v2M42 103v2", Hues.Coal, 1.3f);
        }));

    /// <summary>
    /// Paints body, lower layer, neck and upper layer in that order.
    /// </summary>
    public void Draw(Pen pen, Person wearer)
    {
        // The haircut decides the build: Bun gives Narrow, Mane gives Broad.
        var body = wearer.Hair.IsWomans ? Narrow : Broad;
        pen.Fill(body, wearer.Cloth.Lighter(0.14f), wearer.Cloth.Darker(0.2f));
        // The clip covers only the lower layer. It must end before the neck, which, like collars
        // and hoods, rises above the body's top edge at y = 74.
        using (pen.Inside(body))
        {
            under?.Invoke(pen, wearer.Cloth);
            pen.Both(() => pen.Shade("M25 94Q27 104 26 112H23Q25 102 25 94Z"));
        }
        wearer.DrawNeck(pen, neckline);
        over?.Invoke(pen, wearer.Cloth);
    }

    /// <summary>
    /// The shadow is the same wing moved down by one unit; the shift is undone before the wing
    /// itself is painted.
    /// </summary>
    static void Collar(Pen pen, Color color) => pen.Both(() =>
    {
        const string wing = "M41.4 71L50 82L43.4 87Q38 81 37.4 75.4Z";
        using (pen.At(0, 1)) pen.Shade(wing, 0.22f);
        pen.Fill(wing, color);
    });

    /// <summary>
    /// Has the signature of a painter, so outfits pass it by name as their lower layer. The white
    /// front must precede the lapels that frame it.
    /// </summary>
    static void Lapels(Pen pen, Color cloth)
    {
        pen.Fill("M38 72H62L54 112H46Z", Hues.Snow);
        pen.Both(() => pen.Fill("M38.6 73L48 112L32 91L36 87.6L30.6 84Z", cloth.Darker(0.3f)));
    }
}
