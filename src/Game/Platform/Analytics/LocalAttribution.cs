using Tarvo.Game.Platform.Ads;

namespace Tarvo.Game.Platform.Analytics;

/// <summary>No campaign brings anybody to a desktop: every install is organic, and what is tracked goes to the event file.</summary>
sealed class LocalAttribution : IAttributionService
{
    static IAnalyticsService Events => PlatformServices.Instance.Analytics;

    public void Start(GameConfigs.AttributionBuildConfigs configs, Action<Attribution> onChanged) { }
    public void GetAttribution(Action<Attribution> answer) => ServiceHost.After(0, () => answer(new("Organic", "Organic")));
    public void GetDeviceId(Action<string> answer) => ServiceHost.After(0, () => answer(Secrets.StoredId("attribution_install_id")));
    public void GetAdvertisingId(Action<string> answer) => ServiceHost.After(0, () => answer(""));
    public void SetPushToken(string token) => Events.LogEvent("attribution_push", [("hash", Secrets.Hash(token))]);

    public void TrackEvent(string token)
    {
        if (token != "") Events.LogEvent("attribution_event", [("event", token)]);
    }

    public void TrackAdRevenue(string source, string currency, AdInfo ad) => Events.LogEvent("attribution_ad_revenue",
    [
        ("source", source), ("revenue", ad.Revenue), ("currency", currency),
        ("unit", ad.AdUnitId), ("placement", ad.Placement), ("network", ad.NetworkName),
    ]);
}
