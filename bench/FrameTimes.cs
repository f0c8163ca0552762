using SkiaSharp;
using Tarvo.Engine;
using Tarvo.Engine.Drawing;

namespace Tarvo.Bench;

/// <summary>What a frame costs: before the drawing library gets to work on it, and with all its pixels where there is no graphics card.</summary>
static class FrameTimes
{
    public static void Measure(Report report, GameEngine engine)
    {
        report.Time("update", () => engine.Step(1 / 60.0));
        MeasureDrawing(report, engine);
    }

    public static void MeasureDrawing(Report report, GameEngine engine)
    {
        using var canvas = new SKNoDrawCanvas(engine.Screen.PixelWidth, engine.Screen.PixelHeight);
        using var painter = new Painter(canvas);
        report.Time("draw", () =>
        {
            painter.Begin(canvas, engine.Screen.PixelsPerUnit);
            engine.Stage.Draw(painter);
        });

        using var memory = new SKBitmap(new SKImageInfo(engine.Screen.PixelWidth, engine.Screen.PixelHeight, SKColorType.Bgra8888, SKAlphaType.Opaque));
        using var bands = new Bands(memory.Info, memory.GetPixels(), memory.RowBytes);
        report.Time("pixels", () =>
        {
            painter.Begin(bands.Begin(), engine.Screen.PixelsPerUnit);
            engine.Stage.Draw(painter);
            bands.Draw();
        }, times: 300);
    }
}
