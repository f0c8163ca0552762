using Tarvo.Engine;
using Tarvo.Engine.UI;
using Tarvo.Game.Foundation.Timers;
using Timer = Tarvo.Game.Foundation.Timers.Timer;

namespace Tarvo.Tests.Game.Foundation;

public class TimerTests : EngineTest
{
    readonly List<double> marks = [];

    void Pass(double seconds)
    {
        for (double passed = 0; passed < seconds; passed += 0.25) engine.Step(0.25);
    }

    [Fact]
    public void A_countdown_tells_each_second_and_its_end()
    {
        var timer = new Timer(3000, 0, it => marks.Add(it.CurrentTime), _ => marks.Add(-1));
        timer.Start();
        Pass(5);

        Assert.Equal([3000, 2000, 1000, 0, 0, -1], marks);
        Assert.False(timer.IsRunning);
    }

    [Theory]
    [InlineData(0.016)]
    [InlineData(0.09)]
    public void The_text_of_a_countdown_leaves_out_no_second(double frame)
    {
        List<string> texts = [];
        new Timer(30_000, 0, it => texts.Add(it.ToStringHHDDMM())).Start();
        for (var passed = 0.0; passed < 31; passed += frame) engine.Step(frame);

        Assert.Equal(Enumerable.Range(0, 31).Reverse().Select(second => $"00:00:{second:00}"), texts.Distinct());
    }

    [Fact]
    public void A_stopped_timer_goes_on_from_its_last_mark()
    {
        var timer = new Timer(10_000, 0, it => marks.Add(it.CurrentTime));
        timer.Start();
        Pass(3.75);
        timer.Stop();
        Pass(5);
        timer.Start();
        Pass(1);

        Assert.Equal([10_000, 9000, 8000, 7000, 7000, 6000], marks);
    }

    [Fact]
    public void A_listener_may_stop_the_timer_at_any_mark()
    {
        var timer = new Timer(1000, 0, it => it.Stop(), _ => marks.Add(-1));
        timer.Start();
        Pass(2);
        Assert.False(timer.IsRunning);
        timer.Start(0);
        Pass(1);

        Assert.Empty(marks);
    }

    [Fact]
    public void A_listener_that_fails_ends_the_run_but_not_the_timer()
    {
        var timer = new Timer(1000, 0, _ => { if (marks.Count == 0) throw new FormatException(); }, _ => marks.Add(-1));
        timer.Start();
        marks.Add(0);
        timer.Start();
        Pass(2);

        Assert.Equal([0, -1], marks);
    }

    [Fact]
    public void A_visible_countdown_shows_its_share_and_its_seconds()
    {
        SceneObject ring = engine.Create("Ring"), text = engine.Create("Text");
        ring.SetActive(false);
        var (image, label) = (ring.Add<Image>(), text.Add<Label>());
        var timer = new FillerTimer(0, 0, null, null, image, ring, label);
        timer.Start(8000, 10_000);
        Pass(3.5);

        Assert.Equal((true, 0.45f, "5"), (ring.ActiveSelf, image.Fill, label.Text));
        timer.Stop();
        Assert.False(ring.ActiveSelf);

        timer.Start(500);
        timer.Start(500);
        timer.Stop();
        Pass(1);
        Assert.False(ring.ActiveSelf);
    }

    [Theory]
    [InlineData(5000, 2, 3000, "00:03")]
    [InlineData(5000, 6, 0, "00:00")]
    [InlineData(3_600_000, 0, 3_600_000, "01:00:00")]
    [InlineData(93_784_000, 0, 93_784_000, "02:03:04")]
    public void A_deadline_runs_by_itself(long given, double seconds, long left, string text)
    {
        var deadline = new CountdownTimer(given);
        Pass(seconds);

        Assert.Equal((left, text, left > 0), (deadline.RemainingTime, deadline.ToStringHHMMSS(), deadline.IsBiggerThenZero));
    }
}
