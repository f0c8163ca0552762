namespace Tarvo.Game.Shell.Theme;

/// <summary>
/// One value for each period of the day, such as a piece of music. A period is named by its last minute, in ascending order;
/// after the last one the first is on again.
/// </summary>
public sealed class ByTimeOfDay<TValue>(params (TimeOnly End, TValue Value)[] periods)
{
    public TValue Current => At(TimeOnly.FromDateTime(Engine.Time.UtcNow.ToLocalTime()));

    static GameEngine Engine => GameEngine.Current;

    public TValue At(TimeOnly time) =>
        periods.FirstOrDefault(period => new TimeOnly(time.Hour, time.Minute) <= period.End, periods[0]).Value;
}

/// <summary>Shows what belongs to the present period of the day, chosen whenever it appears.</summary>
public sealed class UIUpdaterByTime(params (TimeOnly End, Component State)[] statesByTime) : View
{
    readonly ByTimeOfDay<int> times = new([.. statesByTime.Select((period, index) => (period.End, index))]);
    readonly UIUpdaterByState uiUpdater = new([.. statesByTime.Select(period => (Part)period.State.Fill())]);

    protected override Part[] Build() => [uiUpdater.Stack().Fill()];

    protected override void OnEnable() => uiUpdater.State = times.Current;
}
