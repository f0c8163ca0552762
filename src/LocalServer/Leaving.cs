namespace Tarvo.LocalServer;

/// <summary>Leaves any room for the lobby, and there the seat that friends still keep.</summary>
sealed class Leaving : Feature
{
    public Leaving() => On(CUSTOM_LEAVE_ROOM, Leave);

    void Leave(Player player, SFSObject o)
    {
        if (player.Room is not { } room)
        {
            if (!Server.Get<GameTables>().TryGiveUp(player)) Refuse(player, LeaveRoomFailedReasons.ALREADY_LEAVED);
        }
        // The game began meanwhile, and leaving it costs chips.
        else if (room.IsPlaying && !o.Bool("isPlaying")) Refuse(player, LeaveRoomFailedReasons.IS_PLAYING_NOT_MATCH);
        else if (o.Bool("isAway") && Server.Get<GameTables>().Of(player) is { } table) table.StepAside(player);
        else room.ExitToLobby(player);
    }

    static void Refuse(Player player, LeaveRoomFailedReasons reason) =>
        player.Send(LEAVE_ROOM_FAILED, new SFSObject().PutInt("errorCode", (int)reason));
}
