using System.Numerics;
using SkiaSharp;
using Tarvo.Engine.Drawing;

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

    /// <summary>A rank or a number: heavy letters around a point on their lower line. Two digits stand close together.</summary>
    public static void Letters(this Painter painter, string text, Vector2 foot, float size, Color color)
    {
        if (text.Length == 2)
        {
            var half = new Vector2(0.27f * size, 0);
            painter.Letters(text[..1], foot - half, size, color);
            painter.Letters(text[1..], foot + half, size, color);
            return;
        }
        painter.Text(text, new TextStyle(size, FontWeight.Black, color), SKRect.Create(foot.X, foot.Y - 0.387f * size, 0, 0));
    }

    /// <summary>A filled shape whose corners are told in parts of a width, from its centre.</summary>
    public static void Polygon(this Painter painter, Vector2 center, float width, ReadOnlySpan<Vector2> corners, Color color)
    {
        Span<SKPoint> points = stackalloc SKPoint[corners.Length];
        for (var i = 0; i < corners.Length; i++) points[i] = new(center.X + corners[i].X * width, center.Y + corners[i].Y * width);
        using var shape = new SKPathBuilder();
        shape.AddPoly(points, true);
        using var path = shape.Detach();
        painter.Path(path, color);
    }

    /// <summary>A star with five points, one of them up.</summary>
    public static void Star(this Painter painter, Vector2 center, float radius, Color color)
    {
        Span<Vector2> corners = stackalloc Vector2[10];
        for (var i = 0; i < corners.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 5);
            corners[i] = new Vector2(sin, -cos) * (i % 2 == 0 ? 1 : 0.47f);
        }
        painter.Polygon(center, radius, corners, color);
    }
}
