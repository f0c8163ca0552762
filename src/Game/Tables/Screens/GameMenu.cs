using Tarvo.Game.Shell.Theme;

namespace Tarvo.Game.Tables.Screens;

/// <summary>The table's side menu.</summary>
[Menu(Menus.GameTableMenu)]
public sealed class GameMenu : TableSheet
{
    public enum TABS { SETTINGS, CARD_PACKS, TABLES }

    UITabManager tabs = null!;
    Image felt = null!, table = null!;

    /// <summary>In a lesson it lies over the guide.</summary>
    public override MenuLayer Layer => GameManager.IsInLesson ? MenuLayer.Overlays : base.Layer;

    protected override Part[] Build()
    {
        tabs = Tabs(
            Tab(T("TABLE_MENU.SETTINGS"), new GameTableSettings()),
            Tab(T("TABLE_MENU.PACKS"), new CardPackSelectionTab()),
            Tab(T("TABLE_MENU.TABLES"), Tables()));
        return SideSheet(T("TABLE_MENU.TITLE"), SheetSide.Left, 1000, Column(tabs, tabs.Pages().Grow()).Gaps(20).BelowHeader());
    }

    protected override void OnBeforeShow(object? param)
    {
        Object.SetParent(MenuManager.GetLayer(Layer));
        // The packs lead on to the store, which would open under the guide.
        tabs.Tabs[(int)TABS.CARD_PACKS].Object.SetActive(!GameManager.IsInLesson);
        tabs.CurrentTabIndex = (int)TABS.SETTINGS;
        if (GameManager.GameHud?.TablePictures.ToArray() is [var ground, var top]) (felt.Sprite, table.Sprite) = (ground.Image.Sprite, top.Image.Sprite);
    }

    /// <summary>Each family of games has one table, and the server offers no others.</summary>
    RowLayout Tables()
    {
        var view = Group(
            (felt = Panel(Grounds.Cards)).Themed(ThemeElement.ObjectType.GameTable).Fill(),
            table = Panel(TableTops.Oval).Fill(36, 60, 36, 60)).Grow();
        view.Object.Add<Clip>().Corner = 16;
        var caption = Row(Title(T("TABLE_MENU.BUILT_IN"), 30).Grow(), CardPackSelectionItem.InUse());
        return Row(Column(view, caption).Gaps(8, new Padding(20, 20, 20, 10)).Grow().On(Plates.BestRow)).Stretched();
    }
}
