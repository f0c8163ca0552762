using SkiaSharp;
using Tarvo.Engine;
using Tarvo.Engine.Drawing;

namespace Tarvo.Bench;

/// <summary>What a frame costs before the drawing library gets to work on it.</summary>
static class FrameTimes
{
    public static void Measure(Report report, GameEngine engine)
    {
        using var canvas = new SKNoDrawCanvas(engine.Screen.PixelWidth, engine.Screen.PixelHeight);
        using var painter = new Painter(canvas);
        report.Time("update", () => engine.Step(1 / 60.0));
        report.Time("draw", () =>
        {
            painter.Begin(canvas, engine.Screen.PixelsPerUnit);
            engine.Stage.Draw(painter);
        });
    }
}
