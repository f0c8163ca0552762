/*
 * Paints a wide landscape in a summer and a winter dress, from the back to the front, in the
 * coordinates of one fixed sheet. DrawLand clips to the window, moves the origin to the sheet and
 * then runs sky, balloons, mountains, meadows, water, road and standing things in that order, so
 * that later layers cover earlier ones. Painter and Pen draw on the same canvas and share that
 * origin. A Season brings the colours and swaps sprites, while shapes and places are the same for
 * both. Coordinates are repeated between paths, tables and drawing methods, so moving one landmark
 * often means moving its neighbours.
 */
using SkiaSharp;
using Tarvo.Game.Art.Drawings;
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art;

/// <summary>
/// The land of the knockout: a road at sunset, from a harbour to a castle. Places count from the upper left corner of a sheet
/// that stands in the middle of the lower edge; land and sky go on beyond it, for wider and higher windows.
/// </summary>
public static class KnockoutArt
{
    /// <summary>
    /// The land is painted from -1000 to 2920 across, which is 1000 beyond each side of the sheet.
    /// </summary>
    public const float Width = 1920, Height = 1080;

    /// <summary>Stars and flowers are in the same places whenever the land is drawn.</summary>
    const int Seed = 7;

    /// <summary>
    /// Closed along y 1100, 20 below the sheet, so the lower edge stays out of sight.
    /// </summary>
    const string Sea = "M-1000 730C-400 700 -40 740 70 820C170 890 150 970 380 1000C500 1016 560 1040 590 1100H-1000Z";
    /// <summary>
    /// Runs down one bank from (1066, 574), along y 1100, and back up the other bank to (1084,
    /// 577).
    /// </summary>
    const string River = "M1066 574C1000 610 1090 640 1030 690C950 760 900 800 880 880C860 960 760 1000 740 1100H920"
        + "C930 1010 990 960 985 880C982 810 1040 770 1085 700C1120 640 1040 615 1084 577Z";

    static readonly Color frost = Color.Hex("#A9CDEB");

    static readonly VectorSprite
        castle = Sketch.Thing(Landmarks.Castle), lighthouse = Sketch.Thing(Landmarks.Lighthouse), boat = Sketch.Thing(Landmarks.Boat),
        chimney = Sketch.Thing(Landmarks.FairyChimney), windmill = Sketch.Thing(Landmarks.Windmill), tent = Sketch.Thing(Landmarks.Tent),
        pine = Sketch.Thing(pen => Landmarks.Pine(pen, Hues.Forest)), snowyPine = Sketch.Thing(pen => Landmarks.Pine(pen, frost)),
        snowyTree = Sketch.Thing(pen => Landmarks.Tree(pen, frost.Lighter(0.3f))),
        oak = Sketch.Thing(pen => Landmarks.Tree(pen, Hues.Green)), blossom = Sketch.Thing(pen => Landmarks.Tree(pen, Hues.Pink)),
        redBalloon = Sketch.Thing(pen => Landmarks.Balloon(pen, Hues.Red, Hues.Cream)),
        tealBalloon = Sketch.Thing(pen => Landmarks.Balloon(pen, Hues.Teal, Hues.Yellow));

    /// <summary>
    /// Foot is the y of the lower edge, and X the middle. Entries with a negative foot, or an X far
    /// outside 0 to 1920, show only in higher or wider windows. Both tables copy the sprite
    /// references when the class is initialised, so they have to stay below the sprite fields or
    /// they would hold nulls.
    /// </summary>
    static readonly (VectorSprite Sprite, float X, float Foot, float Size)[] balloons =
    [
        (redBalloon, 960, 330, 170), (tealBalloon, 1190, 270, 110), (redBalloon, 1330, 350, 60), (tealBalloon, 810, 400, 64),
        (tealBalloon, 860, -20, 150), (redBalloon, 1400, -90, 100), (redBalloon, -160, 450, 100), (tealBalloon, 2090, 330, 130),
    ];

