/*
 * Asks the server for the players met recently and reads its answer, turning each object under
 * "pl" into a player whose values are read from short keys during construction.
 */
namespace Tarvo.Game.Social;

public sealed class RecentPlayedRequest() : AbstractSFSZoneRequest(ServerZoneCmds.GET_RECENT_PLAYED);

/// <summary>Whom the player has met at tables of late.</summary>
public sealed class RecentPlayedViewModel(SFSObject o) : ServerResponse
{
    public readonly List<RecentPlayedPlayer> Players = o.ReadableObjects("pl", player => new RecentPlayedPlayer(player));
}

public sealed class RecentPlayedPlayer(SFSObject o)
{
    public readonly int UserId = o.Int("uid");
    public readonly GAME_TYPES GameType = (GAME_TYPES)o.Int("gt");
    /// <summary>
    /// Sent as milliseconds and kept in UTC, which is what TimeAgo.Of takes.
    /// </summary>
    public readonly DateTime EndDate = DateUtils.MillisecondToUtcTime(o.Long("ed"));
    public readonly string FirstName = o.Text("fn", "");
    public readonly string ProfilePhoto = o.Text("pp", "");
    public readonly long Chip = o.Long("ch");
    /// <summary>
    /// Settable, unlike the values around it, so a row can note a request sent after the list was
    /// read.
    /// </summary>
    public bool IsBuddyRequestAlreadySend { get; set; } = o.Bool("br");
    public readonly int Level = o.Int("lv");
    public readonly string? DisplayBadge = o.ProfileBadge("bi");
}
