/*
 * Sits between the ad network and the game, and reduces the network's callbacks to OnInit,
 * OnLoadComplete and OnShowComplete. LoadAd and ShowAd start the work; the handlers attached in
 * the constructor finish it and keep one state per unit type. A rewarded show also carries a
 * provisional result, which each callback overwrites until CompleteShow reports it and clears it.
 */
namespace Tarvo.Game.Platform.Ads;

/// <summary>Turns the callbacks of the ad network into one result for each load and show, and a state for each unit type.</summary>
public sealed class MaxMediator
{
    readonly IAdNetwork network;
    readonly Dictionary<AD_UNIT_TYPES, AdStates> stateByAdUnitType = [];

    /// <summary>Types whose last ad failed to display, whatever the network says of its readiness.</summary>
    readonly HashSet<AD_UNIT_TYPES> needsNewLoad = [];

    /// <summary>How the running rewarded show would end now; none once it has ended.</summary>
    StatusCode? rewardedResult;

    public MaxMediator(IAdNetwork network)
    {
        this.network = network;
        network.Initialized += OnInitialized;
        network.Loaded += ad => CompleteLoad(ad.Type, new(StatusCode.Success, ad));
        network.LoadFailed += (ad, error) => CompleteLoad(ad.Type, new(error));
        network.Displayed += OnDisplayed;
        network.DisplayFailed += OnDisplayFailed;
        network.RewardReceived += _ => SetRewardedResult(StatusCode.Success);
        network.Hidden += CompleteShow;
    }

    public event Action<bool>? OnInit;
    public event Action<AD_UNIT_TYPES, AdLoadCompleteArgs>? OnLoadComplete;
    public event Action<AD_UNIT_TYPES, AdShowCompleteArgs>? OnShowComplete;

    public bool IsInited => network.IsInitialized;
    public bool IsConsentReady { get; private set; }

    public void Init() => network.Initialize();
    public AdStates GetAdState(AD_UNIT_TYPES type) => stateByAdUnitType.GetValueOrDefault(type);
    /// <summary>
    /// After a failed display this stays false for the whole type until LoadAd is called, even if
    /// the network still calls the ad ready.
    /// </summary>
    public bool IsLoaded(string adUnitId, AD_UNIT_TYPES type) => !needsNewLoad.Contains(type) && network.IsReady(type, adUnitId);

    public void LoadAd(string adUnitId, AD_UNIT_TYPES type)
    {
        if (type == AD_UNIT_TYPES.NATIVE) return;
        needsNewLoad.Remove(type);
        stateByAdUnitType[type] = AdStates.Loading;
        network.Load(type, adUnitId);
    }

    public void ShowAd(string adUnitId, AD_UNIT_TYPES type, string placement)
    {
        if (type == AD_UNIT_TYPES.NATIVE) return;
        // Opens the result for this show. A full run goes UnknownError here, UserSkipped once
        // displayed, Success on the reward; closing early leaves UserSkipped.
        if (type == AD_UNIT_TYPES.REWARDED_VIDEO) rewardedResult = StatusCode.UnknownError;
        network.Show(type, adUnitId, placement);
    }

    void OnInitialized(bool success)
    {
        // Set after a failed start too, and before OnInit, so its handlers already see it.
        IsConsentReady = true;
        OnInit?.Invoke(success);
    }

    void CompleteLoad(AD_UNIT_TYPES type, AdLoadCompleteArgs e)
    {
        // Only Loading is reset, so a load that ends while an ad is on screen leaves OnScreen in
        // place.
        if (GetAdState(type) == AdStates.Loading) stateByAdUnitType[type] = AdStates.None;
        OnLoadComplete?.Invoke(type, e);
    }

    void OnDisplayed(AdInfo ad)
    {
        stateByAdUnitType[ad.Type] = AdStates.OnScreen;
        if (ad.Type == AD_UNIT_TYPES.REWARDED_VIDEO) SetRewardedResult(StatusCode.UserSkipped);
    }

    void OnDisplayFailed(AdInfo ad, StatusCode error)
    {
        // Marked before the events below, so that a handler that calls LoadAd at once clears the
        // mark again.
        needsNewLoad.Add(ad.Type);
        if (ad.Type != AD_UNIT_TYPES.REWARDED_VIDEO)
        {
            // Nothing was shown, so nothing ends: it counts as a failed load.
            OnLoadComplete?.Invoke(ad.Type, new(error));
            return;
        }
        SetRewardedResult(error);
        CompleteShow(ad);
    }

    void SetRewardedResult(StatusCode status)
    {
        // Without a running show the callback is dropped, so a late reward can't reopen a result
        // already reported.
        if (rewardedResult != null) rewardedResult = status;
    }

    void CompleteShow(AdInfo ad)
    {
        var status = StatusCode.Success;
        if (ad.Type == AD_UNIT_TYPES.REWARDED_VIDEO)
        {
            // The show has already been reported; a Hidden after a failed display must not
            // complete it twice.
            if (rewardedResult == null) return;
            (status, rewardedResult) = (rewardedResult.Value, null);
        }
        stateByAdUnitType[ad.Type] = AdStates.None;
        OnShowComplete?.Invoke(ad.Type, new(status, ad.Placement));
    }
}
