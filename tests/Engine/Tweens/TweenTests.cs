/*
 * Tests tweens, sequences, paths, easings and state machines by moving the engine's time by hand:
 * engine.Step(seconds) is one frame of that length, so the expected values can be worked out on
 * paper. The constructor makes the card that UI tweens move and gathers the log's texts in errors.
 * Line moves the shared field value, Say writes to the list heard, and Frames samples value after
 * equal steps. Both lists are compared whole, so a callback that comes twice or in the wrong order
 * fails a test too.
 */
using System.Globalization;
using System.Numerics;
using Tarvo.Engine.Tweens;
using Tarvo.Engine.Tweens.Unused;
using Tarvo.Engine.UI;

namespace Tarvo.Tests.Engine.Tweens;

public sealed class TweenTests : EngineTest
{
    readonly UIRect card;
    readonly List<string> heard = [], errors = [];
    double value;

    public TweenTests()
    {
        engine.Log.Written += entry => errors.Add(entry.Text);
        card = engine.Create("card").Rect;
    }

    /// <summary>
    /// Linear easing lets the value be read off the time: from 0 to 100 in a second, 0.25 seconds
    /// give 25.
    /// </summary>
    Tween Line(double to, double seconds) => Tween.To(() => value, v => value = v, to, seconds).Ease(Ease.Linear);

    Action Say(string text) => () => heard.Add(text);

    /// <summary>The values after each of a number of frames.</summary>
    string Frames(int count, double seconds)
    {
        var seen = new List<double>();
        for (var i = 0; i < count; i++)
        {
            engine.Step(seconds);
            seen.Add(Math.Round(value, 3));
        }
        return string.Join(" ", seen);
    }

    /// <summary>
    /// Nine frames of 0.25 seconds run past two passes of one second. A restart shows 0, not 100,
    /// in the fourth frame, since the second pass has begun there; a yo-yo shows 100 at the turn,
    /// and an incremental pass goes on from 100 to 200. A sequence must give the same row as a
    /// single tween with that loop.
    /// </summary>
    [Theory]
    [InlineData("plain", "25 50 75 100 100 100 100 100 100")]
    [InlineData("delay", "0 0 25 50 75 100 100 100 100")]
    [InlineData("restart", "25 50 75 0 25 50 75 100 100")]
    [InlineData("yo-yo", "25 50 75 100 75 50 25 0 0")]
    [InlineData("incremental", "25 50 75 100 125 150 175 200 200")]
    [InlineData("sequence restart", "25 50 75 0 25 50 75 100 100")]
    [InlineData("sequence yo-yo", "25 50 75 100 75 50 25 0 0")]
    [InlineData("sequence incremental", "25 50 75 100 125 150 175 200 200")]
    [InlineData("half speed", "12.5 25 37.5 50 62.5 75 87.5 100 100")]
    public void Passes_follow_each_other(string kind, string frames)
    {
        // Two tweens on one value: the second starts where the first ended.
        var tween = kind.StartsWith("sequence") ? (Tween)new Sequence().Append(Line(50, 0.5)).Append(Line(100, 0.5)) : Line(100, 1);
        if (kind == "delay") tween.Delay(0.5);
        if (kind.EndsWith("restart")) tween.Loop(2, LoopKind.Restart);
        if (kind.EndsWith("yo-yo")) tween.Loop(2, LoopKind.YoYo);
        if (kind.EndsWith("incremental")) tween.Loop(2, LoopKind.Incremental);
        if (kind == "half speed") tween.Speed = 0.5;
        tween.OnComplete(Say("complete"));

        Assert.Equal(frames, Frames(9, 0.25));
        Assert.Equal(["complete"], heard);
        Assert.True(tween.IsDone);
    }

    [Fact]
    public void A_sequence_calls_everything_once_a_pass_however_long_a_frame_is()
    {
        // A pass lasts two seconds, one for the append and one for the interval. Insert puts
        // "pause" at 1.5, ahead of "end" at 2 although it is added later. "moved" comes before
        // "half" even though the joined part is due at 0.5 and the append at 1: in one long frame
        // the parts are not sorted by their ends.
        new Sequence()
            .Call(Say("begin"))
            .Append(Line(10, 1).OnComplete(Say("moved")))
            .Join(Line(0, 0).Delay(0.5).OnComplete(Say("half")))
            .Interval(1)
            .Call(Say("end"))
            .Insert(1.5, Say("pause"))
            .Loop(2)
            .OnComplete(Say("complete"));

        engine.Step(10);

        Assert.Equal("begin moved half pause end begin moved half pause end complete", string.Join(" ", heard));
    }

