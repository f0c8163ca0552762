using Tarvo.Game.SignIn;
using Tarvo.Game.Store;
using Tarvo.Game.Store.Screens;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Screens;
using static Tarvo.Game.Tables.GameRoomController.LEAVE_GAME_REASONS;

namespace Tarvo.Game.Tables;

/// <summary>
/// Follows the player into and out of the server's game rooms: opens the room's screen, and afterwards returns and says why.
/// There is one for the whole run, so new settings in mid-game neither double its dialogs nor lose the room.
/// </summary>
public sealed partial class GameRoomController
{
    public enum LEAVE_GAME_REASONS { MANUAL, SLACK, KICK, CREATOR_LEAVED_ROOM, PLAYER_NOT_FOUND_IN_ROOM, INSUFFICIENT_CHIP, NO_SIGN }

    static readonly EngineLocal<GameRoomController> instance = new(() => new());

    LEAVE_GAME_REASONS leaveGameReason;
    bool isKnockoutPlayer, isGameGivenUp, isLastGameWon;

    /// <summary>By <see cref="EngineTime.Now"/>; none while a game runs.</summary>
    double? gameEndedAt;

    /// <summary>
    /// The player whose connection broke at a table or while waiting for a knockout game, for the latter the lives left, and what to
    /// say if the seat is gone. None once that player is back, or another one has signed in.
    /// </summary>
    (int Player, int? Lives, string Loss)? cutOff;

    /// <summary>The spectator whose connection broke, and their room. The server only remembers the rooms of players.</summary>
    (int Player, int Room)? watching;

    /// <summary>Of the game room that was joined last.</summary>
    public ROOM_TYPE RoomType { get; private set; }

    internal static GameRoomController Instance => instance.Value;

    /// <summary>Goes to where the player came from. A dialog that is open stays.</summary>
    public void CloseGame()
    {
        WithdrawQuestion();
        var hadGivenUp = isWaitGivenUp;
        if (GameManager.GameStatus == GAME_STATUSES.OFFLINE) MenuManager.CloseAllMenus(Menus.Login);
        else if (GameManager.GameStatus == GAME_STATUSES.ONLINE && isKnockoutPlayer)
            MenuManager.CloseAllMenus(Menus.KnockOutMap, Menus.GameTable, [Menus.InfoBox]);
        else MenuManager.CloseAllMenus(Menus.MainLobby, excludes: [Menus.InfoBox]);
        // The player who goes from one table to another still waits for it, though this has uncovered the screen.
        isWaitGivenUp = hadGivenUp;
    }

    static void Toast(string key) => InGameNotification.AddWithLocalization(key, NotificationIconType.Regular);

    static void OnJoinRoomError(SFSErrorViewModel e)
    {
        Toast(e.ErrorCode == SFS_ERROR_CODES.ROOM_FULL ? "ROOM_IS_FULL" : "SOMETHING_WENT_WRONG");
        MenuManager.Loading(false);
    }

    static void OnGameAlreadyStarted(ServerResponse _)
    {
        MenuManager.Loading(false);
        Toast("CHALLENGE_GAME_ALREADY_STARTED");
    }

    static void OnCreateRoomError(CreateRoomErrorViewModel e)
    {
        GameEngine.Current.Log.Error($"OnCreateRoomError : {e.Error}");
        MenuManager.Loading(false);
    }

    static void NotEnoughChip()
    {
        MenuManager.Loading(false);
        StoreMenu.OpenStore(STORE_PATHS.INSUFFIENCT_CHIP_AFTER_GAMEPLAY, info: T("INSUFFICIENT_CHIP"));
    }

