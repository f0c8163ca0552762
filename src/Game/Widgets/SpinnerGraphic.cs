namespace Tarvo.Game.Widgets;

/// <summary>An arc that runs round while something is awaited.</summary>
public sealed class SpinnerGraphic : Graphic
{
    const float MostWidth = 10;

    public SpinnerGraphic() => TakesHits = false;

    protected override void OnUpdate() => Redraw();

    protected override void Draw(Painter painter)
    {
        var radius = Math.Min(Rect.Width, Rect.Height) / 2;
        var width = Math.Min(radius / 4, MostWidth);
        var time = (float)(Engine.Time.Unscaled % 60);
        painter.Ring(Rect.Size / 2, radius, Tint.WithAlpha(0.18f * Tint.A), width);
        painter.Arc(Rect.Size / 2, radius, Tint, width, time * 420 % 360, 100 + 50 * MathF.Sin(time * MathF.PI));
    }
}
