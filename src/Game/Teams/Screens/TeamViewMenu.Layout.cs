/*
 * Builds the team view: a card with the team's logo, facts and buttons on the left, and the
 * sortable list of members on the right. Build makes the controls once, through Card, Buttons and
 * Members, and leaves them in fields for the rest of the class. ShowCard and ShowButtons then fill
 * them for the team on display, so they need a finished Build. The viewer's role decides which
 * groups of buttons show.
 */
using Tarvo.Game.Missions;

namespace Tarvo.Game.Teams.Screens;

partial class TeamViewMenu
{
    static readonly VectorSprite stage = Plates.Stage("#9250E0");

    readonly TeamPhoto logo = new();
    readonly Label teamNameText = Title("", 42, align: TextAlign.Center).Over(SoftShadow).Cuttable();
    readonly Label teamDescriptionText = Label("", 24, FontWeight.Regular, align: TextAlign.Center).Wrapped(3).Cuttable();
    readonly Label teamIdText = Note("", 24), teamTypeText = FactText(), requiredLevelText = FactText(), memberCountText = FactText();
    readonly TimedEventItem cupCountdown = Countdown(24);
    readonly TeamJoinRequestsPopover teamJoinRequestsPopover = new();
    readonly CreateTeamMenu editTeamMenu = new();
    readonly TeamInfoPopover infoPanel = TeamInfoPopover.AboutTeams();
    readonly UIBadge joinRequestsBadge = Badge();
    readonly EmptyState levelBarrier = EmptyNote(Things.Lock, "");
    TeamMemberOrderItem[] orderItems = [];
    InfinityScrollView<TeamMemberItem> infinityScrollView = null!;
    StatusView status = null!;
    UIUpdaterByState uiUpdater = null!;
    StateBy<TeamViewType> stateByViewType = null!;
    Button joinRequestsButton = null!, requestJoinButton = null!, leaveButton = null!;

    protected override Part[] Build()
    {
        // Comes first, because Card makes leaveButton and the waits on the way, and the window
        // below takes that button.
        var page = Row(Card().Sized(560), Members().Grow()).Stretched().Gaps(24);
        status = WithStatus(page, EmptyNote(Things.Friends, T("TEAM.TEAM_VIEW.NO_MEMBERS")));
        // Opens the team from the start; teamId is read at the time of the retry, not now.
        status.Retried += () => Open(teamId);
        // Three pages take turns here: the team itself, the level barrier, and the request to link
        // an account.
        uiUpdater = new(status.Fill(), levelBarrier.Fill(), EmptyNote(Things.Key, T("TEAM.LINK_FIRST"), LinkAccountButton()).Fill());
        var window = LargeWindow(T("TEAM.TEAM_VIEW.TITLE"), uiUpdater.Stack(), leaveButton, HelpKey(infoPanel.Show).Named("TeamInfo"));
        return [.. window, editTeamMenu.Fill(), infoPanel.Fill(), teamJoinRequestsPopover.Fill()];
    }

    ColumnLayout Card()
    {
        cupCountdown.Format = time => T("TEAM_EVENTS.ENDS_IN", time);
        var hero = Column(
            Group(logo.Fill()).Grow(),
            teamNameText,
            Row(teamIdText, CopyKey(CopyTeamId).Named("CopyTeamId")).Gaps(12).Centered(),
            teamDescriptionText,
            Row(cupCountdown).Centered()).Gaps(8, padding: 24);
        var facts = Row(Fact(Things.Friends, memberCountText), Fact(Awards.Star, requiredLevelText), Fact(Things.Key, teamTypeText));
        return Column(hero.On(stage).Grow(), facts.Gaps(12), Buttons()).Gaps(14);
    }

    static Label FactText() => Label("", 22, align: TextAlign.Center);

    static ColumnLayout Fact(VectorSprite picture, Label text) =>
        Column(Panel(picture).Sized(height: 56), text).Gaps(6, new Padding(8, 14, 8, 14)).On(Plates.Row).Grow();

