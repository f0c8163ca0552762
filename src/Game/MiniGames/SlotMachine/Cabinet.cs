/*
 * Draws the slot machine's body as a vector sprite from three hex colours. Of paints from back to
 * front: shadow, dark lower edge, gradient face and rim, then the lamps and arrows on top.
 */
using SkiaSharp;

namespace Tarvo.Game.MiniGames.SlotMachine;

/// <summary>The machine around the reels, with lamps along its edge and two arrows at the row that counts.</summary>
static class Cabinet
{
    const float Corner = 44, Depth = 12, LampInset = 18, LampStep = 56;

    public static VectorSprite Of(string top, string bottom, string edge)
    {
        var (light, deep, dark) = (Color.Hex(top), Color.Hex(bottom), Color.Hex(edge));
        return new((painter, size) =>
        {
            var area = size.ToArea();
            painter.Shadow(area.Moved(0, Depth), Plate.Raised, Corner);
            painter.Rect(area.Moved(0, Depth), dark, Corner);
            painter.Rect(area, Gradient.Down(light.Lighter(0.35f), light, deep), Corner);
            painter.Rim(area, Corner, 4, Color.White.WithAlpha(0.6f));
            DrawLamps(painter, area.Shrunk(LampInset), dark);
            // The negated side turns both arrows inwards: the left one has side -1 and direction
            // 1.
            foreach (var side in (float[])[-1, 1]) DrawArrow(painter, size / 2 + new Vector2(side * (size.X / 2 - 24), 0), -side);
        }, 60);
    }

    static void DrawLamps(Painter painter, SKRect line, Color socket)
    {
        using var shape = new SKPathBuilder();
        shape.AddRoundRect(line, Corner - LampInset, Corner - LampInset);
        using var path = shape.Detach();
        using var way = new SKPathMeasure(path);
        // Halving, truncating and doubling keeps the count even, so the two colours still
        // alternate where the loop closes. A length of 2000 gives 34 lamps, about 59 apart.
        var count = 2 * (int)(way.Length / LampStep / 2);
        for (var i = 0; i < count; i++)
        {
            var place = way.GetPosition(way.Length * i / count);
            Vector2 center = new(place.X, place.Y);
            painter.Circle(center, 9, socket);
            painter.Circle(center, 7, i % 2 == 0 ? Color.Hex("#FFF6CF") : Color.Hex("#FF7A5C"));
            painter.Circle(center - new Vector2(2), 2.5f, Color.White);
        }
    }

    static void DrawArrow(Painter painter, Vector2 tip, float direction)
    {
        // Invariant formatting keeps a decimal point in the path data under any culture.
        using var shape = Paths.Read(FormattableString.Invariant(
            $"M{tip.X + 12 * direction} {tip.Y}L{tip.X - 10 * direction} {tip.Y - 20}V{tip.Y + 20}Z"));
        // The outline goes first, so the fill covers its inner half.
        painter.Line(shape, Hues.Red.Rim(), 8);
        painter.Path(shape, Hues.Red);
    }
}