    InfoBox.Args? DialogOf(LEAVE_GAME_REASONS reason) => reason switch
    {
        SLACK when isGameGivenUp => Small(Things.Clock, InfoBox.Say("TIMES_OVER_ALERT_TITLE", "TIMES_OVER_ALERT",
            GameManager.OnlineGameSettings?.GameTableSettings.MaxSlackAllowed)),
        // The player was away and hasn't seen how the computer ended the game.
        SLACK => Small(Things.Clock, InfoBox.Say("TIMES_OVER_ALERT_TITLE", isLastGameWon ? "TIMES_OVER_ALERT_WON" : "TIMES_OVER_ALERT_LOST")),
        KICK => Small(Things.Door, InfoBox.Say("KICK_USER_FROM_GAME_TITLE", "KICK_USER_FROM_GAME")),
        CREATOR_LEAVED_ROOM => InfoBox.Say("CREATOR_LEAVED_ROOM_TITLE", "CREATOR_LEAVED_ROOM"),
        PLAYER_NOT_FOUND_IN_ROOM => InfoBox.Say("CREATOR_LEAVED_ROOM_TITLE", "SPECTATOR_GAME_CLOSE"),
        NO_SIGN => Small(Things.Clock, InfoBox.Say("NO_SIGN_ALERT_TITLE", "NO_SIGN_ALERT")),
        _ => null,
    };

    static InfoBox.Args Small(VectorSprite image, InfoBox.Args dialog) =>
        dialog with { PanelType = InfoBox.PANEL_TYPE.SMALL, Image = image };

    void Start()
    {
        // The room's screen must stand before anybody else hears of the room.
        ServerChannels.OnJoinRoom.AddListenerToFirst(OnJoinRoom);
        ServerChannels.OnJoinRoomError.AddListener(OnJoinRoomError);
        ServerChannels.OnCreateRoomError.AddListener(OnCreateRoomError);
        ServerChannels.OnUserExitRoom.AddListener(_ => UpdateQuestion());
        ServerChannels.OnRoomGroupSubscribe.AddListener(OnRoomGroupSubscribed);
        ServerChannels.OnConnectionLost.AddListener(OnConnectionLost);
        SignInChannels.AuthFlowFinish.AddListener(OnSignedIn);
        TableChannels.OnStartNewGame.AddListener(_ => gameEndedAt = null);
        TableChannels.OnFinishGame.AddListener(OnFinishGame);
        TableChannels.OnSlackInGame.AddListener(_ => (leaveGameReason, isGameGivenUp) = (SLACK, IsInRunningGame));
        TableChannels.OnKickUserFromGameRoom.AddListener(_ => leaveGameReason = KICK);
        TableChannels.OnCreatorLeavedRoom.AddListener(_ => leaveGameReason = CREATOR_LEAVED_ROOM);
        TableChannels.OnPlayerNotFoundInRoom.AddListener(_ => leaveGameReason = PLAYER_NOT_FOUND_IN_ROOM);
        TableChannels.OnNotEnoughCoin.AddListener(OnNotEnoughCoin);
        TableChannels.OnGameAlreadyStarted.AddListener(OnGameAlreadyStarted);
        TableChannels.OnGameRoomClosed.AddListener(OnGameAlreadyStarted);
        TableChannels.OnLeaveRoomFailed.AddListener(OnLeaveRoomFailed);
    }

    void OnConnectionLost(ConnectionLostViewModel e)
    {
        // A player who was already leaving a game isn't brought back to it, or told that it has ended.
        var hasLeft = isLeaving && ConnectionManager.LastJoinedRoom != null;
        if (e.Reason != LossReason.Unknown || hasLeft || GameManager.Account is not { } account) (cutOff, watching) = (null, null);
        else if (account.IsMySelfSpectator && MenuManager.IsMenuShowing(Menus.GameTable))
            watching = (account.DbId, ConnectionManager.LastJoinedRoom!.Id);
        else if (IsInRunningGame)
        {
            cutOff = (account.DbId, null, "GAME_ENDED_MEANWHILE");
            gameEndedAt = GameEngine.Current.Time.Now; // it may be over before the player is back
        }
        else if (MenuManager.IsMenuShowing(Menus.KnockOutMatching) || (isKnockoutPlayer && IsSeated(GameHUD.GAME_STATES.START)))
            cutOff = (account.DbId, account.Knockout?.HealthCount, "GAME_ENDED_MEANWHILE");
        else if (!isKnockoutPlayer && MenuManager.IsMenuShowing(Menus.GameTable) && IsSeated(GameHUD.CurrentGameStatus))
            cutOff = (account.DbId, null, "SEAT_LOST_MEANWHILE");
        (leaveGameReason, isKnockoutPlayer, isScreenGone, isUnseen) = (MANUAL, false, false, false);
    }

