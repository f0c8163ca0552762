/*
 * Turns room and user events into typed objects for the channels in ServerChannels. Each class
 * reads its values by key once, at construction, and doesn't keep the event. The updates of
 * variables carry only the names that changed, so a listener first asks whether a name concerns it
 * and then reads the new value from the room or user.
 */
namespace Tarvo.Game.Server.Rooms;

/// <summary>
/// Joining, adding and removing a room share this type, so only the channel tells which of them
/// happened.
/// </summary>
public sealed class RoomChangeViewModel(SFSEvent e) : ServerResponse
{
    public readonly SFSRoom Room = e.Get<SFSRoom>("room")!;
}

public sealed class CreateRoomErrorViewModel(SFSEvent e) : ServerResponse
{
    public readonly string? Error = e.Get<string>("error");
}

public sealed class RoomGroupSubscriptionViewModel(SFSEvent e) : ServerResponse
{
    public readonly string? GroupId = e.Get<string>("groupId");

    /// <summary>The server confirms every return from a game room by subscribing the client to the lobby's group.</summary>
    public bool IsLobby => GroupId == "default";
}

public sealed class RoomVariableUpdateViewModel(SFSEvent e) : ServerResponse
{
    public readonly SFSRoom Room = e.Get<SFSRoom>("room")!;
    public readonly IReadOnlyCollection<string> ChangedVars = e.Get<IReadOnlyCollection<string>>("changedVars")!;

    /// <summary>
    /// Matches whole names and stops at the first hit. If only the second of two given names has
    /// changed, the first pass finds nothing and the second returns true; without names the result
    /// is false.
    /// </summary>
    public bool AnyVarsChanged(params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
        {
            if (ChangedVars.Contains(name)) return true;
        }
        return false;
    }
}

/// <summary>
/// Serves both entering and leaving; the channel makes the difference.
/// </summary>
public sealed class UserEnterExitRoomViewModel(SFSEvent e) : ServerResponse
{
    public readonly SFSUser User = e.Get<SFSUser>("user")!;
    public readonly SFSRoom Room = e.Get<SFSRoom>("room")!;
}

public sealed class SpectatorToPlayerViewModel(SFSEvent e) : ServerResponse
{
    public readonly SFSUser User = e.Get<SFSUser>("user")!;
    public readonly SFSRoom Room = e.Get<SFSRoom>("room")!;
    public readonly int PlayerId = e.Get<int>("playerId");
}

public sealed class UserVariableUpdateViewModel(SFSEvent e) : ServerResponse
{
    public readonly SFSUser User = e.Get<SFSUser>("user")!;
    public readonly IReadOnlyCollection<string> ChangedVars = e.Get<IReadOnlyCollection<string>>("changedVars")!;

    /// <summary>One of the premium features that end by themselves got a new end.</summary>
    public bool IsMembershipFeatureUpdated => ChangedVars.Any(name => name is
        UserVariableNames.ADD_BUDDY_FINISH_TIME or UserVariableNames.DISCOVERY_HIGHLIGHT_FINISH_TIME or
        UserVariableNames.PRIVATE_TABLE_FINISH_TIME or UserVariableNames.REMOVE_ADS_FINISH_TIME or
        UserVariableNames.SPECIAL_BADGES_FINISH_TIME or UserVariableNames.WHO_VIEW_FINISH_TIME);
}
