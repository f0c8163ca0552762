using System.Numerics;
using SkiaSharp;

namespace Tarvo.Engine.Drawing;

public partial class Painter
{
    static readonly SKSamplingOptions Exact = new(SKFilterMode.Nearest);
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);
    static readonly SKSamplingOptions Small = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    readonly Kept<(Face Face, Vector2 Size, float Scale), SKImage> faces = new(100_000_000);

    /// <summary>A face in its size at this rectangle.</summary>
    public void Face(Face face, SKRect area) => Face(face, area, Color.White);

    /// <summary>A face in its size at this rectangle, coloured part by part.</summary>
    public void Face(Face face, SKRect area, Color tint)
    {
        if (area.Width <= 0 || area.Height <= 0 || tint.A * Opacity <= 0) return;
        var place = Canvas.TotalMatrix;
        float x = new Vector2(place.ScaleX, place.SkewY).Length(), y = new Vector2(place.SkewX, place.ScaleY).Length();
        float scale = PixelsPerUnit * Step(Math.Max(x, y) / PixelsPerUnit);
        var key = (face, new Vector2(area.Width, area.Height), scale);
        if (!faces.TryGet(key, out var picture)) picture = Keep(face, key.Item2, scale);

        int margin = MarginOf(face, scale);
        float left = area.Left - margin / scale, top = area.Top - margin / scale;
        bool isExact = IsNear(place.ScaleX, scale) && IsNear(place.ScaleY, scale) && place is { SkewX: 0, SkewY: 0, Persp0: 0, Persp1: 0 };
        if (isExact)
        {
            // On whole pixels it is copied as it is.
            left = (MathF.Round(left * place.ScaleX + place.TransX) - place.TransX) / place.ScaleX;
            top = (MathF.Round(top * place.ScaleY + place.TransY) - place.TransY) / place.ScaleY;
        }
        Canvas.DrawImage(picture, SKRect.Create(left, top, picture.Width / scale, picture.Height / scale), isExact ? Exact : Smooth, Tinted(tint));
    }

    /// <summary>The next size in which faces are kept: small changes, as of something that pops up, use the same picture.</summary>
    static float Step(float zoom)
    {
        if (zoom is > 0.6f and < 1.15f) return 1;
        float step = MathF.Pow(2, MathF.Ceiling(MathF.Log2(zoom / 1.15f) * 2) / 2);
        return Math.Clamp(step, 0.125f, 8);
    }

    static bool IsNear(float a, float b) => MathF.Abs(a - b) < 0.0005f * b;

    static int MarginOf(Face face, float scale) => (int)MathF.Ceiling(face.Margin * scale) + 1;

    SKImage Keep(Face face, Vector2 size, float scale)
    {
        int margin = MarginOf(face, scale);
        var info = new SKImageInfo((int)MathF.Ceiling(size.X * scale) + 2 * margin, (int)MathF.Ceiling(size.Y * scale) + 2 * margin, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        using var surface = Canvas.Context is { } context ? SKSurface.Create(context, true, info) : SKSurface.Create(info);
        if (surface == null) throw new InvalidOperationException($"No memory for a face of {info.Width} x {info.Height} pixels");

        var (outerCanvas, outerOpacity) = (Canvas, Opacity);
        Canvas = surface.Canvas;
        Opacity = 1;
        try
        {
            Canvas.Clear();
            Canvas.Translate(margin, margin);
            Canvas.Scale(scale);
            face.Draw(this, size);
        }
        finally
        {
            (Canvas, Opacity) = (outerCanvas, outerOpacity);
        }
        return faces.Add((face, size, scale), surface.Snapshot(), info.BytesSize64);
    }
}
