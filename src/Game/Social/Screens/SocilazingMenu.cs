/*
 * Gathers lists of people under a rail of tabs and decides which one to open. An argument names
 * the tab; without one, GetTabIndex prefers a tab with something new. When the menu is open
 * already, OnShowAgain switches the tab and also makes the page show the people in question. Tabs
 * are addressed by the numbers of TABS, so the order in Build must agree with it.
 */
using Tarvo.Game.Social.Pages;
using Tarvo.Game.Tutorials.Guides;

namespace Tarvo.Game.Social.Screens;

/// <summary>The people whom the player knows: buddies, visitors of the profile, and company at recent tables.</summary>
[Menu(Menus.Socilazing)]
public sealed class SocilazingMenu : BaseOfMenu
{
    UITabManager tabManager = null!;

    /// <summary>In the order of the tabs. DISCOVERY has no page and only keeps its number.</summary>
    public enum TABS { BUDDIES, WHOVIEW, DISCOVERY, RECENT_PLAYED }

    public sealed record Args(TABS SelectedTab);

    public BuddyListMenu BuddyListMenu { get; } = new();

    protected override Part[] Build()
    {
        tabManager = TabRail(
            Tab(T("SOCIALIZING.BUDDIES"), Icons.AccountGroup, BuddyListMenu),
            Tab(T("SOCIALIZING.WHO_VIEW"), Icons.Eye, new WhoViewMenu()),
            Tab(""),
            Tab(T("SOCIALIZING.RECENT_PLAYED"), Icons.History, new RecentPlayedMenu())).Remembered("socializing_tab");
        // The index is set in OnAfterShow instead, where the argument is known.
        tabManager.SetIndexOnEnable = false;
        tabManager.OnTabChangeEvent += OnTabChange;
        // The empty tab holds place 2, so that RECENT_PLAYED keeps 3; removing it would shift the
        // numbers.
        tabManager.Tabs[(int)TABS.DISCOVERY].Hidden();
        tabManager.Tabs[(int)TABS.BUDDIES].With(new SocializingBadge(SocializingBadge.Counter.BuddyList));
        tabManager.Tabs[(int)TABS.WHOVIEW].With(new SocializingBadge(SocializingBadge.Counter.Whoview));
        return LargeWindow(T("SOCIALIZING.TITLE"), Row(tabManager, tabManager.Pages().Grow()).Stretched().Gaps(24));
    }

    protected override void OnAfterShow(object? param) =>
        tabManager.CurrentTabIndex = param == null ? GetTabIndex() : (int)Expect<Args>(param).SelectedTab;

    protected override void OnShowAgain(object? param)
    {
        // Without an argument the open tab stays as it is.
        if (param is not Args args) return;
        tabManager.CurrentTabIndex = (int)args.SelectedTab;
        // A search could hide whom the player comes for.
        if (args.SelectedTab == TABS.BUDDIES) BuddyListMenu.ShowEverybody();
        // Brings up the newest visitors even if the page was open already.
        if (args.SelectedTab == TABS.WHOVIEW) tabManager.GetTabItem<WhoViewMenu>().ShowNewest();
    }

    void OnTabChange(int index)
    {
        if (index == (int)TABS.RECENT_PLAYED) new RecentPlayedFeatureTutorial(tabManager.Tabs[index]).Offer();
    }

    /// <summary>
    /// New things among buddies come before new visitors: counts of 0 and 2 open WHOVIEW, 1 and 2
    /// open BUDDIES. With both at 0 the tab remembered from last time returns.
    /// </summary>
    int GetTabIndex() =>
        SocializingBadge.BuddyListCount > 0 ? (int)TABS.BUDDIES :
        SocializingBadge.WhoviewCount > 0 ? (int)TABS.WHOVIEW : tabManager.LastPlayerPrefIndex;
}
