using System.Numerics;
using SkiaSharp;

namespace Tarvo.Engine.Drawing;

/// <summary>
/// Colours that flow into each other.
/// Places are parts of the area that is filled: (0, 0) is its upper left corner, (1, 1) its lower right one.
/// </summary>
public sealed class Gradient
{
    readonly bool isRadial;
    readonly Vector2 from, to;
    readonly SKColorF[] colors;
    readonly float[] stops;

    Gradient(bool isRadial, Vector2 from, Vector2 to, (float At, Color Color)[] stops)
    {
        if (stops.Length < 2) throw new ArgumentException("A gradient needs two colours or more", nameof(stops));
        this.isRadial = isRadial;
        this.from = from;
        this.to = to;
        colors = [.. stops.Select(s => s.Color.ToSkia())];
        this.stops = [.. stops.Select(s => s.At)];
    }

    /// <summary>From the upper edge to the lower one, evenly.</summary>
    public static Gradient Down(params Color[] colors) => Linear(Vector2.Zero, Vector2.UnitY, Even(colors));

    /// <summary>From the left edge to the right one, evenly.</summary>
    public static Gradient Across(params Color[] colors) => Linear(Vector2.Zero, Vector2.UnitX, Even(colors));

    /// <summary>Along a line between two places.</summary>
    public static Gradient Linear(Vector2 from, Vector2 to, params (float At, Color Color)[] stops) =>
        new(isRadial: false, from, to, stops);

    /// <summary>Outwards from a centre; the radius is told for both directions, so that a wide area gets a wide glow.</summary>
    public static Gradient Radial(Vector2 center, Vector2 radius, params (float At, Color Color)[] stops) =>
        new(isRadial: true, center, radius, stops);

    static (float, Color)[] Even(Color[] colors) =>
        [.. colors.Select((color, i) => (i / (float)Math.Max(1, colors.Length - 1), color))];

    internal SKShader Shade(SKRect area)
    {
        var place = SKMatrix.CreateScaleTranslation(area.Width, area.Height, area.Left, area.Top);
        if (!isRadial)
            return SKShader.CreateLinearGradient(new SKPoint(from.X, from.Y), new SKPoint(to.X, to.Y),
                colors, null, stops, SKShaderTileMode.Clamp, place);
        place = place.PreConcat(SKMatrix.CreateScaleTranslation(to.X, to.Y, from.X, from.Y));
        return SKShader.CreateRadialGradient(default, 1, colors, null, stops, SKShaderTileMode.Clamp, place);
    }
}

/// <summary>What a shape is filled with: a colour or a gradient.</summary>
public readonly struct Fill
{
    internal readonly Color Color;
    internal readonly Gradient? Gradient;

    Fill(Color color, Gradient? gradient)
    {
        Color = color;
        Gradient = gradient;
    }

    public static implicit operator Fill(Color color) => new(color, null);
    public static implicit operator Fill(Gradient gradient) => new(Color.White, gradient);
}
