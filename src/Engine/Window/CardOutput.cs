using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using Tarvo.Engine.Drawing;
using static SDL.SDL3;

namespace Tarvo.Engine.Window;

/// <summary>Draws with the graphics card, through OpenGL.</summary>
sealed unsafe class CardOutput : Output
{
    const uint Rgba8 = 0x8058, NameOfCard = 0x1F01;

    /// <summary>Names under which the processor plays a card for OpenGL. Drawing without that detour takes half the time at most.</summary>
    static readonly string[] pretenders = ["llvmpipe", "softpipe", "Software Rasterizer", "SwiftShader", "GDI Generic", "Basic Render"];

    static readonly string[] devices = ["/dev/dri", "/dev/nvidiactl", "/dev/dxg"];

    /// <summary>In milliseconds. What the card hasn't used for so long doesn't belong to the frame that was just drawn.</summary>
    const int LongestFrame = 500;

    readonly Damage damage = new();
    readonly SDL_GLContextState* link;
    readonly delegate* unmanaged<uint> resetStatus;
    readonly GRContext context;
    GRBackendRenderTarget? target;
    SKSurface? surface;
    SKCanvas? canvas;
    Painter? painter;

    public CardOutput(string title, int width, int height) : base(title, width, height, AskForOpenGl())
    {
        try
        {
            link = Connect();
            var card = CardName();
            if (!IsForced && pretenders.Any(name => card.Contains(name, StringComparison.OrdinalIgnoreCase)))
                throw new InvalidOperationException($"{card} is no graphics card");
            SDL_GL_SetSwapInterval(1);
            if (SDL_GL_ExtensionSupported("GL_ARB_robustness"))
                resetStatus = (delegate* unmanaged<uint>)SDL_GL_GetProcAddress("glGetGraphicsResetStatusARB");
            // On an X11 window the loader gives addresses for EGL that crash when they are called.
            using var functions = GRGlInterface.CreateOpenGl(
                name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
            context = (functions == null ? null : GRContext.CreateGl(functions))
                ?? throw new InvalidOperationException("OpenGL is too old");
            Begin(width, height);
        }
        catch (InvalidOperationException)
        {
            context?.Dispose();
            if (link != null) SDL_GL_DestroyContext(link);
            base.Dispose();
            throw;
        }
    }

    /// <summary>Draws with OpenGL in any case, so that a machine without a graphics card can test it.</summary>
    public static bool IsForced => Environment.GetEnvironmentVariable("TARVO_OPENGL") == "1";

    /// <summary>Linux lists its cards as devices. Asking OpenGL instead loads a whole compiler, only to hear that there is none.</summary>
    public static bool MayExist => !OperatingSystem.IsLinux() || devices.Any(Path.Exists);

    public override bool IsLost => resetStatus != null && resetStatus() != 0;

    /// <summary>A card keeps nothing of the last frame, and draws a whole one with ease.</summary>
    public override bool Draw(GameEngine engine)
    {
        var canvas = Begin(engine.Screen.PixelWidth, engine.Screen.PixelHeight);
        (painter ??= new(canvas)).Begin(canvas, engine.Screen.PixelsPerUnit);
        engine.Stage.FindDamage(painter, damage);
        if (damage.IsEmpty) return false;
        canvas.Clear(SKColors.Black);
        engine.Stage.Draw(painter);
        return true;
    }

    public override void Tidy(GameEngine engine)
    {
        painter?.KeepOnly(() => Draw(engine));
        context.Flush();
        context.PurgeUnusedResources(LongestFrame);
    }

    public override void ForgetPictures()
    {
        painter?.Dispose();
        painter = null;
        context.PurgeResources();
    }

    /// <summary>Older versions leave out the icons. A Mac gives a newer one only in the core profile.</summary>
    static SDL_WindowFlags AskForOpenGl()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 2);
        // Otherwise some drivers end the program after a crash of their own.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, SDL_GL_CONTEXT_RESET_LOSE_CONTEXT);
        return SDL_WindowFlags.SDL_WINDOW_OPENGL;
    }

    SDL_GLContextState* Connect()
    {
        var link = SDL_GL_CreateContext(Window);
        if (link != null) return link;
        // Perhaps the driver can't promise to tell when it has crashed.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, 0);
        link = SDL_GL_CreateContext(Window);
        return link != null ? link : throw Failure("OpenGL gave no context");
    }

    static string CardName()
    {
        var nameOf = (delegate* unmanaged<uint, byte*>)SDL_GL_GetProcAddress("glGetString");
        return nameOf == null ? "" : Marshal.PtrToStringUTF8((nint)nameOf(NameOfCard)) ?? "";
    }

    SKCanvas Begin(int width, int height)
    {
        if (canvas != null && target!.Width == width && target.Height == height) return canvas;
        surface?.Dispose();
        target?.Dispose();
        int stencil;
        SDL_GL_GetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, &stencil);
        target = new GRBackendRenderTarget(width, height, 0, stencil, new GRGlFramebufferInfo(0, Rgba8));
        surface = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new InvalidOperationException($"OpenGL gave no surface of {width} x {height} pixels");
        return canvas = surface.Canvas;
    }

    public override void Show()
    {
        context.Flush();
        SDL_GL_SwapWindow(Window);
    }

    public override void Dispose()
    {
        if (IsLost) context.AbandonContext();
        painter?.Dispose();
        surface?.Dispose();
        target?.Dispose();
        context.Dispose();
        SDL_GL_DestroyContext(link);
        base.Dispose();
    }
}
