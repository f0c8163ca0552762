using System.Globalization;

namespace Tarvo.LocalServer;

/// <summary>The server's one clock. <see cref="Advance"/> runs each plan at its own time.</summary>
/// <param name="zone">Where the server stands: it says when the days begin.</param>
public sealed class ServerClock(DateTimeOffset start, TimeZoneInfo zone)
{
    readonly PriorityQueue<Plan, (double At, int Order)> plans = new();
    int planned;

    /// <summary>Seconds since the start.</summary>
    public double Now { get; private set; }

    public DateTimeOffset UtcNow => start.ToUniversalTime().AddSeconds(Now);
    public DateTimeOffset LocalNow => TimeZoneInfo.ConvertTime(UtcNow, zone);

    /// <summary>How far an operator has moved it ahead of the computer's clock.</summary>
    public TimeSpan Lead { get; set; }

    /// <summary>Milliseconds since 1970, as messages carry times.</summary>
    public long EpochMs => UtcNow.ToUnixTimeMilliseconds();

    /// <summary>Days since 1970: what is counted daily begins anew when it changes.</summary>
    public int Day => DayOf(EpochMs);
    public const long DayMs = 86_400_000;

    /// <summary>In milliseconds.</summary>
    public long UntilTomorrow => Until(EndOf(Day, days: 1));

    /// <param name="time">In milliseconds since 1970.</param>
    public int DayOf(long time) => (int)((time + zone.GetUtcOffset(DateTimeOffset.FromUnixTimeMilliseconds(time)).Ms()) / DayMs);

    /// <summary>When a day begins, in milliseconds since 1970.</summary>
    public long StartOf(long day)
    {
        var midnight = new DateTime(1970, 1, 1).AddDays(day);
        // Where summer time ends just after midnight, midnight comes twice.
        var offset = zone.IsAmbiguousTime(midnight) ? zone.GetAmbiguousTimeOffsets(midnight).Max() : zone.GetUtcOffset(midnight);
        return day * DayMs - offset.Ms();
    }

    public long StartOf(DateOnly date) => StartOf(date.DayNumber - DateOnly.FromDateTime(DateTime.UnixEpoch).DayNumber);

    /// <summary>Milliseconds until a time that is given since 1970; 0 when it is over.</summary>
    public long Until(long time) => Math.Max(0, time - EpochMs);

    /// <summary>
    /// The same for the end of something that lasts so long at most. What seems to last longer began while the computer's
    /// clock stood ahead, and is over.
    /// </summary>
    public long Until(long end, TimeSpan longest) => Until(end) is var left && left <= longest.Ms() ? left : 0;

    // Rankings and tournaments last some days and begin anew: periods that follow each other since 1970. Those of whole weeks
    // begin on a Monday.

    public int Period(int days) => Period(days, EpochMs);

    /// <param name="time">In milliseconds since 1970.</param>
    public int Period(int days, long time) => (DayOf(time) + DaysBefore1970(days)) / days;

    public bool IsFirstDayOfPeriod(int days) => (Day + DaysBefore1970(days)) % days == 0;

    /// <summary>In milliseconds since 1970.</summary>
    public long EndOf(int period, int days) => StartOf(DayAfter(period, days));

    /// <summary>A period's last day, as messages carry dates: "20300131".</summary>
    public static string LastDayOf(int period, int days) =>
        DateTime.UnixEpoch.AddDays(DayAfter(period, days) - 1).ToString("yyyyMMdd", CultureInfo.InvariantCulture);

    static long DayAfter(int period, int days) => (period + 1L) * days - DaysBefore1970(days);

    /// <summary>How much of the first period lies before 1970, which began on a Thursday.</summary>
    static int DaysBefore1970(int days) => days % 7 == 0 ? 3 : 0;

    /// <summary>How much of a period is over, from 0 to 1.</summary>
    public double PartOver(int period, int days) => Math.Clamp(1 - (EndOf(period, days) - EpochMs) / (days * (double)DayMs), 0, 1);

    /// <summary>Seconds until the next plan is due; endless when there is none.</summary>
    public double UntilNext => plans.TryPeek(out _, out var next) ? Math.Max(0, next.At - Now) : double.PositiveInfinity;

    public Plan After(double seconds, Action action)
    {
        var plan = new Plan(action);
        plans.Enqueue(plan, (Now + seconds, planned++));
        return plan;
    }

    /// <summary>
    /// Lets time pass at once: to live through years would take minutes. What was due meanwhile runs in the next
    /// <see cref="Advance"/>, and only once. When the clock is put back instead, everything planned comes as soon as before.
    /// </summary>
    internal void Skip(TimeSpan time)
    {
        if (time > TimeSpan.Zero) Now += time.TotalSeconds;
        else start += time;
    }

    internal void Advance(double seconds, Action<Action> run)
    {
        var end = Now + seconds;
        while (plans.TryPeek(out var plan, out var next) && next.At <= end)
        {
            plans.Dequeue();
            Now = Math.Max(Now, next.At);
            if (plan.Take() is { } action) run(action);
        }
        Now = end;
    }
}

/// <summary>Something that will happen once, unless it is cancelled.</summary>
public sealed class Plan(Action action)
{
    Action? waiting = action;

    public void Cancel() => waiting = null;

    internal Action? Take()
    {
        var due = waiting;
        waiting = null;
        return due;
    }
}

public static class Times
{
    /// <summary>In milliseconds, as messages carry times.</summary>
    public static long Ms(this TimeSpan time) => (long)time.TotalMilliseconds;
}
