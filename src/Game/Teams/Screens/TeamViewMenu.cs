/*
 * Shows one team and keeps the view current while it is open. Open resets the state for a team id
 * and ends in UpdateItems, which picks a UI state and asks for the members when teamInfo is null.
 * The answer comes back through OnTeamMembersFetched, which fills teamInfo and members, then draws
 * the card, buttons and sorted rows. After that, system rows of the team's chat patch members in
 * place, and a periodic fetch corrects the rest.
 */
namespace Tarvo.Game.Teams.Screens;

/// <summary>One team: its card, its members, and what the player may do there.</summary>
[Menu(Menus.TeamView)]
public sealed partial class TeamViewMenu : BaseOfMenu
{
    enum UIStates { OPEN, LEVEL_NOT_ENOUGH, LINK_ACCOUNT }

    int teamId;
    GetTeamPeopleViewModel? teamInfo;
    /// <summary>
    /// A copy of the answer's TeamPeople, so a removal here leaves that list whole and MemberCount
    /// can subtract the difference. With 20 in the team, 20 people fetched and one kicked since, it
    /// gives 20 - (20 - 19) = 19.
    /// </summary>
    List<TeamPerson> members = [];
    MemberOrder order = MemberOrder.Default;
    bool isFetchInProgress;
    Routine? waitingForChoice;

    protected internal override (int Id, object Args)? Subject => (teamId, new Args(teamId));

    static TeamViewModel MyTeam => Account.Team;
    static TeamConfigViewModel Config => Account.TeamConfig;
    bool IsMyTeam => MyTeam.HasTeam && MyTeam.TeamId == teamId;

    /// <summary>Whether the options of a member are open, and still the right ones.</summary>
    bool IsChoosing => teamInfo is { MyRole: var viewer }
        && Object.AllInChildren<MemberOptionsPopover>().Any(options => options.AreOffered(members, viewer));

    /// <summary>Without those who have gone since the fetch.</summary>
    int MemberCount => teamInfo == null ? 0 : teamInfo.Team.MemberCount - (teamInfo.TeamPeople.Count - members.Count);

    /// <summary>
    /// The listeners are registered before Open, because Open already sends the first request.
    /// Without a param the menu returns to the team it last showed, if teamId is set.
    /// </summary>
    protected override void OnAfterShow(object? param)
    {
        Listen(TeamChannels.OnTeamMembersFetched, OnTeamMembersFetched);
        Listen(TeamChannels.OnStandaloneTeamChat, OnStandaloneTeamChat);
        Listen(TeamChannels.OnTeamConfigReceived, OnTeamConfigReceived);
        this.ListenToVariables(UpdateItems, UserVariableNames.LINKED_ACCOUNTS);
        ListenToActions();
        AskRegularly(() =>
        {
            isFetchInProgress = false; // an answer that hasn't come by now won't
            if (teamInfo != null) FetchMembers();
        });
        Open(param == null && teamId > 0 ? teamId : Expect<Args>(param, "param must be type of Args").TeamId);
        // Must follow Open, which hides this popover.
        if (param is Args { ShowsRequests: true }) teamJoinRequestsPopover.Show();
    }

    protected override void OnShowAgain(object? param)
    {
        if (param is not Args args) return;
        // The same team keeps its loaded members and chosen order; only another id starts afresh.
        if (args.TeamId != teamId) Open(args.TeamId);
        if (args.ShowsRequests) teamJoinRequestsPopover.Show();
    }

    void Open(int id)
    {
        (teamId, teamInfo, members, order, isFetchInProgress) = (id, null, [], MemberOrder.Default, false);
        ForgetActions();
        stateByViewType.IntState = -1;
        teamJoinRequestsPopover.Hide();
        editTeamMenu.Hide();
        infinityScrollView.Clear();
        foreach (var item in orderItems) item.Reset();
        // Comes last: with teamInfo null and isFetchInProgress false this call sends the request
        // for the new team.
        UpdateItems();
    }

    void OnTeamConfigReceived()
    {
        UpdateItems();
        // A new cup begins with none for everybody.
        if (teamInfo != null) FetchMembers();
    }

