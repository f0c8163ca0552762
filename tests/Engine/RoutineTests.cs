/*
 * Checks when routines go on, stop and fail. A routine belongs to a component, here owner, and
 * runs up to its first yield inside StartRoutine; later parts run in Step once the yielded Wait is
 * over. Count is the usual routine: it numbers its steps in heard and also notes its end. Problems
 * are logged, not thrown, and collected in errors.
 */
using Tarvo.Engine;

namespace Tarvo.Tests.Engine;

public sealed class RoutineTests : IDisposable
{
    readonly GameEngine engine = new();
    readonly List<string> heard = [], errors = [];
    readonly Probe owner;

    public RoutineTests()
    {
        engine.Log.Written += entry => errors.Add(entry.Text);
        // The probe gets a list of its own, so its hooks do not mix with the routines' lines in
        // heard.
        owner = engine.Create("owner").Add(new Probe([]));
    }

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// Writes before it waits, so the first line appears during StartRoutine. The finally block
    /// also runs when the routine is stopped from outside, which makes "over" a sign of both kinds
    /// of end.
    /// </summary>
    IEnumerator<Wait> Count(string name, Wait wait, int times = int.MaxValue)
    {
        try
        {
            for (var i = 0; i < times; i++)
            {
                heard.Add($"{name}{i}");
                yield return wait;
            }
        }
        finally
        {
            heard.Add($"{name} over");
        }
    }

    /// <summary>Frames take a quarter of a second.</summary>
    [Theory]
    [InlineData("frame", 1)]
    [InlineData("0 seconds", 1)]
    [InlineData("1 second", 4)]
    [InlineData("1 real second", 4)]
    [InlineData("done condition", 1)]
    [InlineData("done task", 1)]
    [InlineData("routine of 3 frames", 3)]
    [InlineData("stopped routine", 1)]
    public void A_wait_takes_its_time_and_at_least_a_frame(string what, int frames)
    {
        var stopped = owner.StartRoutine(Count("other", Wait.Frame));
        stopped.Stop();
        // The routine of 3 frames writes at its start and in frames 1 and 2, then ends in frame 3,
        // and the one waiting for it goes on in that same frame. What is over already, like the
        // stopped routine, still costs one frame.
        owner.StartRoutine(Count("step ", what switch
        {
            "frame" => Wait.Frame,
            "0 seconds" => Wait.Seconds(0),
            "1 second" => Wait.Seconds(1),
            "1 real second" => Wait.RealSeconds(1),
            "done condition" => Wait.Until(() => true),
            "done task" => Wait.For(Task.CompletedTask),
            "routine of 3 frames" => Wait.For(owner.StartRoutine(Count("other", Wait.Frame, 3))),
            _ => Wait.For(stopped),
        }));
        Assert.Contains("step 0", heard);

        var taken = 0;
        for (; !heard.Contains("step 1"); taken++) engine.Step(0.25);

        Assert.Equal(frames, taken);
    }

    [Theory]
    [InlineData(1 / 60.0)]
    [InlineData(1 / 12.0)]
    public void A_row_of_short_waits_takes_as_long_at_every_frame_rate(double frame)
    {
        owner.StartRoutine(Count("card ", Wait.Seconds(0.06), 50));
        while (!heard.Contains("card  over")) engine.Step(frame);
        // 50 waits of 0.06 seconds make 3 seconds. Counting each wait from the frame that ended
        // the last would take 50 frames at 1/12, about 4.2 seconds, so the time left over must
        // count towards the next wait, and one frame may end several.
        Assert.InRange(engine.Time.Now, 3 - 1e-6, 3 + frame);
    }

    [Fact]
    public void After_a_standstill_the_steps_still_come_one_after_the_other()
    {
        owner.StartRoutine(Count("text ", Wait.Seconds(0.5)));
        engine.Step(3);
        engine.Step(0.1);
        // The 3 seconds would cover six waits, but a long frame ends just one, and the rest is not
        // made up in the next frame.
        Assert.Equal(["text 0", "text 1"], heard);
    }

    [Fact]
    public void A_routine_started_in_an_update_waits_for_the_next_frame()
    {
        owner.On("update", () => owner.StartRoutine(Count("a", Wait.Frame)));
        engine.Step(0.02);
        // Routines run after the updates of a frame, so without this rule a1 would follow at once.
        Assert.Equal(["a0"], heard);
        engine.Step(0.02);
        Assert.Equal(["a0", "a1"], heard);
    }

    [Fact]
    public void A_routine_can_be_stopped_from_inside_itself()
    {
        IEnumerator<Wait> Suicidal()
        {
            yield return Wait.Frame;
            // Stops by name, which covers both this routine and a. The other one ends immediately,
            // as "a over" shows, while this one still runs to its next yield and no further.
            owner.StopRoutine("deal");
            heard.Add("last words");
            yield return Wait.Frame;
            heard.Add("never");
        }
        var routine = owner.StartRoutine(Suicidal(), "deal");
        owner.StartRoutine(Count("a", Wait.Frame), "deal");
        owner.StartRoutine(Count("b", Wait.Frame), "other");

        for (var i = 0; i < 3; i++) engine.Step(0.02);

        Assert.True(routine.IsDone);
        Assert.Equal(["a0", "b0", "a over", "last words", "b1", "b2", "b3"], heard);
    }

    [Fact]
    public void An_inactive_object_has_no_routines_and_gets_none_back()
    {
        owner.StartRoutine(Count("a", Wait.Frame));
        owner.Object.SetActive(false);
        Assert.Equal(["a0", "a over"], heard);

        // Not even the first part runs, so neither "b0" nor "b over" appears. The caller gets a
        // finished routine instead of null or an exception.
        var refused = owner.StartRoutine(Count("b", Wait.Frame), "b");
        owner.Object.SetActive(true);
        engine.Step(0.02);

        Assert.True(refused.IsDone);
        Assert.Equal(["a0", "a over"], heard);
        Assert.Equal(["Routine b can't start: owner is not active"], errors);
    }

    [Fact]
    public void A_routine_that_throws_ends_alone()
    {
        IEnumerator<Wait> Broken()
        {
            yield return Wait.Until(() => throw new InvalidOperationException("no table"));
        }
        owner.StartRoutine(Broken());
        owner.StartRoutine(Count("a", Wait.Frame));

        engine.Step(0.02);
        engine.Step(0.02);

        // Two frames pass but there is one entry, so the broken routine is not tried again.
        Assert.Equal(["no table"], errors);
        Assert.Equal(["a0", "a1", "a2"], heard);
    }
}