    /// <summary>From the back to the front.</summary>
    static readonly (VectorSprite Sprite, float X, float Foot, float Size)[] things =
    [
        (pine, 1478, 446, 70), (pine, 1830, 440, 80), (castle, 1650, 440, 320), (pine, 1880, 476, 96), (pine, 2060, 540, 110),
        (chimney, 700, 530, 110), (chimney, 1160, 560, 130), (chimney, 985, 548, 150), (chimney, 900, 556, 200), (chimney, 1235, 575, 96),
        (pine, 60, 600, 100), (pine, 130, 616, 124), (pine, -150, 620, 130), (pine, 470, 585, 84), (pine, 530, 575, 66),
        (windmill, 300, 670, 200), (oak, -60, 680, 110), (blossom, 1215, 700, 96), (oak, 1150, 672, 70), (oak, 410, 740, 84),
        (tent, 270, 830, 130), (blossom, 720, 830, 110), (oak, 800, 860, 84), (pine, 1540, 800, 120), (pine, 2100, 800, 160),
        (pine, 1620, 850, 150), (oak, 1800, 860, 130), (blossom, 1900, 900, 110), (lighthouse, -150, 900, 210), (oak, 2080, 1020, 170),
        (oak, 1100, 990, 120), (pine, 640, 1010, 130), (boat, 110, 1068, 140), (pine, 1290, 1050, 150), (pine, 1380, 1020, 110),
    ];

    /// <summary>
    /// Other places are tied to these points: the jetty at (120, 882) lies by the first, the bridge
    /// at (1012, 750) by the seventh, and the castle stands at (1650, 440) by the last.
    /// </summary>
    public static readonly TweenPath Road = new(
    [
        new(170, 885), new(370, 900), new(560, 835), new(525, 720), new(650, 635), new(840, 660), new(1000, 745), new(1200, 815),
        new(1400, 775), new(1410, 675), new(1340, 595), new(1425, 525), new(1580, 500), new(1650, 436),
    ]);

    /// <summary>
    /// Meadows needs three entries, for the back, middle and front hill, and Petals at least one,
    /// since its length is a divisor. Winter turns pine into snowyPine, and both oak and blossom
    /// into snowyTree; other sprites pass through unchanged.
    /// </summary>
    static readonly Season
        summer = new(
            [Color.Hex("#A6C84E", "#2F8A58"), Color.Hex("#86C650", "#1F7E58"), Color.Hex("#52B058", "#14604E")],
            Color.Hex("#9EE4FF", "#3C9CE8", "#2468C4"), Hues.Forest.Darker(), [Hues.Snow, Hues.Yellow, Hues.Pink], tree => tree),
        winter = new(
            [Color.Hex("#E4EEFB", "#8FB4DC"), Color.Hex("#DCEAFA", "#7FA6D4"), Color.Hex("#C4DAF2", "#5E86BC")],
            Color.Hex("#E2F6FF", "#A8D8F4", "#78B0DE"), Color.Hex("#5E86BC"), [Hues.Snow],
            tree => tree == pine ? snowyPine : tree == oak || tree == blossom ? snowyTree : tree);

    public static readonly VectorSprite
        Land = new((painter, size) => DrawLand(painter, size, summer)),
        WinterLand = new((painter, size) => DrawLand(painter, size, winter)),
        StageAhead = Sketch.Thing(pen => Landmarks.Pedestal(pen, Hues.Slate.Lighter(0.2f))),
        StageNow = Sketch.Thing(pen => Landmarks.Pedestal(pen, Hues.Orange)),
        StageWon = Sketch.Thing(pen => Landmarks.Pedestal(pen, Hues.Blue));

    /// <param name="Meadows">The colours of each, from its ridge down.</param>
    /// <param name="Dress">What stands in the place of a thing.</param>
    sealed record Season(Color[][] Meadows, Color[] River, Color Bank, Color[] Petals, Func<VectorSprite, VectorSprite> Dress);

