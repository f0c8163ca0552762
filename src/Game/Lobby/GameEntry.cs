using Tarvo.Game.Tables;

namespace Tarvo.Game.Lobby;

/// <summary>
/// A request that brings the player to a table. The server answers by letting the player into a room; until then
/// the game shows that it waits.
/// </summary>
/// <param name="path">How the player got there, for the statistics.</param>
public abstract class BaseOfGameRequest(string cmd, JoinPath path = JoinPath.none) : AbstractSFSZoneRequest(cmd)
{
    /// <summary>False for what has a waiting screen of its own.</summary>
    protected virtual bool ShowLooading => true;

    public override void Send()
    {
        base.Send();
        if (ShowLooading) GameRoomController.Instance.AwaitRoom();
        if (path != JoinPath.none) AnalyticFactory.JoinGame(path);
    }
}

/// <summary>Any free place: in one group of rooms, at one game, or anywhere.</summary>
public sealed class QuickPlayRequest : BaseOfGameRequest
{
    readonly string? groupId;
    readonly GAME_TYPES? gameType;

    public QuickPlayRequest(GAME_TYPES? gameType, JoinPath path) : base(ServerZoneCmds.QUICK_PLAY, path) => this.gameType = gameType;
    public QuickPlayRequest(string groupId, JoinPath path) : base(ServerZoneCmds.QUICK_PLAY, path) => this.groupId = groupId;

    public override SFSObject Params
    {
        get
        {
            var o = new SFSObject();
            if (!string.IsNullOrEmpty(groupId)) o.PutText("groupId", groupId);
            if (gameType is { } type) o.PutInt("gameType", (int)type);
            return o;
        }
    }
}

/// <summary>Sits down with a buddy, or looks on.</summary>
public sealed class JoinFriendGameRequest(int gameRoomId, JoinPath path = JoinPath.join_buddy)
    : BaseOfGameRequest(ServerZoneCmds.JOIN_GAME, path)
{
    public override SFSObject Params => new SFSObject().PutInt("gameRoomId", gameRoomId);
}

/// <summary>Back to a game that the player has lost the connection to.</summary>
public sealed class ReconnectGameRequest(int gameRoomId) : BaseOfGameRequest(ServerZoneCmds.RECONNECT_GAME)
{
    public override SFSObject Params => new SFSObject().PutInt("gameRoomId", gameRoomId);
}

/// <param name="finishScoreIndex">Which of the group's ends the player has chosen.</param>
public sealed class CreatePrivateGameRequest(string groupId, int finishScoreIndex)
    : BaseOfGameRequest(ServerZoneCmds.CREATE_DYNAMIC_PRIVATE_GAME, JoinPath.create_private_game)
{
    public override SFSObject Params => new SFSObject().PutText("groupId", groupId).PutInt("finishScoreIndex", finishScoreIndex);
}

/// <summary>The table's creator removes a player.</summary>
/// <param name="userId">The player's database id.</param>
public sealed class KickUserInGameRequest(int userId) : AbstractSFSZoneRequest(ServerZoneCmds.KICK_USER_FROM_GAME_ROOM)
{
    public override SFSObject Params => new SFSObject().PutInt("userId", userId);
}
