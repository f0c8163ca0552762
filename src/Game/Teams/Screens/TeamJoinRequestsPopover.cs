namespace Tarvo.Game.Teams.Screens;

/// <summary>Who asks to join the player's team.</summary>
sealed class TeamJoinRequestsPopover : TeamDialog
{
    InfinityScrollView<TeamJoinRequestItem> infinityScrollView = null!;
    StatusView status = null!;
    bool isTeamFull;

    /// <summary>A place has become free.</summary>
    public void ForgetTeamFull()
    {
        isTeamFull = false;
        if (IsOnScreen) infinityScrollView.Refresh();
    }

    protected override Part[] Build()
    {
        infinityScrollView = ScrollList(() => new TeamJoinRequestItem(), PersonRow.Height);
        status = WithStatus(infinityScrollView, EmptyNote(Things.Envelope, T("TEAM.JOIN_REQUESTS.EMPTY")));
        return Window(T("TEAM.JOIN_REQUESTS.TITLE"), 1060, status.Sized(height: 452));
    }

    protected override void OnShow()
    {
        Listen(TeamChannels.OnSetTeam, OnSetTeam);
        Listen(TeamChannels.OnSetTeamRequest, ListAll);
        Listen(TeamChannels.OnStandaloneJoinRequest, ListAll);
        Listen(TeamChannels.OnInviteToTeamRequest, ListAll);
        isTeamFull = false;
        List(Account.Team.JoinRequests.FindAll(request => !request.IsAnswered));
    }

    protected override void OnHide() => infinityScrollView.Clear();

    void OnSetTeam(SetTeamRequestViewModel answer)
    {
        TeamActionResultNotifier.NotifyUniqueExceptSuccess(answer.Result);
        isTeamFull |= answer.Result == TEAM_REQUEST_RESULT.TEAM_FULL;
        ListAll();
    }

    // What was just answered stays, with its buttons off, so that the rows don't move under the pointer.
    void ListAll() => List(Account.Team.JoinRequests);

    void List(List<TeamJoinRequestedPerson> requests)
    {
        status.ShowContent(requests.Count);
        infinityScrollView.Show(requests, (row, request) => row.Load(request, isAcceptable: !isTeamFull), restart: false);
    }
}
