namespace Tarvo.Game.Teams.Screens;

/// <summary>The teams that the player could join, with the invitations on top.</summary>
[Menu(Menus.TeamMenu)]
public sealed partial class TeamMenu : BaseOfMenu
{
    enum TeamOwnership { HasTeam, HasNotTeam }

    /// <summary>None until they are fetched.</summary>
    List<TeamModel>? teams;
    int lastRequest;

    /// <summary>The wait for the answer to a join. Once the player is in the team, it opens by itself.</summary>
    AnswerWait joining = null!;

    protected override void OnAfterShow(object? param)
    {
        Listen(TeamChannels.OnGetTeams, OnGetTeams);
        Listen(TeamChannels.OnJoinTeam, OnJoinTeam);
        Listen(TeamChannels.OnTeamConfigReceived, UpdateState);
        Listen(TeamChannels.OnJoinTeamRequest, OnJoinTeamRequest);
        Listen(TeamChannels.OnRejectTeamInviteRequest, OnRejectTeamInviteRequest);
        Listen(TeamChannels.OnUpdateTeamInviteNotification, OnInvitation);
        this.ListenToVariables(OnTeamChanged, UserVariableNames.TEAM_OBJECT, UserVariableNames.LINKED_ACCOUNTS);
        AskRegularly(AskAgain);
        OnRefreshButton();
    }

    // The toast of an invitation leads to the whole list.
    protected override void OnShowAgain(object? param)
    {
        createTeamMenu.Hide();
        infoPanel.Hide();
        searchTeam.DeleteSearchText(isCallMenuFunct: true);
    }

    void AskAgain()
    {
        if (teams != null) Ask(searchTeam.LastSearch);
    }

    void Ask(string search) => new GetTeamsRequest(search, ++lastRequest).Send();

    void OnRefreshButton()
    {
        teams = null;
        UpdateState();
    }

    void UpdateState()
    {
        statesByTeamOwnership.State = Account.Team.HasTeam ? TeamOwnership.HasTeam : TeamOwnership.HasNotTeam;
        accountLinking.Object.SetActive(!Account.IsLinkedAnySocialPlatform);
        UpdateInputs();
        if (teams == null)
        {
            status.ShowLoading();
            Ask(searchTeam.TakeText());
            return;
        }
        status.ShowContent(teams.Count);
        infinityScroll.Show(teams, (row, team) => row.SetData(team), restart: false);
        // The list has shown all invitations, so none is new any more. A search leaves them out.
        if (searchTeam.LastSearch == "" && teams.Count > 0 && GameManager.Notifications?.TeamInvite is { AnyInvite: true } invitations)
            TeamChannels.OnUpdateTeamInviteNotification.Execute(new(-invitations.InviteCount));
    }

    void UpdateInputs()
    {
        refresh.Interactable = teams != null && !joining.IsOn;
        // These need no list, which may never come.
        quickJoin.Interactable = create.Interactable = !joining.IsOn;
    }

    void OnGetTeams(GetTeamsViewModel answer)
    {
        // The player has searched for something else since, or another screen has asked.
        if (answer.Number != 0 && answer.Number != lastRequest) return;
        if (teams == null) infinityScroll.Clear(); // a new list begins at its top
        teams = [.. answer.Teams.OrderByDescending(team => team.IsInvitation)];
        UpdateState();
    }

    void OnQuickJoinTeamBtn()
    {
        joining.Begin();
        new JoinTeamRequest(0).Send();
    }

    void OnJoinTeam(JoinTeamViewModel answer)
    {
        // The team view, which may lie over the list, shows the answers to its own joins itself.
        if (!joining.IsOn || answer.Result == JOIN_TEAM_RESULT.SUCCESS) return;
        joining.End();
        TeamActionResultNotifier.Notify(answer);
        AskAgain(); // an invitation that couldn't be followed yet still holds
    }

    void OnJoinTeamRequest(JoinTeamRequest request)
    {
        if (request.ClientUsage && Remove(request.TeamId)) joining.Begin();
    }

    void OnRejectTeamInviteRequest(RejectTeamInviteRequest request) => Remove(request.TeamId);

    // Only for new invitations: this screen itself lowers the count by those that it has shown.
    void OnInvitation(UpdateTeamInviteNotificationViewModel update)
    {
        if (update.Increment > 0) AskAgain();
    }

    bool Remove(int teamId)
    {
        if (teams?.RemoveAll(team => team.Id == teamId) is not > 0) return false;
        lastRequest++; // a list that is on its way still has the team, and is ignored
        UpdateState();
        return true;
    }

    // The answer may come before the variable that names the new team.
    void OnTeamCreated()
    {
        joining.Begin();
        OnTeamChanged();
    }

    void OnTeamChanged()
    {
        if (joining.IsOn && Account.Team.HasTeam)
        {
            OpenMyTeam();
            return;
        }
        UpdateState();
        if (teams?.Exists(team => team.IsInvitation) == true) AskAgain(); // they end when the player is in a team
    }

    void OpenMyTeam()
    {
        Hide();
        TeamViewMenu.OpenMenu(Account.Team.TeamId);
    }
}
