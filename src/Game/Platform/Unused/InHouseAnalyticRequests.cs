/*
 * Builds requests that report named events under one server command: the base class puts in the
 * event's name, and a subclass adds its own fields.
 */
namespace Tarvo.Game.Platform.Unused;

/// <summary>An event that the game's own server counts.</summary>
public abstract class BaseOfInHouseAnalyticRequest() : AbstractSFSZoneRequest(ServerZoneCmds.PURCHASE_FUNNEL)
{
    public abstract string EventName { get; }
    public override SFSObject Params => new SFSObject().PutText("event_name", EventName);
}

/// <summary>What an ad has earned.</summary>
public sealed class ImpressionAdRevenue(string adUnitFormat, double revenue, string currency) : BaseOfInHouseAnalyticRequest
{
    public override string EventName => "impression_ad_revenue";

    /// <summary>
    /// Starts from the base's object, so that event_name goes along. Each read builds a new one.
    /// </summary>
    public override SFSObject Params => base.Params
        .PutDouble("publisher_revenue", revenue).PutText("adunit_format", adUnitFormat).PutText("currency", currency);
}
