/*
 * Names the team messages that the rest of the game can listen to. A Channel ties a server command
 * to the parser that turns its SFSObject into a typed answer, while an Echo ties a request command
 * to the request type and needs no parser. The fields are static, so all listeners share one
 * instance per message. Screens, badges and counters subscribe here, and code can also raise a
 * message itself through Execute, as TeamInviteNotifications does.
 */
namespace Tarvo.Game.Teams;

public static class TeamChannels
{
    public static readonly Channel<TeamConfigViewModel> OnTeamConfigReceived = new(ServerZoneCmds.TEAM_CONFIG_RESPONSE, o => new(o));
    public static readonly Channel<CreateTeamViewModel> OnCreateTeam = new(ServerZoneCmds.TEAM_CREATE_RESPONSE, o => new(o));
    public static readonly Channel<EditTeamViewModel> OnEditTeam = new(ServerZoneCmds.TEAM_EDIT_RESPONSE, o => new(o));
    public static readonly Channel<GetTeamsViewModel> OnGetTeams = new(ServerZoneCmds.TEAM_LIST_RESPONSE, o => new(o));
    /// <summary>
    /// Both success and failure arrive here, so listeners check IsSuccess before they use the team.
    /// The answer may also concern a team that is no longer on the screen.
    /// </summary>
    public static readonly Channel<GetTeamPeopleViewModel> OnTeamMembersFetched = new(ServerZoneCmds.TEAM_INFO_RESPONSE, o => new(o));
    public static readonly Channel<JoinTeamViewModel> OnJoinTeam = new(ServerZoneCmds.TEAM_JOIN_RESPONSE, o => new(o));
    public static readonly Channel<LeaveTeamViewModel> OnLeaveFromTeam = new(ServerZoneCmds.TEAM_LEAVE_RESPONSE, o => new(o));
    public static readonly Channel<KickFromTeamViewModel> OnKickFromTeam = new(ServerZoneCmds.TEAM_KICK_RESPONSE, o => new(o));
    public static readonly Channel<SetTeamRoleViewModel> OnTeamRole = new(ServerZoneCmds.TEAM_SET_ROLE_RESPONSE, o => new(o));
    /// <summary>
    /// Carries the join result command, the counterpart of OnSetTeamRequest below, and not an edit
    /// of the team, which is OnEditTeam.
    /// </summary>
    public static readonly Channel<SetTeamRequestViewModel> OnSetTeam = new(ServerZoneCmds.TEAM_JOIN_RESULT_RESPONSE, o => new(o));
    public static readonly Channel<InviteToTeamViewModel> OnInviteToTeam = new(ServerZoneCmds.TEAM_INVITE_RESPONSE, o => new(o));
    /// <summary>
    /// Somebody's request to join, parsed as a person; the answer to a join is OnJoinTeam.
    /// </summary>
    public static readonly Channel<TeamJoinRequestedPerson> OnStandaloneJoinRequest =
        new(ServerZoneCmds.TEAM_JOIN_REQUEST_RESPONSE, o => new(o));
    /// <summary>
    /// The payload is ignored, and new() means an increment of 1. Decreases are raised locally:
    /// with 3 invitations counted and 1 left, OnWithdrawTeamInvites leads to an Execute with -2.
    /// </summary>
    public static readonly Channel<UpdateTeamInviteNotificationViewModel> OnUpdateTeamInviteNotification =
        new(ServerZoneCmds.UPDATE_TEAM_INVITE_NOTIFICATIONS, _ => new());
    public static readonly Channel<WithdrawTeamInvitesViewModel> OnWithdrawTeamInvites =
        new(ServerZoneCmds.WITHDRAW_TEAM_INVITES, o => new(o));

    /// <summary>
    /// The chat as a whole, messages and aids together; the two channels below bring single rows.
    /// </summary>
    public static readonly Channel<SetTeamChatViewModel> OnTeamChat = new(ServerZoneCmds.TEAM_LOAD_CHAT_RESPONSE, o => new(o));
    /// <summary>
    /// Also brings system rows, which tell of joins, departures and role changes, so the member
    /// list depends on it too.
    /// </summary>
    public static readonly Channel<TeamChatViewModel> OnStandaloneTeamChat = new(ServerZoneCmds.TEAM_MESSAGE_RESPONSE, o => new(o));
    /// <summary>
    /// A later message about a known request may lack name, picture and finish time;
    /// TeamAidViewModel.Sync fills them in from the earlier one.
    /// </summary>
    public static readonly Channel<TeamAidViewModel> OnStandaloneTeamAid = new(ServerZoneCmds.TEAM_AID_RESPONSE, o => new(o));
    public static readonly Channel<CreateTeamAidViewModel> OnCreateTeamAid = new(ServerZoneCmds.TEAM_CREATE_AID_RESPONSE, o => new(o));
    public static readonly Channel<SendTeamAidViewModel> OnSendTeamAid = new(ServerZoneCmds.TEAM_SEND_AID_RESPONSE, o => new(o));

    public static readonly Channel<SetTeamBattleBoardViewModel> OnSetTeamBattle =
        new(ServerZoneCmds.TEAM_BATTLE_BOARD_RESPONSE, o => new(o));
    public static readonly Channel<TeamChestProgressResultModel> OnTeamChestProgress =
        new(ServerZoneCmds.TEAM_CHEST_PROGRESS_RESPONSE, o => new(o));
    public static readonly Channel<TeamChestClaimResponse> OnTeamChestClaim = new(ServerZoneCmds.TEAM_CHEST_CLAIM_RESPONSE, o => new(o));

    /// <summary>
    /// Lets the badge look again once messages are marked as seen, without a server answer.
    /// </summary>
    public static readonly Echo<TeamMessageSeenRequest> OnTeamMessageSeen = new(ServerZoneCmds.TEAM_MESSAGE_SEEN_REQUEST);
    public static readonly Echo<SetTeamRequest> OnSetTeamRequest = new(ServerZoneCmds.TEAM_JOIN_RESULT_REQUEST);
    public static readonly Echo<JoinTeamRequest> OnJoinTeamRequest = new(ServerZoneCmds.TEAM_JOIN_REQUEST);
    public static readonly Echo<InviteToTeamRequest> OnInviteToTeamRequest = new(ServerZoneCmds.TEAM_INVITE_REQUEST);
    public static readonly Echo<RejectTeamInviteRequest> OnRejectTeamInviteRequest = new(ServerZoneCmds.TEAM_INVITE_REJECT);
}
