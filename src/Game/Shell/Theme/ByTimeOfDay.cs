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

/// <summary>Shows the picture of the present period of the day, chosen whenever it appears.</summary>
public sealed class UIUpdaterByTime(ByTimeOfDay<VectorSprite> statesByTime) : View
{
    Image picture = null!;

    protected override Part[] Build() => [picture = Panel(statesByTime.Current).Fill()];

    protected override void OnEnable() => picture.Sprite = statesByTime.Current;
}
