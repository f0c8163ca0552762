/*
 * Sends the player's actions on a team and follows up the answers, which reach the screen through
 * channels and through the player's team variable. The two can come in either order, so the waits
 * for joining and leaving tell which change was asked for here. Most answers end by fetching the
 * members again. ForgetActions resets the waits and the known team, from which OnMyTeamChanged
 * tells a new team from a changed role.
 */
using Tarvo.Game.Chat.Screens;
using Tarvo.Game.Missions.Screens;

namespace Tarvo.Game.Teams.Screens;

// Joining, leaving and leading, and the server's answers to them.
partial class TeamViewMenu
{
    /// <summary>
    /// Keyed by request id, so that OnSetTeam can tell this player's answers from those of another
    /// leader.
    /// </summary>
    readonly Dictionary<int, SetTeamRequest> joinRequestsRespondedByThisUser = [];
    AnswerWait joining = null!, leaving = null!;

    /// <summary>The player's team as the screen last knew it: its variable also changes with a role or a name.</summary>
    int myKnownTeamId;

    InfoBox.Args? leaveQuestion;

    /// <summary>
    /// The last member gets a message of its own; both messages are given the penalty time.
    /// </summary>
    string CostOfLeaving => Localization.GetText(
        MemberCount == 1 ? "TEAM.TEAM_VIEW.LEAVE_TEAM.LAST_MESSAGE" : "TEAM.TEAM_VIEW.LEAVE_TEAM.MESSAGE",
        LocalizationUtils.ToStringTime(Config.TeamLeavePenalty));

    void ListenToActions()
    {
        Listen(TeamChannels.OnJoinTeam, OnJoinTeam);
        Listen(TeamChannels.OnLeaveFromTeam, OnLeaveFromTeam);
        Listen(TeamChannels.OnEditTeam, answer => Report(answer.Result));
        Listen(TeamChannels.OnTeamRole, answer => Report(answer.Result));
        Listen(TeamChannels.OnKickFromTeam, answer => Report(answer.Result));
        Listen(TeamChannels.OnSetTeam, OnSetTeam);
        Listen(TeamChannels.OnSetTeamRequest, OnSetTeamRequest);
        Listen(TeamChannels.OnStandaloneJoinRequest, UpdateJoinRequestsBadge);
        this.ListenToVariables(OnMyTeamChanged, UserVariableNames.TEAM_OBJECT);
    }

    /// <summary>
    /// Takes the current team as known, so that a later change of its role or name isn't mistaken
    /// for being accepted.
    /// </summary>
    void ForgetActions()
    {
        joinRequestsRespondedByThisUser.Clear();
        joining.End();
        leaving.End();
        myKnownTeamId = MyTeam.TeamId;
    }

    /// <summary>Fetches the members after a refusal too: somebody may have left, or another leader was quicker.</summary>
    void Report<TResult>(TResult result) where TResult : struct, Enum
    {
        TeamActionResultNotifier.NotifyUnique(result);
        FetchMembers();
    }

    void OnRequestJoinButtonClick()
    {
        if (teamInfo?.Team is not { } team) return;
        // The first reason that fits wins: at level 5, with level 10 required and the team full,
        // the player reads of the level only.
        var refusal =
            Account.Level < team.RequiredLevel ? "NOT_ENOUGH_LEVEL" :
            team.MemberCount >= Config.Capacity ? "TEAM_FULL" :
            team.IsJoinRequestAlreadySent ? "ALREADY_SENT" :
            MyTeam.HasTeam ? "ALREADY_IN_TEAM" : null;
        if (refusal != null)
        {
            TeamActionResultNotifier.Tell($"TEAM.INFO_PANEL_BUTTONS.{refusal}");
            return;
        }
        joining.Begin();
        new JoinTeamRequest(team.Id).Send();
    }

    void OnJoinTeam(JoinTeamViewModel answer)
    {
        // A join sent from elsewhere, such as an invitation in the team list, isn't this screen's
        // to report.
        if (!joining.IsOn) return;
        var isRefused = answer.Result != JOIN_TEAM_RESULT.SUCCESS;
        // Success with a private team only means that the request was sent, so it is told; with
        // other types the player simply gets in.
        if (isRefused || teamInfo?.Team.Type == TEAM_TYPE.PRIVATE) TeamActionResultNotifier.Notify(answer);
        // Set before the wait ends, because ending it redraws the join button from this flag. In
        // the other order the button would come on again after a sent request.
        teamInfo?.Team.IsJoinRequestAlreadySent = answer.Result is JOIN_TEAM_RESULT.SUCCESS or JOIN_TEAM_RESULT.ALREADY_SENT;
        joining.End();
        FetchMembers(); // the team may be full by now, or no longer open to everybody
    }

