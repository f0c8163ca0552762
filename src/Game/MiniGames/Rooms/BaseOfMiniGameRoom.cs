using Tarvo.Game.Lobby;
using Tarvo.Game.Shell.Ads;
using Tarvo.Game.Tables;
using Tarvo.Game.Tables.Chat;
using Tarvo.Game.Tables.Seats;
using Tarvo.Game.Tables.Voice;

namespace Tarvo.Game.MiniGames.Rooms;

/// <summary>The screen of a room in which many play one mini-game: its seats, and the chat, voice and challenges of a table.</summary>
public abstract class BaseOfMiniGameRoom<TSeat> : BaseOfMenu, IChallengeable where TSeat : RoomSeat, new()
{
    SFSRoom? room;

    protected BaseOfMiniGameRoom(int seats) => Players = [.. Enumerable.Range(1, seats).Select(seat => new TSeat { PlayerId = seat })];

    public event Action? OnPlayersUpdate;

    /// <summary>In the order of their numbers. The layout places all of them.</summary>
    public IReadOnlyList<TSeat> Players { get; }

    public IEnumerable<PlayerBase> PlayerBases => Players;

    public TSeat? GetPlayerByDbId(int dbId)
    {
        var name = $"{dbId}";
        return Players.FirstOrDefault(seat => seat.PlayerProp?.Name == name);
    }

    public override void ReturnPreviousMenu() => GameManager.RoomController.LeaveGame(displaySurePopup: false, checkIsPlaying: false);

    /// <summary>Emoji, chat and, where there is voice, its switch.</summary>
    protected static RowLayout TalkButtons() =>
        Row(new VoiceChatButton(), ChatButtons.Emoji().Sized(84, 84), ChatButtons.Chat().Sized(84, 84)).Gaps(16);

    /// <summary>It shows nothing, and belongs among the parts of the layout.</summary>
    protected OpacityGroup RoomServices() => Group(
        new PublicChatController { GetPlayerPublicChat = dbId => GetPlayerByDbId(dbId)?.Bubble },
        new TableVoiceController(() => Players),
        new ChallengeSendController(this));

    protected override void OnAfterShow(Action onComplete, object? param)
    {
        AdMedianHelper.Instance.EvaluateAdEligibility = () => false;
        Listen(ServerChannels.OnUserEnterRoom, UpdatePlayerList);
        Listen(ServerChannels.OnUserExitRoom, UpdatePlayerList);
        Listen(ServerChannels.OnSpectatorToPlayer, UpdatePlayerList);
        room = ConnectionManager.LastJoinedRoom;
        UpdatePlayerList();
        base.OnAfterShow(onComplete, param);
    }

    // Gives up the seat, or the player, who no longer sees it, could enter no other room.
    protected override void OnAfterHide(Action onComplete)
    {
        if (room != null && room == ConnectionManager.LastJoinedRoom) GameManager.RoomController.LeaveClosedRoom();
        base.OnAfterHide(onComplete);
    }

    // A challenge leads from one room straight into another.
    protected override void OnShowAgain(object? param)
    {
        if (room == ConnectionManager.LastJoinedRoom) return;
        room = ConnectionManager.LastJoinedRoom;
        UpdatePlayerList();
        OnRoomChanged();
    }

    /// <summary>The screen has stayed open, and its seats show the new room.</summary>
    protected virtual void OnRoomChanged() { }

    void UpdatePlayerList()
    {
        // A player who has left still sees the room fade out, with everybody in it.
        if (ConnectionManager.LastJoinedRoom == null) return;
        var users = RoomParser.MyCurrentRoomUserList;
        foreach (var seat in Players) seat.PlayerProp = users.Find(user => user.PlayerId == seat.PlayerId);
        OnPlayersUpdate?.Invoke();
    }
}
