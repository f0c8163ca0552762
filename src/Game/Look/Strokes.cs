using SkiaSharp;

namespace Tarvo.Game.Look;

/// <summary>Strokes that many things of the look share.</summary>
static class Strokes
{
    /// <summary>A line along the upper inside of a round rectangle, as if lit from above.</summary>
    public static void Rim(this Painter painter, SKRect area, float corner, float width, Color color)
    {
        using var shape = new SKPathBuilder();
        shape.AddRoundRect(area.Moved(0, width), corner, corner);
        using var below = shape.Detach();
        var save = painter.Save();
        painter.Clip(area, corner);
        painter.Clip(below, outside: true);
        painter.Rect(area, color);
        painter.RestoreTo(save);
    }

    /// <summary>The soft shadow that the rim of a hollow throws into it.</summary>
    public static void InnerShadow(this Painter painter, SKRect area, float corner, Shadow shadow)
    {
        using var shape = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        shape.AddRect(area.Shrunk(-4 * shadow.Blur));
        shape.AddRoundRect(area.Moved(0, shadow.Down), corner, corner);
        using var around = shape.Detach();
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, shadow.Blur / 2);
        using var soft = new SKPaint { IsAntialias = true, ColorF = shadow.Color.ToSkia(), MaskFilter = blur };
        var save = painter.Save();
        painter.Clip(area, corner);
        painter.Canvas.DrawPath(around, soft);
        painter.RestoreTo(save);
    }
}
