using SkiaSharp;

namespace Tarvo.Game.MiniGames.ScratchAndWin;

/// <summary>Measures how much of a cover is gone, in a small mask that gets the same brush copies.</summary>
sealed class EraseProgress : IDisposable
{
    readonly SKBitmap mask;
    readonly SKCanvas canvas;
    readonly SKPaint paint = new();

    /// <param name="quality">Units of the cover for each pixel of the mask.</param>
    public EraseProgress(Vector2 coverSize, int quality)
    {
        mask = new((int)(coverSize.X / quality), (int)(coverSize.Y / quality), SKColorType.Alpha8, SKAlphaType.Premul);
        canvas = new(mask);
        canvas.Clear();
        canvas.Scale(1f / quality);
    }

    public void Stamp(Vector2 center) => ScratchBrush.Stamp(canvas, center, paint);

    /// <summary>From 0 to 1, in steps of 1/255.</summary>
    public float Measure()
    {
        var sum = 0;
        foreach (var pixel in mask.GetPixelSpan()) sum += pixel;
        return sum / (mask.Width * mask.Height) / 255f;
    }

    public void Dispose()
    {
        paint.Dispose();
        canvas.Dispose();
        mask.Dispose();
    }
}
