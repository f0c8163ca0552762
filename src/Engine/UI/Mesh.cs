/*
 * Holds one native set of coloured triangles, which Set checks, builds and swaps in whole, and
 * which Draw paints with the current tint.
 */
using System.Numerics;
using SkiaSharp;
using Tarvo.Engine.Drawing;

namespace Tarvo.Engine.UI;

/// <summary>Coloured triangles.</summary>
public sealed class Mesh : Graphic
{
    /// <summary>
    /// Null means nothing to draw. This object owns the native memory, so replacing the set must
    /// dispose the old one.
    /// </summary>
    SKVertices? vertices;

    /// <summary>Shows these triangles: three corners each, in units from the rectangle's upper left corner, y downward.</summary>
    public void Set(ReadOnlySpan<Vector2> corners, ReadOnlySpan<Color> colors)
    {
        // Six corners with six colours make two triangles; four with four throw, leaving the old
        // mesh as it was. Two empty spans pass and clear it.
        if (corners.Length != colors.Length || corners.Length % 3 != 0)
            throw new ArgumentException($"Triangles need three corners each and a colour for every corner, not {corners.Length} and {colors.Length}");
        var places = new SKPoint[corners.Length];
        var tints = new SKColor[corners.Length];
        for (var i = 0; i < places.Length; i++)
        {
            places[i] = new(corners[i].X, corners[i].Y);
            tints[i] = (SKColor)colors[i].ToSkia();
        }
        vertices?.Dispose();
        vertices = places.Length == 0 ? null : SKVertices.CreateCopy(SKVertexMode.Triangles, places, tints);
        Redraw();
    }

    protected override void Draw(Painter painter)
    {
        if (vertices != null) painter.Mesh(vertices, Tint);
    }

    protected override void OnDestroy() => vertices?.Dispose();
}