    static void DrawLand(Painter painter, Vector2 size, Season season)
    {
        var save = painter.Save();
        painter.Clip(size.ToArea());
        // The same colour as the top of the sky's gradient, so in a high window the sky goes on
        // above y -200 without a seam.
        painter.Rect(size.ToArea(), Color.Hex("#141C52"));
        // Centres the sheet across and sets it on the lower edge. A window of 2400 by 1200 gives
        // an origin of (240, 120); a smaller one gives negative values and loses both sides and
        // the top.
        painter.Move((size.X - Width) / 2, size.Y - Height);
        // One colour pass is enough here: flat shapes are drawn in no other, and solids get just
        // their thin seam instead of the thick outline.
        using var pen = new Pen(painter.Canvas, Pen.Pass.Colour);
        Sky(pen);
        foreach (var balloon in balloons) Put(painter, balloon);
        Mountains(pen);
        Meadows(pen, season);
        Water(pen, season);
        Way(pen);
        foreach (var thing in things)
        {
            // Drawn just before its own thing, so the shadow lies under it but over the things
            // behind. For the castle, of size 320, the oval is about 115 by 22 in its radii.
            pen.Shade(Oval(thing.X - 0.06f * thing.Size, thing.Foot - 2, 0.36f * thing.Size, 0.07f * thing.Size));
            Put(painter, thing with { Sprite = season.Dress(thing.Sprite) });
        }
        painter.RestoreTo(save);
    }

    /// <summary>
    /// Turns a foot point into a square that stands on it: the castle at (1650, 440) with size 320
    /// fills 1490 to 1810 across and 120 to 440 down.
    /// </summary>
    static void Put(Painter painter, (VectorSprite Sprite, float X, float Foot, float Size) thing) =>
        painter.Sprite(thing.Sprite, SKRect.Create(thing.X - thing.Size / 2, thing.Foot - thing.Size, thing.Size, thing.Size));

    static void Sky(Pen pen)
    {
        pen.Fill(Box(-1000, -200, 3920, 820), Color.Hex("#141C52", "#2B3488", "#6A45A8", "#D8689A", "#FFB070", "#FFD98A"));
        // Made anew for each drawing, so the sequence starts over. Each star takes three numbers,
        // for x, y and radius; one more or less call would move all stars after it.
        var scatter = new Random(Seed);
        for (var star = 0; star < 110; star++) pen.Sparkle(scatter.Next(-490, 2410), scatter.Next(-360, 200), scatter.Next(3, 8));
        pen.Glow(1650, 320, 640, Color.Hex("#FFC46A").WithAlpha(0.75f));
        pen.Fill(Disc(1650, 320, 200), Color.Hex("#FFF6C8", "#FFD06A"));
        (float, float, float)[] clouds = [(1330, 230, 1), (1900, 280, 1.2f), (720, 330, 0.9f), (-120, 240, 1.3f), (1080, 120, 0.6f)];
        foreach (var (x, y, scale) in clouds)
            using (pen.At(x, y, scale))
                pen.Fill("M-130 20Q-130 -8 -90 -8Q-80 -44 -36 -36Q0 -74 44 -36Q92 -42 96 -6Q136 -6 136 20Z",
                    Color.Hex("#FFD9E0").WithAlpha(0.55f), Color.Hex("#FF9FB0").WithAlpha(0.2f));
    }

    static void Mountains(Pen pen)
    {
        const string far = "M-1000 480L-620 380L-380 470L-140 400L60 470L330 370L450 440L590 350L780 480L930 420L1110 330L1290 450L1400 410"
            + "L1700 500L2050 390L2300 480L2560 400L2920 490V700H-1000Z";
        pen.Fill(far, Color.Hex("#7A54B0", "#B870A8", "#F0A48C"));
        // These are four corners of the far ridge, repeated by hand, so a peak that moves there
        // must move here too. The clip has to come before the shift of origin, because the ridge
        // is in sheet coordinates and the snow is relative to its peak.
        foreach (var (x, y) in new[] { (590f, 350f), (1110, 330), (330, 370), (2050, 390) })
            using (pen.Inside(far))
            using (pen.At(x, y))
            {
                pen.Fill("M-120 -10H120V50L56 56L30 38L8 62L-18 38L-44 54L-120 40Z", Color.Hex("#FFE6EC"));
                pen.Shade("M0 0L-22 70L10 130L-60 220H-300Z", 0.14f);
            }
        pen.Fill("M-1000 540Q-500 450 -100 520Q200 470 480 520Q640 480 800 500Q1000 470 1400 537V700H-1000Z",
            Color.Hex("#C8708C", "#E89A78"));
    }