    void OnSignedIn(LoginFlowCompleteView e)
    {
        if (!e.IsSuccess) return;
        if (GameManager.Account is { HasIncompleteGame: false } account)
        {
            if (cutOff is var (player, lives, loss) && account.DbId == player)
            {
                // If the server noticed the lost connection too late, the game began without the player and has cost a life.
                var isUnplayed = lives != null && lives == account.Knockout?.HealthCount;
                InGameNotification.Tell(isUnplayed ? "KNOCKOUT.MATCHING.CONNECTION_LOST" : loss);
            }
            if (watching is var (spectator, room) && account.DbId == spectator)
                (account.IncompleteRoomId, account.WasLookingOn) = (room, true);
        }
        (cutOff, watching) = (null, null);
    }

    void OnJoinRoom(RoomChangeViewModel e)
    {
        if (!e.Room.IsGame) return;
        var room = new RoomParser(e.Room);
        (RoomType, leaveGameReason, isScreenGone, isLeaving) = (room.RoomType, MANUAL, false, false);
        isKnockoutPlayer = RoomType == ROOM_TYPE.KNOCKOUT && GameManager.Account is { IsMyselfPlayer: true };
        if (room.IsPlaying) gameEndedAt = null;
        if (TryLeaveUnseen(room)) return;
        MenuManager.Loading(false);
        GameManager.GameStatus = GAME_STATUSES.ONLINE;
        if (RoomType == ROOM_TYPE.HORSE_RACE) Open(Menus.HorseRace, GAME_STATUSES.ONLINE);
        else if (RoomType == ROOM_TYPE.PLINKO_ONLINE) Open(Menus.PlinkoOnline, GAME_STATUSES.ONLINE);
        else if (GamePlayControl.CanLoad(room.GameType)) OpenTable(new(room.GameType, GAME_STATUSES.ONLINE));
        else
        {
            Toast("GAME_NOT_SUPPORTED");
            SendLeave(checkIsPlaying: false);
            return;
        }
        if (!IsLookingOn()) return;
        TellSpectator();
        // Who lost the seat for want of a sign gets the next free one after giving it.
        if (IsAway) ServiceHost.After(Wait.Until(() => !IsAway), new SitBackRequest().Send);

        static void Open(Menus menu, object argument) => MenuManager.CloseAllMenus(menu, argument, [menu, Menus.InfoBox]);

        static void OpenTable(GameHUD.Args args)
        {
            var previous = GameManager.GameHud is { IsMenuOnScreen: true } table ? table : null;
            Open(Menus.GameTable, args);
            previous?.ChangeTable(args);
        }
    }

    static bool IsLookingOn() => GameManager.Account is { IsMySelfSpectator: true };

    /// <summary>It makes way when a press on the table has an answer.</summary>
    void TellSpectator()
    {
        var key = RoomType == ROOM_TYPE.KNOCKOUT ? "GAME_START.YOU_SPECTATOR_KNOCKOUT" : "GAME_START.YOU_SPECTATOR";
        InGameNotification.AddNotification(
            new(T(key), key, NotificationIconType.Regular) { Priority = InGameNotification.Remark, IsStillTrue = IsLookingOn });
    }

    void OnFinishGame(BaseOfFinishGameViewModel e)
    {
        WithdrawQuestion();
        gameEndedAt ??= GameEngine.Current.Time.Now; // the result comes again after a broken connection
        isLastGameWon = GameManager.CurrentGame?.IsWonByMe(e) == true;
    }

    void OnRoomGroupSubscribed(RoomGroupSubscriptionViewModel e)
    {
        if (!e.IsLobby) return;
        if (!isScreenGone) CloseGame();
        isScreenGone = isUnseen = false;
        if (leaveGameReason == INSUFFICIENT_CHIP) NotEnoughChip();
        else if (leaveGameReason == NO_SIGN && keptSeat.Room?.AbsenteeAt(keptSeat.Number) != null) CallBack(keptSeat.Room.Room!.Id);
        else if (DialogOf(leaveGameReason) is { } dialog) MenuManager.ShowInfoBox(dialog);
    }

    void OnNotEnoughCoin(ServerResponse _)
    {
        if (MenuManager.IsMenuShowing(Menus.GameTable)) leaveGameReason = INSUFFICIENT_CHIP;
        else NotEnoughChip();
    }

    sealed class GameRoomStartup : Startup
    {
        public override void Run() => Instance.Start();
    }
}
