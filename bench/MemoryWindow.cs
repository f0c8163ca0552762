using SkiaSharp;
using Tarvo.Engine;
using Tarvo.Engine.UI;

namespace Tarvo.Bench;

/// <summary>A window in memory, which the processor draws as it does a real one.</summary>
sealed class MemoryWindow : IDisposable
{
    readonly SKBitmap memory;
    readonly Framebuffer frame;

    public MemoryWindow(GameEngine engine)
    {
        memory = new(engine.Screen.PixelWidth, engine.Screen.PixelHeight, SKColorType.Bgra8888, SKAlphaType.Opaque);
        frame = new(engine, memory.Info, memory.GetPixels(), memory.RowBytes);
    }

    public void Draw() => frame.Update();

    public void Tidy() => frame.Tidy();

    public void Dispose()
    {
        frame.Dispose();
        memory.Dispose();
    }
}
