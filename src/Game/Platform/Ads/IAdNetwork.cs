namespace Tarvo.Game.Platform.Ads;

public enum AD_UNIT_TYPES { BANNER, INTERSTITIAL, REWARDED_VIDEO, NATIVE }

public enum AdStates { None, Loading, OnScreen }

/// <summary>The ad that a callback is about.</summary>
/// <param name="Placement">The text that its show was given; empty before.</param>
/// <param name="Revenue">In US dollars.</param>
/// <param name="CreativeIdentifier">The network's name for what was shown.</param>
public sealed record AdInfo(
    AD_UNIT_TYPES Type, string AdUnitId, string NetworkName, string Placement = "", double Revenue = 0, string RevenuePrecision = "exact",
    string CreativeIdentifier = "")
{
    public string AdFormat => $"{Type}";
}

/// <summary>
/// Brings the ads. Its events come on the main thread, never inside the call that causes them.
/// A reward comes before the ad is hidden, and an ad that was shown is no longer ready.
/// </summary>
public interface IAdNetwork
{
    event Action<bool> Initialized;
    event Action<AdInfo> Loaded, Displayed, RewardReceived, Hidden, RevenuePaid;
    event Action<AdInfo, StatusCode> LoadFailed, DisplayFailed;

    bool IsInitialized { get; }

    void Initialize();
    bool IsReady(AD_UNIT_TYPES type, string adUnitId);
    void Load(AD_UNIT_TYPES type, string adUnitId);
    void Show(AD_UNIT_TYPES type, string adUnitId, string placement);
}
