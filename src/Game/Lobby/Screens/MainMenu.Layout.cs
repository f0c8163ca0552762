/*
 * Builds the main lobby: a bar of offers on top, a rail of shortcuts at the side, the game tabs
 * with the friends beside them, and a strip with the showcase and leaderboard below. Build makes
 * everything once, whether offered or not, and keeps in fields what the other half of the class
 * later shows or hides. Games has to run before Extras, which listens to the tabs that Games
 * creates. Tabs are told apart by their place in tabOrder.
 */
using Tarvo.Game.Chests;
using Tarvo.Game.Leaderboards;
using Tarvo.Game.Lobby.Buddies;
using Tarvo.Game.Lobby.Challengers;
using Tarvo.Game.Lobby.GameTiles;
using Tarvo.Game.Lobby.Popups;
using Tarvo.Game.Lobby.Rooms;
using Tarvo.Game.Lobby.Showcase;
using Tarvo.Game.MiniGames;
using Tarvo.Game.MiniGames.FortuneWheel;
using Tarvo.Game.MiniGames.SlotMachine;
using Tarvo.Game.Missions;
using Tarvo.Game.News;
using Tarvo.Game.Rewards;
using Tarvo.Game.Shell.Theme;
using Tarvo.Game.Social;
using Tarvo.Game.Store;
using Tarvo.Game.Teams;

namespace Tarvo.Game.Lobby.Screens;

partial class MainMenu
{
    /// <summary>
    /// TabsHeight also sizes the team row above the friends, so that it lines up with the bar of
    /// the tabs.
    /// </summary>
    const float Gap = 20, SideWidth = 400, TabsHeight = 66, SwipeWay = 120;
    /// <summary>
    /// The strip holds more tiles than this, and ShowFeatures lets through at most this many.
    /// </summary>
    const int MiniGamesInStrip = 4;

    /// <summary>The column beside the friends, the same above and below.</summary>
    const float ThirdWidth = 360;

    /// <summary>A tag hangs over the upper edge of its button, so that it leaves the icon free.</summary>
    const float RailTagY = 8;

    readonly MainMenuKnockoutBtn knockoutBtn = new();
    readonly KnockoutAnnouncement knockoutAnim = new();
    readonly PromotionMainMenuController showcase = new();
    readonly ChallengeReceiveViewController challengeView = new();
    readonly MainMenuRedirectBtn moreGames = new(TARVO_APP.PISTI);
    /// <summary>
    /// Takes the knockout's place when that is not on show. It is an object of its own, apart from
    /// the scratch card tiles in the two arrays below.
    /// </summary>
    readonly MainMenuMiniGameBtn scratchCards = new(MiniGameTypes.SCRATCH_AND_WIN);

    /// <summary>
    /// The order matters: the first five make the upper row of the page and the rest the lower, and
    /// the first tile carries the onboarding step for the slot machine.
    /// </summary>
    readonly MainMenuMiniGameBtn[] miniGames =
    [
        new(MiniGameTypes.SLOT_MACHINE), new(MiniGameTypes.SCRATCH_AND_WIN), new(MiniGameTypes.AVIATOR), new(MiniGameTypes.PLINKO),
        new(MiniGameTypes.PLINKO_ONLINE), new(MiniGameTypes.LUCKY_DICE), new(MiniGameTypes.DICE_ROULETTE), new(MiniGameTypes.HORSE_RACE),
        new(MiniGameTypes.HORSE_RACE_8), new(MiniGameTypes.FOOTBALL_BETS),
    ];

    /// <summary>The strip shows the first of these that the server offers.</summary>
    readonly MainMenuMiniGameBtn[] stripGames =
    [
        new(MiniGameTypes.SLOT_MACHINE), new(MiniGameTypes.LUCKY_DICE), new(MiniGameTypes.HORSE_RACE), new(MiniGameTypes.AVIATOR),
        new(MiniGameTypes.PLINKO), new(MiniGameTypes.SCRATCH_AND_WIN), new(MiniGameTypes.FOOTBALL_BETS),
    ];

