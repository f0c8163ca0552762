namespace Tarvo.Game.Tables.Screens;

/// <summary>The table's side menu. It ends above the player's hand, for the game goes on meanwhile.</summary>
[Menu(Menus.GameTableMenu)]
public sealed class GameMenu : BaseOfMenu
{
    public enum TABS { SETTINGS, CARD_PACKS, TABLES }

    UITabManager tabs = null!;

    protected override float BelowSheet => 340;

    protected override Part[] Build()
    {
        tabs = Tabs(Tab(T("TABLE_MENU.SETTINGS"), new GameTableSettings()));
        return SideSheet(T("TABLE_MENU.TITLE"), SheetSide.Left, 1000, Column(tabs, tabs.Pages().Grow()).Gaps(20).Fill(32, 130, 32, 28));
    }

    protected override void OnBeforeShow(object? param) => tabs.CurrentTabIndex = (int)TABS.SETTINGS;
}
