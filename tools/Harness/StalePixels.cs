using SkiaSharp;

namespace Tarvo.Harness;

/// <summary>
/// Finds graphics that change without saying so: a window that draws only what changed would keep showing their old look.
/// </summary>
public static class StalePixels
{
    // Smooth edges differ a little where a frame was drawn in parts, and a timer may wait for a whole pixel.
    const int SmallestDifference = 64, MostPixels = 20;

    /// <summary>Lets time pass in a window that draws only what changed. None when it then looks like one that is drawn whole.</summary>
    public static string? After(TestPlayer player, double seconds)
    {
        var engine = player.Engine;
        using var pixels = new SKBitmap(engine.Screen.PixelWidth, engine.Screen.PixelHeight, SKColorType.Bgra8888, SKAlphaType.Opaque);
        using var frame = new Framebuffer(engine, pixels.Info, pixels.GetPixels(), pixels.RowBytes);
        engine.Frame.Draw += Draw;
        player.Do(Draw);
        player.World.Wait(seconds);
        engine.Frame.Draw -= Draw;

        var shown = pixels.Bytes;
        frame.Invalidate();
        player.Ask(frame.Update); // still in the same frame: what grows would be sharper in the next one
        var whole = pixels.GetPixelSpan();
        HashSet<int> stale = [];
        for (var i = 0; i < shown.Length; i++)
            if (Math.Abs(shown[i] - whole[i]) >= SmallestDifference) stale.Add(i / pixels.BytesPerPixel);
        if (stale.Count <= MostPixels) return null;
        var (y, x) = Math.DivRem(stale.First(), pixels.Width);
        return $"{stale.Count} pixels from {x}, {y} on are stale: a graphic there changes without calling Redraw or Change";

        void Draw() => frame.Update();
    }
}
