using SkiaSharp;

namespace Tarvo.Engine.Drawing;

/// <summary>
/// Draws frames into memory with all cores of the processor. A frame is recorded first; then the threads of the pool
/// and the one that waits for the frame take one band of its rows after the other. The record is all that a steady frame allocates.
/// </summary>
public sealed class Bands : IThreadPoolWorkItem, IDisposable
{
    /// <summary>Low enough for all cores to end together, high enough for few things to lie in two bands.</summary>
    const int Height = 64;

    /// <summary>For less than this, waking a thread costs more than it saves.</summary>
    const int PixelsPerWorker = 100_000;

    readonly SKRect area;
    readonly SKSurface[] surfaces;
    readonly SKPictureRecorder recorder = new();
    readonly SemaphoreSlim done = new(0);
    SKPicture? frame;
    Damage? damage;
    bool isRecording;
    int next, left;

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
        next = surfaces.Length;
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
    public void Draw(Damage? damage = null)
    {
        this.damage = damage;
        frame = recorder.EndRecording();
        isRecording = false;
        left = surfaces.Length;
        Volatile.Write(ref next, 0);
        // A helper that comes late finds nothing left to do, or helps with a later frame.
        for (var helpers = Math.Min(Environment.ProcessorCount, WorkersFor(damage)); helpers > 1; helpers--)
            ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
        DrawBands();
        done.Wait();
        frame.Dispose();
    }

    void IThreadPoolWorkItem.Execute() => DrawBands();

    void DrawBands()
    {
        for (int band; (band = Interlocked.Increment(ref next) - 1) < surfaces.Length;)
        {
            DrawBand(surfaces[band].Canvas, band * Height);
            if (Interlocked.Decrement(ref left) == 0) done.Release();
        }
    }

    void DrawBand(SKCanvas canvas, int top)
    {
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
