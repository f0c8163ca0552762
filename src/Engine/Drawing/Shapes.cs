using System.Numerics;
using SkiaSharp;

namespace Tarvo.Engine.Drawing;

/// <summary>How round the corners of a rectangle are. A plain number rounds all four.</summary>
public readonly record struct Corners(float UpperLeft, float UpperRight, float LowerRight, float LowerLeft)
{
    public static implicit operator Corners(float all) => new(all, all, all, all);

    /// <summary>Round above, square below: a panel's header.</summary>
    public static Corners Upper(float radius) => new(radius, radius, 0, 0);

    public static Corners operator /(Corners corners, float by) =>
        new(corners.UpperLeft / by, corners.UpperRight / by, corners.LowerRight / by, corners.LowerLeft / by);

    internal bool AreEqual => UpperLeft == UpperRight && UpperRight == LowerRight && LowerRight == LowerLeft;
}

/// <summary>A soft shadow: how far it lies below its shape, how wide its edge is, and its colour.</summary>
public readonly record struct Shadow(float Down, float Blur, Color Color)
{
    /// <summary>How far a shadow under letters or an icon reaches beyond them on all sides, before its soft edge begins.</summary>
    public float Spread { get; init; }
}

/// <summary>Conversions between the engine's types and those of the drawing library.</summary>
public static class SkiaExtensions
{
    public static SKColorF ToSkia(this Color color) => new(color.R, color.G, color.B, color.A);

    /// <summary>The rectangle of this size whose upper left corner is where drawing starts.</summary>
    public static SKRect ToArea(this Vector2 size) => SKRect.Create(size.X, size.Y);

    /// <summary>The rectangle with all four sides moved inwards, or outwards when the distance is negative.</summary>
    public static SKRect Shrunk(this SKRect area, float by) =>
        new(area.Left + by, area.Top + by, area.Right - by, area.Bottom - by);

    /// <summary>The rectangle at another place.</summary>
    public static SKRect Moved(this SKRect area, float x, float y) =>
        new(area.Left + x, area.Top + y, area.Right + x, area.Bottom + y);
}
