/*
 * Builds the window of the team list: the tools on top, the scrolling teams below, and the
 * popovers for creating a team and for help. Build connects the controls to the handlers in the
 * rest of the class, and Tools makes the buttons that those handlers switch on and off. Which
 * buttons show depends on whether the player has a team.
 */
using Tarvo.Game.Shell.Theme;

namespace Tarvo.Game.Teams.Screens;

partial class TeamMenu
{
    readonly SearchTeam searchTeam = new();
    readonly CreateTeamMenu createTeamMenu = new();
    readonly TeamInfoPopover infoPanel = TeamInfoPopover.AboutTeams();
    InfinityScrollView<TeamInfoItem> infinityScroll = null!;
    StatusView status = null!;
    StateBy<TeamOwnership> statesByTeamOwnership = null!;
    Button accountLinking = null!, refresh = null!, quickJoin = null!, create = null!;

    protected override Part[] Build()
    {
        joining = Object.Add(new AnswerWait(_ => UpdateInputs()));
        infinityScroll = ScrollList(() => new TeamInfoItem(), TeamInfoItem.Height, columns: 2, gap: 16);
        status = WithStatus(infinityScroll, EmptyNote(Things.Magnifier, T("TEAM_LIST.EMPTY")));
        // Retry, search and the refresh button share one handler, which drops the list and asks
        // for it anew.
        status.Retried += OnRefreshButton;
        searchTeam.OnSearch += OnRefreshButton;
        createTeamMenu.Created += OnTeamCreated;
        var teams = Group(Decoration(ThemeElement.ObjectType.TeamMenuScrollerBG).Fill(), status.Fill()).Grow();
        var window = LargeWindow(T("TEAM_LIST.TITLE"), Column(Tools(), teams).Gaps(24), HelpKey(infoPanel.Show).Named("TeamInfo"));
        return [.. window, createTeamMenu.Fill(), infoPanel.Fill()];
    }

    RowLayout Tools()
    {
        refresh = Button(Plates.Quiet, Icons.Refresh).Hinted(T("TEAM_LIST.REFRESH")).OnClick(OnRefreshButton);
        quickJoin = WideButton(Plates.Green, Icons.LightningBolt, T("TEAM_LIST.QUICK_JOIN")).OnClick(OnQuickJoinTeamBtn);
        // Null stands for no existing team; the team view passes its team to the same menu to edit
        // it.
        create = WideButton(Plates.Orange, Icons.ShieldPlus, T("TEAM_LIST.CREATE")).OnClick(() => createTeamMenu.Show(null));
        var myTeam = WideButton(Plates.Blue, Icons.ShieldAccount, T("TEAM_LIST.MY_TEAM")).OnClick(OpenMyTeam);
        accountLinking = LinkAccountButton();
        // The search, the refresh button and account linking are in neither state, so owning a
        // team doesn't hide them.
        statesByTeamOwnership = new() { { TeamOwnership.HasTeam, myTeam }, { TeamOwnership.HasNotTeam, quickJoin, create } };
        return Row(searchTeam.Sized(640, 72), refresh, Space(), accountLinking, myTeam, quickJoin, create).Gaps(16);
    }
}