    /// <summary>
    /// Makes leaveButton too, but leaves it out of the returned column, as it has its place in the
    /// window's frame.
    /// </summary>
    ColumnLayout Buttons()
    {
        joinRequestsButton = Way(Plates.Quiet, Icons.AccountPlus, "REQUESTS", teamJoinRequestsPopover.Show).With(joinRequestsBadge);
        requestJoinButton = Button(Plates.Green, T("TEAM.INFO_PANEL_BUTTONS.JOIN")).Sized(height: 88).OnClick(OnRequestJoinButtonClick);
        leaveButton = Way(Plates.Quiet, Icons.ExitRun, "LEAVE", OnLeaveTeamButtonClick);
        joining = Object.Add(new AnswerWait(_ =>
        {
            // The wait can change before a team has been fetched, and then there is nothing to
            // draw the buttons from.
            if (teamInfo != null) ShowButtons(teamInfo);
        }));
        leaving = Object.Add(new AnswerWait(isOn => leaveButton.Interactable = !isOn));
        // Editing needs a fetched team. This row belongs to the leading states, which ShowButtons
        // sets from the fetched data.
        var leading = Row(Way(Plates.Quiet, Icons.Pencil, "EDIT", () => editTeamMenu.Show(teamInfo!.Team)).Grow(),
            joinRequestsButton.Grow()).Gaps(14);
        // Missions and other teams close this view on the way, while events and chat open with it
        // still there.
        var belonging = Column(
            Row(Way(Plates.Blue, Icons.TrophyVariant, "EVENTS", () => MenuManager.NavigateTo(Menus.TeamEvents)).Grow(),
                Way(Plates.Blue, Icons.ClipboardCheckOutline, "MISSIONS", OnMissionsButtonClick).Grow()
                    .With(new MissionNotificationBadge())).Gaps(14),
            Row(Way(Plates.Quiet, Icons.ShieldSearch, "OTHER_TEAMS", () => GoOnTo(Menus.TeamMenu)).Grow(),
                Way(Plates.Green, Icons.Forum, "CHAT", OnChatButtonClick).Grow()
                    .With(new TeamNotificationBadge(TeamNotificationBadge.NotificationType.Message))).Gaps(14)).Gaps(16);
        // Leaders and co-leaders get the same groups here. Someone from outside gets the join
        // button alone.
        stateByViewType = new()
        {
            { TeamViewType.LEADER, leading, belonging, leaveButton },
            { TeamViewType.COLEADER, leading, belonging, leaveButton },
            { TeamViewType.MEMBER, belonging, leaveButton },
            { TeamViewType.NOT_MEMBER, requestJoinButton },
        };
        return Column(leading, belonging, requestJoinButton).Gaps(16, new Padding(0, 0, 0, 6));
    }

    /// <summary>
    /// The name is the end of a text key: "LEAVE" gives TEAM.TEAM_VIEW.LEAVE. A new button needs a
    /// text under such a key.
    /// </summary>
    static Button Way(Plate plate, Icons icon, string name, Action action) =>
        WideButton(plate, icon, T($"TEAM.TEAM_VIEW.{name}")).OnClick(action);

    ColumnLayout Members()
    {
        // The heads are later found by casting an OrderType to an index. That holds only while its
        // values run from 0 without gaps, as GetValues sorts them by value.
        orderItems = [.. Enum.GetValues<OrderType>().Select(type => new TeamMemberOrderItem(type, SortMembers))];
        // MEMBER_INFO has no width in Columns, so its head takes the room that the fixed ones
        // leave.
        orderItems[(int)OrderType.MEMBER_INFO].Grow();
        foreach (var (type, width) in TeamMemberItem.Columns) orderItems[(int)type].Sized(width);
        var aidInfo = Group(InfoButton(T("TEAM.TEAM_VIEW.CHIP_AID_INFO"), Side.Below).AtCenter()).Sized(TeamMemberItem.OptionsWidth, 64);
        infinityScrollView = ScrollList(() => new TeamMemberItem(), PersonRow.Height).Grow();
        return Column(Row([.. orderItems, aidInfo]).Gaps(16, new Padding(0, 0, 22, 0)), infinityScrollView).Gaps(14);
    }

    void ShowCard(TeamModel team)
    {
        logo.SetArgs(0, team.LogoUrl, team.BadgeUrl);
        (teamNameText.Text, teamDescriptionText.Text) = (team.Name, team.Description);
        teamIdText.Words = T("TEAM.TEAM_ID", team.Id);
        teamTypeText.Words = TeamTexts.Of(team.Type);
        requiredLevelText.Words = T("TEAM.TEAM_VIEW.REQUIRED_LEVEL", Math.Max(1, team.RequiredLevel));
        // The head shows only for the player's own team, while each row hides its activity by
        // itself when IsOnline is null.
        orderItems[(int)OrderType.ACTIVENESS].Object.SetActive(IsMyTeam);
    }

    void ShowButtons(GetTeamPeopleViewModel info)
    {
        var isPrivate = info.Team.Type == TEAM_TYPE.PRIVATE;
        stateByViewType.State = info.MyRole;
        // Only private teams take requests. In other teams the edit button is left alone in its
        // row.
        joinRequestsButton.Object.SetActive(isPrivate);
        // Off while an answer is awaited as well as after a sent request, so that a second press
        // can't send another.
        requestJoinButton.Interactable = !info.Team.IsJoinRequestAlreadySent && !joining.IsOn;
        requestJoinButton.Words = T(isPrivate ? "TEAM.INFO_PANEL_BUTTONS.REQUEST_JOIN" : "TEAM.INFO_PANEL_BUTTONS.JOIN");
        UpdateJoinRequestsBadge();
    }

    void CopyTeamId()
    {
        // Copies the bare number, without the words that the label puts around it.
        Engine.Clipboard.Text = $"{teamId}";
        InGameNotification.Tell("GENERAL.COPIED_TO_CLIPBOARD");
    }
}
