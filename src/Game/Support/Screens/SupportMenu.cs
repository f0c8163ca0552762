namespace Tarvo.Game.Support.Screens;

/// <summary>The letters of the support, and the form to write to it. Its argument is the tab to open.</summary>
[Menu(Menus.Support)]
public sealed class SupportMenu : BaseOfMenu
{
    public enum TABS { SUPPORT, CONTACT_US }

    static readonly VectorSprite stage = Plates.Stage("#1FA5B5");

    UITabManager tabManager = null!;

    protected override Part[] Build()
    {
        tabManager = Tabs(
            Tab(T("SUPPORT.INBOX"), Icons.InboxOutline, new SupportTab(onWrite: () => Open(TABS.CONTACT_US))),
            Tab(T("CONTACT_US.TITLE"), Icons.PencilOutline, new ContactUs()));
        var desk = Panel(stage,
            Panel(Things.Speech).AtHead(0, 130, 170, 170), Panel(GuideArt.HandsTogether).AtBottom(0, 0, 340, 453)).Sized(340);
        return Window(T("SETTINGS.SUPPORT"), 1500, 920,
            Row(desk, Column(tabManager, tabManager.Pages().Grow()).Gaps(24).Grow()).Gaps(24).Stretched().BelowHeader());
    }

    protected override void OnBeforeShow(object? param) => Open(Expect<TABS>(param, "param is not TABS"));

    // A letter's link may lead to the other tab.
    protected override void OnShowAgain(object? param) => OnBeforeShow(param);

    void Open(TABS tab) => tabManager.CurrentTabIndex = (int)tab;
}
