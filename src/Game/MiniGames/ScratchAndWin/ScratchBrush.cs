using SkiaSharp;

namespace Tarvo.Game.MiniGames.ScratchAndWin;

/// <summary>What one touch takes out of a cover: a ragged hole with crumbs around it.</summary>
static class ScratchBrush
{
    public const int Size = 104;

    // Several, so that the edge of a stroke comes out torn and not ruled.
    static readonly SKPath[] tips = [.. Enumerable.Range(1, 7).Select(Tip)];

    public static void Stamp(SKCanvas canvas, Vector2 center, SKPaint paint)
    {
        var tip = tips[(uint)((int)center.X / 14 * 3 + (int)center.Y / 14 * 5) % tips.Length];
        canvas.Save();
        canvas.Translate(center.X, center.Y);
        canvas.DrawPath(tip, paint);
        canvas.Restore();
    }

    static SKPath Tip(int seed)
    {
        const int corners = 18, crumbs = 3;
        var random = new Random(seed);
        using var outline = new SKPathBuilder();
        outline.MoveTo(At(0, 0.8f));
        for (var corner = 1f; corner < corners; corner++) outline.LineTo(At(corner / corners, 0.66f + 0.26f * random.NextSingle()));
        outline.Close();
        for (var crumb = 0; crumb < crumbs; crumb++)
        {
            var center = At(random.NextSingle(), 0.95f);
            outline.AddCircle(center.X, center.Y, 1.4f);
        }
        return outline.Detach();
    }

    static SKPoint At(float turns, float reach) =>
        new(Size / 2 * reach * MathF.Cos(MathF.Tau * turns), Size / 2 * reach * MathF.Sin(MathF.Tau * turns));
}
