namespace Tarvo.Game.Account;

/// <summary>Calls a buddy who is not in the game.</summary>
public sealed class SendPushNotificatonRequest(SendPushNotificatonRequest.CAUSES cause, int toDbId) : AbstractSFSZoneRequest(ServerZoneCmds.SEND_PUSH_NOTIFICATION)
{
    public enum CAUSES { CHALLENGE_SEND }

    public override SFSObject Params => new SFSObject().PutInt("cause", (int)cause).PutInt("toUserId", toDbId);

    public override void Send()
    {
        // So that nobody is called twice.
        GameManager.Notifications?.PushSendBuddyDbIds.Add(toDbId);
        base.Send();
    }
}

/// <param name="isFinished">False when the player has left it early.</param>
public sealed class TutorialFinishRequest(TUTORIAL_TYPES tutorialType, bool isFinished) : AbstractSFSZoneRequest(ServerZoneCmds.TUTORIAL_FINISH)
{
    public override SFSObject Params => new SFSObject().PutInt("gameType", (int)tutorialType).PutBool("isFinished", isFinished);
}

/// <summary>Gives a buddy chips, as the settings allow it.</summary>
public sealed class SendChipRequest(int targetUserId) : AbstractSFSZoneRequest(ServerZoneCmds.SEND_CHIP)
{
    public override SFSObject Params => new SFSObject().PutInt("tid", targetUserId);
}

/// <summary>What the player thinks of the game.</summary>
/// <param name="place">Where the player was asked.</param>
public sealed class RateUsRequest(int rate, string place, string description) : AbstractSFSZoneRequest(ServerZoneCmds.RATE_US)
{
    public override SFSObject Params => new SFSObject().PutInt("result", rate).PutText("place", place).PutText("message", description);
}

public sealed class GetOnlinePeopleRequest() : AbstractSFSZoneRequest(ServerZoneCmds.GET_ONLINE_PEOPLE);

public sealed class SetOnlinePeopleViewModel(SFSObject o) : ServerResponse
{
    public readonly int TotalCount = o.Int("totalCount");
    public readonly int OnlineCount = o.Int("onlineCount");
}

/// <summary>Asks for the link to a survey.</summary>
public sealed class GetDaderuvuLinkRequest() : AbstractSFSZoneRequest(ServerZoneCmds.GET_DADERUVU_LINK);

public sealed class GetDaderuvuLinkResponse(SFSObject o) : ServerResponse
{
    public readonly bool IsSuccess = o.Bool("s");
    public readonly string Link = o.Bool("s") ? o.Text("l") ?? "" : "";
}
