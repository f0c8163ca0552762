using SkiaSharp;
using Tarvo.Engine;
using Tarvo.Engine.Drawing;

namespace Tarvo.Bench;

/// <summary>A window without pixels: an engine's frames are drawn whole, down to the drawing library, which fills nothing.</summary>
sealed class BlindWindow : IDisposable
{
    readonly GameEngine engine;
    readonly SKNoDrawCanvas canvas;
    readonly Painter painter;

    public BlindWindow(GameEngine engine)
    {
        this.engine = engine;
        canvas = new(engine.Screen.PixelWidth, engine.Screen.PixelHeight);
        painter = new(canvas) { Queue = new() };
        engine.Frame.Draw += Draw;
    }

    public void Dispose()
    {
        engine.Frame.Draw -= Draw;
        painter.Dispose();
        canvas.Dispose();
    }

    void Draw()
    {
        painter.Begin(canvas, engine.Screen.PixelsPerUnit);
        engine.Stage.Draw(painter);
        painter.Queue!.Clear();
    }
}
