namespace Tarvo.Game.Teams.Screens;

/// <summary>Who asks to join the player's team.</summary>
sealed class TeamJoinRequestsPopover : BaseOfPopover
{
    /// <summary>
    /// Those that were open when it appeared, and what came since. What was answered stays, with its buttons off, so that the rows
    /// don't move under the pointer.
    /// </summary>
    List<TeamJoinRequestedPerson> listed = [];

    /// <summary>The player has decided, and the server hasn't answered yet.</summary>
    readonly List<TeamJoinRequestedPerson> undecided = [];
    AnswerWait deciding = null!;
    InfinityScrollView<TeamJoinRequestItem> infinityScrollView = null!;
    StatusView status = null!;
    bool isTeamFull;

    public override bool AutoHide => true;

    /// <summary>A place has become free.</summary>
    public void ForgetTeamFull()
    {
        isTeamFull = false;
        if (IsOnScreen) infinityScrollView.Refresh();
    }

    protected override Part[] Build()
    {
        deciding = Object.Add(new AnswerWait(isOn =>
        {
            if (!isOn) OfferAgain();
        }));
        infinityScrollView = ScrollList(() => new TeamJoinRequestItem(), PersonRow.Height);
        status = WithStatus(infinityScrollView, EmptyNote(Things.Envelope, T("TEAM.JOIN_REQUESTS.EMPTY")));
        return Dialog(T("TEAM.JOIN_REQUESTS.TITLE"), 1060, status.Sized(height: 452));
    }

    protected override void OnShow()
    {
        Listen(TeamChannels.OnSetTeam, OnSetTeam);
        Listen(TeamChannels.OnSetTeamRequest, OnSetTeamRequest);
        Listen(TeamChannels.OnStandaloneJoinRequest, ListAll);
        Listen(TeamChannels.OnInviteToTeamRequest, ListAll);
        isTeamFull = false;
        listed = [];
        ListAll();
    }

    protected override void OnHide()
    {
        undecided.Clear();
        infinityScrollView.Clear();
    }

    void OnSetTeamRequest(SetTeamRequest request)
    {
        undecided.AddRange(Account.Team.JoinRequests.FindAll(person => person.RequestId == request.RequestId));
        deciding.Begin();
        ListAll();
    }

    void OnSetTeam(SetTeamRequestViewModel answer)
    {
        TeamActionResultNotifier.NotifyUniqueExceptSuccess(answer.Result);
        isTeamFull |= answer.Result == TEAM_REQUEST_RESULT.TEAM_FULL;
        undecided.RemoveAll(person => person.RequestId == answer.RequestId);
        if (undecided.Count == 0) deciding.End();
        ListAll();
    }

    void OfferAgain()
    {
        if (undecided.Count == 0) return;
        foreach (var person in undecided) person.IsAnswered = false;
        undecided.Clear();
        ListAll();
    }

    void ListAll()
    {
        var known = Account.Team.JoinRequests;
        listed = [.. listed.Select(Renewed).Concat(known.Where(person => !person.IsAnswered)).DistinctBy(person => person.RequestId)];
        status.ShowContent(listed.Count);
        infinityScrollView.Show(listed, (row, request) => row.Load(request, isAcceptable: !isTeamFull), restart: false);

        TeamJoinRequestedPerson Renewed(TeamJoinRequestedPerson person)
        {
            if (known.Find(other => other.RequestId == person.RequestId) is { } same) return same;
            person.IsAnswered = true; // the server no longer names who has been dealt with
            return person;
        }
    }
}
