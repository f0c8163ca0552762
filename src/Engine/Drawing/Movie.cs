using SkiaSharp;

namespace Tarvo.Engine.Drawing;

/// <summary>The frames of a moving picture, read one by one as they are shown: a long one takes no more memory than a short one.</summary>
sealed class Movie : IDisposable
{
    /// <summary>Files that ask for no time between frames, or nearly none, are shown like everywhere else.</summary>
    const int ShortestFrame = 20, UsualFrame = 100;

    readonly SKCodec reader;
    readonly SKBitmap pixels;
    readonly SKCodecFrameInfo[] frames;
    readonly double[] ends;

    Movie(SKCodec reader, SKBitmap pixels)
    {
        this.reader = reader;
        this.pixels = pixels;
        frames = reader.FrameInfo;
        ends = new double[frames.Length];
        double time = 0;
        for (var i = 0; i < frames.Length; i++)
            ends[i] = time += (frames[i].Duration < ShortestFrame ? UsualFrame : frames[i].Duration) / 1000.0;
    }

    /// <summary>The frame that was read last.</summary>
    public int Current { get; private set; } = -1;

    /// <summary>Takes over the reader. Null when not even the first frame can be read.</summary>
    public static Movie? Open(SKCodec reader)
    {
        var info = new SKImageInfo(reader.Info.Width, reader.Info.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        var pixels = new SKBitmap();
        if (pixels.TryAllocPixels(info) && reader.GetPixels(info, pixels.GetPixels()) == SKCodecResult.Success)
            return new Movie(reader, pixels);
        pixels.Dispose();
        reader.Dispose();
        return null;
    }

    /// <summary>The frame at a time since the start, and the seconds until the next one.</summary>
    public (int Frame, double Left) FrameAt(double seconds)
    {
        double length = ends[^1], at = seconds % length;
        var rounds = reader.RepetitionCount; // -1 is for ever
        if (rounds >= 0 && seconds >= length * (rounds + 1)) return (frames.Length - 1, double.PositiveInfinity);
        var frame = Array.BinarySearch(ends, at);
        frame = Math.Min(frames.Length - 1, frame < 0 ? ~frame : frame + 1);
        return (frame, ends[frame] - at);
    }

    /// <summary>Reads a frame. One that is broken looks like the one before it.</summary>
    public SKImage Next(int frame)
    {
        // Most frames only tell what changed since an earlier one; if that still lies in memory, it needn't be read again.
        var needed = frames[frame].RequiredFrame;
        var isThere = needed >= 0 && Current >= needed && Current < frame
            && frames[Current].DisposalMethod != SKCodecAnimationDisposalMethod.RestorePrevious;
        reader.GetPixels(pixels.Info, pixels.GetPixels(), new SKCodecOptions(frame, isThere ? Current : -1));
        Current = frame;
        return SKImage.FromPixelCopy(pixels.Info, pixels.GetPixels(), pixels.RowBytes);
    }

    public void Dispose()
    {
        reader.Dispose();
        pixels.Dispose();
    }
}
