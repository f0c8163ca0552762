using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using Tarvo.Game.Platform.Ads;

namespace Tarvo.Game.Shell.Ads;

/// <summary>Starts the ads with their remote settings, and decides whether an interstitial may interrupt the player.</summary>
public sealed class AdMedianHelper : SingletonMonobehaviour<AdMedianHelper>
{
    const float OverlaySeconds = 3;

    /// <summary>The place whose interstitial was wanted before it was loaded: it is tried again when that load ends.</summary>
    AD_PLACES? lastRequestedPlace;

    /// <summary>The open screen's own test whether an interstitial may show. It holds until another screen sets one.</summary>
    public Func<bool>? EvaluateAdEligibility { private get; set; }

    static AdMedian Admedian => AdMedian.Instance;

    /// <summary>Starts the ad network with the last valid settings, if there are any.</summary>
    public void Init()
    {
        if (Admedian.ADSettings == null && IsValidAdSettings(PlayerPrefsUtils.GetValue(PlayerPrefKeys.ADSettingsKey, ""), out var settings))
            Admedian.Init(settings);
    }

    public void LoadInterstitial(AD_PLACES place)
    {
        if (Admedian.IsInit && Admedian.IsConsentReady) Admedian.LoadInterstitial($"{place}");
    }

    /// <summary>True when an interstitial was asked to show now.</summary>
    public bool TryToShowInterstitial(AD_PLACES place)
    {
        lastRequestedPlace = null;
        var seesAds = GameManager.IsOffline || GameManager.Account is { CanRemoveAd: false };
        if (!GameManager.IsApplicationFocus || !seesAds || EvaluateAdEligibility?.Invoke() == false) return false;
        if (!Admedian.IsInit) Init();
        if (Admedian.CanShowAd($"{place}", checkFrequency: true) != StatusCode.Success) return false;
        if (!Admedian.IsLoaded($"{place}"))
        {
            lastRequestedPlace = place;
            LoadInterstitial(place);
            return false;
        }
        MenuManager.Loading(true, timeOut: OverlaySeconds);
        AnalyticFactory.ShowInterstitial($"{place}");
        Admedian.ShowInterstitial($"{place}");
        return true;
    }

    protected override void OnWake()
    {
        base.OnWake();
        Admedian.OnInit += () => Admedian.LoadRewardedVideo($"{AD_PLACES.main_lobby_rewarded_video}");
        Admedian.OnInterstitialLoadCompleteEvent += OnInterstitialLoadComplete;
        Admedian.OnInterstitialShowCompleteEvent += OnInterstitialShowComplete;
        StartRoutine(LoadAdSettings());
    }

    static bool IsValidAdSettings(string json, [NotNullWhen(true)] out AdSettingsResponseView? adSettings)
    {
        adSettings = null;
        try
        {
            if (json != "") adSettings = new(json);
        }
        catch (Exception e) when (e is JsonException or ArgumentException)
        {
            GameEngine.Current.Log.Exception(e);
        }
        return adSettings != null;
    }

    IEnumerator<Wait> LoadAdSettings()
    {
        yield return Wait.For(RemoteConfigManager.IsSynced);
        var json = RemoteConfigManager.GetConfig(RemoteConfigKeys.ADS_CONFIG, "");
        if (!IsValidAdSettings(json, out _))
        {
            Engine.Log.Error($"Invalid adSettings : {json}");
            yield break;
        }
        PlayerPrefsUtils.SetValue(PlayerPrefKeys.ADSettingsKey, json);
        if (Admedian.IsConsentReady) Init();
    }

    void OnInterstitialLoadComplete(object? sender, AdLoadCompleteArgs e)
    {
        var place = lastRequestedPlace;
        lastRequestedPlace = null;
        if (!e.IsSuccess) AnalyticFactory.InterstitialShowComplete(e.Status);
        else if (place != null) TryToShowInterstitial(place.Value);
    }

    static void OnInterstitialShowComplete(object? sender, AdShowCompleteArgs e)
    {
        MenuManager.Loading(false);
        AnalyticFactory.InterstitialShowComplete(e.Status);
    }
}

sealed class AdsStartup : Startup
{
    public override void Run() => AdMedianHelper.Instance.Touch();
}