    /// <summary>A sequence of two seconds leads from 0 to 20, three times.</summary>
    [Theory]
    [InlineData(LoopKind.Restart, "1.5>15 0.25>2.5 5.5>15 2.5>5 6>20 1>10 0>0")]
    [InlineData(LoopKind.YoYo, "1.5>15 0.25>2.5 5.5>15 2.5>15 3.75>2.5 6>20 4>0 0>0")]
    [InlineData(LoopKind.Incremental, "1.5>15 0.25>2.5 5.5>55 2.5>25 6>60 1>10 0>0")]
    public void A_sequence_can_be_moved_to_any_time_of_any_pass_and_calls_what_lies_after_it(LoopKind kind, string places)
    {
        // Time 5.5 lies 1.5 into the third pass: Restart gives 15, Incremental 2 * 20 + 15 = 55.
        // At 2.5 a YoYo is half a second into its way back: 20 - 5 = 15. The very end, 6, still
        // belongs to the third pass.
        var sequence = new Sequence().Append(Line(10, 1)).Call(Say("middle")).Append(Line(20, 1)).Insert(0.5, Say("early")).Loop(3, kind);
        sequence.Pause();
        foreach (var place in places.Split(' '))
        {
            double[] parts = [.. place.Split('>').Select(part => double.Parse(part, CultureInfo.InvariantCulture))];
            sequence.GoTo(parts[0]);
            Assert.Equal((parts[0], parts[1]), (parts[0], Math.Round(value, 6)));
        }
        Assert.Empty(heard);

        // From 0.75 a second leads past "middle" at 1, while "early" at 0.5 lies behind. From 0.25
        // it passes both, so a jump back makes callbacks due again.
        sequence.GoTo(0.75);
        sequence.Play();
        engine.Step(1);
        Assert.Equal(["middle"], heard);
        sequence.GoTo(0.25);
        engine.Step(1);
        Assert.Equal(["middle", "early", "middle"], heard);
    }

    [Fact]
    public void Start_values_are_read_at_the_start()
    {
        // After 1.5 seconds the tween is half way from 8 to 10. A start read at creation would be
        // 0 and give 5.
        Line(10, 1).Delay(1);
        engine.Step(0.5);
        value = 8;
        engine.Step(1);
        Assert.Equal(9, value);
    }

    [Fact]
    public void An_empty_tween_still_completes()
    {
        Line(7, 0).OnComplete(Say("complete")).OnEnd(Say("end"));
        new Sequence().OnComplete(Say("nothing"));
        engine.Step(0);
        Assert.Equal(7, value);
        Assert.Equal(["complete", "end", "nothing"], heard);
    }

    [Fact]
    public void An_empty_tween_lands_in_the_call_unless_it_is_put_off()
    {
        // The card is in place before any step, and later steps must not write the 5 over the 6
        // set by hand.
        card.MoveXTo(5, 0);
        Assert.Equal(5, card.Position.X);
        card.Position = new(6, 0);
        // The delay puts the landing off: the scale is 1 after 0.5 seconds and 2 after 1. The
        // tween in the sequence waits for its interval, and OnStart sees the value before 7 is
        // written.
        card.ScaleTo(2, 0).Delay(1);
        new Sequence().Interval(1).Append(Line(7, 0).OnStart(() => heard.Add($"from {value}")));
        engine.Step(0.5);
        Assert.Equal((6, 1, 0), (card.Position.X, card.Scale.X, value));
        engine.Step(0.5);
        Assert.Equal((6, 2, 7), (card.Position.X, card.Scale.X, value));
        Assert.Equal(["from 0"], heard);
    }

