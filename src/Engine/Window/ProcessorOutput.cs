using SkiaSharp;
using Tarvo.Engine.Drawing;
using static SDL.SDL3;

namespace Tarvo.Engine.Window;

/// <summary>Draws with the processor, right into the window's memory.</summary>
sealed unsafe class ProcessorOutput : Output
{
    Bands? bands;
    (nint Pixels, int Width, int Height, int Pitch) memory;

    public ProcessorOutput(string title, int width, int height) : base(title, width, height, 0)
    {
        // Where windows have memory of their own, the way over a graphics card that isn't there only takes time.
        if (SDL_GetCurrentVideoDriver() is "x11" or "windows") SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    }

    public override SKCanvas Begin(int width, int height)
    {
        var surface = SDL_GetWindowSurface(Window);
        if (surface == null) throw Failure("The window gave no memory to draw in");
        var now = (surface->pixels, surface->w, surface->h, surface->pitch);
        if (bands == null || memory != now)
        {
            bands?.Dispose();
            memory = now;
            bands = new Bands(new SKImageInfo(surface->w, surface->h, SKColorType.Bgra8888, SKAlphaType.Opaque), surface->pixels, surface->pitch);
        }
        return bands.Begin();
    }

    public override void Show()
    {
        bands!.Draw();
        SDL_UpdateWindowSurface(Window);
    }

    public override void Dispose()
    {
        bands?.Dispose();
        base.Dispose();
    }
}
