using System.Numerics;

namespace Tarvo.Engine.Drawing;

/// <summary>
/// Something that always looks the same at the same size: a card, a panel, a button. It is drawn once for each size
/// and from then on shown as a picture, as sharp as the window allows. Make one of each kind and keep it: the painter knows it by its
/// identity.
/// </summary>
/// <param name="draw">Draws it, from (0, 0) to the given size.</param>
/// <param name="margin">How far it may draw beyond its size on each side, for shadows.</param>
public sealed class VectorSprite(Action<Painter, Vector2> draw, float margin = 0)
{
    /// <summary>
    /// For something large that is zoomed and turned in one quick motion: it is drawn once, in its unscaled size,
    /// and not again for each size that it passes.
    /// </summary>
    public bool IsDrawnOnce { get; init; }

    internal float Margin => margin;

    /// <summary>Set when it is nothing but a rectangle of one colour.</summary>
    internal (Color Color, float Corner)? Plain { get; private init; }

    /// <summary>An even surface. Corners of half the height make a pill.</summary>
    public static VectorSprite Flat(Fill fill, float corner) =>
        new((painter, size) => painter.Rect(size.ToArea(), fill, Math.Min(corner, Math.Min(size.X, size.Y) / 2)))
        {
            Plain = fill.Gradient == null ? (fill.Color, corner) : null,
        };

    internal void Draw(Painter painter, Vector2 size) => draw(painter, size);
}

/// <summary>
/// One of many copies of a sprite: its middle, its size as a part of the sprite's, and how it is turned, in degrees clockwise.
/// </summary>
public readonly record struct SpriteCopy(Vector2 Center, float Scale, float Turn, Color Color);
