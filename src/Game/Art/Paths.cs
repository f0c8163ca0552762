using System.Collections.Concurrent;
using SkiaSharp;
using static System.FormattableString;

namespace Tarvo.Game.Art;

/// <summary>Plain shapes as SVG path data. They run clockwise, so that joining the texts unites the shapes.</summary>
public static class Paths
{
    /// <summary>Paths made before: a picture is drawn anew for each size and rim, always with the same letters and icons.</summary>
    static readonly ConcurrentDictionary<(string What, float X, float Y, float Size, float Widest), string> known = new();

    public static string Disc(float x, float y, float radius) => Oval(x, y, radius, radius);

    public static string Oval(float x, float y, float radiusX, float radiusY) => Invariant(
        $"M{x - radiusX} {y}A{radiusX} {radiusY} 0 0 1 {x + radiusX} {y}A{radiusX} {radiusY} 0 0 1 {x - radiusX} {y}Z");

    public static string Box(float left, float top, float width, float height, float corner = 0)
    {
        float right = left + width, bottom = top + height;
        var turn = Invariant($"A{corner} {corner} 0 0 1 ");
        return Invariant($"M{left + corner} {top}H{right - corner}{turn}{right} {top + corner}")
            + Invariant($"V{bottom - corner}{turn}{right - corner} {bottom}")
            + Invariant($"H{left + corner}{turn}{left} {bottom - corner}V{top + corner}{turn}{left + corner} {top}Z");
    }

    public static string Segment(float fromX, float fromY, float toX, float toY) => Invariant($"M{fromX} {fromY}L{toX} {toY}");

    /// <summary>A star with one point up.</summary>
    /// <param name="inner">How far its notches are from the middle, as a part of the radius.</param>
    public static string Star(float x, float y, float radius, int points = 5, float inner = 0.5f) =>
        Polygon(Enumerable.Range(0, 2 * points).Select(i => Around(x, y, i % 2 == 0 ? radius : radius * inner, 180f * i / points)));

    /// <summary>A slice of a disc, clockwise from an angle in degrees; 0 is at the top.</summary>
    public static string Wedge(float x, float y, float radius, float from, float degrees)
    {
        var (start, end) = (Around(x, y, radius, from), Around(x, y, radius, from + degrees));
        return Invariant($"M{x} {y}L{start.X} {start.Y}A{radius} {radius} 0 {(degrees > 180 ? 1 : 0)} 1 {end.X} {end.Y}Z");
    }

    public static string Polygon(IEnumerable<(float X, float Y)> corners) =>
        $"M{string.Join('L', corners.Select(corner => Invariant($"{corner.X} {corner.Y}")))}Z";

    /// <summary>The point on a circle at an angle in degrees, clockwise from the top.</summary>
    public static (float X, float Y) Around(float x, float y, float radius, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return (x + radius * sin, y - radius * cos);
    }

    /// <summary>An icon of the set, whose square gets this size and middle.</summary>
    public static string Glyph(Icons icon, float x, float y, float size) =>
        Placed(IconPaths.Of(icon), x, y, size);

    /// <summary>Heavy letters, centred on what can be seen of them. They are squeezed where they would be wider than allowed.</summary>
    public static string Letters(string text, float x, float y, float size, float widest = float.MaxValue) =>
        known.GetOrAdd((text, x, y, size, widest), static it => Write(it.What, it.X, it.Y, it.Size, it.Widest));

    static string Write(string text, float x, float y, float size, float widest)
    {
        const float halfOfCapitals = 0.36f;
        using var path = Lettering.Outline(text, size);
        var bounds = path.TightBounds;
        var squeeze = Math.Min(1, widest / bounds.Width);
        path.Transform(SKMatrix.CreateScaleTranslation(squeeze, 1, x - bounds.MidX * squeeze, y + halfOfCapitals * size));
        return path.ToSvgPathData();
    }

    /// <summary>A shape that was drawn in a square of 24, in a square of this size and middle.</summary>
    internal static string Placed(string shape, float x, float y, float size) => known.GetOrAdd((shape, x, y, size, 0), static it =>
    {
        using var path = Read(it.What);
        path.Transform(SKMatrix.CreateScaleTranslation(it.Size / 24, it.Size / 24, it.X - it.Size / 2, it.Y - it.Size / 2));
        return TextOf(path);
    });

    /// <summary>With one curve for each quarter of an arc. The library would write hundreds.</summary>
    static string TextOf(SKPath path)
    {
        using var written = new SKPathBuilder();
        using var parts = path.CreateRawIterator();
        var points = new SKPoint[4];
        while (parts.Next(points) is not SKPathVerb.Done and var part)
        {
            switch (part)
            {
                case SKPathVerb.Move: written.MoveTo(points[0]); break;
                case SKPathVerb.Line: written.LineTo(points[1]); break;
                case SKPathVerb.Quad: written.QuadTo(points[1], points[2]); break;
                case SKPathVerb.Cubic: written.CubicTo(points[1], points[2], points[3]); break;
                case SKPathVerb.Close: written.Close(); break;
                case SKPathVerb.Conic:
                    var weight = parts.ConicWeight();
                    var pull = 4 * weight / (3 * (1 + weight));
                    written.CubicTo(Between(points[0], points[1], pull), Between(points[2], points[1], pull), points[2]);
                    break;
            }
        }
        using var copy = written.Detach();
        return copy.ToSvgPathData();
    }

    static SKPoint Between(SKPoint from, SKPoint to, float share) => new(from.X + share * (to.X - from.X), from.Y + share * (to.Y - from.Y));

    /// <summary>Fills a shape where there is no <see cref="Pen"/>.</summary>
    public static void Shape(this Painter painter, string shape, Color color)
    {
        using var path = Read(shape);
        painter.Path(path, color);
    }

    internal static SKPath Read(string shape) => SKPath.ParseSvgPathData(shape) ?? throw new FormatException($"Not a path: {shape}");
}