    void UpdateItems()
    {
        // A missing social link outranks the rest, and a member gets in at any level. With a
        // minimum of 10, a player at level 7 sees OPEN with a team and LEVEL_NOT_ENOUGH without
        // one.
        var state = !Account.IsLinkedAnySocialPlatform ? UIStates.LINK_ACCOUNT
            : MyTeam.HasTeam || Account.Level >= Config.MinAvailableLevel ? UIStates.OPEN : UIStates.LEVEL_NOT_ENOUGH;
        uiUpdater.SetState(state);
        levelBarrier.Text = T("TEAM.LEVEL_BARRIER", Config.MinAvailableLevel);
        if (state != UIStates.OPEN) return;
        if (teamInfo == null)
        {
            status.ShowLoading();
            FetchMembers();
            return;
        }
        status.ShowContent(teamInfo.Team.MemberCount);
        cupCountdown.StartCountDown(Config.CupRemainingTime);
    }

    void FetchMembers()
    {
        if (isFetchInProgress) return;
        isFetchInProgress = true;
        new GetTeamPeopleRequest(teamId, loadJoinRequests: IsMyTeam).Send();
    }

    void OnTeamMembersFetched(GetTeamPeopleViewModel answer)
    {
        // A late answer for a team shown before. The flag stays set, since the request for the
        // present team is a different one.
        if (answer.IsSuccess && answer.Team.Id != teamId) return;
        isFetchInProgress = false;
        // Returns without UpdateItems, which would find teamInfo null and ask again at once,
        // looping for as long as the request fails.
        if (!answer.IsSuccess)
        {
            (teamInfo, members) = (null, []);
            stateByViewType.IntState = -1;
            status.ShowRetry(T("TEAM.TEAM_VIEW.NOT_FOUND"));
            return;
        }
        (teamInfo, members) = (answer, [.. answer.TeamPeople]);
        if (IsMyTeam) MenuManager.Close(Menus.TeamMenu);
        // MemberCount reads both teamInfo and members, so they have to be assigned first.
        if (MemberCount < Config.Capacity) teamJoinRequestsPopover.ForgetTeamFull();
        UpdateItems();
        ShowCard(answer.Team);
        ShowButtons(answer);
        SortMembers(order);
    }

    void SortMembers(MemberOrder newOrder)
    {
        if (teamInfo is not { MyRole: var viewType }) return;
        // Drops an earlier wait, so at most one postponed sort is pending.
        StopRoutine(waitingForChoice);
        if (IsChoosing)
        {
            // The row could move away.
            waitingForChoice = this.StartAfter(Wait.Until(() => !IsChoosing), () => SortMembers(order));
            return;
        }
        // Compared before order is overwritten; a refresh in the same order passes restart: false
        // to the list.
        var isNewOrder = newOrder != order;
        order = newOrder;
        memberCountText.Words = T("TEAM.TEAM_VIEW.MEMBERS", MemberCount, Config.Capacity);
        InfoBox.Reword(ref leaveQuestion, CostOfLeaving);
        foreach (var item in orderItems) item.Show(order);
        // From the list as it came: sorting a sorted one again would move members who are equal.
        var sorted = order.Sort(members, GameManager.ServerTime);
        infinityScrollView.Show(sorted, (row, person) => row.SetArgs(person, viewType), restart: isNewOrder);
    }

    void OnStandaloneTeamChat(TeamChatViewModel row)
    {
        if (teamInfo == null || !IsMyTeam || row.TeamActInformation is not { } news) return;
        // KindOf is used instead of InfoType, which would turn the act "role" into PROMOTE, DEMOTE
        // or AUTO_SYSTEM_UPDATE and never reach the ROLE_UPDATE case.
        if (TeamInformConsts.KindOf(news.Act) is not { } kind) return;
        var member = members.Find(person => person.DbId == row.AffectedUserID);
        switch (kind)
        {
            case TeamInformType.ADD:
                // The news holds no TeamPerson to add, so the list is fetched again, and that
                // answer does the sorting.
                FetchMembers();
                return;
            // Somebody not in members is skipped, so the same departure told twice lowers the
            // count once.
            case TeamInformType.KICK or TeamInformType.LEAVE when member != null:
                members.Remove(member);
                teamJoinRequestsPopover.ForgetTeamFull();
                break;
            case TeamInformType.ROLE_UPDATE:
                member?.Role = news.NewRole;
                break;
        }
        SortMembers(order);
    }
}
