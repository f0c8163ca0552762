using SkiaSharp;

namespace Tarvo.Game.Widgets;

/// <summary>A smooth line through points, which count from the pivot with y upward. The area under it may be filled.</summary>
public sealed class UILineRenderer : Graphic
{
    readonly List<Vector2> smoothPoints = [];

    public UILineRenderer() => TakesHits = false;

    public float LineThickness { get; set => Change(ref field, value); } = 2;

    /// <summary>Into how many straight pieces the way from one point to the next is divided.</summary>
    public int LineSmoothness { get; init; } = 10;

    /// <summary>What lies between the curve and <see cref="FillBaseY"/>; none leaves it empty.</summary>
    public Color? FillColor { get; set => Change(ref field, value); }

    public float FillBaseY { get; set => Change(ref field, value); }

    /// <summary>Fewer than two draw nothing.</summary>
    public void SetPoints(IReadOnlyList<Vector2>? points)
    {
        smoothPoints.Clear();
        Redraw();
        if (points is not { Count: > 1 }) return;
        for (var i = 0; i < points.Count - 1; i++)
        {
            Vector2 before = points[Math.Max(i - 1, 0)], after = points[Math.Min(i + 2, points.Count - 1)];
            for (var step = 0; step < LineSmoothness; step++)
                smoothPoints.Add(CatmullRom(before, points[i], points[i + 1], after, (float)step / LineSmoothness));
        }
        smoothPoints.Add(points[^1]);
    }

    protected override void Draw(Painter painter)
    {
        if (smoothPoints.Count == 0) return;
        using var builder = new SKPathBuilder();
        if (FillColor is { } fill)
        {
            Trace(builder);
            builder.LineTo(OnCanvas(smoothPoints[^1] with { Y = FillBaseY }));
            builder.LineTo(OnCanvas(smoothPoints[0] with { Y = FillBaseY }));
            using var area = builder.Detach();
            painter.Path(area, fill);
        }
        Trace(builder);
        using var line = builder.Detach();
        using var pen = new SKPaint { IsStroke = true, StrokeWidth = LineThickness, StrokeCap = SKStrokeCap.Round };
        using var outline = pen.GetFillPath(line);
        if (outline != null) painter.Path(outline, Tint);
    }

    void Trace(SKPathBuilder path)
    {
        path.MoveTo(OnCanvas(smoothPoints[0]));
        for (var i = 1; i < smoothPoints.Count; i++) path.LineTo(OnCanvas(smoothPoints[i]));
    }

    SKPoint OnCanvas(Vector2 point) => new(point.X - Rect.Min.X, Rect.Max.Y - point.Y);

    static Vector2 CatmullRom(Vector2 p0, Vector2 p1, Vector2 p2, Vector2 p3, float t) =>
        0.5f * (2 * p1 + (p2 - p0) * t + (2 * p0 - 5 * p1 + 4 * p2 - p3) * t * t + (3 * p1 - p0 - 3 * p2 + p3) * t * t * t);
}