    [Fact]
    public void A_path_tells_every_waypoint_and_waits_while_its_target_is_paused()
    {
        // At an even speed x is 50 after half a second, past 10 and 20, so the indices 0 and 1
        // have been told.
        card.MoveThrough([new(10, 0), new(20, 0), new(100, 0)], 1, smooth: false, point => heard.Add($"{point}")).Ease(Ease.Linear);
        engine.Step(0.5);
        Tween.PauseAll(card.Object);
        engine.Step(5);
        Assert.Equal(["0", "1"], heard);
        Tween.PlayAll(card);
        engine.Step(0.5);
        Assert.Equal(["0", "1", "2"], heard);
    }

    [Fact]
    public void A_state_played_backwards_ends_at_its_start()
    {
        // Run backwards from 1, the state is at 0.75 after a quarter of a second. The next step is
        // longer than the rest, and the value stops at 0.
        var machine = card.Object.Add(new StateMachine { Speed = -1 }).Add("open", () => Line(10, 1));
        machine.Play("open", Say("end"), from: 1);
        engine.Step(0.25);
        Assert.Equal(7.5, value, 3);
        engine.Step(1);
        Assert.Equal(0, value);
        Assert.Equal(["end"], heard);
    }

    [Fact]
    public void A_disabled_state_machine_freezes_and_goes_on()
    {
        var machine = card.Object.Add(new StateMachine { Entry = "open" }.Add("open", () => Line(10, 1)));
        engine.Step(0.5);
        machine.Enabled = false;
        engine.Step(5);
        machine.Enabled = true;
        engine.Step(0.25);
        Assert.Equal(7.5, value, 3);
    }

    [Fact]
    public void A_loop_that_a_flag_starts_while_hidden_runs_when_shown()
    {
        var machine = card.Object.Add(new StateMachine())
            .Add("glow", () => Line(10, 1).Loop(Tween.Forever)).Add("rest", () => Line(0, 0))
            .When("ready", true, "glow").When("ready", false, "rest");
        // The flag is set while nothing can run. Shown for 1.5 seconds, the loop is half way
        // through its second pass, at 5; without looping it would rest at 10.
        card.Object.SetActive(false);
        machine.SetBool("ready", true);
        engine.Step(5);
        card.Object.SetActive(true);
        engine.Step(1.5);
        Assert.Equal(5, value, 3);
        machine.SetBool("ready", false);
        Assert.Equal("rest", machine.Current);
    }

    [Fact]
    public void Many_small_frames_end_as_punctually_as_one_large_one()
    {
        var tween = Line(1, 1);
        // Sixty times 1 / 60.0 need not add up to exactly 1 in binary, yet the tween may not wait
        // for another frame.
        for (var i = 0; i < 60; i++) engine.Step(1 / 60.0);
        Assert.True(tween.IsDone);
        Assert.Equal(1, value);
    }

    [Fact]
    public void A_tween_can_be_stopped_turned_back_and_played_again()
    {
        var tween = Line(100, 1).OnComplete(Say("complete")).OnEnd(Say("end"));
        engine.Step(0.25);
        tween.Pause();
        engine.Step(0.25);
        Assert.Equal(25, value);
        tween.GoTo(0.5);
        Assert.Equal(50, value);
        tween.Play();
        engine.Step(0.25);
        Assert.Equal(75, value);
        // Kill leaves the value at 75 and calls OnEnd without OnComplete; Complete, further down,
        // jumps to 100 and calls both.
        tween.Kill();
        engine.Step(0.25);
        Assert.Equal((75, "end"), (value, string.Join(" ", heard)));

        // Even a killed tween can restart, and it goes back to its first start, 0, not to the 75
        // where it stopped.
        tween.Restart();
        Assert.Equal(0, value);
        engine.Step(0.25);
        tween.Complete();
        Assert.Equal((100, "end complete end"), (value, string.Join(" ", heard)));
    }

    [Fact]
    public void A_sequence_can_start_itself_again_from_its_own_callback()
    {
        var rounds = 0;
        Sequence sequence = null;
        sequence = new Sequence().Append(Line(100, 1)).Call(() => { if (++rounds < 3) sequence.Restart(); });

        // The frame that reaches the end runs the callback, whose Restart sets the value back to 0
        // before it is sampled. This happens in frames 2 and 4; the third round stays at 100.
        Assert.Equal("50 0 50 0 50 100 100", Frames(7, 0.5));
        Assert.True(sequence.IsDone);
    }

