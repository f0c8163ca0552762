namespace Tarvo.Game.Foundation.Timers;

/// <summary>
/// A deadline that the server gave as the milliseconds that are left. It runs from the moment it is made, by the engine's clock,
/// and costs nothing until it is asked. Being a value, a copy that is set leaves the first one as it was.
/// </summary>
public struct CountdownTimer(long remainingTime)
{
    long given = remainingTime;
    double since = GameEngine.Current.Time.Real;

    /// <summary>Milliseconds, never below 0. Setting it starts anew.</summary>
    public long RemainingTime
    {
        readonly get => Math.Max(0, (long)(given - (GameEngine.Current.Time.Real - since) * 1000));
        set => this = new(value);
    }

    public readonly bool IsBiggerThenZero => RemainingTime > 0;

    /// <summary>"04:05", and from an hour on "02:03:04". Whole days are not shown.</summary>
    public readonly string ToStringHHMMSS()
    {
        var left = DateUtils.MillisecondToTimeSpan(RemainingTime);
        return left.ToString(left.Hours < 1 ? @"mm\:ss" : @"hh\:mm\:ss");
    }
}
