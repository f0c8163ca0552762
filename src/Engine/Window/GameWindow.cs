using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Tarvo.Engine.Sound;
using static SDL.SDL_EventType;
using static SDL.SDL3;

namespace Tarvo.Engine.Window;

/// <summary>
/// Shows an engine in a window of the system and tells it what the player does. It must live on the program's first thread.
/// </summary>
public sealed unsafe partial class GameWindow : IDisposable
{
    /// <summary>While nothing moved for this long, frames become rare: see <see cref="Rest"/>.</summary>
    static readonly TimeSpan awake = TimeSpan.FromSeconds(1);

    /// <summary>Changes that follow each other sooner than this are motion; a number that counts seconds is none.</summary>
    static readonly TimeSpan motion = TimeSpan.FromSeconds(0.25);

    const int RestingFrame = 100; // milliseconds

    const double UsualRate = 60;

    static readonly TimeSpan betweenTidying = TimeSpan.FromSeconds(15);

    const double LongestTidying = 0.2; // seconds

    readonly GameEngine engine;
    readonly string title;
    readonly FrameClock clock;
    readonly Speaker speaker;
    readonly GCHandle self;
    readonly SpareMemory memory = new();
    Output output;
    SDL_Window* window;
    long drawn, changed, moved, tidied;
    int width, height;
    bool isShown, isCovered, hasDrawn, isChanging, isTidying;

    /// <summary>Opens the window as the player left it, or else in this size. It is seen with its first picture.</summary>
    public GameWindow(GameEngine engine, string title, int width = 1600, int height = 900)
    {
        (this.engine, this.title) = (engine, title);
        clock = new(engine.Time, engine.Screen);
        if (!FindScreen()) throw Output.Failure("There is no screen to show the game on");
        var display = SDL_GetPrimaryDisplay();
        // On Windows and X11 a window's size is in pixels, of which a dense screen has more.
        var scale = SDL_GetDisplayContentScale(display) is > 0 and var known ? known : 1;
        shape = WindowShape.Load(engine.Storage) ?? new((int)(width * scale), (int)(height * scale));
        SDL_Rect free;
        if (!SDL_GetDisplayUsableBounds(display, &free)) free = new() { w = shape.Width, h = shape.Height };
        output = Output.Open(title, Math.Min(shape.Width, free.w), Math.Min(shape.Height, free.h), engine.Log);
        window = output.Window;
        FitFrame(free);
        RestoreShape();
        FollowDisplay();
        FitScreen();
        speaker = new Speaker(engine);
        self = GCHandle.Alloc(this);
        SDL_AddEventWatch(&Watch, GCHandle.ToIntPtr(self));

        engine.Frame.Draw += Draw;
        engine.Browser.Show = page => SDL_OpenURL(page.AbsoluteUri);
        engine.HasMicrophone = AudioLine.HasMicrophone;
        engine.OpenMicrophone = AudioLine.OpenMicrophone;
        engine.OpenSpeaker = AudioLine.OpenSpeaker;
        engine.Clipboard.Read = () => SDL_GetClipboardText() ?? "";
        engine.Clipboard.Write = text => SDL_SetClipboardText(text);
        engine.Posted = Wake;
    }

