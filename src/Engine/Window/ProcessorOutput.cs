using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Tarvo.Engine.Window;

/// <summary>Draws with the processor, right into the window's memory.</summary>
sealed unsafe class ProcessorOutput : Output
{
    SKSurface? surface;
    SKCanvas? canvas;
    nint pixels;

    public ProcessorOutput(string title, int width, int height) : base(title, width, height, 0)
    {
        // Where windows have memory of their own, the way over a graphics card that isn't there only takes time.
        if (SDL_GetCurrentVideoDriver() is "x11" or "windows") SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    }

    public override SKCanvas Begin(int width, int height)
    {
        var memory = SDL_GetWindowSurface(Window);
        if (memory == null) throw Failure("The window gave no memory to draw in");
        if (canvas != null && memory->pixels == pixels) return canvas;
        surface?.Dispose();
        pixels = memory->pixels;
        surface = SKSurface.Create(new SKImageInfo(memory->w, memory->h, SKColorType.Bgra8888, SKAlphaType.Opaque), pixels, memory->pitch)
            ?? throw new InvalidOperationException("The window's memory can't be drawn in");
        return canvas = surface.Canvas;
    }

    public override void Show() => SDL_UpdateWindowSurface(Window);

    public override void Dispose()
    {
        surface?.Dispose();
        base.Dispose();
    }
}
