using SkiaSharp;

namespace Tarvo.Engine.Drawing;

/// <summary>
/// Draws frames into memory with all cores of the processor. A frame is recorded first; then a crew draws one band of its rows
/// after the other. The record is all that a steady frame allocates.
/// </summary>
public sealed class Bands : IDisposable
{
    /// <summary>Low enough for all cores to end together, high enough for few things to lie in two bands.</summary>
    const int Height = 64;

    /// <summary>For less than this, waking a thread costs more than it saves.</summary>
    const int PixelsPerWorker = 100_000;

    readonly SKRect area;
    readonly SKSurface[] surfaces;
    readonly SKPictureRecorder recorder = new();
    readonly Action<int> drawBand;
    SKPicture? frame;
    Damage? damage;
    bool isRecording;

    public Bands(SKImageInfo info, nint pixels, int rowBytes)
    {
        area = info.Rect;
        surfaces = new SKSurface[(info.Height + Height - 1) / Height];
        for (var i = 0; i < surfaces.Length; i++)
        {
            surfaces[i] = SKSurface.Create(info, pixels, rowBytes)
                ?? throw new ArgumentException($"{info.ColorType} pixels in rows of {rowBytes} bytes can't be drawn");
            surfaces[i].Canvas.ClipRect(SKRect.Create(0, i * Height, info.Width, Height));
        }
        drawBand = DrawBand;
    }

    /// <summary>Starts a frame. One that was not drawn is forgotten.</summary>
    public SKCanvas Begin()
    {
        if (isRecording) recorder.EndRecording().Dispose();
        isRecording = true;
        return recorder.BeginRecording(area, useRTree: true);
    }

    /// <summary>Draws the frame and returns when all of it is there.</summary>
    /// <param name="damage">Where to draw; the other pixels stay. None for everywhere.</param>
    public void Draw(Crew crew, Damage? damage = null)
    {
        this.damage = damage;
        frame = recorder.EndRecording();
        isRecording = false;
        crew.Draw(surfaces.Length, WorkersFor(damage), drawBand);
        frame.Dispose();
    }

    void DrawBand(int band)
    {
        var (canvas, top) = (surfaces[band].Canvas, band * Height);
        if (damage == null)
        {
            canvas.DrawPicture(frame);
            return;
        }
        foreach (var part in damage.Areas)
        {
            if (part.Bottom <= top || part.Top >= top + Height) continue;
            canvas.Save();
            canvas.ClipRect(part);
            canvas.DrawPicture(frame);
            canvas.Restore();
        }
    }

    int WorkersFor(Damage? damage)
    {
        if (damage == null) return surfaces.Length;
        var pixels = 0;
        foreach (var part in damage.Areas) pixels += part.Width * part.Height;
        return 1 + pixels / PixelsPerWorker;
    }

    public void Dispose()
    {
        recorder.Dispose();
        foreach (var surface in surfaces) surface.Dispose();
    }
}