    [Fact]
    public void Killing_the_tweens_of_a_target_leaves_all_others_alone()
    {
        var other = engine.Create("other").Rect;
        var paused = card.ResizeTo(new(10, 10), 1);
        paused.Pause();
        engine.Step(0.1);
        card.MoveTo(new(100, 0), 1);
        // The parts have different targets: killing the card's part must neither stop the other
        // object nor swallow the final call.
        new Sequence().Append(card.ScaleTo(2, 1)).Join(other.MoveTo(new(100, 0), 1)).Call(Say("end"));
        engine.Step(0.5);
        var (position, scale) = (card.Position, card.Scale);

        Tween.KillAll(card.Object);
        engine.Step(0.5);

        Assert.True(paused.IsDone);

        Assert.Equal((position, scale), (card.Position, card.Scale));
        Assert.Equal(new(100, 0), other.Position);
        Assert.Equal(["end"], heard);
    }

    [Fact]
    public void Completing_the_tweens_of_a_target_brings_it_to_its_place_with_all_callbacks()
    {
        // An endless yo-yo has no last pass, so completing has to choose an end: the goal, not the
        // start.
        card.MoveTo(new(100, 0), 1).Loop(Tween.Forever, LoopKind.YoYo).OnComplete(Say("moved"));
        engine.Step(0.5);
        Tween.CompleteAll(card);
        engine.Step(0.1);
        Assert.Equal(new(100, 0), card.Position);
        Assert.Equal(["moved"], heard);
    }

    [Fact]
    public void An_endless_tween_ends_with_its_object()
    {
        var turning = card.SpinTo(360, 1).Loop(Tween.Forever, LoopKind.Incremental);
        var pulsing = new Sequence().Append(card.ScaleTo(2, 1)).Call(Say("pulse")).Loop(Tween.Forever, LoopKind.YoYo);
        engine.Step(0.5);
        card.Object.Destroy();
        engine.Step(0.5);
        Assert.True(turning.IsDone && pulsing.IsDone);
        Assert.Empty(errors);
    }

    [Fact]
    public void A_card_flies_to_a_place_on_the_screen_under_any_parent()
    {
        var hand = engine.Create("hand").Rect;
        (hand.Position, hand.Scale) = (new(200, 100), new(0.5f));
        card.Object.SetParent(hand.Object);
        card.MoveToWorld(new(700, 300), 1);
        engine.Step(0.5);
        // The parent moves while the card is under way, so a local goal worked out once at the
        // start would miss the place.
        hand.Position = new(-50, 0);
        engine.Step(0.5);
        Assert.Equal(0, Vector2.Distance(new(700, 300), card.WorldPosition), 0.001f);
    }

    /// <summary>
    /// From 350 to 10 the short way is +20, with 360 half way; from 10 to 350 it is -20, with 0
    /// half way; from -170 to 170 it is -20 too, by way of -180.
    /// </summary>
    [Theory]
    [InlineData(350, 10, 360)]
    [InlineData(10, 350, 0)]
    [InlineData(0, 90, 45)]
    [InlineData(-170, 170, -180)]
    public void A_rotation_takes_the_shorter_way(float from, float to, float halfway)
    {
        card.Rotation = new(0, 0, from);
        card.RotateTo(to, 1).Ease(Ease.Linear);
        engine.Step(0.5);
        Assert.Equal(halfway, card.Rotation.Z, 0.001f);
        engine.Step(0.5);
        Assert.Equal(to, card.Rotation.Z);
    }

    [Theory]
    [InlineData("jump")]
    [InlineData("punch")]
    public void A_lively_move_leaves_its_line_and_ends_exactly_in_its_place(string kind)
    {
        card.Position = new(10, 20);
        var end = kind == "jump" ? new Vector2(50, 20) : card.Position;
        _ = kind == "jump" ? card.JumpTo(end, 100, 2, 1) : card.PunchPosition(new(0, 30), 1);

        float most = 0;
        for (var i = 0; i < 20; i++)
        {
            engine.Step(0.05);
            most = Math.Max(most, Math.Abs(card.Position.Y - 20));
        }

        Assert.InRange(most, 5, 100);
        Assert.Equal(end, card.Position);
    }

