namespace Tarvo.Game.Teams.Screens;

partial class TeamEventsMenu
{
    readonly TeamPhoto myTeamPhoto = new();
    readonly Label myTeamNameText = Title("", 28).Cuttable(), myTeamDescriptionText = Note("", 20).Cuttable();
    readonly TimedEventItem countdown = Countdown(26, Palette.Gold);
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
            Row(tabs, Group(myTeamObject.Fill()).Grow().Sized(height: 76), teams).Gaps(32),
            tabs.Pages().Grow()).Gaps(20).Fill());
        var window = Window(T("TEAM_EVENTS.TITLE"), 1600, 1020,
            levelBarrier.Fill(36, 130, 36, 32),
            Row(countdown).Aligned(1, 0.5f).AtRight(220, 19, 560, 72),
            TeamInfoPopover.HeaderButton(OnInfoBtnClicked));
        return [.. window, infoPanelBattle.Fill(), infoPanelChest.Fill()];
    }
}
