using SDL;
using static SDL.SDL3;

namespace Tarvo.Engine.Window;

/// <summary>A window of the system and the way from a canvas to it.</summary>
abstract unsafe class Output : IDisposable
{
    protected Output(string title, int width, int height, SDL_WindowFlags flags)
    {
        flags |= SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        Window = SDL_CreateWindow(title, width, height, flags);
        if (Window == null) throw Failure("No window could be opened");
    }

    public SDL_Window* Window { get; }

    /// <summary>Whether nothing that it draws can be seen any more, as when the driver of the graphics card has crashed.</summary>
    public virtual bool IsLost => false;

    /// <summary>The best way that this machine has: the graphics card, or else the processor.</summary>
    public static Output Open(string title, int width, int height, EngineLog log)
    {
        if (!CardOutput.IsForced && !CardOutput.MayExist) return new ProcessorOutput(title, width, height);
        try
        {
            return new CardOutput(title, width, height);
        }
        catch (InvalidOperationException e) when (!CardOutput.IsForced)
        {
            log.Info($"The processor draws: {e.Message}");
            return new ProcessorOutput(title, width, height);
        }
    }

    /// <summary>Draws the engine's frame. False when it looks like the last one.</summary>
    public abstract bool Draw(GameEngine engine);

    /// <summary>Draws the frame again, and gives up the pictures that it doesn't show.</summary>
    public abstract void Tidy(GameEngine engine);

    /// <summary>Gives up all pictures: there are cards that lose them while the computer sleeps.</summary>
    public virtual void ForgetPictures() { }

    /// <summary>Shows what was drawn. Where it can, it waits for the screen to take it.</summary>
    public abstract void Show();

    public virtual void Dispose() => SDL_DestroyWindow(Window);

    public static InvalidOperationException Failure(string what) => new($"{what} ({SDL_GetError()})");
}
