namespace Tarvo.Engine;

/// <summary>
/// What a routine waits for before its next step. Every wait ends in a later frame than it began, but for the end of the frame, and
/// for seconds that have passed already when a long frame ends the wait before them.
/// </summary>
public readonly struct Wait
{
    internal enum Kind : byte { Frame, Seconds, RealSeconds, EndOfFrame, Condition, Routine, Task }

    internal readonly Kind What;
    readonly double seconds;
    readonly object? target;

    Wait(Kind what, double seconds = 0, object? target = null) => (What, this.seconds, this.target) = (what, seconds, target);

    /// <summary>The next frame.</summary>
    public static Wait Frame => default;

    /// <summary>After the drawing of this frame.</summary>
    public static Wait EndOfFrame => new(Kind.EndOfFrame);

    /// <summary>Seconds of game time.</summary>
    public static Wait Seconds(double seconds) => new(Kind.Seconds, seconds);

    /// <summary>Seconds by the clock, also those that a long frame leaves out of game time.</summary>
    public static Wait RealSeconds(double seconds) => new(Kind.RealSeconds, seconds);

    /// <summary>Until a condition holds; it is asked in each frame.</summary>
    public static Wait Until(Func<bool> condition) => new(Kind.Condition, 0, condition);

    /// <summary>The end of another routine, also when it is stopped.</summary>
    public static Wait For(Routine routine) => new(Kind.Routine, 0, routine);

    /// <summary>The end of a task, also when it fails: the routine looks at it then.</summary>
    public static Wait For(Task task) => new(Kind.Task, 0, task);

    internal bool TakesTime => seconds > 0;

    /// <summary>How long ago this wait ended by the clock; 0 if it isn't about time.</summary>
    internal double SecondsSince(EngineTime time, double end) => What switch
    {
        Kind.Seconds => time.Now - end,
        Kind.RealSeconds => time.Real - end,
        _ => 0,
    };

    /// <summary>When this wait, begun now, is over by the clock; 0 if it isn't about time.</summary>
    internal double EndsAt(EngineTime time) => What switch
    {
        Kind.Seconds => time.Now + seconds,
        Kind.RealSeconds => time.Real + seconds,
        _ => 0,
    };

    internal bool IsOver(EngineTime time, double endsAt) => What switch
    {
        // Sixty frames of a sixtieth make a second, although rounding can leave their sum a little short.
        Kind.Seconds or Kind.RealSeconds => SecondsSince(time, endsAt) >= -1e-9,
        Kind.Condition => ((Func<bool>)target!)(),
        Kind.Routine => ((Routine)target!).IsDone,
        Kind.Task => ((Task)target!).IsCompleted,
        _ => true,
    };
}
