using Tarvo.Game.Platform.Ads;

namespace Tarvo.Game.Platform.Analytics;

/// <summary>Which campaign brought this install.</summary>
public sealed record Attribution(
    string? TrackerName, string? Network, string? Campaign = null,
    string? AdGroup = null, string? Creative = null, string? ClickLabel = null);

/// <summary>Every answer comes on the main thread, after the call has returned. An id that the device lacks is empty.</summary>
public interface IAttributionService
{
    void Start(GameConfigs.AttributionBuildConfigs configs, Action<Attribution> onChanged);
    void GetAttribution(Action<Attribution> answer);
    void GetDeviceId(Action<string> answer);
    void GetAdvertisingId(Action<string> answer);
    void TrackEvent(string token);
    void TrackAdRevenue(string source, string currency, AdInfo ad);
    void SetPushToken(string token);
}

public sealed class SetAdjustAttributeRequest(Attribution attribution, string adId, string googleAdId)
    : AbstractSFSZoneRequest(ServerZoneCmds.SET_ADJUST_ATTRIBUTE)
{
    public override bool IsCacheable => true;

    public override SFSObject Params => new SFSObject()
        .PutText("trackerName", attribution.TrackerName)
        .PutText("adjustDeviceId", adId)
        .PutText("googlePlayAdid", googleAdId)
        .PutText("idfa", "")
        .PutText("network", attribution.Network)
        .PutText("campaing", attribution.Campaign)
        .PutText("adGroup", attribution.AdGroup)
        .PutText("creative", attribution.Creative)
        .PutText("clickLabel", attribution.ClickLabel)
        .PutText("plugin", "adjust");
}

public sealed class SetAdjustAttributeResponse(SFSObject o) : ServerResponse
{
    public readonly bool IsSuccess = o.Bool("isSuccess", false);
}
