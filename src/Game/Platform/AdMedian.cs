/*
 * Stands between the game, which names places, and a mediator, which knows ad units and their
 * types. Init stores the settings and starts the mediator; a load or show is then checked against
 * those settings before it is passed on. Refusals go through the same reporting methods as the
 * mediator's results, so listeners handle both alike. A successful show is recorded in the
 * settings, which later checks consult.
 */
using Tarvo.Game.Platform.Ads;
using static Tarvo.Game.Platform.Ads.AD_UNIT_TYPES;

namespace Tarvo.Game.Platform;

/// <summary>
/// Loads and shows ads by the name of their place, within the limits of the ad settings.
/// Results, refusals among them, only ever come back as events.
/// </summary>
public sealed class AdMedian
{
    const string ConsentKey = "isConsentReady";

    static readonly double[] retrySeconds = [10, 20, 30, 60];
    static readonly EngineLocal<AdMedian> instance = new(() => new());

    readonly MaxMediator mediator = new(PlatformServices.Instance.AdNetwork);
    int failedStarts;

    /// <summary>
    /// Subscribes before Init can start the mediator, so that even an immediate result is heard.
    /// </summary>
    AdMedian()
    {
        mediator.OnLoadComplete += ReportLoad;
        mediator.OnShowComplete += OnShowComplete;
        mediator.OnInit += HandleInitResult;
    }

    public event Action? OnInit;
    public event EventHandler<AdLoadCompleteArgs>? OnRewardedVideoLoadCompleteEvent, OnInterstitialLoadCompleteEvent, OnBannerLoadCompleteEvent;
    public event EventHandler<AdShowCompleteArgs>? OnRewardedVideoShowCompleteEvent, OnInterstitialShowCompleteEvent, OnBannerShowCompleteEvent;

    public static AdMedian Instance => instance.Value;

    /// <summary>Whether this platform can show ads.</summary>
    public static bool IsSupported => true;

    public static bool IsAnyFullScreenAdOn =>
        Instance.mediator.GetAdState(INTERSTITIAL) == AdStates.OnScreen
        || Instance.mediator.GetAdState(REWARDED_VIDEO) == AdStates.OnScreen;

    /// <summary>None before <see cref="Init"/>.</summary>
    public AdSettingsResponseView? ADSettings { get; private set; }

    public bool IsInit => mediator.IsInited;
    public bool IsAutoLoadEnable => ADSettings?.IsAutoLoadEnable == true;

    /// <summary>The ad network was asked to start before on this computer, so it may start by itself.</summary>
    public bool IsConsentReady
    {
        // Either source is enough, so storing false does not turn this off while the mediator
        // itself reports consent.
        get => PlayerPrefsUtils.GetValue(ConsentKey, false) || mediator.IsConsentReady;
        set => PlayerPrefsUtils.SetValue(ConsentKey, value);
    }

    /// <summary>Starts the ad network, and tries again for as long as that fails.</summary>
    public void Init(AdSettingsResponseView adSettings)
    {
        // The first settings stay in force; a second call changes nothing and does not start the
        // mediator again.
        if (ADSettings != null)
        {
            Logger.LogWarning("Adsettings is already set. Do not call multiple times", LOG_TAGS.ADS);
            return;
        }
        // Set before the mediator starts, because the checks that follow a successful start rely
        // on the settings being there.
        ADSettings = adSettings;
        mediator.Init();
    }

    public void LoadInterstitial(string place) => Load(place, INTERSTITIAL);
    public void ShowInterstitial(string place) => Show(place, INTERSTITIAL);
    public void LoadRewardedVideo(string place) => Load(place, REWARDED_VIDEO);
    public void ShowRewardedVideo(string place) => Show(place, REWARDED_VIDEO);

    /// <summary>
    /// Asks about the ad unit, so one loaded ad makes every place with that unit and type count as
    /// loaded. An unknown place, or a call before Init, gives false.
    /// </summary>
    public bool IsLoaded(string place) => ADSettings?.GetAdPlace(place) is { } ad && mediator.IsLoaded(ad.AdUnitId, ad.AdUnitType);

    /// <summary>
    /// The state is kept by ad type: a load begun for another place of the same type counts too.
    /// </summary>
    public bool IsLoadInProgress(string place) =>
        ADSettings?.GetAdPlace(place) is { } ad && mediator.GetAdState(ad.AdUnitType) == AdStates.Loading;

