using SkiaSharp;

namespace Tarvo.Engine.Drawing;

/// <summary>A picture that is drawn by the processor: for machines without a display, for tests and for files.</summary>
public sealed class Surface : IDisposable
{
    readonly SKSurface surface;
    readonly SKCanvas canvas;

    /// <summary>A clear surface of this many pixels.</summary>
    public Surface(int width, int height)
    {
        surface = SKSurface.Create(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul))
            ?? throw new ArgumentException($"A surface can't have {width} x {height} pixels");
        canvas = surface.Canvas;
        Painter = new Painter(canvas);
    }

    /// <summary>Draws on this surface. Start each picture with <see cref="Begin"/>.</summary>
    public Painter Painter { get; }

    /// <summary>The colour of a pixel, counted from the upper left corner.</summary>
    public Color this[int x, int y]
    {
        get
        {
            using var pixels = surface.PeekPixels();
            var color = pixels.GetPixelColorF(x, y);
            return new Color(color.Red, color.Green, color.Blue, color.Alpha);
        }
    }

    /// <summary>Starts a new picture on this surface.</summary>
    public Painter Begin(float pixelsPerUnit = 1)
    {
        canvas.Clear();
        Painter.Begin(canvas, pixelsPerUnit);
        return Painter;
    }

    /// <summary>What is drawn so far.</summary>
    public Picture ToPicture() => new(surface.Snapshot());

    /// <summary>What is drawn so far, as a PNG file.</summary>
    public byte[] ToPng()
    {
        using var picture = surface.Snapshot();
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    public void Dispose()
    {
        Painter.Dispose();
        surface.Dispose();
    }
}
