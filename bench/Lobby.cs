using SkiaSharp;
using Tarvo.Engine;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Gallery;

namespace Tarvo.Bench;

/// <summary>A frame of the lobby in which nothing changes.</summary>
public sealed class Lobby : IMeasurement
{
    public void Run(Report report)
    {
        using var engine = new GameEngine();
        using var entered = engine.Enter();
        Page.Open("lobby");
        FrameTimes.Measure(report, engine);
    }
}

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
