using Tarvo.Game.Lobby;
using Tarvo.Game.Tables.Messages;

namespace Tarvo.Game.Tables;

// The wait for a room, and what becomes of one that comes after the player has given up.
partial class GameRoomController
{
    static readonly Menus[] roomScreens = [Menus.GameTable, Menus.HorseRace, Menus.PlinkoOnline];

    /// <summary>The server may still bring the room.</summary>
    bool isWaitGivenUp;

    /// <summary>The room that was joined last came too late and is being left. It has no screen.</summary>
    bool isUnseen;

    /// <summary>Covers the screen until the server lets the player into a room. The latest wish counts.</summary>
    public void AwaitRoom()
    {
        isWaitGivenUp = false;
        MenuManager.AwaitAnswer(() => isWaitGivenUp = true);
    }

    /// <summary>Leaves a room for which nobody waits any more, unless the player has a stake in its game.</summary>
    bool TryLeaveUnseen(RoomParser room)
    {
        var isUnwanted = isWaitGivenUp && !isKnockoutPlayer && !(room.IsPlaying && GameManager.Account is { IsMyselfPlayer: true });
        isWaitGivenUp = false;
        if (!isUnwanted) return false;
        // The server has taken the player out of the room that is still on screen.
        if (GameManager.GameStatus == GAME_STATUSES.ONLINE && roomScreens.Any(MenuManager.IsMenuShowing)) CloseGame();
        isLeaving = isScreenGone = isUnseen = true;
        new CustomLeaveGameRequest(room.IsPlaying).Send();
        return true;
    }

    /// <summary>The server has refused to let the player out. If the game has begun, the stake is paid, and the table is shown.</summary>
    void KeepUnseen(LeaveRoomFailedReasons reason)
    {
        isScreenGone = isUnseen = false;
        if (reason == LeaveRoomFailedReasons.IS_PLAYING_NOT_MATCH && ConnectionManager.LastJoinedRoom is { } room)
            new ReconnectGameRequest(room.Id).Send();
    }
}
