using Tarvo.Game.Account.Screens;
using Tarvo.Game.Missions;

namespace Tarvo.Game.Teams.Screens;

partial class TeamViewMenu
{
    readonly TeamPhoto logo = new();
    readonly Label teamNameText = Title("", 34).Wrapped(2).Cuttable(), teamDescriptionText = Note("", 24).Wrapped(4).Cuttable();
    readonly Label teamIdText = Note(""), teamTypeText = Label("", 24), requiredLevelText = Label("", 24), memberCountText = Label("", 24);
    readonly TimedEventItem cupCountdown = Countdown(24, Palette.Gold);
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
    Button joinRequestsButton = null!, requestJoinButton = null!;

    protected override Part[] Build()
    {
        var page = Row(Card().Sized(560), Members().Grow()).Stretched().Gaps(24);
        status = WithStatus(page, EmptyNote(Icons.AccountGroup, T("TEAM.TEAM_VIEW.NO_MEMBERS")));
        status.Retried += () => Open(teamId);
        var link = WideButton(Plates.Blue, Icons.LinkVariant, T("SETTINGS.LINK_ACCOUNT"))
            .OnClick(() => MenuManager.NavigateTo(Menus.AccountLinking, new AccountLinkingMenu.Args()));
        uiUpdater = new(status.Fill(), levelBarrier.Fill(), EmptyNote(Icons.LinkVariant, T("TEAM.LINK_FIRST"), link).Fill());
        var window = Window(
            T("TEAM.TEAM_VIEW.TITLE"), 1800, 1000, uiUpdater.Stack().Fill(36, 134, 24, 36), TeamInfoPopover.HeaderButton(infoPanel.Show));
        return [.. window, teamJoinRequestsPopover.Fill(), editTeamMenu.Fill(), infoPanel.Fill()];
    }

    ColumnLayout Card()
    {
        cupCountdown.Format = time => T("TEAM_EVENTS.ENDS_IN", time);
        var copy = Button(Plates.Quiet, Icons.ContentCopy).Named("CopyTeamId").Sized(48, 48).AtLeast(48, 48).Reach(8).OnClick(CopyTeamId);
        return Column(
            Row(logo.Sized(140, 140), Column(teamNameText, Row(teamIdText, copy).Gaps(12)).Gaps(6).Grow()).Gaps(18),
            teamDescriptionText,
            Space(),
            Row(Pair(Icons.KeyVariant, teamTypeText).Grow(), Pair(Icons.AccountGroup, memberCountText).Grow()),
            Pair(Icons.Star, requiredLevelText),
            cupCountdown,
            Space(2),
            Buttons()
        ).Gaps(14, padding: 24).On(Plates.Well);
    }

    ColumnLayout Buttons()
    {
        var chat = Half(Plates.Green, Icons.Forum, "CHAT", OnChatButtonClick);
        var missions = Half(Plates.Quiet, Icons.ClipboardCheckOutline, "MISSIONS", () => GoOnTo(Menus.Missions));
        joinRequestsButton = Half(Plates.Blue, Icons.AccountPlus, "REQUESTS", teamJoinRequestsPopover.Show).With(joinRequestsBadge);
        requestJoinButton = Button(Plates.Green, T("TEAM.INFO_PANEL_BUTTONS.JOIN")).Sized(height: 88).OnClick(OnRequestJoinButtonClick);
        var leading = Row(Half(Plates.Blue, Icons.Pencil, "EDIT", () => editTeamMenu.Show(teamInfo!.Team)), joinRequestsButton).Gaps(14);
        var belonging = Column(
            Row(chat.With(new TeamNotificationBadge(TeamNotificationBadge.NotificationType.Message)),
                Half(Plates.Orange, Icons.TrophyVariant, "EVENTS", () => MenuManager.NavigateTo(Menus.TeamEvents))).Gaps(14),
            Row(missions.With(new MissionNotificationBadge()),
                Half(Plates.Quiet, Icons.ShieldSearch, "OTHER_TEAMS", () => GoOnTo(Menus.TeamMenu))).Gaps(14),
            WideButton(Plates.Red, Icons.ExitRun, T("TEAM.TEAM_VIEW.LEAVE")).OnClick(OnLeaveTeamButtonClick)).Gaps(14);
        stateByViewType = new()
        {
            { TeamViewType.LEADER, leading, belonging },
            { TeamViewType.COLEADER, leading, belonging },
            { TeamViewType.MEMBER, belonging },
            { TeamViewType.NOT_MEMBER, requestJoinButton },
        };
        return Column(leading, belonging, requestJoinButton).Gaps(14);
    }

    static Button Half(Plate plate, Icons icon, string name, Action action) =>
        WideButton(plate, icon, T($"TEAM.TEAM_VIEW.{name}")).Grow().OnClick(action);

    ColumnLayout Members()
    {
        orderItems = [.. Enum.GetValues<OrderType>().Select(type => new TeamMemberOrderItem(type, SortMembers))];
        orderItems[(int)OrderType.MEMBER_INFO].Grow();
        foreach (var (type, width) in TeamMemberItem.Columns) orderItems[(int)type].Sized(width);
        var aidInfo = Group(InfoButton(T("TEAM.TEAM_VIEW.CHIP_AID_INFO"), Side.Below).AtCenter()).Sized(TeamMemberItem.OptionsWidth, 64);
        infinityScrollView = ScrollList(() => new TeamMemberItem(), PersonRow.Height).Grow();
        return Column(Row([.. orderItems, aidInfo]).Gaps(16, new Padding(0, 0, 38, 0)), infinityScrollView).Gaps(14);
    }

    void ShowCard(TeamModel team)
    {
        logo.SetArgs(0, team.LogoUrl, team.BadgeUrl);
        (teamNameText.Text, teamDescriptionText.Text) = (team.Name, team.Description);
        teamIdText.Words = T("TEAM.TEAM_ID", team.Id);
        teamTypeText.Words = TeamTexts.Of(team.Type);
        requiredLevelText.Words = T("TEAM.TEAM_VIEW.REQUIRED_LEVEL", Math.Max(1, team.RequiredLevel));
        orderItems[(int)OrderType.ACTIVENESS].Object.SetActive(IsMyTeam);
    }

    void ShowButtons(GetTeamPeopleViewModel info)
    {
        var isPrivate = info.Team.Type == TEAM_TYPE.PRIVATE;
        stateByViewType.State = info.MyRole;
        joinRequestsButton.Object.SetActive(isPrivate);
        requestJoinButton.Interactable = !info.Team.IsJoinRequestAlreadySent;
        requestJoinButton.Words = T(isPrivate ? "TEAM.INFO_PANEL_BUTTONS.REQUEST_JOIN" : "TEAM.INFO_PANEL_BUTTONS.JOIN");
        UpdateJoinRequestsBadge();
    }

    void CopyTeamId()
    {
        Engine.Clipboard.Text = $"{teamId}";
        InGameNotification.Tell("GENERAL.COPIED_TO_CLIPBOARD");
    }
}
