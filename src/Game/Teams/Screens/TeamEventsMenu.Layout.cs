namespace Tarvo.Game.Teams.Screens;

partial class TeamEventsMenu
{
    readonly TeamPhoto myTeamPhoto = new();
    readonly Label myTeamNameText = Title("", 28).Cuttable(), myTeamDescriptionText = Note("", 20).Cuttable();
    readonly TimedEventItem countdown = Countdown(26);
    readonly TeamInfoPopover infoPanelBattle = TeamInfoPopover.AboutBattle(), infoPanelChest = TeamInfoPopover.AboutChest();
    UITabManager tabs = null!;
    RowLayout myTeamObject = null!;
    LevelBarrierItem levelBarrier = null!;

    protected override Part[] Build()
    {
        tabs = Tabs(
            Tab(T("TEAM_EVENTS.BATTLE"), Icons.SwordCross, new TeamBattleTabItem()),
            Tab(T("TEAM_EVENTS.CHEST"), Icons.TreasureChest, new TeamChestTabItem())).Remembered("team_events_tab");
        tabs.SetIndexOnEnable = false;
        countdown.Format = time => T("TEAM_EVENTS.ENDS_IN", time);
        myTeamObject = Row(myTeamPhoto.Sized(76, 76), Column(myTeamNameText, myTeamDescriptionText).Grow()).Gaps(14).Arrives(0);
        var teams = WideButton(Plates.Blue, Icons.ShieldAccount, T("TEAM_EVENTS.TEAMS")).OnClick(TeamMenu.OpenTeamMenu);
        levelBarrier = LevelGate(Column(
            Row(tabs, Group(myTeamObject.Fill()).Grow().Sized(height: 76), countdown, teams).Gaps(32),
            tabs.Pages().Grow()).Gaps(20).Fill());
        var window = LargeWindow(T("TEAM_EVENTS.TITLE"), levelBarrier, HelpKey(OnInfoBtnClicked).Named("TeamInfo"));
        return [.. window, infoPanelBattle.Fill(), infoPanelChest.Fill()];
    }
}