    static void Meadows(Pen pen, Season season)
    {
        // This ridge starts at x 1100, so its closing edge slants up from the lower left; the
        // second hill covers that edge.
        Hill(pen, "M1100 640C1280 570 1370 450 1520 424C1620 408 1740 408 1830 430C2020 480 2200 560 2920 560", season.Meadows[0]);
        Hill(pen, "M-1000 600C-500 520 -100 600 200 570C450 540 650 520 900 552C1150 584 1300 640 1520 680C1800 730 2300 620 2920 660",
            season.Meadows[1]);
        Hill(pen, "M-1000 760C-300 700 200 700 480 770C700 820 1000 860 1300 850C1600 840 1800 760 2920 820", season.Meadows[2]);
        var scatter = new Random(Seed);
        // Tufts are scattered without regard to sea, river or road, which are painted over them
        // later.
        for (var tuft = 0; tuft < 150; tuft++)
            using (pen.At(scatter.Next(-390, 2310), scatter.Next(640, 1070)))
            {
                pen.Line("M-8 -8L-3 0M0 -12V0M8 -8L3 0", Hues.Forest.Darker().WithAlpha(0.45f), 3);
                // Only even tufts flower. With three petal colours the indices go 0, 2, 1 and
                // repeat, so all are used; with an even number of colours the odd indices would
                // never come up.
                if (tuft % 2 == 0) pen.Fill(Disc(0, -14, 4.5f), season.Petals[tuft % season.Petals.Length]);
            }
    }

    /// <summary>
    /// The ridge must be an open path that ends at the right edge, since the fill drops straight
    /// down from its last point. The light line uses the ridge alone and so doesn't run round the
    /// sides.
    /// </summary>
    static void Hill(Pen pen, string ridge, Color[] colors)
    {
        pen.Fill(ridge + "V1100H-1000Z", colors);
        pen.Line(ridge, Color.Hex("#F4F0A0").WithAlpha(0.5f), 5);
    }

    static void Water(Pen pen, Season season)
    {
        // Lines are centred on the shore and the fill then hides their inner half: of the 44 of
        // sand 22 remain, and the outer 6 of these go under the foam.
        pen.Line(Sea, Hues.Sand, 44);
        pen.Line(River, season.Bank, 10);
        pen.Fill(River, season.River);
        pen.Line(Sea, Hues.Snow, 12);
        pen.Fill(Sea, Color.Hex("#4CC0F0", "#1E54B4"));
        // The first four ripples lie in the sea, the last three in the river.
        foreach (var (x, y) in new[] { (-20f, 880f), (-260, 960), (270, 1050), (-60, 1040), (930, 860), (900, 960), (840, 1040) })
            using (pen.At(x, y))
                pen.Line("M-24 0Q-12 -9 0 0Q12 -9 24 0", Color.White.WithAlpha(0.55f), 4);
    }

    static void Way(Pen pen)
    {
        const int steps = 480;
        // Polygon ends its path with a Z; cutting off that last character keeps the road open, or
        // a straight line would join the castle to the harbour.
        var road = Polygon(Enumerable.Range(0, steps + 1).Select(step => Road.At((float)step / steps)).Select(at => (at.X, at.Y)))[..^1];
        using (pen.At(0, 7)) pen.Line(road, Hues.Cocoa.WithAlpha(0.3f), 66);
        pen.Line(road, Hues.Brown, 62);
        pen.Line(road, Color.Hex("#F6D592"), 52);
        // Gives 60 dots, at steps 4, 12 and so on to 476, which leaves half a gap at both ends of
        // the road.
        for (var step = 4; step < steps; step += 8)
        {
            var at = Road.At((float)step / steps);
            pen.Fill(Disc(at.X, at.Y, 5), Hues.Bronze);
        }
        // Comes after the road's lines so that the boards lie on top of it.
        Planks(pen, 120, 882, 4);
        Planks(pen, 1012, 750, 26);
    }

    /// <summary>A jetty, or a bridge.</summary>
    static void Planks(Pen pen, float x, float y, float degrees)
    {
        using var place = pen.At(x, y, degrees: degrees);
        pen.Shade(Box(-80, -26, 160, 76, 8), 0.3f);
        // Eight boards, each 19 wide in a place of 20, run from -80 to 79; the gaps of 1 let the
        // shadow and road show through.
        for (var plank = -4; plank < 4; plank++) pen.Solid(Box(20 * plank, -36, 19, 72, 3), Hues.Bronze.Darker(0.1f));
        // Drawn last, to cover the ends of the boards at y -36 and 36.
        pen.Rod("M-84 -36H84M-84 36H84", Hues.Brown.Darker(), 9);
    }
}