    /// <summary>
    /// The first failing check decides the answer. Frequency is optional, so that an ad can be
    /// loaded while its pause still runs.
    /// </summary>
    public StatusCode CanShowAd(string place, bool checkFrequency)
    {
        if (!IsInit) return StatusCode.NotInitiatedYet;
        if (ADSettings!.GetAdPlace(place) is not { } ad) return StatusCode.PlaceNotExist;
        // The limit itself is already too many: with a MaxDisplay of 3, a DisplayCount of 3 is
        // refused.
        if (ad.DisplayCount >= ad.MaxDisplay) return StatusCode.MaxDisplayCountReached;
        // A type without settings is treated like one that is switched off.
        if (ADSettings.GetAdSettingsByUnitType(ad.AdUnitType) is not { Status: true } unit) return StatusCode.AdUnitDisabled;
        if (checkFrequency && !unit.DoesFrequencyReady) return StatusCode.AdUnitFrequencyNotReady;
        if (checkFrequency && !ad.DoesFrequencyReady) return StatusCode.AdPlaceFrequencyNotReady;
        return StatusCode.Success;
    }

    /// <summary>
    /// Replaces only a Success: asking for an interstitial at a rewarded video place gives
    /// AdUnitTypeMismatch, while earlier refusals pass unchanged.
    /// </summary>
    StatusCode Check(string place, AD_UNIT_TYPES type, bool checkFrequency) => CanShowAd(place, checkFrequency) switch
    {
        StatusCode.Success when ADSettings!.GetAdPlace(place)!.AdUnitType != type => StatusCode.AdUnitTypeMismatch,
        var status => status,
    };

    void Load(string place, AD_UNIT_TYPES type)
    {
        var status = Check(place, type, checkFrequency: false);
        // An ad that is already loaded is reported at once as a Success, without new ad info.
        if (status != StatusCode.Success || IsLoaded(place)) ReportLoad(type, new(status));
        // A running load reports by itself, and an ad that is on screen has to end first.
        else if (mediator.GetAdState(type) == AdStates.None) mediator.LoadAd(ADSettings!.GetAdPlace(place)!.AdUnitId, type);
    }

    void Show(string place, AD_UNIT_TYPES type)
    {
        // Refusals from Check come first, then an ad on screen, and only then a missing load.
        var status = Check(place, type, checkFrequency: true) switch
        {
            StatusCode.Success when IsAnyFullScreenAdOn => StatusCode.FullScreenAdAlreadyOnScreen,
            StatusCode.Success when !IsLoaded(place) => StatusCode.AdNotLoadedYetForShowing,
            var verdict => verdict,
        };
        if (status == StatusCode.Success) mediator.ShowAd(ADSettings!.GetAdPlace(place)!.AdUnitId, type, place);
        else OnShowComplete(type, new(status, place));
    }

    void HandleInitResult(bool success)
    {
        if (!success)
        {
            // Failures wait 10, 20, 30 and 60 seconds in turn; from the fifth on, Math.Min keeps
            // the index at 3, so the wait stays at 60.
            ServiceHost.After(retrySeconds[Math.Min(failedStarts++, retrySeconds.Length - 1)], mediator.Init);
            return;
        }
        // Unsubscribes only after a success, since the retries need this handler to hear the next
        // failure.
        mediator.OnInit -= HandleInitResult;
        IsConsentReady = true;
        EventUtils.FireEventInTryCatch(OnInit);
    }

    void ReportLoad(AD_UNIT_TYPES type, AdLoadCompleteArgs e)
    {
        if (type == INTERSTITIAL) EventUtils.FireEventInTryCatch(OnInterstitialLoadCompleteEvent, this, e);
        if (type == REWARDED_VIDEO) EventUtils.FireEventInTryCatch(OnRewardedVideoLoadCompleteEvent, this, e);
        if (type == BANNER) EventUtils.FireEventInTryCatch(OnBannerLoadCompleteEvent, this, e);
    }

    void OnShowComplete(AD_UNIT_TYPES type, AdShowCompleteArgs e)
    {
        // Recorded before the events fire, so a listener that asks CanShowAd at once is judged
        // with this show included. Refused and failed shows are not recorded.
        if (e.IsSuccess) ADSettings!.Showed(e.Place);
        if (type == INTERSTITIAL) EventUtils.FireEventInTryCatch(OnInterstitialShowCompleteEvent, this, e);
        if (type == REWARDED_VIDEO) EventUtils.FireEventInTryCatch(OnRewardedVideoShowCompleteEvent, this, e);
        if (type == BANNER) EventUtils.FireEventInTryCatch(OnBannerShowCompleteEvent, this, e);
    }
}
