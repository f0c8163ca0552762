namespace Tarvo.Game.Support.Screens;

/// <summary>The letters of the support, and the form to write to it. Its argument is the tab to open.</summary>
[Menu(Menus.Support)]
public sealed class SupportMenu : BaseOfMenu
{
    public enum TABS { SUPPORT, CONTACT_US }

    UITabManager tabManager = null!;

    protected override Part[] Build() => Window(T("SETTINGS.SUPPORT"), 1300, 860, Column(
        tabManager = Tabs(
            Tab(T("SUPPORT.INBOX"), Icons.InboxOutline, new SupportTab(onWrite: () => Open(TABS.CONTACT_US))),
            Tab(T("CONTACT_US.TITLE"), Icons.PencilOutline, new ContactUs())),
        tabManager.Pages().Grow()
    ).Gaps(24).Fill(36, 134, 36, 36));

    protected override void OnBeforeShow(object? param) => Open(param as TABS? ?? throw new ArgumentException("param is not TABS"));

    // A letter's link may lead to the other tab.
    protected override void OnShowAgain(object? param) => OnBeforeShow(param);

    void Open(TABS tab) => tabManager.CurrentTabIndex = (int)tab;
}
