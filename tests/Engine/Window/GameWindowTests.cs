/*
 * Runs real game windows on SDL's dummy drivers and checks what reaches the engine. A test calls
 * Open, puts events into SDL's queue with Send or Click, before Run or from a frame handler, and
 * lets Run go on until a quit event or engine.Quit ends it. Small components such as Sight, Table
 * and Button keep what they met for the asserts. Clock and QuickClock replace the system's time
 * where long frames or silences are needed. SDL's queue and hints, AudioLine and DeadSound belong
 * to the whole process, so these tests must not run side by side.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using Tarvo.Engine;
using Tarvo.Engine.Drawing;
using Tarvo.Engine.Sound;
using Tarvo.Engine.Tweens;
using Tarvo.Engine.UI;
using Tarvo.Engine.Window;
using static SDL.SDL_EventType;
using static SDL.SDL3;

namespace Tarvo.Tests.Engine.Window;

public class GameWindowTests
{
    [Fact]
    public void A_window_draws_the_game_and_tells_it_what_the_player_does()
    {
        using var engine = new GameEngine();
        using var window = Open(engine);
        var button = engine.Create("button").Add<Button>();

        // Run has not begun yet: the events wait in SDL's queue and are met in the order in which
        // they were sent.
        Send(new SDL_Event { button = new() { type = SDL_EVENT_MOUSE_BUTTON_DOWN, button = 1, x = 480, y = 260 } });
        Send(new SDL_Event { button = new() { type = SDL_EVENT_MOUSE_BUTTON_UP, button = 1, x = 480, y = 260 } });
        // Another window comes in between: nobody will tell when the finger goes up.
        Send(new SDL_Event { button = new() { type = SDL_EVENT_MOUSE_BUTTON_DOWN, button = 1, x = 470, y = 250 } });
        Send(new SDL_Event { type = (uint)SDL_EVENT_WINDOW_FOCUS_LOST });
        Send(new SDL_Event { key = new() { type = SDL_EVENT_KEY_DOWN, key = SDL_Keycode.SDLK_ESCAPE } });
        // Has to come last, because it is what makes Run return.
        Send(new SDL_Event { type = (uint)SDL_EVENT_QUIT });
        window.Run();

        // The stage is twice as large as the 960 by 540 window and its y goes upwards: x 480
        // becomes 960, and y 260 becomes (540 - 260) * 2 = 560.
        Assert.Equal(new Vector2(960, 560), button.ClickedAt);
        Assert.Equal(Key.Escape, button.Pressed);
        Assert.False(engine.Pointer.IsHeld);
        Assert.True(button.IsDrawn);
    }

    [Fact]
    public void A_window_that_others_cover_is_drawn_again_when_it_comes_out()
    {
        using var engine = new GameEngine();
        using var window = Open(engine);
        var sight = engine.Create("sight").Add<Sight>();
        engine.Frame.Input += () =>
        {
            // Asks for a drawing in every frame, so that a frame without one is due to the covered
            // window and not to a picture that stayed the same.
            engine.Redraw();
            // Input comes before drawing: the frame starts with a 0, which Sight.Draw turns into a
            // 1 if it is called.
            sight.Frames.Add(0);
            if (engine.Time.Frame == 3) Send(new() { type = (uint)SDL_EVENT_WINDOW_FOCUS_LOST });
            if (engine.Time.Frame == 3) Send(new() { type = (uint)SDL_EVENT_WINDOW_OCCLUDED });
            if (engine.Time.Frame == 6) Send(new() { type = (uint)SDL_EVENT_WINDOW_EXPOSED });
            if (engine.Time.Frame == 8) engine.Quit();
        };
        window.Run();

        // Frame 3 is still drawn although it sends the news of being covered, since that is met
        // only afterwards. Frames 4 to 6 are not drawn, 7 and 8 are again, and the frame that
        // calls Quit is drawn to its end.
        Assert.Equal([1, 1, 1, 0, 0, 0, 1, 1], sight.Frames);
    }

    /// <summary>
    /// Losing the focus makes Leaver quit and ask for one more frame from within its handler. The
    /// test passes when Run still returns and the engine is quitting.
    /// </summary>
    [Fact]
    public void The_last_frame_may_run_while_the_player_pulls_at_the_windows_edge()
    {
        using var engine = new GameEngine();
        using var window = Open(engine);
        engine.Create("leaver").Add<Leaver>();
        engine.Step(0.02);

        Send(new SDL_Event { type = (uint)SDL_EVENT_WINDOW_FOCUS_LOST });
        window.Run();

        Assert.True(engine.IsQuitting);
    }

    /// <summary>
    /// Four runs share one storage. The first opens at 800 and goes to full screen; the second
    /// changes nothing and shows that full screen was kept; the third goes back to a window; the
    /// fourth must find 800. The later runs ask for 700, so an 800 can only come from the storage.
    /// </summary>
    [Fact]
    public void The_window_comes_back_in_the_size_that_it_had_before_full_screen()
    {
        var storage = new KeyValueStore();
        Assert.NotEqual(800, WidthAfter(800, SDL_Keycode.SDLK_F11));
        Assert.NotEqual(800, WidthAfter(700, SDL_Keycode.SDLK_A));
        WidthAfter(700, SDL_Keycode.SDLK_RETURN);
        Assert.Equal(800, WidthAfter(700, SDL_Keycode.SDLK_A));

        int WidthAfter(int usualWidth, SDL_Keycode key)
        {
            using var engine = new GameEngine(new() { Storage = storage });
            using var window = Open(engine, usualWidth, 450);
            engine.Frame.Input += () =>
            {
                // Alt is held with each key, so Return is pressed as Alt+Return, while A is a key
                // that switches nothing.
                var press = new SDL_KeyboardEvent { type = SDL_EVENT_KEY_DOWN, key = key, mod = SDL_Keymod.SDL_KMOD_LALT };
                if (engine.Time.Frame == 2) Send(new() { key = press });
                if (engine.Time.Frame == 4) engine.Quit();
            };
            window.Run();
            return engine.Screen.PixelWidth;
        }
    }

    /// <summary>
    /// The system may end a game in the background without a quit event, so the size has to be in
    /// the storage soon after the focus is lost.
    /// </summary>
    [Fact]
    public void The_windows_size_is_kept_when_the_system_ends_the_game_in_the_background()
    {
        var storage = new KeyValueStore();
        using var engine = new GameEngine(new() { Storage = storage });
        using var window = Open(engine);
        var kept = 0;
        engine.Frame.Input += () =>
        {
            if (engine.Time.Frame == 2) Send(new() { type = (uint)SDL_EVENT_WINDOW_FOCUS_LOST });
            if (engine.Time.Frame != 4) return;
            // Counted before Quit, so that whatever is stored on the way out can't make the test
            // pass.
            kept = storage.Keys.Count;
            engine.Quit();
        };

        window.Run();

        Assert.Equal(1, kept);
    }

    /// <summary>
    /// Both clicks arrive in one batch after a frame of 3 seconds, yet each must be seen in an
    /// update of its own, at its own place and time. With the clock at 3, a click 2 seconds ago
    /// belongs to second 1 and one a second ago to second 2; x 100 and 300 double to 200 and 600.
    /// </summary>
    [Fact]
    public void What_the_player_does_during_a_long_frame_is_met_where_and_when_it_happened()
    {
        var clock = new Clock();
        using var engine = new GameEngine(new() { Clock = clock });
        using var window = Open(engine);
        var seen = engine.Create("table").Add<Table>().Seen;

        engine.Frame.Input += () =>
        {
            if (engine.Time.Frame != 2) return;
            clock.Pass(3);
            Click(100, secondsAgo: 2);
            Click(300, secondsAgo: 1);
            // A later move in the same batch: if only the newest place counted, both clicks would
            // be seen at 1800.
            Send(new() { motion = new() { type = SDL_EVENT_MOUSE_MOTION, x = 900 } });
            Send(new() { type = (uint)SDL_EVENT_QUIT });
        };
        window.Run();

        Assert.Equal([(200, 1), (600, 2)], seen);
    }

    /// <summary>
    /// The button goes down and the mouse leaves, but no up event follows, so leaving has to let go
    /// of the pointer.
    /// </summary>
    [Fact]
    public void Nothing_stays_held_when_the_system_does_not_tell_that_the_button_went_up_outside()
    {
        using var engine = new GameEngine();
        using var window = Open(engine);
        List<bool> isHeld = [];
        engine.Frame.Input += () =>
        {
            isHeld.Add(engine.Pointer.IsHeld);
            if (engine.Time.Frame == 4) engine.Quit();
        };

        Send(new() { button = new() { type = SDL_EVENT_MOUSE_BUTTON_DOWN, button = 1, x = 480, y = 260 } });
        Send(new() { type = (uint)SDL_EVENT_WINDOW_MOUSE_LEAVE });
        window.Run();

        // Shows that the press did arrive; without this, a press that was lost would pass the test
        // as well.
        Assert.Contains(true, isHeld);
        Assert.False(engine.Pointer.IsHeld);
    }

    /// <summary>
    /// SDL_TOUCH_MOUSEID is SDL's mark for mouse events made from a touch. The tap must switch the
    /// toggle, but a finger that has left the glass hovers over nothing.
    /// </summary>
    [Fact]
    public void Nothing_stays_lit_where_a_finger_has_pressed()
    {
        using var engine = new GameEngine();
        using var window = Open(engine);
        var toggle = engine.Create("toggle").Add<Toggle>();
        // Large enough to lie under the click wherever it lands on the stage.
        toggle.Rect.Size = new(4000, 4000);
        toggle.Object.Add<HitArea>();
        engine.Step(0.2);

        foreach (var type in (SDL_EventType[])[SDL_EVENT_MOUSE_BUTTON_DOWN, SDL_EVENT_MOUSE_BUTTON_UP])
            Send(new() { button = new() { type = type, which = SDL_TOUCH_MOUSEID, button = 1, x = 480, y = 260 } });
        Send(new() { type = (uint)SDL_EVENT_QUIT });
        window.Run();

        Assert.Equal((true, false), (toggle.IsOn, toggle.IsHovered));
    }

    /// <summary>
    /// Without text events the letters can come only from the keys; with them, key and text tell of
    /// the same letter, which must be written once. Click and typing wait in one batch, so the
    /// field must have the focus before the first key is met. Ctrl+V must not write a v.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_is_typed_right_after_the_click_into_a_field_is_written_once(bool systemWrites)
    {
        using var engine = new GameEngine();
        using var window = Open(engine);
        var field = engine.Create("field").Add<TextInput>();
        field.Rect.Size = new(4000, 4000);
        field.Object.Add<HitArea>();
        engine.Frame.Input += () =>
        {
            if (engine.Time.Frame != 2) return;
            Click(480, secondsAgo: 0);
            Type(SDL_Scancode.SDL_SCANCODE_A, default, "a");
            Type(SDL_Scancode.SDL_SCANCODE_B, SDL_Keymod.SDL_KMOD_LSHIFT, "B");
            Type(SDL_Scancode.SDL_SCANCODE_V, SDL_Keymod.SDL_KMOD_LCTRL, "");
            Send(new() { type = (uint)SDL_EVENT_QUIT });
        };
        window.Run();

        Assert.Equal("aB", field.Text);

        unsafe void Type(SDL_Scancode key, SDL_Keymod held, string text)
        {
            Send(new() { key = new() { type = SDL_EVENT_KEY_DOWN, scancode = key, mod = held } });
            // The event carries only the pointer, so the letters must stay in memory until the
            // window reads them, which is after this method has returned.
            var letters = (byte*)Marshal.StringToCoTaskMemUTF8(text);
            if (systemWrites) Send(new() { text = new() { type = SDL_EVENT_TEXT_INPUT, text = letters } });
        }
    }

    /// <summary>
    /// The cover is created last and so lies on top. The first click takes it away, but no frame
    /// has shown the button below by the time of the second click, so the player can't have meant
    /// that button.
    /// </summary>
    [Fact]
    public void A_second_click_during_a_long_frame_does_not_press_what_the_first_has_uncovered()
    {
        var clock = new Clock();
        using var engine = new GameEngine(new() { Clock = clock });
        using var window = Open(engine);
        var (below, above) = (engine.Create("below").Add<Button>(), engine.Create("above").Add<Cover>());

        engine.Frame.Input += () =>
        {
            if (engine.Time.Frame != 2) return;
            clock.Pass(3);
            Click(480, secondsAgo: 2);
            Click(480, secondsAgo: 1);
            Send(new() { type = (uint)SDL_EVENT_QUIT });
        };
        window.Run();

        Assert.False(above.Object.ActiveSelf);
        // A click that got through would have left (960, 560) here.
        Assert.Equal(default, below.ClickedAt);
    }

    /// <summary>
    /// The clock moves only in the handler, by 0.6 seconds in the middle of a drawing, with a click
    /// halfway through. The game's time may go on by 0.2 at most, or anything in motion would
    /// visibly leap.
    /// </summary>
    [Fact]
    public void A_click_during_a_long_drawing_does_not_make_motion_jump()
    {
        var clock = new Clock();
        using var engine = new GameEngine(new() { Clock = clock });
        using var window = Open(engine);
        engine.Create("cover").Add<Cover>();
        engine.Frame.Draw += () =>
        {
            if (engine.Time.Frame != 1) return;
            clock.Pass(0.6);
            Click(480, secondsAgo: 0.3);
            Send(new() { type = (uint)SDL_EVENT_QUIT });
        };

        window.Run();

        Assert.InRange(engine.Time.Now, 0, 0.2);
    }

    /// <summary>
    /// The frame that meets the click takes 0.3 seconds. The next frame drawn must lie at most 0.1
    /// after the click in the game's time, or a motion begun by the click would be shown without
    /// its first part.
    /// </summary>
    [Fact]
    public void Motion_starts_at_its_beginning_when_the_click_that_began_it_took_long()
    {
        var clock = new Clock();
        using var engine = new GameEngine(new() { Clock = clock });
        using var window = Open(engine);
        // Sight.Draw writes to the last entry, so the list needs one before the first drawing.
        engine.Create("sight").Add<Sight>().Frames.Add(0);
        double clickedAt = -1, shownAt = 0;
        engine.Frame.Input += () =>
        {
            if (engine.Time.Frame == 2) Click(480, secondsAgo: 0);
            if (!engine.Pointer.WasPressed) return;
            clickedAt = engine.Time.Now;
            clock.Pass(0.3);
            engine.Redraw();
        };
        engine.Frame.Draw += () =>
        {
            // Skips the drawings before the click, while clickedAt is still -1, and the one of the
            // click's own frame.
            if (clickedAt < 0 || engine.Pointer.WasPressed) return;
            shownAt = engine.Time.Now;
            engine.Quit();
        };

        window.Run();

        Assert.InRange(shownAt - clickedAt, 0, 0.1);
    }

    /// <summary>
    /// The counterpart to the tests in which one long frame is left out of the game's time: when
    /// each drawing takes 0.08 seconds, 100 frames make about 8 seconds, and the game may lag
    /// behind by no more than a tenth of that.
    /// </summary>
    [Fact]
    public void Where_every_frame_takes_long_the_game_keeps_up_with_the_clock()
    {
        var clock = new Clock();
        using var engine = new GameEngine(new() { Clock = clock });
        using var window = Open(engine);
        engine.Create("sight").Add<Sight>().Frames.Add(0);
        engine.Frame.Input += () =>
        {
            engine.Redraw();
            if (engine.Time.Frame == 100) engine.Quit();
        };
        engine.Frame.Draw += () => clock.Pass(0.08);

        window.Run();

        Assert.InRange(engine.Time.Now, 0.9 * engine.Time.Real, engine.Time.Real);
    }

    /// <summary>
    /// Runs on the system's clock, since it is about real waiting. After 1.2 seconds without change
    /// a tween starts whose setter drops its values, so nothing on the screen asks for frames.
    /// Fewer than 12 frames until it is done would mean that the window went on resting, more than
    /// 100 that it ran without pause.
    /// </summary>
    [Fact]
    public void A_resting_window_wakes_for_motion_before_anything_looks_different()
    {
        using var engine = new GameEngine(new() { Clock = TimeProvider.System });
        using var window = Open(engine);
        Tween? motion = null;
        var frames = 0;
        engine.Frame.Input += () =>
        {
            if (engine.Time.Now < 1.2) return;
            motion ??= Tween.To(() => 0f, _ => { }, 1, 0.6);
            frames++;
            if (motion.IsDone) engine.Quit();
        };

        window.Run();

        Assert.InRange(frames, 12, 100);
    }

    /// <summary>
    /// Systems differ in whether the measuring clock goes on during sleep, but the date does in
    /// both cases. Either way nine hours must raise WokeUp once and stay out of Time.Real, which
    /// gets only the short steps of 0.02.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void While_the_computer_sleeps_no_time_passes_in_the_game(bool clockGoesOn)
    {
        var clock = new Clock();
        using var engine = new GameEngine(new() { Clock = clock });
        using var window = Open(engine);
        var wokeUp = new List<int>();
        engine.WokeUp += () => wokeUp.Add(engine.Time.Frame);
        engine.Frame.Input += () =>
        {
            clock.Pass(0.02);
            if (engine.Time.Frame == 3) clock.Pass(TimeSpan.FromHours(9).TotalSeconds, clockGoesOn);
            if (engine.Time.Frame == 6) engine.Quit();
        };

        window.Run();

        // The event comes while the frame number is still 3, before the next frame begins.
        Assert.Equal([3], wokeUp);
        Assert.InRange(engine.Time.Real, 0, 1);
    }

    [Fact]
    public void The_game_ends_also_when_the_sound_system_no_longer_answers()
    {
        using var engine = new GameEngine(new() { Clock = TimeProvider.System });
        UseNone(SDL_HINT_AUDIO_DRIVER);
        // Not a using declaration, because EndsInSilence disposes the window and watches how long
        // that takes.
        var window = Open(engine);
        engine.Sounds.Play(new SoundClip(1, _ => { }), loops: true);
        engine.Frame.Input += () =>
        {
            // Waits until the engine's own speaker is open, so that there is something to close
            // when the sound thread stops answering.
            if (!engine.Sounds.HasSpeaker) return;
            DeadSound.Start();
            engine.Quit();
        };
        window.Run();

        Assert.True(EndsInSilence(window));
    }

    [Fact]
    public void The_game_ends_also_when_the_sound_system_has_died_under_a_talk()
    {
        using var engine = new GameEngine();
        UseNone(SDL_HINT_AUDIO_DRIVER);
        var window = Open(engine);
        AudioLine.TryStartSound();
        var talk = engine.OpenSpeaker(16000)!;
        DeadSound.Start();
        // Closing may wait for the held sound thread, so it runs on another thread. The test goes
        // on only when AudioLine reports the change, so that the window is disposed in the middle
        // of it.
        Task.Run(talk.Dispose);
        SpinWait.SpinUntil(() => AudioLine.IsAnyChanging);

        Assert.True(EndsInSilence(window));
    }

    /// <summary>
    /// Goes through three changes: the speaker is heard and the sound thread gets held; the speaker
    /// is gone and the thread is let go; the speaker is heard again. The limit of 300 seconds on
    /// the quick clock is 30 real ones, and reaching it leaves changes below 3.
    /// </summary>
    [Fact]
    public void Sound_comes_back_when_the_sound_system_has_started_again()
    {
        using var engine = new GameEngine(new() { Clock = new QuickClock() });
        UseNone(SDL_HINT_AUDIO_DRIVER);
        using var window = Open(engine);
        engine.Sounds.Play(new SoundClip(1, _ => { }), loops: true);
        var (changes, lastAsBefore) = (0, 0.0);
        engine.Frame.Input += () =>
        {
            if (engine.Time.Real > 300) engine.Quit();
            // What HasSpeaker was in the phase before: false at 0 changes, true at 1, false at 2.
            // A new state counts once it has lasted a second without falling back.
            var wasHeard = changes % 2 == 1;
            // For a moment speakers count as open while they are opened.
            if (engine.Sounds.HasSpeaker == wasHeard) lastAsBefore = engine.Time.Real;
            if (engine.Time.Real - lastAsBefore < 1) return;
            if (++changes == 1) DeadSound.Start();
            else if (changes == 2) DeadSound.Answers.Set();
            else engine.Quit();
        };

        window.Run();

        Assert.Equal(3, changes);
    }

    /// <summary>
    /// HasSpeaker turns false whether speakers are closed or given up, so the log has to tell which
    /// it was.
    /// </summary>
    [Fact]
    public void Speakers_that_no_longer_answer_are_given_up_and_not_closed_after_a_long_silence()
    {
        var log = new EngineLog();
        var isGivenUp = false;
        log.Written += entry => isGivenUp |= entry.Text.Contains("silent");
        using var engine = new GameEngine(new() { Clock = new QuickClock(), Log = log });
        UseNone(SDL_HINT_AUDIO_DRIVER);
        using var window = Open(engine);
        engine.Sounds.Play(new SoundClip(0.1, _ => { }));
        var isDead = false;
        engine.Frame.Input += () =>
        {
            if (!isDead && engine.Time.Real > 57)
            {
                isDead = true;
                DeadSound.Start();
            }
            if (isDead && !engine.Sounds.HasSpeaker) engine.Quit();
        };

        window.Run();
        // Lets the sound thread go before the window is disposed at the end of the method.
        DeadSound.Answers.Set();

        Assert.True(isGivenUp);
    }

    /// <summary>
    /// The loop plays until the speaker has been open for more than a second, then it is stopped
    /// and the silence begins. The limit of 600 seconds on the quick clock is one real minute.
    /// </summary>
    [Fact]
    public void Speakers_are_closed_after_a_long_silence()
    {
        using var engine = new GameEngine(new() { Clock = new QuickClock() });
        UseNone(SDL_HINT_AUDIO_DRIVER);
        using var window = Open(engine);
        var sound = engine.Sounds.Play(new SoundClip(1, _ => { }), loops: true);
        var (wasHeard, isClosed, lastClosed) = (false, false, 0.0);
        engine.Frame.Input += () =>
        {
            var now = engine.Time.Real;
            if (!engine.Sounds.HasSpeaker) lastClosed = now;
            // For a moment speakers count as open while they are opened.
            wasHeard |= now - lastClosed > 1;
            if (wasHeard) sound.Stop();
            // lastClosed equals now only in a frame that found no speaker, so this is true when
            // the speaker has gone after having been heard.
            isClosed = wasHeard && lastClosed == now;
            if (isClosed || now > 600) engine.Quit();
        };

        window.Run();

        Assert.True(isClosed);
    }

    /// <summary>
    /// The same microphone object has to survive the end of all sound: it reads nothing in between
    /// and delivers again after the restart without being opened anew.
    /// </summary>
    [Fact]
    public void An_open_microphone_goes_on_when_the_system_s_sound_has_started_again()
    {
        UseNone(SDL_HINT_AUDIO_DRIVER);
        AudioLine.TryStartSound();
        using var microphone = AudioLine.OpenMicrophone(16000)!;

        AudioLine.EndSound();
        Assert.False(microphone.TryRead(new float[160]));

        AudioLine.TryStartSound();
        // Tried again and again, because samples need a moment to arrive after the start. 160
        // samples at 16000 a second are a hundredth of a second.
        Assert.True(SpinWait.SpinUntil(() => microphone.TryRead(new float[160]), TimeSpan.FromSeconds(20)));
    }

    /// <summary>Whether it ends although the sound system doesn't answer, which it does again afterwards.</summary>
    static bool EndsInSilence(GameWindow window)
    {
        // Lets the sound thread go after 20 seconds, so that a Dispose that waits for it makes the
        // test fail instead of hanging.
        using var answer = new Timer(_ => DeadSound.Answers.Set(), null, TimeSpan.FromSeconds(20), Timeout.InfiniteTimeSpan);
        window.Dispose();
        // Must be read before the next line sets Answers. If it is set already, the timer was
        // faster and Dispose had been waiting. This relies on DeadSound.Start having reset it.
        var hasWaited = DeadSound.Answers.IsSet;
        DeadSound.Answers.Set();
        SpinWait.SpinUntil(() => !AudioLine.IsAnyChanging); // the next test may end all sound
        return !hasWaited;
    }

    /// <summary>A window that nobody sees: it needs neither screen nor graphics card.</summary>
    static GameWindow Open(GameEngine engine, int width = 960, int height = 540)
    {
        // SDL reads this hint when its video part starts, so it has to be set before the window is
        // made.
        UseNone(SDL_HINT_VIDEO_DRIVER);
        return new(engine, "Test", width, height);
    }

    /// <summary>Also where the environment names a driver.</summary>
    static void UseNone(ReadOnlySpan<byte> driver) => SDL_SetHintWithPriority(driver, "dummy"u8, SDL_HintPriority.SDL_HINT_OVERRIDE);

    /// <summary>
    /// SDL copies the event into its queue, so the address of the parameter need not outlive the
    /// call. Memory that the event points to is not copied.
    /// </summary>
    static unsafe void Send(SDL_Event e) => SDL_PushEvent(&e);

    /// <summary>
    /// Queues down and up with one common stamp at y 260, which is 560 on the stage. The stamp
    /// follows SDL's own clock and not the engine's, so a test with a Clock must first Pass at
    /// least as much time as the click lies back.
    /// </summary>
    static void Click(float x, double secondsAgo)
    {
        // SDL counts nanoseconds: 0.3 seconds ago is 300,000,000 less than now.
        var stamp = SDL_GetTicksNS() - (ulong)(secondsAgo * 1e9);
        foreach (var type in (SDL_EventType[])[SDL_EVENT_MOUSE_BUTTON_DOWN, SDL_EVENT_MOUSE_BUTTON_UP])
            Send(new() { button = new() { type = type, timestamp = stamp, button = 1, x = x, y = 260 } });
    }

    /// <summary>Holds the thread on which the system takes all sound.</summary>
    static unsafe class DeadSound
    {
        /// <summary>
        /// While this is not set, Hold keeps the sound thread. Whoever calls Start has to set it in
        /// the end, or the thread stays held for the tests that follow.
        /// </summary>
        public static readonly ManualResetEventSlim Answers = new();
        static readonly ManualResetEventSlim isHeld = new();

        public static void Start()
        {
            // Both are reset before the stream opens: an Answers still set from an earlier test
            // would let Hold return at once.
            Answers.Reset();
            isHeld.Reset();
            var line = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null, &Hold, 0);
            // SDL opens such a stream paused, and Hold would not be called without this.
            SDL_ResumeAudioStreamDevice(line);
            // Returns only when the sound thread is inside Hold, so the caller can count on its
            // being stuck.
            isHeld.Wait();
        }

        [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
        static void Hold(nint self, SDL_AudioStream* stream, int wanted, int all)
        {
            // Runs on SDL's sound thread. After Answers is set, later calls pass straight through
            // and add no sound to the stream.
            isHeld.Set();
            Answers.Wait();
        }
    }

    /// <summary>Ends the game, and has the system ask for a frame before the program comes to its next one.</summary>
    sealed class Leaver : Component
    {
        protected override void OnFocus(bool hasFocus)
        {
            // Quits first, so that a frame asked for by the next line finds the engine already
            // quitting. With data1 at 1, SDL marks an expose that comes while the window is being
            // resized.
            Engine.Quit();
            Send(new SDL_Event { window = new() { type = SDL_EVENT_WINDOW_EXPOSED, data1 = 1 } });
        }
    }

    /// <summary>Holds a 1 for each frame in which it was drawn.</summary>
    sealed class Sight : Graphic
    {
        public List<int> Frames { get; } = [];
        /// <summary>
        /// Changes the newest entry and adds none, so the test must add a 0 before each frame that
        /// it wants to tell apart.
        /// </summary>
        protected override void Draw(Painter painter) => Frames[^1] = 1;
    }

    /// <summary>Looks once in each frame, as a table does: where it was pressed, and at which second.</summary>
    sealed class Table : Component
    {
        public List<(int X, int Second)> Seen { get; } = [];

        protected override void OnUpdate()
        {
            // Place and time are read in the same update as the press, so two clicks that were
            // merged into one update would leave a single entry.
            if (Engine.Pointer.WasPressed) Seen.Add(((int)Engine.Pointer.Position.X, (int)Math.Round(Engine.Time.Now)));
        }
    }

    sealed class Button : Graphic, IPointerClick
    {
        public Vector2 ClickedAt;
        public Key Pressed;
        public bool IsDrawn;

        public void OnPointerClick(PointerEvent e) => ClickedAt = e.Position;
        /// <summary>
        /// Keeps Escape once it was seen, so the test can still ask after Run has ended.
        /// </summary>
        protected override void OnUpdate() => Pressed = Engine.Keyboard.WasPressed(Key.Escape) ? Key.Escape : Pressed;

        protected override void Draw(Painter painter)
        {
            painter.Rect(SKRect.Create(100, 100), Color.White);
            IsDrawn = true;
        }
    }

    /// <summary>Goes away when it is clicked.</summary>
    sealed class Cover : Graphic, IPointerClick
    {
        public void OnPointerClick(PointerEvent e) => Object.SetActive(false);
        protected override void Draw(Painter painter) { }
    }

    /// <summary>Ten times as fast as the system's.</summary>
    sealed class QuickClock : TimeProvider
    {
        /// <summary>
        /// The frequency stays that of the system's counter, so ten times the count reads as ten
        /// times the speed. GetUtcNow is not overridden and keeps its normal pace.
        /// </summary>
        public override long GetTimestamp() => 10 * System.GetTimestamp();
    }

    /// <summary>
    /// Stands still except for Pass, so a test decides alone how long a frame takes. The measured
    /// time and the date are kept apart, because they part ways when a computer sleeps.
    /// </summary>
    sealed class Clock : TimeProvider
    {
        double stamp;
        DateTimeOffset date = DateTimeOffset.UnixEpoch;

        public override long TimestampFrequency => 1000;
        /// <summary>
        /// Counts thousandths of a second, as the frequency of 1000 says: 0.08 seconds become 80.
        /// </summary>
        public override long GetTimestamp() => (long)(stamp * 1000);
        public override DateTimeOffset GetUtcNow() => date;

        /// <summary>
        /// With isMeasured false only the date moves, as on a system whose counter stops during
        /// sleep.
        /// </summary>
        public void Pass(double seconds, bool isMeasured = true)
        {
            date = date.AddSeconds(seconds);
            if (isMeasured) stamp += seconds;
        }
    }
}
