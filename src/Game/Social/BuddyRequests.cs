using Tarvo.Game.Notifications;

namespace Tarvo.Game.Social;

/// <summary>Asks a player to become a buddy.</summary>
public sealed class AddBuddyRequest(int dbId) : AbstractSFSZoneRequest(ServerZoneCmds.FRIEND_REQUEST)
{
    public override bool MustArrive => true;
    public override SFSObject Params => new SFSObject().PutInt("receiverDbId", dbId);
}

/// <summary>Answers those who ask to become buddies.</summary>
/// <param name="ids">The <see cref="BaseNotificationViewModel.Id"/> of each request.</param>
public sealed class SetBuddyRequestResultRequest(SetBuddyRequestResultRequest.RESULTS result, params int[] ids)
    : AbstractSFSZoneRequest(ServerZoneCmds.SET_BUDDY_REQUEST_RESULT)
{
    public enum RESULTS { REJECT, ACCEPT }

    public IReadOnlyList<int> Ids => ids;
    public bool IsAccepted => result == RESULTS.ACCEPT;
    public override bool MustArrive => true;
    public override bool IsHarmlessTwice => true;
    public override SFSObject Params => new SFSObject().PutInts("ids", ids).PutInt("result", (int)result);
}

public sealed class RemoveBuddyRequest(params int[] dbIds) : AbstractSFSZoneRequest(ServerZoneCmds.REMOVE_FRIEND)
{
    public override bool MustArrive => true;
    public override SFSObject Params => new SFSObject().PutInts("dbIds", dbIds);
}

/// <summary>The player has seen who is new on the list.</summary>
public sealed class ClearNewBuddyRequest(params int[] dbIds) : AbstractSFSZoneRequest(ServerZoneCmds.CLEAR_NEW_BUDDIES)
{
    public IReadOnlyList<int> DbIds => dbIds;
    public override bool IsPersonal => true;
    public override bool MustArrive => true;
    public override bool IsHarmlessTwice => true;
    public override SFSObject Params => new SFSObject().PutInts("dbIds", dbIds);
}

/// <summary>Lets the server look for new friends on the linked network.</summary>
public sealed class RefreshBuddiesRequest() : AbstractSFSZoneRequest(ServerZoneCmds.UPDATE_FB_BUDDIES);

/// <summary>Mutes, blocks or reports a player, or takes it back.</summary>
/// <param name="checks">Only a report has reasons and a comment.</param>
public sealed class BlockUnblockUserRequest(int dbId, BLOCK_STATUS status,
    IReadOnlyList<REPORT_REASONS>? checks = null, string comment = "")
    : AbstractSFSZoneRequest(ServerZoneCmds.BLOCK_USER)
{
    public int DbId => dbId;
    public BLOCK_STATUS Status => status;

    /// <inheritdoc cref="SetAvatarRequest.IsPersonal"/>
    public override bool IsPersonal => true;
    public override bool MustArrive => true;

    public override SFSObject Params
    {
        get
        {
            var o = new SFSObject().PutInt("dbId", dbId).PutInt("blockType", (int)status);
            if (status != BLOCK_STATUS.REPORT) return o;
            return o.PutObject("report", new SFSObject()
                .PutText("comment", comment)
                .PutText("checks", string.Join(',', (checks ?? []).Select(reason => (int)reason))));
        }
    }
}

/// <summary>Calls a buddy who is not in the game.</summary>
public sealed class SendPushNotificatonRequest(SendPushNotificatonRequest.CAUSES cause, int toDbId)
    : AbstractSFSZoneRequest(ServerZoneCmds.SEND_PUSH_NOTIFICATION)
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
