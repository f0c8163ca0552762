using System.Numerics;
using SkiaSharp;

namespace Tarvo.Engine.Drawing;

public partial class Painter
{
    readonly Kept<(float Width, float Height, Corners Corners, float Blur), SKImage> shadows = new(300);

    /// <summary>By whole degrees, of a disc with radius 1. A clock would otherwise make a new shape in every frame.</summary>
    SKPath[]? slices;

    /// <summary>A rectangle, with round corners if wanted. A radius that is too large gives a pill.</summary>
    public void Rect(SKRect area, Fill with, Corners corners = default)
    {
        area = Aligned(area);
        var paint = Filled(with, area);
        if (corners == default) Canvas.DrawRect(area, paint);
        else if (corners.AreEqual) Canvas.DrawRoundRect(area, corners.UpperLeft, corners.UpperLeft, paint);
        else Canvas.DrawRoundRect(Round(area, corners), paint);
    }

    /// <summary>A line along the inside of a rectangle's edge.</summary>
    public void Outline(SKRect area, Fill with, float width, Corners corners = default)
    {
        area = Aligned(area);
        var paint = Lined(with, area, width);
        var half = width / 2;
        var middle = area.Shrunk(half);
        if (corners == default) Canvas.DrawRect(middle, paint);
        else Canvas.DrawRoundRect(Round(middle, new(
            Math.Max(0, corners.UpperLeft - half), Math.Max(0, corners.UpperRight - half),
            Math.Max(0, corners.LowerRight - half), Math.Max(0, corners.LowerLeft - half))), paint);
    }

    /// <summary>A filled circle; <see cref="Ring"/> draws only its edge.</summary>
    public void Circle(Vector2 center, float radius, Fill with) =>
        Canvas.DrawCircle(center.X, center.Y, radius, Filled(with, Around(center, radius)));

    /// <summary>A line along the inside of a circle's edge.</summary>
    public void Ring(Vector2 center, float radius, Fill with, float width) =>
        Canvas.DrawCircle(center.X, center.Y, radius - width / 2, Lined(with, Around(center, radius), width));

    /// <summary>A part of a ring, clockwise from an angle in degrees; 0 is at the top.</summary>
    public void Arc(Vector2 center, float radius, Fill with, float width, float from, float degrees) =>
        Canvas.DrawArc(Around(center, radius - width / 2), from - 90, degrees, false, Lined(with, Around(center, radius), width));

    /// <summary>A slice of a disc, clockwise from an angle in degrees; 0 is at the top.</summary>
    public void Slice(Vector2 center, float radius, Fill with, float from, float degrees)
    {
        if (degrees >= 360)
        {
            Circle(center, radius, with);
            return;
        }
        // As an arc, a large one that reaches beyond the canvas gets crooked sides on a graphics card.
        using var slice = PathOfSlice(center, radius, from, degrees);
        Canvas.DrawPath(slice, Filled(with, Around(center, radius)));
    }

    /// <summary>Lets only a slice of a disc be drawn: from the top, clockwise for an angle above 0. It is less than the disc.</summary>
    public void ClipSlice(Vector2 center, float radius, int degrees)
    {
        slices ??= [.. Enumerable.Range(0, 360).Select(angle => PathOfSlice(Vector2.Zero, 1, 0, angle))];
        var place = Canvas.TotalMatrix;
        Canvas.Translate(center.X, center.Y);
        Canvas.Scale(degrees < 0 ? -radius : radius, radius);
        Clip(slices[Math.Abs(degrees)]);
        Canvas.SetMatrix(place);
    }

    /// <summary>A shape of any kind. A gradient spans its bounds.</summary>
    public void Path(SKPath path, Fill with) => Canvas.DrawPath(path, Filled(with, with.Gradient == null ? default : path.Bounds));

    /// <summary>A line with round ends along a path.</summary>
    public void Line(SKPath path, Color color, float width) => Canvas.DrawPath(path, Lined(color, default, width));

    /// <summary>The soft shadow under a rectangle. Draw it before what throws it.</summary>
    public void Shadow(SKRect area, Shadow shadow, Corners corners)
    {
        area = area.Moved(0, shadow.Down);
        if (shadow.Blur <= 0)
        {
            Rect(area, shadow.Color, corners);
            return;
        }
        // A soft edge has no fine detail, so a few pixels for each step of the blur are enough at any size on the screen.
        var density = Math.Min(4, 8 / shadow.Blur);
        // Beyond the reach of the blur the middle is even: it is stretched, and one picture serves rectangles of all larger sizes.
        var reach = 1.5f * shadow.Blur;
        var round = Math.Max(Math.Max(corners.UpperLeft, corners.UpperRight), Math.Max(corners.LowerLeft, corners.LowerRight));
        var side = 2 * (reach + round) + 2 / density;
        var key = (Math.Min(area.Width, side), Math.Min(area.Height, side), corners, shadow.Blur);
        if (!shadows.TryGet(key, out var picture))
            picture = shadows.Add(key, Blur(key.Item1, key.Item2, corners, shadow.Blur, reach, density));

        int middle = picture.Width / 2, center = picture.Height / 2;
        fill.Shader = null;
        fill.ColorF = shadow.Color.WithAlpha(shadow.Color.A * Opacity).ToSkia();
        var target = area.Shrunk(-reach);
        Canvas.Save();
        Canvas.Translate(target.Left, target.Top);
        Canvas.Scale(1 / density);
        Canvas.DrawImageNinePatch(picture, new SKRectI(middle, center, middle + 1, center + 1),
            new SKRect(0, 0, target.Width * density, target.Height * density), SKFilterMode.Linear, fill);
        Canvas.Restore();
    }

    SKImage Blur(float width, float height, Corners corners, float blur, float reach, float density)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Pixels(width), Pixels(height), SKColorType.Alpha8));
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2 * density, respectCTM: false);
        using var soft = new SKPaint { IsAntialias = true, MaskFilter = filter };
        var canvas = surface.Canvas;
        canvas.Scale(density);
        canvas.DrawRoundRect(Round(SKRect.Create(reach, reach, width, height), corners), soft);
        return surface.Snapshot();

        int Pixels(float length) => (int)MathF.Ceiling((length + 2 * reach) * density);
    }

    static SKPath PathOfSlice(Vector2 center, float radius, float from, float degrees)
    {
        using var line = new SKPathBuilder();
        line.MoveTo(center.X, center.Y);
        line.ArcTo(Around(center, radius), from - 90, degrees, false);
        line.Close();
        return line.Detach();
    }

    static SKRect Around(Vector2 center, float radius) =>
        new(center.X - radius, center.Y - radius, center.X + radius, center.Y + radius);
}
