namespace Tarvo.Game.Look;

/// <summary>
/// A picture with its text behind it. The text decides how large the picture is, and gets smaller where there is no room.
/// In the middle of a button stands what can be seen of them, without the air before an icon.
/// </summary>
public sealed class Pair : LayoutGroup
{
    /// <summary>In parts of the letters' size.</summary>
    const float PictureSize = 1.25f, Gap = 0.4f;

    SceneObject Picture => Object.Children[0];
    Label Text => Object.Children[1].Get<Label>()!;
    float Before => (PictureSize + Gap) * Text.Size;

    public override float PreferredWidth => Before + Text.PreferredWidth + Padding.Width;

    public override float PreferredHeight(float width) => PictureSize * Text.Size + Padding.Height;

    protected override void Place(Vector2 room)
    {
        float size = PictureSize * Text.Size, width = Math.Min(Text.PreferredWidth, room.X - Before);
        var left = (room.X - Before - width) * Align.X;
        if (Align.X == 0.5f && Picture.Get<IconGraphic>() is { } icon) left -= Math.Min(left, IconPaths.AirBefore(icon.Icon) * size / 2);
        Put(Picture, left, (room.Y - size) / 2, size, size);
        Put(Text.Object, left + Before, 0, width, room.Y);
    }
}
