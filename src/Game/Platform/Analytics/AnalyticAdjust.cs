/*
 * Passes game events, ad revenue and the push token to the attribution service, and sends the
 * player's attribution to the game server. The constructor asks for the attribution and two ids,
 * whose callbacks may come in any order; each one calls TryToSend, which waits until all three are
 * there. The server's answer arrives in OnSetAdjustAttribute, which stores the success for later
 * runs.
 */
using Tarvo.Game.Platform.Ads;

namespace Tarvo.Game.Platform.Analytics;

/// <summary>Feeds the attribution service, and tells the game server once per install where the player came from.</summary>
sealed class AnalyticAdjust : IAnalytic
{
    const string NoId = "n/a";

    readonly IAttributionService service = PlatformServices.Instance.Attribution;
    Attribution? attribution;
    string? adId, googleAdId;
    bool isRequestInProgress;

    public AnalyticAdjust()
    {
        service.Start(Configs, AttributionChangedCallback);
        // Once a success is stored, the ids are not asked for and stay null, so TryToSend sends
        // nothing in later runs.
        if (IsAttributationSend) return;
        service.GetAttribution(AttributionChangedCallback);
        service.GetDeviceId(id => Take(ref adId, id));
        service.GetAdvertisingId(id => Take(ref googleAdId, id));
    }

    static GameConfigs.AttributionBuildConfigs Configs => GameConfigs.Instance.AttributionBuildConfig;

    static bool IsAttributationSend
    {
        get => PlayerPrefsUtils.GetValue(PlayerPrefKeys.AttributionSend, false);
        set => PlayerPrefsUtils.SetValue(PlayerPrefKeys.AttributionSend, value);
    }

    public void GameSceneLoaded() => PlatformChannels.OnSetAdjustAttribute.AddListener(OnSetAdjustAttribute);
    public void GameFinish(GAME_STATUSES gameStatus, GAME_TYPES gameType) => service.TrackEvent(Configs.GameFinish);
    public void OnAdRevenuePaidEvent(AdInfo adInfo) => service.TrackAdRevenue("applovin_max_sdk", "USD", adInfo);
    public void SetPushToken(string pushToken) => service.SetPushToken(pushToken);

    public void LevelUp(int level)
    {
        service.TrackEvent(Configs.LevelUp);
        // A level without a token, or with an empty one, sends just the general event above.
        if (Configs.LevelUpThresholds.GetValueOrDefault(level) is { Length: > 0 } token) service.TrackEvent(token);
    }

    void AttributionChangedCallback(Attribution changed)
    {
        attribution = changed;
        TryToSend();
    }

    void Take(ref string? held, string id)
    {
        // An empty id becomes n/a, because null means that the answer is still awaited and would
        // block the request.
        held = id == "" ? NoId : id;
        TryToSend();
    }

    void TryToSend()
    {
        if (isRequestInProgress || attribution == null || adId == null || googleAdId == null) return;
        isRequestInProgress = true;
        new SetAdjustAttributeRequest(attribution, adId, googleAdId).Send();
    }

    void OnSetAdjustAttribute(SetAdjustAttributeResponse response)
    {
        if (response.IsSuccess) IsAttributationSend = true;
        // Cleared after a failure too, so that the next callback with an attribution or id can
        // send again.
        isRequestInProgress = false;
    }
}