    readonly TeamEventButton teamBattleBtn = new(TeamEventType.Battle), teamChestBtn = new(TeamEventType.Chest);
    UITabManager tabs = null!;
    UIUpdaterByState knockoutArea = null!;
    RowLayout freezoneTag = null!, teamRow = null!, specialLeaderboardTag = null!;
    Button specialWheel = null!, hotDeal = null!, missionsBtn = null!, teamBtn = null!;
    Component globalChat = null!, knockoutPlace = null!;
    TimedEventItem specialLeaderboardItem = null!;

    /// <summary>
    /// Calls run from left to right, so Games is done before Extras needs the tabs. Their heights
    /// share the free space as 2.25 to 1: of 650 units, 450 and 200.
    /// </summary>
    protected override Part[] Build() =>
    [
        Panel(Grounds.Lobby).Themed(ThemeElement.ObjectType.MainLobby).Fill(),
        Column(TopBar(), Row(Rail(), Column(Games().Grow(2.25f), Extras().Grow()).Gaps(Gap).Grow()).Gaps(Gap).Stretched().Grow())
            .Gaps(24, new Padding(32, 24, 32, 32)),
        knockoutAnim.Fill(),
        challengeView.Fill(),
        Decoration(ThemeElement.ObjectType.ParticleEffect).Fill(),
    ];

    /// <summary>
    /// The free zone tag is kept in a field because ShowFeatures shows it for as long as the
    /// product runs. The badge on the settings button watches the support messages, not the news
    /// feed.
    /// </summary>
    RowLayout TopBar() => Row(
        new MineProfileBar { CanRedirectLevelUpMenu = true }.With((freezoneTag = Tag(T("LOBBY.FREE_ZONE"), Palette.Orange)).At(-8, -8)),
        // Six fit beside the longest balance.
        ScrollSideways(Offers()).Sized(height: 128).Grow(),
        new MenuHeader(STORE_PATHS.MAIN_MENU_UI, STORE_PATHS.MAIN_MENU_UI),
        Shortcut("News", Icons.BellOutline, () => MenuManager.NavigateTo(Menus.NewsFeed)).With(new UnreadNewsBadge(PLACE.NEWS_FEED)),
        Shortcut("Settings", Icons.CogOutline, () => MenuManager.NavigateTo(Menus.Settings)).With(new UnreadNewsBadge(PLACE.SUPPORT))
    ).Gaps(18).Sized(height: 104);

    /// <summary>
    /// Only the special wheel and the hot deal are kept in fields, as ShowFeatures switches these
    /// two by the server's settings.
    /// </summary>
    RowLayout Offers() => Row(
        new FortuneWheelBtn(),
        new RateUsButton(),
        new ChestPreviewButton(),
        new OpportunityChainButton(),
        new VideoSeriesButton(),
        specialWheel = LobbyTile.Offer("SpecialWheel", Treasures.Of(PRODUCT_TYPES.IAP_FORTUNE_WHEEL), Label(T("LOBBY.SPECIAL_WHEEL"), 20))
            .OnClick(OnSpecialWheelBtnClicked),
        hotDeal = LobbyTile.Offer("HotDeal", Pictures.Get("RESOURCE_Store/exclusive1"), Label(T("STORE.OFFERS"), 20))
            .OnClick(OnHotDealBtnClicked)
    ).Gaps(0, new Padding(3, 0, 3, 0)).Named("Offers");

