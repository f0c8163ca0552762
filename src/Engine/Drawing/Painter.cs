using SkiaSharp;

namespace Tarvo.Engine.Drawing;

/// <summary>Draws a frame.</summary>
public sealed class Painter(SKCanvas canvas)
{
    public SKCanvas Canvas { get; } = canvas;
}
