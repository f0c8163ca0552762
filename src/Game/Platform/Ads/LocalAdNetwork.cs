/*
 * Simulates an ad network inside the game, with switches that force each kind of failure. Load
 * puts the pair of type and ad unit into the ready set after a delay, and Show takes it out again
 * and either plays the ad or reports why it can't. The switches are read when the delayed callback
 * runs, so a change still affects calls already under way.
 */
namespace Tarvo.Game.Platform.Ads;

/// <summary>Makes the local ad network fail, to see what the game does then.</summary>
[ScriptablePath("", "LocalAdNetwork")]
public sealed class LocalAdNetworkConfigs : ScriptableSingletonRuntime<LocalAdNetworkConfigs>
{
    public bool FailStart { get; set; }
    public bool NoFill { get; set; }
    public bool FailDisplay { get; set; }
}

/// <summary>The local ad network: its full-screen ads are a <see cref="StandInVideo"/>, its banners only callbacks.</summary>
sealed class LocalAdNetwork : IAdNetwork
{
    const string Name = "local";
    const double LoadSeconds = 0.3;

    readonly HashSet<(AD_UNIT_TYPES, string)> ready = [];

    public event Action<bool>? Initialized;
    public event Action<AdInfo>? Loaded, Displayed, RewardReceived, Hidden, RevenuePaid;
    public event Action<AdInfo, StatusCode>? LoadFailed, DisplayFailed;

    public bool IsInitialized { get; private set; }

    static LocalAdNetworkConfigs Configs => LocalAdNetworkConfigs.Instance;

    /// <summary>
    /// Goes through After so that the event comes once the caller has returned, as IAdNetwork
    /// demands.
    /// </summary>
    public void Initialize() => ServiceHost.After(0, () =>
    {
        IsInitialized = !Configs.FailStart;
        Initialized?.Invoke(IsInitialized);
    });

    public bool IsReady(AD_UNIT_TYPES type, string adUnitId) => ready.Contains((type, adUnitId));

    public void Load(AD_UNIT_TYPES type, string adUnitId) => ServiceHost.After(LoadSeconds, () =>
    {
        var ad = new AdInfo(type, adUnitId, Name);
        if (Configs.NoFill)
        {
            LoadFailed?.Invoke(ad, StatusCode.NoFill);
            return;
        }
        ready.Add((type, adUnitId));
        Loaded?.Invoke(ad);
    });

    public void Show(AD_UNIT_TYPES type, string adUnitId, string placement)
    {
        var ad = new AdInfo(type, adUnitId, Name, placement);
        // The ad is used up at once, not in the callback: a second Show right after the first gets
        // FullscreenAdNotReady, and a forced display failure costs the ad as well.
        var wasReady = ready.Remove((type, adUnitId));
        ServiceHost.After(0, () =>
        {
            if (wasReady && !Configs.FailDisplay) Display(ad);
            else DisplayFailed?.Invoke(ad, wasReady ? StatusCode.AdDisplayFailed : StatusCode.FullscreenAdNotReady);
        });
    }

    void Display(AdInfo ad)
    {
        Displayed?.Invoke(ad);
        if (ad.Type == AD_UNIT_TYPES.BANNER) return;
        RevenuePaid?.Invoke(ad);
        var isRewarded = ad.Type == AD_UNIT_TYPES.REWARDED_VIDEO;
        StandInVideo.Play(isRewarded, onClosed: wasWatched =>
        {
            // The reward has to precede Hidden, since MaxMediator settles the result of the show
            // on Hidden.
            if (isRewarded && wasWatched) RewardReceived?.Invoke(ad);
            Hidden?.Invoke(ad);
        });
    }
}
