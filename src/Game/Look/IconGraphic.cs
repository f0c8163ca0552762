namespace Tarvo.Game.Look;

/// <summary>An icon in the middle of its rectangle, in the colour of its tint.</summary>
public sealed class IconGraphic : Graphic
{
    public Icons Icon { get; set => Change(ref field, value); }

    public Shadow? Shadow { get; set => Change(ref field, value); }

    protected override void Draw(Painter painter)
    {
        var area = Rect.Size.ToArea();
        if (Shadow is { } shadow) painter.IconShadow(Icon, area, shadow with { Color = shadow.Color * Color.White.WithAlpha(Tint.A) });
        painter.Icon(Icon, area, Tint);
    }
}
