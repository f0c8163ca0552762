namespace Tarvo.Game.Tables.Messages;

/// <summary>The player has missed a turn. The server plays for them until they sit back.</summary>
public sealed class UpFromSitViewModel : ServerResponse;

public sealed class SitBackViewModel : ServerResponse;

public sealed class SitBackRequest() : AbstractSFSGameRequest(ServerGameCmds.SIT_BACK);

/// <param name="isPlaying">Whether the player sees a game running. The server refuses when it knows better.</param>
public sealed class CustomLeaveGameRequest(bool isPlaying) : AbstractSFSZoneRequest(ServerZoneCmds.CUSTOM_LEAVE_ROOM)
{
    /// <summary>Whether the player seems to have left the computer. Friends then wait a while for them.</summary>
    public bool IsAway { get; init; }

    public override SFSObject Params => new SFSObject().PutBool("isPlaying", isPlaying).PutBool("isAway", IsAway);
}

public sealed class CustomLeaveRoomFailedViewModel(SFSObject o) : ServerResponse
{
    public readonly LeaveRoomFailedReasons Reason = (LeaveRoomFailedReasons)o.Int("errorCode");
}

public sealed class SendGiftViewModel(SFSObject o) : ServerResponse
{
    /// <summary>The sender sees the gift at once.</summary>
    public SendGiftViewModel(SendGiftRequest request) : this(request.Params) { }

    public readonly int SenderPlayerId = o.Int("senderPlayerId");
    public readonly int[] ToPlayers = o.Ints("toPlayers") ?? [];
    public readonly int GiftId = o.Int("giftId");
}

public sealed class SendGiftRequest(int senderPlayerId, int[] toPlayers, int giftId) : AbstractSFSGameRequest(ServerGameCmds.SEND_GIFT)
{
    public override SFSObject Params => new SFSObject()
        .PutInt("senderPlayerId", senderPlayerId)
        .PutInts("toPlayers", toPlayers)
        .PutInt("giftId", giftId);
}
