/*
 * Checks the engine as a whole by stepping it by hand: the order of work in a frame, when a frame
 * is drawn, where awaited work resumes, and what stays apart from other engines and from the
 * surrounding thread. Step runs one frame on the calling thread, Post queues an action for the
 * next frame, and Enter makes an engine current outside a frame. Tests note what they observe and
 * compare it afterwards. The test framework makes a new instance for each test, so engine and
 * heard start fresh.
 */
using System.Globalization;
using Tarvo.Engine;
using Tarvo.Engine.Tweens;

namespace Tarvo.Tests.Engine;

public sealed class FrameTests : IDisposable
{
    /// <summary>
    /// A single static field that holds a separate list for each engine; the current engine decides
    /// which list Value gives.
    /// </summary>
    static readonly EngineLocal<List<string>> notes = new(() => []);

    readonly GameEngine engine = new();
    readonly List<string> heard = [];

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// Waits before it acts, so nothing happens while the routine is being started. It has no end
    /// of its own and acts again in later frames.
    /// </summary>
    static IEnumerator<Wait> Each(Wait wait, Action action)
    {
        while (true)
        {
            yield return wait;
            action();
        }
    }

    [Fact]
    public void A_frame_keeps_its_order()
    {
        var probe = engine.Create("p").Add(new Probe(heard));
        probe.StartRoutine(Each(Wait.EndOfFrame, () => heard.Add("end of frame")));
        probe.StartRoutine(Each(Wait.Frame, () => heard.Add("routine")));
        // Tween.To is not told which engine to use, so one has to be current during the call.
        using (engine.Enter()) Tween.To(() => 0f, _ => heard.Add("tween"), 1, 10);
        engine.Frame.Input += () => heard.Add("input");
        engine.Frame.Layout += () => heard.Add("layout");
        engine.Frame.Draw += () => heard.Add("draw");
        engine.Post(() => heard.Add("posted"));
        // Drops the wake and enable that adding the probe has already caused.
        heard.Clear();

        engine.Step(0.02);

        Assert.Equal(["posted", "input", "p.start", "p.update", "routine", "tween", "p.late", "layout", "draw", "end of frame"], heard);

        heard.Clear();
        engine.Time.FixedStep = 0.01;
        engine.Step(0.02);

        // Two fixed steps of 0.01 fit into a frame of 0.02. Nothing visible has changed since the
        // last draw, so draw is missing, while layout and the end of the frame still come.
        Assert.Equal(["input", "p.fixed", "p.fixed", "p.update", "routine", "tween", "p.late", "layout", "end of frame"], heard);
    }

    [Fact]
    public void Only_visible_changes_are_drawn()
    {
        var drawn = 0;
        engine.Frame.Draw += () => drawn++;
        var busy = engine.Create("busy").Add(new Probe(heard));
        engine.Step(0.02);
        // The probe hears its update in this frame too, but an update alone changes nothing
        // visible.
        engine.Step(0.02);
        Assert.Equal(1, drawn);

        busy.Rect.Position = new(5, 5);
        engine.Step(0.02);
        // Setting the position it already has is no change, so the count stays at 2.
        busy.Rect.Position = new(5, 5);
        engine.Step(0.02);
        Assert.Equal(2, drawn);
    }

    [Fact]
    public void Awaiting_comes_back_to_the_main_thread_in_a_later_frame()
    {
        int mainThread = Environment.CurrentManagedThreadId, cameBackOn = 0;
        GameEngine cameBackTo = null;
        var answer = new TaskCompletionSource();
        engine.Post(async () =>
        {
            await answer.Task;
            (cameBackOn, cameBackTo) = (Environment.CurrentManagedThreadId, GameEngine.Current);
        });
        engine.Step(0.02);

        var server = new Thread(answer.SetResult);
        server.Start();
        // After Join, SetResult has returned, and a continuation run directly on the server's
        // thread would have set cameBackOn by now. That it is still 0 shows that the rest waits
        // for a Step.
        server.Join();
        Assert.Equal(0, cameBackOn);
        engine.Step(0.02);

        Assert.Equal(mainThread, cameBackOn);
        Assert.Same(engine, cameBackTo);
    }

    [Fact]
    public async Task Work_that_fails_on_the_thread_pool_is_logged_and_counts_as_done()
    {
        using var game = new GameEngine(new() { Clock = TimeProvider.System });
        game.Log.Written += entry => heard.Add(entry.Text);

        // The exception does not come out of the await; it shows only as a log entry whose text is
        // the exception's message.
        await game.StartWork(() => throw new FormatException("broken"));
        game.Step(0.02);

        Assert.Equal(["broken"], heard);
    }

    [Fact]
    public void Two_games_in_a_process_share_no_state()
    {
        using var other = new GameEngine();
        other.Post(() => notes.Value.Add("other"));
        // The current engine has to follow the work onto the pool's thread, or notes would not
        // find its list there. Wait keeps the work inside the frame.
        engine.Post(() => Task.Run(() => notes.Value.Add("own")).Wait());
        other.Step(0.02);
        engine.Step(0.02);

        using (engine.Enter()) Assert.Equal(["own"], notes.Value);
        using (other.Enter()) Assert.Equal(["other"], notes.Value);
        Assert.Throws<InvalidOperationException>(() => notes.Value);
    }

    [Fact]
    public void Numbers_are_written_alike_on_every_system()
    {
        var system = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new("tr-TR");
        var written = new List<string>();
        // Turkish writes a comma. Within Step and Enter the engine's own culture holds instead;
        // the third number is written after Enter has ended and has the comma again.
        engine.Post(() => written.Add($"{1.5}"));
        engine.Step(0.02);
        using (engine.Enter()) written.Add($"{1.5}");
        written.Add($"{1.5}");
        // Put back before the comparison, so that a failed one does not leave Turkish behind on
        // this thread.
        CultureInfo.CurrentCulture = system;

        Assert.Equal(["1.5", "1.5", "1,5"], written);
    }

    [Fact]
    public void A_language_that_is_chosen_in_one_frame_holds_in_the_next()
    {
        var outside = CultureInfo.CurrentUICulture;
        string later = null;
        // The engine has to carry this choice over to its next frame, yet give the calling thread
        // its own language back after Step.
        engine.Post(() => CultureInfo.CurrentUICulture = new("tr-TR"));
        engine.Step(0.02);
        engine.Post(() => later = CultureInfo.CurrentUICulture.Name);
        engine.Step(0.02);

        Assert.Equal("tr-TR", later);
        Assert.Equal(outside, CultureInfo.CurrentUICulture);
    }

    [Theory]
    [InlineData("https://example.org/help?x=1", true)]
    [InlineData("http://example.org", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("example.org", false)]
    [InlineData("calc.exe", false)]
    [InlineData("mailto:help@example.org", false)]
    [InlineData("javascript:alert(1)", false)]
    public void Only_web_addresses_are_opened(string address, bool opens)
    {
        Uri shown = null;
        // Takes the place of a real browser and reports success for a page it is given, so shown
        // stays null only when OpenPage refuses the address beforehand.
        engine.Browser.Show = page => (shown = page) != null;

        Assert.Equal(opens, engine.Browser.OpenPage(address));
        Assert.Equal(opens, shown != null);
    }
}