    /// <summary>The first call waits for the system, so a program can make it early, while its other threads have work.</summary>
    public static bool FindScreen()
    {
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
        // Fields show themselves what an input method would insert.
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition");
        // Without Num Lock the number pad moves the caret.
        SDL_SetHint(SDL_HINT_KEYCODE_OPTIONS, "hide_numpad,french_numbers,latin_letters");
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) return false;
        if (SDL_GetCurrentVideoDriver() == "x11") X11Errors.Ignore();
        return true;
    }

    /// <summary>Shows a text in a box of the system, until it is closed. It needs no window.</summary>
    public static void ShowMessage(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, title, text, null);

    /// <summary>Runs the game until it quits.</summary>
    public void Run()
    {
        // The system asks a program to end before it makes it.
        using var ending = PosixSignalRegistration.Create(PosixSignal.SIGTERM, QuitInstead);
        using var interrupting = PosixSignalRegistration.Create(PosixSignal.SIGINT, QuitInstead);
        drawn = moved = tidied = Stopwatch.GetTimestamp();
        clock.Skip();
        while (!engine.IsQuitting)
        {
            Listen();
            Step();
            if (engine.IsQuitting) break;
            speaker.Update();
            Rest();
        }
        shape.Save(engine.Storage);
    }

    public void Dispose()
    {
        engine.Frame.Draw -= Draw;
        engine.Browser.Show = _ => false;
        engine.HasMicrophone = () => false;
        engine.Clipboard.Read = null;
        engine.Clipboard.Write = null;
        engine.Posted = null;
        SDL_RemoveEventWatch(&Watch, GCHandle.ToIntPtr(self));
        self.Free();
        output.Dispose();
        if (speaker.TryEnd()) SDL_Quit();
    }

    void QuitInstead(PosixSignalContext signal)
    {
        signal.Cancel = true;
        engine.Post(engine.Quit);
    }

    /// <summary>
    /// Several clicks can have come while a long frame was drawn. Each press and release gets a frame of its own, which isn't drawn:
    /// so it finds the pointer where it was then, and what the ones before it have done.
    /// </summary>
    void Listen()
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
        {
            Tell(e);
            if (IsAct(e.Type)) Step(age: Math.Max(0, (long)(SDL_GetTicksNS() - e.common.timestamp)) / 1e9, isSeen: false);
        }
    }

    static bool IsAct(SDL_EventType type) =>
        type is SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EVENT_MOUSE_BUTTON_UP or SDL_EVENT_KEY_DOWN or SDL_EVENT_TEXT_INPUT;

    /// <param name="age">How many seconds ago the frame should have begun.</param>
    void Step(double age = 0, bool isSeen = true)
    {
        if (engine.IsOver) return; // the last frame ran in Watch or in Listen
        if (output.IsLost) LeaveCard();
        FitScreen();
        FindRelease();
        HoldScreenSaver();
        if (engine.Time.FindSleep())
        {
            clock.Skip();
            output.ForgetPictures();
            engine.Redraw();
            engine.WakeUp();
        }
        var seconds = clock.Begin(age, hasDrawn);
        if (isSeen) hasDrawn = false; // an unseen frame is for a click, which may have come in the middle of the last drawing
        engine.Step(seconds, isSeen);
        FollowTyping();
        ShapePointer();
        ShowCall();
        if (!isSeen) hasDrawn |= engine.NeedsDrawing; // the next frame draws what the click has opened, and building that took time too
        if (!isSeen) return;
        isChanging = hasDrawn && engine.HasMoved;
        if (!hasDrawn) return;
        // The first picture takes longest. The window waits for it instead of being empty; a picture given to a hidden window is lost.
        if (!isShown) isShown = SDL_ShowWindow(window);
        output.Show();
        drawn = Stopwatch.GetTimestamp();
        if (!isChanging) return;
        if (Stopwatch.GetElapsedTime(changed) < motion) moved = drawn;
        changed = drawn;
    }

    void Draw()
    {
        if (isTidying) output.Tidy(engine); // also out of sight: it may stay there for long
        if (engine.IsPaused || isCovered && !engine.HasFocus) return; // nobody would see it
        hasDrawn = isTidying || output.Draw(engine);
    }

    /// <summary>
    /// Sleeps until the next frame. Where nothing moves but clocks that is a long time, unless the player or another thread does something.
    /// </summary>
    void Rest()
    {
        if (!isChanging && !engine.IsLive && !engine.Tweens.IsAnyOnItsWay && Stopwatch.GetElapsedTime(moved) > awake)
        {
            if (Stopwatch.GetElapsedTime(drawn) > awake && Stopwatch.GetElapsedTime(tidied) > betweenTidying) Tidy();
            hasDrawn = false; // what passes now isn't the time that a drawing takes
            SDL_WaitEventTimeout(null, (int)Math.Ceiling(Math.Clamp(1000 * engine.SecondsToDrawing, 0, RestingFrame)));
        }
        // After the long wait, so that this is only needed when an event has ended it early.
        if (clock.Left is > 0 and var left) SDL_DelayNS((ulong)(left * 1e9));
    }

    /// <summary>On a still screen nobody sees the pause that this takes.</summary>
    void Tidy()
    {
        tidied = Stopwatch.GetTimestamp();
        if (!isShown || !memory.HasPiledUp) return;
        speaker.Bridge(LongestTidying, () =>
        {
            isTidying = true;
            engine.Redraw();
            Step();
            isTidying = false;
            memory.GiveBack();
        });
    }

    /// <summary>Ends a rest. Any thread may call.</summary>
    static void Wake()
    {
        var e = new SDL_Event { type = (uint)SDL_EVENT_USER };
        SDL_PushEvent(&e);
    }

    void FitScreen()
    {
        int newWidth, newHeight;
        SDL_GetWindowSizeInPixels(window, &newWidth, &newHeight);
        if ((newWidth, newHeight) == (width, height)) return;
        (width, height) = (newWidth, newHeight);
        caret = default; // the same place lies elsewhere in the window now
        ResizeScreen();
        FindPointer();
    }

    void ResizeScreen()
    {
        int pointsWide, pointsHigh;
        SDL_GetWindowSize(window, &pointsWide, &pointsHigh);
        SDL_Rect safe;
        if (!SDL_GetWindowSafeArea(window, &safe) || safe.w == 0) safe = new() { w = pointsWide, h = pointsHigh };
        var density = SDL_GetWindowPixelDensity(window);
        int right = pointsWide - safe.x - safe.w, bottom = pointsHigh - safe.y - safe.h;
        engine.Screen.Resize(width, height, Pixels(safe.x), Pixels(safe.y), Pixels(right), Pixels(bottom));

        int Pixels(int points) => (int)(points * density);
    }

    /// <summary>The player may drag the window to a screen that shows more or fewer frames.</summary>
    void FollowDisplay()
    {
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
        clock.DisplayRate = mode == null || mode->refresh_rate < 1 ? UsualRate : mode->refresh_rate;
    }

    void HoldScreenSaver()
    {
        if (engine.Screen.KeepsAwake) SDL_DisableScreenSaver();
        else SDL_EnableScreenSaver();
    }

    /// <summary>
    /// While the player pulls at the window's edge, some systems give the program no time for its own frames;
    /// this event is then its only chance.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Watch(nint self, SDL_Event* e)
    {
        if (e->Type == SDL_EVENT_WINDOW_EXPOSED && e->window.data1 != 0)
            ((GameWindow)GCHandle.FromIntPtr(self).Target!).Step();
        return true;
    }
}
