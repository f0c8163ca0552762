using Tarvo.Game.Missions;
using Tarvo.Game.Offline.Screens;
using Tarvo.Game.Shell.Theme;
using Tarvo.Game.Store;
using Tarvo.Game.Store.Screens;
using Tarvo.Game.Tables.Chat;
using Tarvo.Game.Tables.Gifts;
using Tarvo.Game.Tables.Hud;
using Tarvo.Game.Tables.Voice;

namespace Tarvo.Game.Tables.Screens;

partial class GameHUD
{
    const float Margin = 28, Top = 24, KeySize = 84;

    static readonly VectorSprite handShade = Plates.Flat(Gradient.Down(Color.Clear, Color.Black.WithAlpha(0.45f)), 0);

    /// <summary>Those in which a hand is seen before trump is chosen.</summary>
    static readonly GAME_TYPES[] lockedForCheatGameTypes = [GAME_TYPES.BIDDING, GAME_TYPES.PAIRED, GAME_TYPES.DISCARD, GAME_TYPES.GAME358];

    readonly PublicChatItem spectatorBubble = new() { Side = Side.Below }, chatBubble = new() { Side = Side.Above };
    RowLayout chatKeys = null!;
    GamePlayControl gamePlayControl = null!;
    GameStart waitingPanel = null!;
    OpacityGroup table = null!, topPanel = null!, banner = null!;
    Image felt = null!, shade = null!;
    RowLayout onlineKeys = null!, offlineKeys = null!, nextGameNote = null!;
    Label roundText = null!;
    ColumnLayout keys = null!;

    /// <summary>The ground first, then what of it the game's own table has.</summary>
    public IEnumerable<TableArgs> TablePictures =>
    [
        new(felt, gamePlayControl.MainGameType == MAIN_GAME_TYPES.OKEY ? Grounds.Tiles : Grounds.Cards, Grounds.PrivateTable, Grounds.KnockoutTable),
        .. gamePlayControl.InspectorElements?.TableArgs ?? [],
    ];

    protected override Part[] Build() =>
    [
        (felt = Panel(Grounds.Cards)).Themed(ThemeElement.ObjectType.GameTable).Fill(),
        shade = Panel(handShade).AtFoot(0, 140, 0, 280).Wide(),
        table = Group(
            gamePlayControl = new GamePlayControl().Fill(),
            new GameFinishAndRewardController().Fill(),
            new TableVoiceController(() => gamePlayControl.Players),
            new PublicChatController
            {
                LockedForCheatGameTypes = lockedForCheatGameTypes, SpectatorChatItem = spectatorBubble, FadedChatItem = chatBubble,
            },
            Banner(),
            waitingPanel = new GameStart().AtCenter(0, -9).Arrives(0).Hidden(),
            // The result says the same, and comes over it.
            nextGameNote = Row(new NextGameNote()).Gaps(0, new Padding(36, 22, 36, 22)).On(Plates.Glass).AtCenter().Arrives(0.5).Hidden(),
            topPanel = Group(
                Key(Icons.Menu, "SideMenu", ReturnPreviousMenu).At(Margin, Top, KeySize, KeySize),
                new GameHudInfo().At(Margin + KeySize + 16, Top),
                keys = Keys().AtRight(Margin, Top)).Fill(),
            chatKeys = Row(ChatButtons.Emoji().Sized(KeySize, KeySize), ChatButtons.Chat().Sized(KeySize, KeySize)).Gaps(12).With(chatBubble),
            new GiftController(gamePlayControl, spectatorBubble.Rect).Fill()).Fill(),
    ];

    static Button Key(Icons icon, string name, Action action) =>
        IconButton(icon).Named(name).Sized(KeySize, KeySize).OnClick(action).Reported(ButtonPlaces.game_table);

    ColumnLayout Keys() => Column(
        Row(
            Key(Icons.TableLarge, "Scoreboard", () => MenuManager.NavigateTo(Menus.Scoreboard))
                .Hinted(T("SCOREBOARD.TITLE"), Side.Below),
            onlineKeys = Row(
                Key(Icons.ClipboardCheckOutline, "Missions", () => MenuManager.NavigateTo(Menus.Missions))
                    .Hinted(T("MISSION.TITLE"), Side.Below).With(new MissionNotificationBadge()),
                new VoiceChatButton(),
                Key(Icons.Cart, "Store", () => StoreMenu.OpenStore(STORE_PATHS.GAMEPLAY_UI))
                    .Hinted(T("LOBBY.STORE"), Side.Below)
            ).Gaps(16),
            offlineKeys = Row(
                Key(Icons.Restart, "NewGame", () => ChooseOfflineGame(OfflineGameTypeSelectMenu.UI_STATES.IN_GAME))
                    .Hinted(T("OFFLINE.NEW_GAME"), Side.Below),
                Key(Icons.Earth, "PlayOnline", () => GameManager.RoomController.LeaveGame())
                    .Hinted(T("OFFLINE.PLAY_ONLINE"), Side.Below)).Gaps(16)
        ).Gaps(16).Aligned(1, 0),
        Row(new SpectatorBadge().With(spectatorBubble), new ScoreLine()).Gaps(12).Aligned(1, 0)).Gaps(18);

    OpacityGroup Banner()
    {
        banner = Group(Row(roundText = Title("", 44)).Gaps(0, new Padding(48, 14, 48, 14)).On(Plates.DeepGlass));
        banner.BlocksHits = false;
        // A little late, because the countdown or the last round's verdict first fades out in the same place.
        return banner.Arrives(0.12).Hidden();
    }

    void UpdateGameFeatures(GAME_TYPES game)
    {
        var hasTiles = game.Family() == MAIN_GAME_TYPES.OKEY;
        var isOnline = GameManager.GameStatus == GAME_STATUSES.ONLINE;
        UpdateTableDetails();
        shade.Object.SetActive(!hasTiles);
        // The middle holds the stack of classic Okey, and against the computer still what the last round has brought.
        // At Okey 101 it is free, and above it the empty table says what belongs where.
        banner.AtCenter(0, game == GAME_TYPES.OKEY_101 ? 0 : game == GAME_TYPES.OKEY_CLASSIC || IsOfflineGame ? 140 : -150);
        // Solo Batak and Spades show their trump also between two games.
        nextGameNote.AtCenter(0, hasTiles ? 0 : 44);
        // In a lesson that corner is the exit button's.
        keys.Object.SetActive(!GameManager.IsInLesson);
        onlineKeys.Object.SetActive(isOnline);
        offlineKeys.Object.SetActive(IsOfflineGame);
        chatKeys.Object.SetActive(isOnline);
        // At a tile table the lower corner belongs to the rack's buttons. The place above them stays free in Okey 101's large view.
        if (hasTiles) chatKeys.AtLeft(106, 180).Rect.Pivot = new(0.5f);
        else chatKeys.AtCorner(Margin, Top);
    }

    /// <summary>A private table and one of the knockout are known by their colour.</summary>
    void UpdateTableDetails()
    {
        if (gamePlayControl.Game is not { } game) return;
        foreach (var picture in TablePictures) picture.Update(game.Config.RoomType, game.GameMode);
    }

    void ShowState()
    {
        waitingPanel.Object.SetActive(state == GAME_STATES.START);
        nextGameNote.Object.SetActive(state == GAME_STATES.FINISH && NextGameNote.IsNeeded);
    }
}
