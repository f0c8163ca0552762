/*
 * Switches sets of graphics between numbered looks, one class by sprite and the other by tint.
 * Both repaint only when the number changes and share one check against negative numbers.
 */
namespace Tarvo.Game.Widgets.Unused;

/// <summary>Gives several images the sprite of one state.</summary>
public sealed class UIImageGroup(params UIImageGroup.Element[] elements)
{
    /// <param name="Sprites">One for each state.</param>
    public sealed record Element(Image Image, params Sprite[] Sprites);

    public UIImageGroup(Image image, params Sprite[] sprites) : this(new Element(image, sprites)) { }

    public int State
    {
        get;
        set
        {
            if (value == field) return;
            ThrowIfNegative(value);
            // Each element needs a sprite at this index, so state 2 takes at least three.
            foreach (var (image, sprites) in elements) image.Override = sprites[value];
            field = value;
        }
    } = -1;

    internal static void ThrowIfNegative(int state)
    {
        if (state < 0) throw new ArgumentException($"State can not smaller then zero ! value : {state}");
    }
}

/// <summary>Tints several graphics in the colour of one state.</summary>
public sealed class UIColorGroup(Color[] colors, params Graphic[] graphics)
{
    public int State
    {
        get;
        set
        {
            // State starts at -1, so a first 0 still counts as a change and paints.
            if (value == field) return;
            // Checked before any tint changes: three colours allow 0 to 2.
            if (value >= colors.Length) throw new ArgumentException("Not enough sprite is added in Inspector");
            UIImageGroup.ThrowIfNegative(value);
            foreach (var graphic in graphics) graphic.Tint = colors[value];
            field = value;
        }
    } = -1;
}
