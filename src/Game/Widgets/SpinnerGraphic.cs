namespace Tarvo.Game.Widgets;

/// <summary>An arc that runs round while something is awaited. It comes late: after a quick answer it would only flash.</summary>
public sealed class SpinnerGraphic : Graphic
{
    const float MostWidth = 10;
    const double FadeSeconds = 0.12;

    double shownAt;

    public SpinnerGraphic() => TakesHits = false;

    /// <summary>Seconds before it is seen.</summary>
    public double Delay { get; set; } = 0.15;

    protected override void OnEnable() => shownAt = Engine.Time.Now;

    protected override void OnUpdate() => Redraw();

    protected override void Draw(Painter painter)
    {
        var visibility = (float)Math.Clamp((Engine.Time.Now - shownAt - Delay) / FadeSeconds, 0, 1);
        if (visibility == 0) return;
        var color = Tint.WithAlpha(visibility * Tint.A);
        var radius = Math.Min(Rect.Width, Rect.Height) / 2;
        var width = Math.Min(radius / 4, MostWidth);
        var time = (float)(Engine.Time.Now % 60);
        painter.Ring(Rect.Size / 2, radius, color.WithAlpha(0.18f * color.A), width);
        painter.Arc(Rect.Size / 2, radius, color, width, time * 420 % 360, 100 + 50 * MathF.Sin(time * MathF.PI));
    }
}
