using SDL;
using SkiaSharp;
using Tarvo.Engine.Drawing;
using static SDL.SDL3;

namespace Tarvo.Engine.Window;

// The window as the desktop sees it: its icon, its size and full screen.
unsafe partial class GameWindow
{
    const int IconSize = 128;

    WindowShape shape;

    /// <summary>Asks the system to bring the window to the front.</summary>
    public void Raise() => SDL_RaiseWindow(window);

    /// <summary>Sets what stands for the window in the task bar and in its title.</summary>
    public void SetIcon(VectorSprite icon)
    {
        using var surface = new Surface(IconSize, IconSize);
        surface.Begin().Sprite(icon, SKRect.Create(IconSize, IconSize));
        using var picture = surface.ToPicture();
        var pixels = SDL_CreateSurface(IconSize, IconSize, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888);
        if (pixels == null) return;
        picture.Image.ReadPixels(new(IconSize, IconSize, SKColorType.Bgra8888, SKAlphaType.Unpremul), pixels->pixels, pixels->pitch);
        SDL_SetWindowIcon(window, pixels);
        SDL_DestroySurface(pixels);
    }

    static bool AsksForFullScreen(in SDL_KeyboardEvent e) =>
        e.key == SDL_Keycode.SDLK_F11 || Keys.Of(e.key) == UI.Key.Enter && (e.mod & SDL_Keymod.SDL_KMOD_ALT) != 0;

    void RestoreShape()
    {
        SDL_SetWindowMinimumSize(window, WindowShape.LeastWidth, WindowShape.LeastHeight);
        if (shape.IsMaximized) SDL_MaximizeWindow(window);
        if (shape.IsFullScreen) SDL_SetWindowFullscreen(window, true);
    }

    void ToggleFullScreen()
    {
        shape = shape with { IsFullScreen = !shape.IsFullScreen };
        SDL_SetWindowFullscreen(window, shape.IsFullScreen);
    }

    void NoteShape()
    {
        var flags = SDL_GetWindowFlags(window);
        if (shape.IsFullScreen || flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) || engine.IsPaused) return;
        int points, lines;
        SDL_GetWindowSize(window, &points, &lines);
        shape = flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) ? shape with { IsMaximized = true } : new(points, lines);
    }
}
