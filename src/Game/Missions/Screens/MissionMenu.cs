using Tarvo.Game.Store;

namespace Tarvo.Game.Missions.Screens;

/// <summary>The missions of the day and those for beginners. Opened without an argument, they lead nowhere.</summary>
[Menu(Menus.Missions)]
public sealed partial class MissionMenu : BaseOfMenu
{
    UITabManager tabManager = null!;

    protected override Part[] Build()
    {
        tabManager = Tabs(
            Tab(T("MISSION.TAB.DAILY"), new MissionListTab(MissionCategory.TimeLimited)),
            Tab(T("MISSION.TAB.BEGINNER"), new MissionListTab(MissionCategory.OneTime))).Remembered(PlayerPrefKeys.MissionsLastTab);
        tabManager.Tabs[(int)MissionTab.DailyMissions].With(new MissionNotificationBadge(MissionCategory.TimeLimited));
        tabManager.Tabs[(int)MissionTab.BeginnerMissions].With(new MissionNotificationBadge(MissionCategory.OneTime));
        return Window(T("MISSION.TITLE"), 1500, 920,
            Column(tabManager, tabManager.Pages().Grow()).Gaps(MissionListTab.GapToTabs).BelowHeader(),
            InHeader(new MenuHeader(STORE_PATHS.MISSIONS, STORE_PATHS.MISSIONS)));
    }

    protected override void OnBeforeShow(object? param)
    {
        var args = param as Args ?? new(null, AllowMissionRedirection: false);
        AllowMissionRedirection = args.AllowMissionRedirection;
        tabManager.CurrentTabIndex = (int?)args.Tab ?? tabManager.LastPlayerPrefIndex;
    }

    protected override void OnAfterShow(object? param) =>
        Listen<Action<int>>(it => tabManager.OnTabChangeEvent += it, it => tabManager.OnTabChangeEvent -= it, _ => AutoLbClose(true));

    // The toast of a completed mission can be pressed while the other tab is open, or this one further down.
    protected override void OnShowAgain(object? param)
    {
        if (param is not Args { Tab: { } tab }) return;
        tabManager.CurrentTabIndex = (int)tab;
        tabManager.GetTabItem<MissionListTab>((int)tab)!.ShowFromStart();
    }

    protected override void OnBeforeHide() => AutoLbClose(false);
}
