namespace Tarvo.Engine;

/// <summary>All clocks of an engine. Every time is in seconds.</summary>
public sealed class EngineTime : IDisposable
{
    /// <summary>Seconds. No pause between two beats is so long unless the computer slept, or the program was stopped.</summary>
    const double LongestPause = 5;

    static readonly TimeSpan betweenBeats = TimeSpan.FromSeconds(2);

    readonly TimeProvider? clock;
    readonly DateTime startsAt;
    readonly long startStamp;

    /// <summary>
    /// It beats on another thread: some systems let a window stand still while the player drags it, and time goes on then.
    /// </summary>
    readonly ITimer? pulse;

    readonly Lock beating = new();
    double asleep, lastReal;
    DateTime lastDate;
    bool hasSlept;

    internal EngineTime(EngineSetup setup)
    {
        clock = setup.Clock;
        startsAt = setup.StartsAt;
        startStamp = clock?.GetTimestamp() ?? 0;
        lastDate = UtcNow;
        pulse = clock?.CreateTimer(_ => Beat(), null, betweenBeats, betweenBeats);
    }

    /// <summary>Game time at the start of this frame.</summary>
    public double Now { get; private set; }

    /// <summary>Seconds since the engine started, also within a frame. It stands still while the computer sleeps.</summary>
    public double Real => clock?.GetElapsedTime(startStamp).TotalSeconds - Volatile.Read(ref asleep) ?? Now;

    /// <summary>Whether time passes only as the engine is stepped.</summary>
    public bool IsSimulated => clock == null;

    /// <summary>Calendar time.</summary>
    public DateTime UtcNow => clock?.GetUtcNow().UtcDateTime ?? startsAt.AddSeconds(Now);

    /// <summary>Game time since the last frame; in a fixed step, the length of the step.</summary>
    public float Delta { get; internal set; }

    /// <summary>Game time between two fixed steps.</summary>
    public double FixedStep
    {
        get;
        set => field = value > 0 ? value : throw new ArgumentOutOfRangeException(nameof(value), value, "A fixed step takes time");
    } = 0.02;

    /// <summary>How much of the next fixed step has passed, from 0 to 1: for drawing between two steps.</summary>
    public float FixedStepShare { get; internal set; }

    /// <summary>Number of the frame that runs now or ran last. The first is 1.</summary>
    public int Frame { get; private set; }

    /// <summary>Game time since the last frame in full, for sums that must not drift.</summary>
    internal double Passed { get; private set; }

    public void Dispose() => pulse?.Dispose();

    /// <summary>Whether the computer has slept since the last call, of which there is one in each frame.</summary>
    internal bool FindSleep()
    {
        lock (beating)
        {
            Beat();
            var found = hasSlept;
            hasSlept = false;
            return found;
        }
    }

    /// <summary>Only on some systems does the clock go on while the computer sleeps, but the calendar does on all.</summary>
    void Beat()
    {
        lock (beating)
        {
            var (passed, dated) = (Real - lastReal, (UtcNow - lastDate).TotalSeconds);
            if (passed > LongestPause) Volatile.Write(ref asleep, asleep + passed);
            hasSlept |= Math.Max(passed, dated) > LongestPause;
            (lastReal, lastDate) = (Real, UtcNow);
        }
    }

    internal void Advance(double seconds)
    {
        Frame++;
        Now += seconds;
        Passed = seconds;
        Delta = (float)seconds;
    }
}
