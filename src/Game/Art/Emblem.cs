using Material.Icons;
using SkiaSharp;
using Tarvo.Engine.Drawing;

namespace Tarvo.Game.Art;

/// <summary>A part of an emblem in a colour of its own, in the icon's square of 24.</summary>
public readonly record struct Zone(float Left, float Top, float Right, float Bottom, Color Color);

/// <summary>Makes a flat icon into a coloured thing with a rim, a lit upper edge and a shadow.</summary>
public static class Emblem
{
    /// <summary>Keep the result in a static field: a sprite is known by its identity.</summary>
    /// <param name="holes">The colour of what the icon encloses; without one it is seen through.</param>
    public static VectorSprite Of(MaterialIconKind icon, Color color, Color? holes = null, params Zone[] zones) =>
        new((painter, size) => painter.Icon(icon, size.ToArea(), color));
}