    // Seven fit with their captions and badges. For an eighth all must be 72 high.
    ColumnLayout Rail() => Column(
        Captioned(T("LOBBY.STORE"), Button(Plates.Orange, Icons.Cart).Sized(84, 84).Named("Store").OnClick(OnStoreBtnClicked)
            .With(new PromotionLabel().AtHead(0, RailTagY))),
        Captioned(T("LOBBY.REWARDS"), Shortcut("Rewards", Icons.GiftOutline, OnRewardsBtnClicked).With(new RewardClaimBadge())),
        Captioned(T("LOBBY.MISSIONS"), missionsBtn = Shortcut("Missions", Icons.ClipboardCheckOutline, OnMissionsButtonClicked)
            .With(new MissionNotificationBadge())),
        Captioned(T("LOBBY.RANKING"), Shortcut("Leaderboard", Icons.TrophyVariant, OnLeaderboardBtnClicked).With(SpecialLeaderboardTag())),
        Captioned(T("LOBBY.FRIENDS"), Shortcut("Friends", Icons.AccountGroup, OnSocialBtnClicked).With(new SocializingBadge())),
        Captioned(T("LOBBY.TEAM"), teamBtn = Shortcut("Team", Icons.ShieldAccount, OnTeamsButtonClicked)
            .With(new TeamNotificationBadge())),
        globalChat = Captioned(T("LOBBY.CHAT"), Shortcut("Chat", Icons.ForumOutline, () => MenuManager.NavigateTo(Menus.GlobalChat)))
    ).Sized(104);

    /// <summary>
    /// The bar and the rail share this, so their plain buttons have one size. The store button is
    /// made by hand because of its own plate.
    /// </summary>
    static Button Shortcut(string name, Icons icon, Action action) => Button(Plates.Quiet, icon).Sized(84, 84).Named(name).OnClick(action);

    /// <summary>A press on the caption counts for the button above it.</summary>
    static ColumnLayout Captioned(Words caption, Button button) =>
        Column(button.With(New<HitArea>("Caption").Fill(-16, 0, -16, -28)), Label(caption, 20).Over(SharpShadow))
            .Gaps(4).Centered().Grow().AtMost(height: 160);

    RowLayout SpecialLeaderboardTag()
    {
        var time = Title("", 20).Over(SharpShadow);
        // The countdown is added to the menu's object and not to the tag, which is switched off
        // while no special leaderboard runs. ShowFeatures starts it.
        specialLeaderboardItem = Object.Add(new TimedEventItem(time) { LongTimes = LongTimes.Short });
        // The handler reads the field only when the time is over, so it doesn't matter that the
        // tag is assigned after this line.
        specialLeaderboardItem.OnTimeOver += () => specialLeaderboardTag.Object.SetActive(false);
        return specialLeaderboardTag = FlatTag(time, Palette.Blue).AtHead(0, RailTagY);
    }

    RowLayout Games()
    {
        // One tab for each entry of tabOrder, in the same order. A tab added or moved here has to
        // be added or moved there too, or the strip and the redirects go by the wrong tab.
        tabs = Tabs(
            Tab(T("LOBBY.POPULAR"), PopularPage()), Tab(T("LOBBY.BATAK"), BatakPage()),
            Tab(T("LOBBY.OKEY"), OkeyPage()), Tab(T("LOBBY.MINI_GAMES"), MiniGamesPage()));
        // The player comes back to the tab that was left.
        tabs.OnTabChangeEvent += index => tabs.DefaultPlayerPrefIndex = index;
        var pages = tabs.Pages().Named("Games").Animated(new TabSwiper(SwipeWay, tabs.NextTab, tabs.PreviousTab)).Fill();
        var spades = new GameSelectionPopover(pages).Fill();
        var spadesOpener = spades.Opener().Sized(height: TabsHeight).Hidden();
        // The opener starts hidden and is tied to the Batak tab alone. The index is looked up, now
        // 1, so that it follows a change of tabOrder.
        tabs.Tabs[Array.IndexOf(tabOrder, MainLobbyTabType.BATAK)].RelatedItems.Add(spadesOpener.Object);
        // The popover lies in one group with all the pages, so it would stay open over the next
        // tab if it weren't closed here.
        tabs.OnTabChangeEvent += _ => spades.Hide();
        var bar = Row(tabs, spadesOpener, new OnlineCount().Grow(), new OpenChallengesButton().Sized(TabsHeight, TabsHeight))
            .Gaps(14).Sized(height: TabsHeight);
        // Kept in a field because ShowFeatures hides the whole row while team events are off. The
        // friends below it grow into the space.
        teamRow = Row(teamBattleBtn.Grow(), teamChestBtn.Grow()).Gaps(12).Stretched().Sized(height: TabsHeight);
        return Row(
            Column(bar, Group(pages, spades).Grow()).Gaps(Gap).Grow(),
            Column(teamRow, new MainLobbyBuddiesComponent().Grow()).Gaps(Gap).Sized(SideWidth)
        ).Gaps(Gap).Stretched();
    }

