/*
 * Draws the board's pictures in code and keeps each as a static sprite, so that all boards share
 * them. The field and its lit lamps are separate sprites of the same sheet height. Both take their
 * lamp positions from ForEachLamp, which lets the board fade the lit picture in and out exactly
 * over the unlit one. The rail constants shape the triangle, the rails and the lamps together, so
 * a change to them moves all three.
 */
using Tarvo.Game.Art.Drawings;

namespace Tarvo.Game.MiniGames.Plinko.Board;

/// <summary>The pictures of a board, in its own units.</summary>
static class PlinkoArt
{
    public const float FieldWidth = 624, FieldHeight = 606;

    /// <summary>From the field's upper edge to the middle of the pegs.</summary>
    public const float PegsMiddle = 316;

    const int LampsPerRail = 12;

    /// <summary>The ends of the left rail, on a sheet of 100 over the field.</summary>
    const float RailTopX = 40.5f, RailTopY = 7.5f, RailFootX = 2.6f, RailFootY = 83.3f;

    /// <summary>
    /// Sheets are 100 wide, so this keeps the field's proportions: 100 * 606 / 624 is about 97.1.
    /// </summary>
    const float SheetHeight = 100 * FieldHeight / FieldWidth;

    public static readonly Color Ink = Color.Hex("#2B0F3F");

    /// <summary>
    /// Slot and Flash are drawn without a hue of their own because their views tint them.
    /// </summary>
    public static readonly VectorSprite
        Field = Sketch.Flat(DrawField, SheetHeight),
        LitLamps = Sketch.Flat(pen => ForEachLamp(pen, (x, y) =>
        {
            pen.Glow(x, y, 3.4f, Hues.Yellow);
            pen.Fill(Paths.Disc(x, y, 0.95f), Color.White);
        }), SheetHeight, margin: 8),
        Hopper = Sketch.Thing(DrawHopper, height: 58),
        Well = Plates.Flat(Color.White.WithAlpha(0.07f), 12),
        NameTag = Plates.Flat(Palette.Ink.WithAlpha(0.7f), Plate.Round),
        Peg = new(DrawPeg, 10),
        Flash = new((painter, size) => painter.Circle(size / 2, size.X / 2, Color.White)),
        Slot = new Plate(Gradient.Down(Color.White, Color.Hex("#E4E4E4")), 10, light: 0.5f, Color.Hex("#8E8E8E"), depth: 4,
            Plate.NoShadow).Whole;

    /// <summary>By <see cref="DeterministicPlinkoChip.ChipType"/>.</summary>
    public static readonly VectorSprite[] Chips =
    [
        Treasures.Chip,
        Sketch.Thing(pen => Money.Chip(pen, Hues.Teal, Hues.Snow, Hues.Sky)),
        Sketch.Sticker(Money.Chip),
        Sketch.Thing(pen => Money.Chip(pen, Hues.Blue, Hues.Snow, Hues.Silver)),
    ];

    static void DrawField(Pen pen)
    {
        pen.Fill(Paths.Box(0, 0, 100, SheetHeight, 3.2f), Color.Hex("#0D0520"));
        pen.Fill(Paths.Box(0.5f, 1, 99, SheetHeight - 1.2f, 2.8f), Color.Hex("#1B0B3B", "#2A0F4E"));
        var triangle = Paths.Polygon([
            (RailTopX, RailTopY), (100 - RailTopX, RailTopY), (100 - RailFootX, RailFootY), (100 - RailFootX, SheetHeight - 2),
            (RailFootX, SheetHeight - 2), (RailFootX, RailFootY)]);
        pen.Fill(triangle, Color.Hex("#7A35C8"), Color.Hex("#47208F"), Color.Hex("#2A0F4E").WithAlpha(0.2f));
        // The rays start above the sheet and the glow is wide, so both are confined to the
        // triangle.
        using (pen.Inside(triangle))
        {
            // The start angles run from 155.25 to 199.25 in steps of 11, which places the five
            // rays evenly about 180.
            for (var ray = -2; ray <= 2; ray++) pen.Shine(Paths.Wedge(50, -10, 108, 180 + 11 * ray - 2.75f, 5.5f), 0.035f);
            pen.Glow(50, 8, 34, Hues.Pink.WithAlpha(0.5f));
        }
        pen.Both(() =>
        {
            var rail = Paths.Segment(RailTopX, RailTopY, RailFootX, RailFootY);
            // Each line is narrower than the one before, so the earlier ones stay visible as a
            // halo and a dark edge. Another order would bury the gold.
            pen.Line(rail, Hues.Pink.WithAlpha(0.16f), 4.6f);
            pen.Line(rail, Hues.Orange.Darker(0.35f), 2.9f);
            pen.Line(rail, Hues.Gold, 2.2f);
        });
        ForEachLamp(pen, (x, y) =>
        {
            pen.Fill(Paths.Disc(x, y, 0.95f), Hues.Orange.Darker(0.3f));
            pen.Fill(Paths.Disc(x, y, 0.7f), Hues.Cream);
        });
    }

    /// <summary>
    /// Counting starts at 1, which leaves the rail's top end without a lamp: the first is at about
    /// (37.3, 13.8), the twelfth at the foot (2.6, 83.3). The float counter keeps the division from
    /// being cut to whole numbers.
    /// </summary>
    static void ForEachLamp(Pen pen, Action<float, float> draw) => pen.Both(() =>
    {
        for (var lamp = 1f; lamp <= LampsPerRail; lamp++)
            draw(float.Lerp(RailTopX, RailFootX, lamp / LampsPerRail), float.Lerp(RailTopY, RailFootY, lamp / LampsPerRail));
    });

    static void DrawHopper(Pen pen)
    {
        // The chips come first so that the funnel and its rim cover their lower parts.
        foreach (var (x, y) in ((float, float)[])[(26, 13), (74, 13), (42, 10), (59, 11)]) pen.Put(Money.Chip, x, y, 21, 3 * x);
        pen.Solid("M8 18H92C88 34 74 42 66 46V54H34V46C26 42 12 34 8 18Z", Hues.Gold);
        pen.Solid(Paths.Box(4, 14, 92, 9, 4.5f), Hues.Orange);
        pen.Solid(Paths.Box(30, 49, 40, 8, 4), Hues.Orange);
        pen.Fill(Paths.Star(50, 36, 9), Hues.Orange.Darker(0.25f));
    }

    static void DrawPeg(Painter painter, Vector2 size)
    {
        var (middle, radius) = (size / 2, size.X / 2);
        var glow = Gradient.Radial(new(0.5f), new(0.5f), (0, Hues.Pink.WithAlpha(0.5f)), (1, Hues.Pink.WithAlpha(0)));
        // For a peg of 9 the radius is 4.5 and the glow reaches 11.7, well outside the peg's own
        // rectangle.
        painter.Circle(middle, 2.6f * radius, glow);
        painter.Circle(middle + new Vector2(0, 2), radius + 0.6f, Palette.Ink.WithAlpha(0.5f));
        painter.Circle(middle, radius + 0.6f, Gradient.Down(Color.White, Color.Hex("#D5C2F5")));
    }
}