    [Fact]
    public void A_path_leads_through_its_points_at_an_even_speed()
    {
        // The lines are 30 and 10 long, so half of 40 lies at 20 on the first, not at the corner.
        var straight = new TweenPath([new(0, 0), new(30, 0), new(30, 10)], smooth: false);
        Assert.Equal(new(20, 0), straight.At(0.5f));

        Vector2[] points = [new(0, 0), new(100, 50), new(200, 0)];
        var smooth = new TweenPath(points);
        Assert.Equal(new(100, 50), smooth.At(0.5f));
        // The distance is a chord across a curve and slightly shorter than it, hence the tolerance
        // of 2.
        Assert.Equal(smooth.Length / 4, Vector2.Distance(smooth.At(0), smooth.At(0.25f)), 2f);
        Assert.Equal((points[0], points[2]), (smooth.At(-1), smooth.At(2)));
    }

    [Fact]
    public void Easings_begin_at_0_end_at_1_and_go_out_as_they_came_in()
    {
        // Reflection finds the easings, so a new one is tested without being listed here. It must
        // fit EaseFunction, and an In needs its Out, or the lookup below throws.
        var all = typeof(Ease).GetMethods().Where(method => method.ReturnType == typeof(float))
            .ToDictionary(method => method.Name, method => method.CreateDelegate<EaseFunction>());
        Assert.NotEmpty(all);
        foreach (var (name, ease) in all)
        {
            Assert.Equal((name, 0f), (name, MathF.Round(ease(0), 5)));
            Assert.Equal((name, 1f), (name, MathF.Round(ease(1), 5)));
            // InOut also begins with In and so must be asked first. In at 0.3 and Out at 0.7 add
            // up to 1: a square gives 0.09 and 0.91.
            if (name.StartsWith("InOut")) Assert.Equal(0.5f, ease(0.5f), 0.00001f);
            else if (name.StartsWith("In")) Assert.Equal(1 - ease(0.3f), all["Out" + name[2..]](0.7f), 0.00001f);
        }
    }

    [Fact]
    public void A_tween_that_throws_ends_alone()
    {
        Tween.To(() => 0d, _ => throw new InvalidOperationException("torn card"), 1, 1).OnEnd(Say("end"));
        Line(1, 1);
        engine.Step(1);
        Assert.Equal(["torn card"], errors);
        Assert.Equal(["end"], heard);
        Assert.Equal(1, value);
    }

    /// <summary>The state "open" takes a second and leads to "idle", which never ends.</summary>
    [Theory]
    [InlineData("runs out", "idle")]
    [InlineData("replaced", "close")]
    [InlineData("hidden", "open")]
    [InlineData("destroyed", "open")]
    [InlineData("unknown", "odd")]
    [InlineData("inactive", "open")]
    public void The_caller_that_plays_a_state_is_told_once_when_it_ends(string how, string then)
    {
        var machine = card.Object.Add(new StateMachine())
            .Add("open", () => card.ScaleTo(2, 1), next: "idle")
            .Add("idle", () => card.SpinTo(360, 1).Loop(Tween.Forever))
            .Add("close", () => card.ScaleTo(0, 1))
            .On("shut", "close", from: "open");
        if (how == "inactive") card.Object.SetActive(false);

        machine.Play(how == "unknown" ? "odd" : "open", Say("end"));
        // An unknown state or an inactive object cannot play, so the caller is told within the
        // call instead of being left waiting.
        Assert.Equal(how is "unknown" or "inactive" ? 1 : 0, heard.Count);
        engine.Step(how == "runs out" ? 1 : 0.5);
        if (how == "replaced") machine.Trigger("shut");
        if (how == "hidden") card.Object.SetActive(false);
        if (how == "destroyed") card.Object.Destroy();
        engine.Step(0.1);

        Assert.Equal(["end"], heard);
        Assert.Equal(then, machine.Current);
        Assert.Equal(1, machine.LengthOf("open"));
        // A state cut off by hiding or destroying lands at its end, scale 2, as does one played
        // while inactive. A replaced one is not sent to its end first, and rounding absorbs the
        // tenth of a second that "close" has run.
        Assert.Equal(how is "hidden" or "inactive" or "runs out" or "destroyed" ? 2 : 1, MathF.Round(card.Scale.X));
    }
}