    void OnLeaveTeamButtonClick() => MenuManager.ShowInfoBox(leaveQuestion = new()
    {
        Title = Localization.GetText("TEAM.TEAM_VIEW.INFO_BOX.GENERAL_TITLE"),
        Message = CostOfLeaving,
        PanelType = InfoBox.PANEL_TYPE.SMALL,
        Image = Things.Door,
        ReverseButtonPositions = true,
        IsCancelBtnEnable = true,
        IsCloseBtnEnable = true,
        CancelBtnText = Localization.GetText("PLAIN_TEXT.NO"),
        CancelBtnColor = InfoBox.BTN_COLORS.GREEN,
        OkBtnText = Localization.GetText("PLAIN_TEXT.LEAVE"),
        OkBtnColor = InfoBox.BTN_COLORS.RED,
        OkBtnClickAction = Leave,
        IsOkIrreversible = true,
    });

    void Leave()
    {
        // The wait begins before the request goes out, so that OnMyTeamChanged already finds it on
        // if the variable comes first.
        leaving.Begin();
        new LeaveTeamRequest().Send();
    }

    void OnLeaveFromTeam(LeaveTeamViewModel answer)
    {
        leaving.End();
        TeamActionResultNotifier.NotifyUnique(answer.Result);
        // If the answer comes before the variable, the player still has the team here. The screen
        // then stays until OnMyTeamChanged, which finds the wait over and hides it.
        if (!MyTeam.HasTeam) Hide();
    }

    void OnMyTeamChanged()
    {
        if (!MyTeam.HasTeam)
        {
            // A leaving member's screen waits for the answer, which may come after the variable.
            if (!leaving.IsOn) Hide();
        }
        else if (MyTeam.TeamId != myKnownTeamId) OnAccepted();
        else if (IsMyTeam) OnMyRoleChanged();
    }

    void OnAccepted()
    {
        // Read before Open, since both conditions concern the team that has been on the screen so
        // far.
        var isExpected = joining.IsOn && IsMyTeam; // not if another team has been quicker
        Open(MyTeam.TeamId);
        if (isExpected) return;
        MenuManager.ShowInfoBox(InfoBox.Say("TEAM.ACCEPTED_TEAM.TITLE", "TEAM.ACCEPTED_TEAM.MESSAGE") with { Image = Things.Friends });
    }

    void OnMyRoleChanged()
    {
        // Only leaders and co-leaders have the buttons to these two popovers, so a demoted player
        // mustn't keep them open.
        if (MyTeam.TeamRole is not (TEAM_ROLE.LEADER or TEAM_ROLE.CO_LEADER))
        {
            teamJoinRequestsPopover.Hide();
            editTeamMenu.Hide();
        }
        FetchMembers();
    }

    void OnSetTeamRequest(SetTeamRequest request)
    {
        joinRequestsRespondedByThisUser[request.RequestId] = request;
        UpdateJoinRequestsBadge();
    }

    void OnSetTeam(SetTeamRequestViewModel answer)
    {
        // Only the player's own answers get a message. A success names the person under a key such
        // as TEAM.REQUEST_ACCEPTED; if the person is no longer among the requests, the plain
        // result is told instead.
        if (joinRequestsRespondedByThisUser.Remove(answer.RequestId, out var request))
        {
            if (answer.Result == TEAM_REQUEST_RESULT.SUCCESS && MyTeam.JoinRequests.Find(it => it.RequestId == request.RequestId) is { } person)
                TeamActionResultNotifier.Tell($"TEAM.REQUEST_{request.Response}", person.Name.InSentence());
            else TeamActionResultNotifier.NotifyUnique(answer.Result);
        }
        FetchMembers();
    }

    void UpdateJoinRequestsBadge() => joinRequestsBadge.Count = MyTeam.JoinRequests.Count(request => !request.IsAnswered);

    static void OnChatButtonClick() => MenuManager.NavigateTo(Menus.GlobalChat, new ChatMenu.Args(ChatMenu.ChatType.TEAM));

    void GoOnTo(Menus menu, object? args = null)
    {
        Hide();
        MenuManager.NavigateTo(menu, args);
    }

    /// <summary>
    /// The arguments are worked out before GoOnTo hides this screen, so the lobby is looked up
    /// while the team view is still open.
    /// </summary>
    void OnMissionsButtonClick() =>
        GoOnTo(Menus.Missions, new MissionMenu.Args(null, AllowMissionRedirection: MenuManager.IsMenuShowing(Menus.MainLobby)));
}
