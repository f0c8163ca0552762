/*
 * Draws with Skia straight into the pixels of the window's SDL surface. Draw and Tidy both go
 * through FrameOf, which fetches the surface, makes the framebuffer on the first call and moves it
 * when the surface has changed. Show then passes on just the damaged areas, so Draw or Tidy must
 * have run before it.
 */
using SDL;
using SkiaSharp;
using Tarvo.Engine.UI;
using static SDL.SDL3;

namespace Tarvo.Engine.Window;

/// <summary>Draws with the processor, right into the window's memory.</summary>
sealed unsafe class ProcessorOutput : Output
{
    Framebuffer? frame;
    (nint Pixels, int Width, int Height, int Pitch) memory;

    public ProcessorOutput(string title, int width, int height) : base(title, width, height, 0)
    {
        // Where windows have memory of their own, the way over a graphics card that isn't there only takes time.
        if (SDL_GetCurrentVideoDriver() is "x11" or "windows") SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    }

    public override bool Draw(GameEngine engine) => FrameOf(engine).Update();

    public override void Tidy(GameEngine engine) => FrameOf(engine).Tidy();

    Framebuffer FrameOf(GameEngine engine)
    {
        var surface = SDL_GetWindowSurface(Window);
        if (surface == null) throw Failure("The window gave no memory to draw in");
        // SDL can replace the surface when the window is resized. Comparing address, size and
        // pitch on each call keeps the framebuffer from writing through a stale pointer.
        var now = (surface->pixels, surface->w, surface->h, surface->pitch);
        var info = new SKImageInfo(surface->w, surface->h, SKColorType.Bgra8888, SKAlphaType.Opaque);
        if (frame == null) frame = new(engine, info, surface->pixels, surface->pitch);
        else if (memory != now) frame.MoveTo(info, surface->pixels, surface->pitch);
        memory = now;
        return frame;
    }

    public override void Show()
    {
        var damage = frame!.Damage.Areas;
        var areas = stackalloc SDL_Rect[damage.Length];
        for (var i = 0; i < damage.Length; i++)
            areas[i] = new() { x = damage[i].Left, y = damage[i].Top, w = damage[i].Width, h = damage[i].Height };
        SDL_UpdateWindowSurfaceRects(Window, areas, damage.Length);
    }

    public override void Dispose()
    {
        // The framebuffer goes first, because the memory it draws into goes with the window.
        frame?.Dispose();
        base.Dispose();
    }
}
