namespace Tarvo.Game.Teams;

public sealed class CreateTeamRequest(TeamUpdateModel team) : AbstractSFSZoneRequest(ServerZoneCmds.TEAM_CREATE_REQUEST)
{
    public override SFSObject Params => team.ToSfsObject();
    public override string Once => CMD;
    public override string AnswerCMD => ServerZoneCmds.TEAM_CREATE_RESPONSE;
}

public sealed class EditTeamRequest(TeamUpdateModel changes) : AbstractSFSZoneRequest(ServerZoneCmds.TEAM_EDIT_REQUEST)
{
    public override SFSObject Params => changes.ToSfsObject();
    public override bool MustArrive => true;
}

/// <param name="search">Part of a name, or a number; empty for the server's choice.</param>
/// <param name="number">Comes back with the answer; 0 for none.</param>
public sealed class GetTeamsRequest(string? search = null, int number = 0) : AbstractSFSZoneRequest(ServerZoneCmds.TEAM_LIST_REQUEST)
{
    public override SFSObject Params
    {
        get
        {
            var o = new SFSObject();
            if (!string.IsNullOrEmpty(search)) o.PutText("s", search);
            return number == 0 ? o : o.PutInt("q", number);
        }
    }
}

public sealed class GetTeamPeopleRequest(int teamId, bool loadJoinRequests) : AbstractSFSZoneRequest(ServerZoneCmds.TEAM_INFO_REQUEST)
{
    public override SFSObject Params => new SFSObject().PutInt("i", teamId).PutBool("r", loadJoinRequests);
}

/// <param name="teamId">0 lets the server choose a team.</param>
/// <param name="clientUsage">The player takes up an invitation. The server isn't told.</param>
public sealed class JoinTeamRequest(int teamId, bool clientUsage = false) : AbstractSFSZoneRequest(ServerZoneCmds.TEAM_JOIN_REQUEST)
{
    public int TeamId => teamId;
    public bool ClientUsage => clientUsage;
    public override SFSObject Params => teamId == 0 ? new() : new SFSObject().PutInt("t", teamId);
}

public sealed class LeaveTeamRequest() : AbstractSFSZoneRequest(ServerZoneCmds.TEAM_LEAVE_REQUEST)
{
    public override bool MustArrive => true;
}

public sealed class KickFromTeamRequest(int userId) : AbstractSFSZoneRequest(ServerZoneCmds.TEAM_KICK_REQUEST)
{
    public int KickUserId => userId;
    public override bool MustArrive => true;
    public override SFSObject Params => new SFSObject().PutInt("u", userId);
}

public sealed class SetTeamRoleRequest(int userId, TEAM_ROLE role) : AbstractSFSZoneRequest(ServerZoneCmds.TEAM_SET_ROLE_REQUEST)
{
    public int UpdatedUserId => userId;
    public TEAM_ROLE UpdatedUserRole => role;
    public override bool MustArrive => true;
    public override SFSObject Params => new SFSObject().PutInt("u", userId).PutInt("r", (int)role);
}

/// <summary>Lets somebody who asked into the team, or not.</summary>
public sealed class SetTeamRequest(int requestId, TEAM_REQUEST_RESPONSE response)
    : AbstractSFSZoneRequest(ServerZoneCmds.TEAM_JOIN_RESULT_REQUEST)
{
    public int RequestId => requestId;
    public TEAM_REQUEST_RESPONSE Response => response;
    public override bool MustArrive => true;
    public override SFSObject Params => new SFSObject().PutInt("p", requestId).PutInt("r", (int)response);
}

public sealed class InviteToTeamRequest(int userId) : AbstractSFSZoneRequest(ServerZoneCmds.TEAM_INVITE_REQUEST)
{
    public int UserIdToInvite => userId;
    public override bool MustArrive => true;
    public override SFSObject Params => userId == 0 ? new() : new SFSObject().PutInt("i", userId);
}

/// <param name="inviteId">The <see cref="TeamModel.InviteId"/> of the invitation.</param>
/// <param name="teamId">For who follows the request; the server isn't told.</param>
public sealed class RejectTeamInviteRequest(int inviteId, int teamId) : AbstractSFSZoneRequest(ServerZoneCmds.TEAM_INVITE_REJECT)
{
    public int TeamId => teamId;
    public override bool MustArrive => true;
    public override bool IsHarmlessTwice => true;
    public override SFSObject Params => new SFSObject().PutInt("r", inviteId);
}

public sealed class TeamChatHistoryRequest() : AbstractSFSZoneRequest(ServerZoneCmds.TEAM_LOAD_CHAT_REQUEST);

public sealed class TeamMessageRequest(string message) : AbstractSFSZoneRequest(ServerZoneCmds.TEAM_MESSAGE_REQUEST)
{
    public string Message => message;

    /// <summary>The player takes the message for sent, as the field is empty at once.</summary>
    public override bool MustArrive => true;

    public override SFSObject Params => new SFSObject().PutText("m", message);
}

public sealed class TeamMessageSeenRequest() : AbstractSFSZoneRequest(ServerZoneCmds.TEAM_MESSAGE_SEEN_REQUEST);

/// <summary>Asks the team for chips.</summary>
public sealed class CreateTeamAidRequest() : AbstractSFSZoneRequest(ServerZoneCmds.TEAM_CREATE_AID_REQUEST)
{
    public override string Once => CMD;
    public override string AnswerCMD => ServerZoneCmds.TEAM_CREATE_AID_RESPONSE;
}

/// <summary>Gives chips to a member who asked.</summary>
public sealed class SendChipAidRequest(int userId) : AbstractSFSZoneRequest(ServerZoneCmds.TEAM_SEND_AID_REQUEST)
{
    public override SFSObject Params => new SFSObject().PutInt("i", userId);
}

public sealed class TeamBattleBoardRequest(int page, int pageSize) : AbstractSFSZoneRequest(ServerZoneCmds.TEAM_BATTLE_BOARD_REQUEST)
{
    public override SFSObject Params => new SFSObject().PutInt("p", page).PutInt("c", pageSize);
}

public sealed class TeamChestProgressRequest() : AbstractSFSZoneRequest(ServerZoneCmds.TEAM_CHEST_PROGRESS_REQUEST);

public sealed class TeamChestClaimRequest(int chestId) : AbstractSFSZoneRequest(ServerZoneCmds.TEAM_CHEST_CLAIM_REQUEST)
{
    public override SFSObject Params => new SFSObject().PutInt("c", chestId);
    public override string Once => $"{CMD} {chestId}";
    public override string AnswerCMD => ServerZoneCmds.TEAM_CHEST_CLAIM_RESPONSE;

    /// <summary>The player sees what was in it when the answer comes.</summary>
    public override bool MustArrive => true;
}
