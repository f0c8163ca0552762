using SDL;
using SkiaSharp;
using Tarvo.Engine.Drawing;
using static SDL.SDL3;

namespace Tarvo.Engine.Window;

// The window as the desktop sees it: its title, its icon, its size and full screen.
unsafe partial class GameWindow
{
    const int IconSize = 128;

    WindowShape shape;
    VectorSprite? icon;
    string? call;

    /// <summary>Asks the system to bring the window to the front.</summary>
    public void Raise()
    {
        if (SDL_GetWindowFlags(window).HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) SDL_RestoreWindow(window);
        SDL_RaiseWindow(window);
    }

    /// <summary>Sets what stands for the window in the task bar and in its title.</summary>
    public void SetIcon(VectorSprite icon)
    {
        this.icon = icon;
        using var surface = new Surface(IconSize, IconSize);
        surface.Begin().Sprite(icon, SKRect.Create(IconSize, IconSize));
        using var picture = surface.ToPicture();
        var pixels = SDL_CreateSurface(IconSize, IconSize, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888);
        if (pixels == null) return;
        picture.Image.ReadPixels(new(IconSize, IconSize, SKColorType.Bgra8888, SKAlphaType.Unpremul), pixels->pixels, pixels->pitch);
        SDL_SetWindowIcon(window, pixels);
        SDL_DestroySurface(pixels);
    }

    /// <summary>The game goes on in a new window, at the same place, which the processor draws.</summary>
    void LeaveCard()
    {
        engine.Log.Info("The processor draws: the graphics card has stopped");
        int left, top;
        SDL_GetWindowPosition(window, &left, &top);
        var former = output;
        output = new ProcessorOutput(title, shape.Width, shape.Height);
        window = output.Window;
        SDL_SetWindowPosition(window, left, top);
        former.Dispose();
        RestoreShape();
        if (icon != null) SetIcon(icon);
        isShown = isCovered = false;
        call = null;
        engine.SetPaused(false);
        engine.Redraw();
    }

    void ShowCall()
    {
        if (engine.Call == call) return;
        call = engine.Call;
        SDL_SetWindowTitle(window, call == null ? title : $"{call} - {title}");
        SDL_FlashWindow(window, call == null ? SDL_FlashOperation.SDL_FLASH_CANCEL : SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
    }

    static bool AsksForFullScreen(in SDL_KeyboardEvent e) =>
        e.key == SDL_Keycode.SDLK_F11 || Keys.Of(e.key) == UI.Key.Enter && (e.mod & SDL_Keymod.SDL_KMOD_ALT) != 0;

    /// <summary>Keeps the title bar on a screen that the window would fill without it. X11 tells its size too late, and needs no help.</summary>
    void FitFrame(SDL_Rect free)
    {
        int top, left, bottom, right, width, height;
        if (!SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right) || !SDL_GetWindowSize(window, &width, &height)) return;
        int roomWide = free.w - left - right, roomHigh = free.h - top - bottom;
        if (width <= roomWide && height <= roomHigh) return;
        (width, height) = (Math.Min(width, roomWide), Math.Min(height, roomHigh));
        SDL_SetWindowSize(window, width, height);
        SDL_SetWindowPosition(window, free.x + left + (roomWide - width) / 2, free.y + top + (roomHigh - height) / 2);
    }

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
