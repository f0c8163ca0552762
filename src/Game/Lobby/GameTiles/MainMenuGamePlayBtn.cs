/*
 * Leads a player from a game's tile to a table. Each of the three buttons logs its click and calls
 * JoinGame, which checks that the game is switched on and may then offer its lesson. Without a
 * lesson, or once it is declined, ContinueToJoinGame opens the choice of tables or, for quick
 * play, lets TryQuickPlay check the rooms and the player's chips before it sends the request.
 * These steps are static and keep no state, so other code can enter midway, as AutoLBManager does
 * with ContinueToJoinGame.
 */
using Tarvo.Game.Lobby.Rooms;
using Tarvo.Game.Lobby.Screens;
using Tarvo.Game.Store;
using Tarvo.Game.Store.Screens;
using Tarvo.Game.Tables;
using Tarvo.Game.Tables.Screens;
using Tarvo.Game.Tutorials;
using Tarvo.Game.Tutorials.Screens;

namespace Tarvo.Game.Lobby.GameTiles;

/// <summary>The tile of a table game, with its three ways to a table.</summary>
public sealed partial class MainMenuGamePlayBtn(GAME_TYPES game, MainLobbyTabCardSize size) : BaseTarvoMonoBehaviour
{
    /// <summary>Any free place, a choice of public tables, a private table.</summary>
    public enum JOIN_TYPE { QUICK_PLAY, TURBO, LOGE }

    public GAME_TYPES GameType => game;

    /// <summary>Offers the game's lesson to who hasn't had it, before it goes on.</summary>
    public static void JoinGame(GAME_TYPES gameType, JOIN_TYPE joinType)
    {
        if (!CheckGameModeActivity(gameType)) return;
        // False only while a tutorial other than FAVORITE_GAME is showing. With no current
        // tutorial, one that isn't showing, or FAVORITE_GAME itself, the lesson may be offered.
        var mayOffer = TutorialController.Instance.CurrentTutorial
            is not { IsTutorialShowing: true, TutorialType: not TUTORIAL_TYPES.FAVORITE_GAME };
        if (mayOffer && gameType.GetTutorial() is { } lesson && TutorialController.IsTutorialAvailable(lesson))
            MenuManager.NavigateTo(Menus.TutorialOnboarding, new TutorialOnboardPopup.Args(lesson, Skip, () => PlayTutorial(gameType)));
        else Join();

        void Join() => ContinueToJoinGame(gameType, joinType, JoinPath.quick_play_from_lobby);

        void Skip()
        {
            // The value can't be null here: Skip is handed only to the onboarding screen, which
            // opens only when GetTutorial has returned a lesson.
            TutorialController.MarkDone(gameType.GetTutorial()!.Value, "tutorial_declined", isFinished: false);
            Join();
        }
    }

    /// <summary>
    /// Makes neither the check of the game's switch nor the offer of a lesson, which JoinGame does
    /// first. The joinPath matters for quick play alone, as the other two ways only open a screen.
    /// </summary>
    public static void ContinueToJoinGame(GAME_TYPES gameType, JOIN_TYPE joinType, JoinPath joinPath)
    {
        if (joinType != JOIN_TYPE.QUICK_PLAY)
        {
            var page = joinType == JOIN_TYPE.LOGE ? RoomSelection.SELECTION_TYPE.PRIVATE : RoomSelection.SELECTION_TYPE.PUBLIC;
            MenuManager.NavigateTo(Menus.RoomSelection, new RoomSelection.Args(gameType, page, gameType != GAME_TYPES.SPADES));
        }
        else if (!TryQuickPlay(gameType, joinPath)) return;
        // Reached by quick play only if the request was sent, and by the other ways once the
        // screen is asked for. OKEY_101 with QUICK_PLAY is logged as "okey_101_quick_play".
        AnalyticFactory.RegisterButtonEvent(ButtonPlaces.main_lobby, $"{gameType}_{joinType}".ToLowerInvariant());
    }

    public static void PlayTutorial(GAME_TYPES gameType) =>
        MenuManager.CloseAllMenus(Menus.GameTable, new GameHUD.Args(gameType, GAME_STATUSES.TUTORIAL), [Menus.GameTable]);

    /// <summary>Whether the server has the game switched on. If not, the player is told.</summary>
    public static bool CheckGameModeActivity(GAME_TYPES gameType)
    {
        // OKEY_101 needs two switches, the one for all Okey games and its own; the other Okey
        // games need only the first. A game whose main type has no arm here counts as open.
        var isOpen = GamePlayControl.GetMainTypeByGame(gameType) switch
        {
            MAIN_GAME_TYPES.OKEY => OnlineSettings.IsOkeyActive && (gameType != GAME_TYPES.OKEY_101 || OnlineSettings.IsVuri101Active),
            MAIN_GAME_TYPES.PISTI => OnlineSettings.IsPistiActive,
            _ => true,
        };
        if (!isOpen) ShowGameModeClosedNotification();
        return isOpen;
    }

    public static void ShowGameModeClosedNotification() => InGameNotification.Tell("MINI_GAMES.CLOSED");

    /// <summary>Has "Play now" pulse, for a newcomer who hasn't chosen a game yet.</summary>
    public void SetAnimators(bool playNow)
    {
        // The old tween goes first and the scale returns to one. Otherwise a second call would run
        // two loops on one button, and a stop in mid-pulse would leave it enlarged, at 1.03 for
        // instance.
        Tween.KillAll(PlayButton.Rect);
        PlayButton.Rect.Scale = Vector3.One;
        if (playNow) PlayButton.Rect.ScaleTo(1.05f, 0.6).Loop(Tween.Forever, LoopKind.YoYo);
    }

    protected override void OnEnable() => SetAnimators(TutorialController.IsTutorialAvailable(TUTORIAL_TYPES.FAVORITE_GAME));

    protected override void OnDisable() => SetAnimators(playNow: false);

    /// <summary>
    /// Returns true only if a request went out. On false the player has already been shown the
    /// reason, a notice or the store, so the caller has nothing to add.
    /// </summary>
    static bool TryQuickPlay(GAME_TYPES gameType, JoinPath joinPath)
    {
        // Takes the first room as the cheapest and so relies on the list's order. An empty list or
        // null doesn't match the pattern either, and is told as a closed game.
        if (OnlineSettings.PublicRoomsOf(gameType) is not [var cheapest, ..])
        {
            ShowGameModeClosedNotification();
            return false;
        }
        // Having just the entrance fee is enough: with a fee of 500, a player with 500 chips plays
        // and one with 499 is sent to the store.
        if (Account.Chip < cheapest.EntranceCoin)
        {
            StoreMenu.OpenStore(STORE_PATHS.MAIN_MENU_INSUFFIENCT_CHIP, info: T("INSUFFICIENT_CHIP"));
            return false;
        }
        new QuickPlayRequest(gameType, joinPath).Send();
        return true;
    }

    void OnQuickPlayBtnClicked()
    {
        AnalyticFactory.QuickPlayClicked();
        JoinGame(game, JOIN_TYPE.QUICK_PLAY);
    }

    void OnSelectRoomBtnClick()
    {
        AnalyticFactory.SelectRoomClicked();
        JoinGame(game, JOIN_TYPE.TURBO);
    }

    void OnCreateRoomBtnClick()
    {
        AnalyticFactory.CreateRoomClicked();
        JoinGame(game, JOIN_TYPE.LOGE);
    }
}
