namespace Tarvo.Game.Widgets;

public static class WidgetPlates
{
    /// <summary>Lighter than a panel and outlined, since it floats over one.</summary>
    public static readonly VectorSprite Callout = new((painter, size) =>
    {
        var area = size.ToArea();
        painter.Shadow(area, Plate.Raised with { Color = Palette.Ink.WithAlpha(0.65f) }, 24);
        painter.Rect(area, Plates.TileSurface, 24);
        painter.Outline(area, Palette.SoftBlue.WithAlpha(0.45f), 2, 24);
    }, 50);

    /// <summary>Brighter than the callout, in whose shadow it lies.</summary>
    public static readonly VectorSprite CalloutTail = new((painter, size) =>
    {
        painter.Rect(size.ToArea(), Color.Hex("#4478C4"), 4);
        painter.Outline(size.ToArea(), Palette.SoftBlue.WithAlpha(0.8f), 2, 4);
    });
}
