using Tarvo.Game.Store;

namespace Tarvo.Game.Lobby.Screens;

partial class RoomSelection
{
    UITabManager tabManager = null!;
    Image poster = null!, gameLogo = null!;
    Label about = null!;
    Button gameRulesBtn = null!;
    Toggle buddiesToggle = null!;
    RowLayout buddies = null!;

    protected override Part[] Build()
    {
        tabManager = Tabs(Tab(T("ROOM_SELECTION.PUBLIC"), selectionPages[0]), Tab(T("ROOM_SELECTION.PRIVATE"), selectionPages[1]));
        tabManager.OnTabChangeEvent += OnTabChange;
        buddies = Row(Label(T("ROOM_SELECTION.BUDDIES"), 24), buddiesToggle = Switch().Named("WithBuddies")).Gaps(14);
        buddies.Turns(buddiesToggle);
        buddiesToggle.Changed += OnBuddiesToggleChange;
        return Window("", 1440, 870,
            Row(Poster().Sized(400), Column(Row(tabManager, Space(), buddies), tabManager.Pages().Grow()).Gaps(20).Grow())
                .Gaps(32).Stretched().BelowHeader());
    }

    ColumnLayout Poster()
    {
        var chips = new IAPBtnFeature(IAPBtnFeature.TYPE.CHIP) { MoreWanted = OnStoreBtnClicked };
        gameRulesBtn = WideButton(Plates.Blue, Icons.School, T("ROOM_SELECTION.LEARN")).OnClick(OnTutorialBtnClicked);
        about = Title("", 30, align: TextAlign.Center).Over(SoftShadow).Wrapped();
        gameLogo = Panel(Pictures.Unknown).Grow();
        poster = Panel(Plates.Panel, Column(gameLogo, about, Space(12), gameRulesBtn).Gaps(16, padding: 32));
        return Column(poster.Grow(), Row(chips).Centered()).Gaps(22);
    }
}
