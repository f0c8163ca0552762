/*
 * Asks the server how many players there are, and reads both counts from its answer once, on
 * construction.
 */
namespace Tarvo.Game.Lobby;

public sealed class GetOnlinePeopleRequest() : AbstractSFSZoneRequest(ServerZoneCmds.GET_ONLINE_PEOPLE);

public sealed class SetOnlinePeopleViewModel(SFSObject o) : ServerResponse
{
    public readonly int TotalCount = o.Int("totalCount");
    public readonly int OnlineCount = o.Int("onlineCount");
}
