using SkiaSharp;

namespace Tarvo.Game.MiniGames.ScratchAndWin;

/// <summary>What one touch takes out of a cover: a ragged hole with crumbs around it.</summary>
static class ScratchBrush
{
    public const int Size = 104;

    // Several, so that the edge of a stroke comes out torn and not ruled.
    static readonly SKImage[] tips = [.. Enumerable.Range(1, 7).Select(Tip)];

    public static void Stamp(SKCanvas canvas, Vector2 center, SKPaint paint)
    {
        var tip = tips[(uint)((int)center.X / 14 * 3 + (int)center.Y / 14 * 5) % tips.Length];
        canvas.DrawImage(tip, center.X - Size / 2, center.Y - Size / 2, new SKSamplingOptions(SKFilterMode.Nearest), paint);
    }

    static SKImage Tip(int seed)
    {
        const int corners = 18, crumbs = 3;
        var random = new Random(seed);
        using var surface = SKSurface.Create(new SKImageInfo(Size, Size, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        using var paint = new SKPaint { IsAntialias = true };
        using var outline = new SKPathBuilder();
        outline.MoveTo(At(0, 0.8f));
        for (var corner = 1f; corner < corners; corner++) outline.LineTo(At(corner / corners, 0.66f + 0.26f * random.NextSingle()));
        using var hole = outline.Detach();
        surface.Canvas.Clear();
        surface.Canvas.DrawPath(hole, paint);
        for (var crumb = 0; crumb < crumbs; crumb++) surface.Canvas.DrawCircle(At(random.NextSingle(), 0.95f), 1.4f, paint);
        return surface.Snapshot();
    }

    static SKPoint At(float turns, float reach) =>
        new(Size / 2 * (1 + reach * MathF.Cos(MathF.Tau * turns)), Size / 2 * (1 + reach * MathF.Sin(MathF.Tau * turns)));
}
