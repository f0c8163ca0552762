namespace Tarvo.Engine;

/// <summary>Steps spread over many frames. <see cref="Component.StartRoutine"/> makes one.</summary>
public sealed class Routine
{
    /// <summary>
    /// A wait begins when the one before it was over, even if a later frame noticed that: otherwise several waits in a row would take
    /// longer on a slow computer. At most this many seconds are made up for, so that each step is seen after a standstill.
    /// </summary>
    const double MostMadeUp = 0.1;

    readonly IEnumerator<Wait> steps;
    double waitEnds;
    int waitBegan;
    bool isStepping;

    internal Routine(Component owner, IEnumerator<Wait> steps, string? name)
    {
        Owner = owner;
        Name = name;
        this.steps = steps;
    }

    /// <summary>The name by which its component can stop it.</summary>
    public string? Name { get; }

    /// <summary>Whether it came to its end or was stopped.</summary>
    public bool IsDone { get; private set; }

    internal Component Owner { get; }

    /// <summary>Ends the routine where it waits; its "finally" blocks run.</summary>
    public void Stop()
    {
        if (IsDone) return;
        IsDone = true;
        Owner.Forget(this);
        if (!isStepping) Leave();
    }

    internal void Continue(bool atEndOfFrame)
    {
        var engine = Owner.Engine;
        try
        {
            var waitsForEnd = steps.Current.What == Wait.Kind.EndOfFrame;
            if (waitsForEnd != atEndOfFrame || !atEndOfFrame && waitBegan == engine.Time.Frame) return;
            while (!IsDone && steps.Current.IsOver(engine.Time, waitEnds))
            {
                Step(late: Math.Min(MostMadeUp, steps.Current.SecondsSince(engine.Time, waitEnds)));
                if (!steps.Current.TakesTime) break;
            }
        }
        catch (Exception e)
        {
            engine.Log.Exception(e);
            Stop();
        }
    }

    internal void Step(double late = 0)
    {
        var engine = Owner.Engine;
        var hasMore = false;
        isStepping = true;
        try
        {
            hasMore = steps.MoveNext();
        }
        catch (Exception e)
        {
            engine.Log.Exception(e);
        }
        isStepping = false;
        if (IsDone) Leave();
        else if (!hasMore) Stop();
        else (waitBegan, waitEnds) = (engine.Time.Frame, steps.Current.EndsAt(engine.Time) - late);
    }

    void Leave()
    {
        try
        {
            steps.Dispose();
        }
        catch (Exception e)
        {
            Owner.Engine.Log.Exception(e);
        }
    }
}

/// <summary>All routines of an engine.</summary>
sealed class RoutineList : FrameList<Routine>
{
    bool atEndOfFrame;

    public void Start(Routine routine)
    {
        Append(routine);
        routine.Step();
    }

    public void Run(bool atEndOfFrame)
    {
        this.atEndOfFrame = atEndOfFrame;
        VisitAll();
    }

    protected override bool Visit(Routine routine)
    {
        if (!routine.IsDone) routine.Continue(atEndOfFrame);
        return !routine.IsDone;
    }
}
