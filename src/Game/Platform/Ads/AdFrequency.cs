namespace Tarvo.Game.Platform.Ads;

/// <summary>The least time between two shows. The start of the game counts as a show.</summary>
/// <param name="frequency">Milliseconds.</param>
public abstract class AdFrequency(long frequency)
{
    public long Frequency => frequency;

    /// <summary>By <see cref="EngineTime.Real"/>.</summary>
    public double LastOnScreenTime { get; set; }

    public bool DoesFrequencyReady => RemainingTimeForFrequency == 0;

    /// <summary>Milliseconds until the next show.</summary>
    public long RemainingTimeForFrequency => Math.Max(0, frequency - (long)((GameEngine.Current.Time.Real - LastOnScreenTime) * 1000));

    public void Showed() => LastOnScreenTime = GameEngine.Current.Time.Real;
}

/// <summary>What holds for all places of one unit type.</summary>
public sealed class BaseOfAdSettings(bool status, long frequency, string defaultAdUnit) : AdFrequency(frequency)
{
    /// <summary>Whether ads of this type are switched on.</summary>
    public bool Status => status;
    public string DefaultAdUnit => defaultAdUnit;
}

/// <summary>Where an ad is shown. There is only one of each name.</summary>
public sealed class AdPlace(string name, long frequency, AD_UNIT_TYPES adUnitType, string adUnitId, int maxDisplay)
    : AdFrequency(frequency), IEquatable<AdPlace>
{
    public string Name => name;
    public AD_UNIT_TYPES AdUnitType => adUnitType;
    public string AdUnitId => adUnitId;
    public int MaxDisplay => maxDisplay;

    /// <summary>Completed shows in this run.</summary>
    public int DisplayCount { get; internal set; }

    public bool Equals(AdPlace? other) => other?.Name == name;
    public override bool Equals(object? other) => Equals(other as AdPlace);
    public override int GetHashCode() => name.GetHashCode();
}
