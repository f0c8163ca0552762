namespace Tarvo.Game.Platform.Ads;

/// <summary>The least time between two shows. The start of the game counts as a show.</summary>
/// <param name="frequency">Milliseconds.</param>
public abstract class AdFrequency(long frequency)
{
    double lastOnScreenTime;

    public bool DoesFrequencyReady => frequency <= (long)((GameEngine.Current.Time.Real - lastOnScreenTime) * 1000);

    public void Showed() => lastOnScreenTime = GameEngine.Current.Time.Real;
}

/// <summary>What holds for all places of one unit type.</summary>
public sealed class BaseOfAdSettings(bool status, long frequency, string defaultAdUnit) : AdFrequency(frequency)
{
    /// <summary>Whether ads of this type are switched on.</summary>
    public bool Status => status;
    public string DefaultAdUnit => defaultAdUnit;
}

public sealed class AdPlace(long frequency, AD_UNIT_TYPES adUnitType, string adUnitId, int maxDisplay) : AdFrequency(frequency)
{
    public AD_UNIT_TYPES AdUnitType => adUnitType;
    public string AdUnitId => adUnitId;
    public int MaxDisplay => maxDisplay;

    /// <summary>Completed shows in this run.</summary>
    public int DisplayCount { get; internal set; }
}
