/*
 * Holds the pictures, colours and crumbs that the cards and their fields are drawn with. Cover and
 * WinningField are sprites around drawing methods that get the size to fill. Static fields are set
 * from top to bottom, so one that another's initialiser reads, as luckySigns reads clover, has to
 * stand above it.
 */
namespace Tarvo.Game.MiniGames.ScratchAndWin;

/// <summary>What all scratch cards share.</summary>
static class ScratchArt
{
    /// <summary>
    /// Field, winning field and cover share this radius, so that no corner of a field sticks out
    /// from under its cover.
    /// </summary>
    public const float FieldCorner = 26;

    static readonly VectorSprite clover = Sketch.Emblem(Icons.Clover, Hues.Green);

    /// <summary>
    /// Chosen by the prize's index modulo 6, so 1 and 7 both give the clover. A negative index
    /// would throw.
    /// </summary>
    static readonly VectorSprite[] luckySigns =
        [ReelSigns.Cherries, clover, Things.Bell, Things.Horseshoe, ReelSigns.Crown, ReelSigns.Seven];

    static readonly Gradient foil = Gradient.Linear(Vector2.Zero, Vector2.One,
        (0, Color.Hex("#BFC9DC")), (0.3f, Color.Hex("#8F9DB8")), (0.48f, Color.Hex("#C9D2E4")), (0.7f, Color.Hex("#8795B1")),
        (1, Color.Hex("#6F7C97")));

    static readonly VectorSprite embossing = Sketch.Flat(pen =>
    {
        var (light, dark) = (Color.White.WithAlpha(0.75f), Color.Hex("#5B6886"));
        // Each line runs 100 units to the right on its way up, so the first starts at -100; from 0
        // on, the upper left half would stay bare.
        for (var line = -100; line < 100; line += 7) pen.Line(Paths.Segment(line, 100, line + 100, 0), light.WithAlpha(0.16f), 1.6f);
        // The light shapes lie about one unit below their dark twins and are drawn first, so that
        // just an edge of them shows, as on a relief.
        pen.Line(Paths.Disc(50, 50.9f, 31), light, 1.8f);
        pen.Line(Paths.Disc(50, 50, 31), dark, 1.8f);
        pen.Fill(Paths.Letters("?", 50, 51, 50), light);
        pen.Fill(Paths.Letters("?", 50, 50, 50), dark);
        pen.Round(4, _ => pen.Fill(Paths.Star(15, 15, 5.5f, points: 4, inner: 0.35f), dark));
    });

    public static readonly VectorSprite
        Ground = Grounds.Glow(1200, 800, 0.42f, "#B8324F", "#6E1635", "#2C0819"),
        Field = Plates.Hollow(Gradient.Down(Color.White, Color.Hex("#FFEFCB")), FieldCorner),
        WinningField = new(DrawWinningField),
        Cover = new(DrawCover);

    public static readonly ParticleKind Crumbs = new(Sketch.Flat(pen => pen.Fill("M8 40L46 6L92 30L70 62L78 94L30 80Z", Color.White)))
    {
        Size = 17,
        Seconds = new(0.4f, 0.9f),
        Speed = new(80, 460),
        Gravity = 1900,
        Spin = 720,
        Colors = [Hues.Snow, Hues.Silver, Color.Hex("#8E9BB5"), Color.Hex("#6F7C97")],
    };

    /// <summary>Amounts of chips would all look alike, so each gets a sign of its own.</summary>
    public static VectorSprite PictureOf(ProductItem prize, int index) =>
        prize.ProductType == PRODUCT_TYPES.CHIP ? luckySigns[index % luckySigns.Length] : Treasures.Of(prize.ProductType);

    static void DrawCover(Painter painter, Vector2 size)
    {
        var area = size.ToArea();
        painter.Rect(area, foil, FieldCorner);
        var save = painter.Save();
        // The radius shrinks by the same 3 units as the area, to 23, which keeps both curves
        // parallel. The clip has to be undone before the outline, or it would cut that off at the
        // edge.
        painter.Clip(area.Shrunk(3), FieldCorner - 3);
        painter.Sprite(embossing, area);
        painter.RestoreTo(save);
        painter.Outline(area, Color.White.WithAlpha(0.6f), 3, FieldCorner);
    }

    static void DrawWinningField(Painter painter, Vector2 size)
    {
        var area = size.ToArea();
        painter.Rect(area, Gradient.Radial(new(0.5f, 0.4f), new(0.7f), (0, Color.White), (1, Color.Hex("#FFDD66"))), FieldCorner);
        painter.Outline(area, Palette.Green, 9, FieldCorner);
    }
}
