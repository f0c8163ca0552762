/*
 * Draws team logos, badges and star signs once, as static arrays, from icon glyphs laid over
 * simple shapes. A logo is put together from its own sign and colours and from a shield, a
 * division and a metal picked by its index. Callers count from 1 while the arrays count from 0, a
 * step that Badge makes for its number. Shields and divisions stand above TeamLogos so that they
 * are already set when the logos are made.
 */
using static Material.Icons.MaterialIconKind;
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art;

/// <summary>Signs that say who somebody is. All are numbered from 1; a number that has none gives the neutral picture.</summary>
public static class Crests
{
    static readonly string[] shields =
    [
        "M50 4C62 11 76 13 89 13C91 56 80 82 50 95C20 82 9 56 11 13C24 13 38 11 50 4Z",
        "M22 6H78Q80 16 90 18V56C90 76 66 86 50 95C34 86 10 76 10 56V18Q20 16 22 6Z",
        "M50 3L91 24V72L50 96L9 72V24Z",
    ];

    /// <summary>
    /// Five divisions against three shields: a pair comes back only after 15 logos, so the twelve
    /// below all differ in shape. They run to the edges of the sheet and need clipping to a shield.
    /// </summary>
    static readonly string[] divisions =
    [
        "M50 0H100V100H50Z", "M0 100L100 0V100Z", "M0 62L50 36L100 62V100H0Z", "M50 0H100V48H0V100H50Z",
        "M24 0H41V100H24ZM59 0H76V100H59Z",
    ];

    /// <summary>
    /// The position picks shield, division and metal, so a logo put in the middle changes the look
    /// and the number of those after it.
    /// </summary>
    internal static readonly VectorSprite[] TeamLogos =
    [
        .. new[]
        {
            (Crown, Hues.Blue, Hues.Navy), (SwordCross, Hues.Red, Hues.Wine), (Icons.Star, Hues.Green, Hues.Forest),
            (Owl, Hues.Violet, Hues.Purple), (Anchor, Hues.Teal, Hues.Navy), (Fire, Hues.Orange, Hues.Wine),
            (ChessKnight, Hues.Slate, Hues.Coal), (LightningBolt, Hues.Navy, Hues.Purple), (CardsSpade, Hues.Forest, Hues.Coal),
            (FlowerTulip, Hues.Pink, Hues.Wine), (Paw, Hues.Brown, Hues.Cocoa), (ChessRook, Hues.Red, Hues.Navy),
        }.Select(TeamLogo),
    ];

    internal static readonly VectorSprite[] Badges =
    [
        Badge(Icons.Star, Hues.Blue), Badge(Crown, Hues.Purple), Badge(TrophyVariant, Hues.Red), Badge(CardsSpade, Hues.Coal),
        Badge(Heart, Hues.Wine), Badge(DiamondStone, Hues.Violet), Badge(Fire, Hues.Orange), Badge(LightningBolt, Hues.Navy),
        Badge(Clover, Hues.Forest), Badge(CheckBold, Hues.Green), Badge(School, Hues.Teal), Badge(Shield, Hues.Slate),
    ];

    /// <summary>
    /// The order of the zodiac matters, as Horoscope works out the element from the position.
    /// </summary>
    internal static readonly VectorSprite[] Horoscopes =
    [
        .. new[]
        {
            ZodiacAries, ZodiacTaurus, ZodiacGemini, ZodiacCancer, ZodiacLeo, ZodiacVirgo,
            ZodiacLibra, ZodiacScorpio, ZodiacSagittarius, ZodiacCapricorn, ZodiacAquarius, ZodiacPisces,
        }.Select(Horoscope),
    ];

    /// <summary>Stands for any team.</summary>
    public static VectorSprite Team => TeamLogos[0];

    /// <summary>
    /// Number 1 is the first badge. For 0 or 13 ElementAtOrDefault finds nothing and gives null,
    /// which becomes the unknown picture.
    /// </summary>
    public static VectorSprite Badge(int number) => Badges.ElementAtOrDefault(number - 1) ?? Pictures.Unknown;

    static VectorSprite TeamLogo((Icons Sign, Color Field, Color Other) logo, int index) => Sketch.Thing(pen =>
    {
        // Index 4 gives the second shield, the fifth division and gold; index 5 the third shield,
        // the first division and a snow sign on a silver rim.
        var (shield, metal) = (shields[index % shields.Length], index % 2 == 0 ? Hues.Gold : Hues.Snow);
        pen.Solid(shield, index % 2 == 0 ? Hues.Gold : Hues.Silver);
        // The same shield, shrunk about its middle, leaves the metal below showing as a rim.
        using (pen.Stretched(0.84f, 0.85f, 50, 48))
        {
            pen.Lit(shield, logo.Field);
            using (pen.Inside(shield)) pen.Fill(divisions[index % divisions.Length], logo.Other.Lighter(0.1f), logo.Other.Darker(0.15f));
            pen.Line(shield, logo.Other.Rim(), 1.6f);
        }
        pen.Solid(Glyph(logo.Sign, 50, 47, 52), metal);
    });

    static VectorSprite Badge(Icons sign, Color color) => Sketch.Thing(pen =>
    {
        // Paths is written out because the icons have a Star as well, and both sets of names are
        // imported.
        pen.Solid(Paths.Star(50, 49, 48, 12, 0.85f), Hues.Gold);
        pen.Solid(Disc(50, 49, 34), color);
        pen.Fill(Glyph(sign, 50, 49, 50), Hues.Snow, Hues.Cream);
    });

    /// <summary>In the colour of its element: fire, earth, air, water.</summary>
    static VectorSprite Horoscope(Icons sign, int index) => Sketch.Thing(pen =>
    {
        // Aries is 0 and so fire, Taurus 1 and earth, Gemini 2 and air, Cancer 3 and water; Leo,
        // at 4, starts again with fire.
        var color = (index % 4) switch { 0 => Hues.Wine, 1 => Hues.Forest, 2 => Hues.Purple, _ => Hues.Navy };
        pen.Solid(Disc(50, 49, 46), Hues.Gold);
        pen.Radial(Disc(50, 49, 40.5f), 50, 36, 52, color.Lighter(0.2f), color.Darker(0.35f));
        var shape = Glyph(sign, 50, 49, 54);
        pen.Line(shape, Hues.Cream, 1.4f);
        pen.Fill(shape, Hues.Cream);
        pen.Sparkle(79, 38, 4);
        pen.Sparkle(21, 60, 3);
    });
}
