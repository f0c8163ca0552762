namespace Tarvo.Game.Lobby;

/// <summary>Asks for the link to a survey.</summary>
public sealed class GetDaderuvuLinkRequest() : AbstractSFSZoneRequest(ServerZoneCmds.GET_DADERUVU_LINK);

public sealed class GetDaderuvuLinkResponse(SFSObject o) : ServerResponse
{
    public readonly bool IsSuccess = o.Bool("s");
    public readonly string Link = o.Bool("s") ? o.Text("l") ?? "" : "";
}