    RowLayout PopularPage()
    {
        knockoutArea = new(knockoutBtn.Fill(), scratchCards.Fill());
        // A knockout can end while the lobby is open. The area then switches over without waiting
        // for the next showing.
        knockoutBtn.Ended += ShowKnockoutArea;
        // The field holds the stack with both sides, so that the whole column can go when neither
        // the knockout nor the scratch cards are offered. The two big tiles then share the row.
        return Line(Big(GAME_TYPES.BIDDING), Big(GAME_TYPES.OKEY_101), knockoutPlace = knockoutArea.Stack().Sized(ThirdWidth));
    }

    static ColumnLayout BatakPage() => Column(
        Line(Small(GAME_TYPES.BIDDING), Small(GAME_TYPES.SOLO), Small(GAME_TYPES.PAIRED)).Grow(),
        Line(Small(GAME_TYPES.DISCARD), Small(GAME_TYPES.GAME358), Small(GAME_TYPES.SPADES)).Grow()).Gaps(Gap);

    /// <summary>
    /// The link to the other app has the width of the knockout column on the first page, so the big
    /// tiles keep their size from tab to tab.
    /// </summary>
    RowLayout OkeyPage() => Line(Big(GAME_TYPES.OKEY_101), Big(GAME_TYPES.OKEY_CLASSIC), moreGames.Sized(ThirdWidth));

    ColumnLayout MiniGamesPage()
    {
        miniGames[0].With(new FirstRewardedSlotOnboardingStep().Fill());
        // The split goes by place in the array, not by what is offered. If two of the first five
        // are hidden, the upper row shows three wider tiles and none moves up from below.
        return Column(MiniGames(miniGames[..5]).Grow(), MiniGames(miniGames[5..]).Grow()).Gaps(Gap);
    }

    /// <summary>The strip below the tabs shows mini-games, or table games while the tab of the mini-games is open.</summary>
    RowLayout Extras()
    {
        // The first side is state 0 with the mini-games, the second is state 1 with the table
        // games. The handler below relies on this order.
        var strip = new UIUpdaterByState(
            MiniGames(stripGames).Gaps(16, padding: 24).On(Plates.Panel).Named("MiniGames"),
            Line(Small(GAME_TYPES.BIDDING), Small(GAME_TYPES.OKEY_101)));
        foreach (var side in strip.States) side!.Add<FadeIn>();
        // On the tab of the mini-games the strip would only repeat the page, so it turns to table
        // games there: index 3 gives 1, the others give 0.
        tabs.OnTabChangeEvent += index => strip.State = tabOrder[index] == MainLobbyTabType.MINI ? 1 : 0;
        return Line(strip.Stack().Grow(), showcase.Named("Showcase").Sized(ThirdWidth), new MainLobbyLeaderboardComponent().Sized(SideWidth));
    }

    /// <summary>
    /// The pages and the strip are built from this, so they share one gap and their tiles fill the
    /// height of the row.
    /// </summary>
    static RowLayout Line(params ReadOnlySpan<Part> tiles) => Row(tiles).Gaps(Gap).Stretched();

    /// <summary>
    /// The tiles grow evenly, so those left after ShowFeatures has hidden some divide the width
    /// among them.
    /// </summary>
    static RowLayout MiniGames(MainMenuMiniGameBtn[] tiles) => Line([.. tiles.Select(Part (tile) => tile.Grow())]);

    static Part Big(GAME_TYPES game) => new MainMenuGamePlayBtn(game, MainLobbyTabCardSize.BIG).Grow();

    /// <summary>
    /// Each call makes a new tile. The same game can therefore stand on a page and in the strip at
    /// once, as BIDDING does.
    /// </summary>
    static Part Small(GAME_TYPES game) => new MainMenuGamePlayBtn(game, MainLobbyTabCardSize.SMALL).Grow();
}
