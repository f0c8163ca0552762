namespace Tarvo.Game.Look;

/// <summary>An icon in the middle of its rectangle, in the colour of its tint.</summary>
public sealed class IconGraphic : Graphic
{
    public Icons Icon { get; set => Change(ref field, value); }

    protected override void Draw(Painter painter) => painter.Icon(Icon, Rect.Size.ToArea(), Tint);
}
