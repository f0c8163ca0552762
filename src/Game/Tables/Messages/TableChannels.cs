/*
 * Binds the commands and events that a table receives to typed channels. Where a factory is given,
 * it turns the arriving data into the model; entries without one leave the model to the game at
 * the table. The channels are static, so one set of them serves table after table while the
 * program runs.
 */
namespace Tarvo.Game.Tables.Messages;

/// <summary>
/// What every table hears. Where the games differ, each has its own model: the game at the table chooses it with
/// <see cref="Batak.BatakChannels.UseModels"/> and its like.
/// </summary>
public static class TableChannels
{
    /// <summary>
    /// A factory that ignores its argument, as here, drops the payload: listeners learn only that
    /// the command came.
    /// </summary>
    public static readonly Channel<PrepareGameRoomViewModel> OnPrepareGameRoom = new(ServerGameCmds.PREPARE_GAME_ROOM, _ => new());
    public static readonly Channel<SlackInGameViewModel> OnSlackInGame = new(ServerGameCmds.TIMES_OVER_IN_GAME_ROOM, _ => new());
    public static readonly Channel<StartingGameViewModel> OnStartingGame = new(ServerGameCmds.START_GAME, o => new(o));
    public static readonly Channel<StartGameViewModel> OnStartNewGame = new(ServerGameCmds.STARTING_NEW_GAME, _ => new());
    public static readonly Channel<StartNewRoundViewModel> OnStartNewRound = new(ServerGameCmds.STARTING_NEW_ROUND, o => new(o));
    public static readonly Channel<TurnStartViewModel> OnTurnStart = new(ServerGameCmds.TURN_START, o => new(o));
    public static readonly Channel<MovePotViewModel> OnMovePot = new(ServerGameCmds.MOVE_POT, o => new(o));

    /// <summary>
    /// BaseOfSyncGameStateViewModel is abstract, its PlayerStates being left to the games, so no
    /// factory can build it here.
    /// </summary>
    public static readonly Channel<BaseOfSyncGameStateViewModel> OnSyncGameState = new(ServerGameCmds.SYNC_GAME_STATE);
    public static readonly Channel<BaseOfDealCardsViewModel> OnDealCards = new(ServerGameCmds.DEAL_CARDS, o => new(o));
    public static readonly Channel<BaseOfAvailableMovesViewModel> OnAvailableMoves = new(ServerGameCmds.AVAILABLE_MOVES, o => new(o));
    public static readonly Channel<BaseOfPlayCardViewModel> OnPlayCard = new(ServerGameCmds.PLAY_CARD, o => new(o));
    /// <summary>
    /// A player who comes between two rounds can get this same model as RoundResult of the sync
    /// state, so a change to it reaches both ways.
    /// </summary>
    public static readonly Channel<BaseOfFinishRoundViewModel> OnFinishRound = new(ServerGameCmds.FINISH_ROUND);
    public static readonly Channel<BaseOfFinishGameViewModel> OnFinishGame = new(ServerGameCmds.FINISH_GAME);

    public static readonly Channel<UpFromSitViewModel> OnUpFromSit = new(ServerGameCmds.UP_FROM_SIT, _ => new());
    public static readonly Channel<SitBackViewModel> OnSitBack = new(ServerGameCmds.SIT_BACK, _ => new());
    public static readonly Channel<CustomLeaveRoomFailedViewModel> OnLeaveRoomFailed = new(ServerZoneCmds.LEAVE_ROOM_FAILED, o => new(o));
    public static readonly Channel<ServerResponse> OnKickUserFromGameRoom = new(ServerGameCmds.KICK_USER_FROM_GAME_ROOM, _ => new());

    public static readonly Channel<SendGiftViewModel> OnSendGift = new(ServerGameCmds.SEND_GIFT, o => new(o));
    /// <summary>
    /// Shares SEND_GIFT with OnSendGift, but is typed by the request, so a change of that command
    /// touches both.
    /// </summary>
    public static readonly Echo<SendGiftRequest> OnSendGiftRequest = new(ServerGameCmds.SEND_GIFT);
    /// <summary>
    /// Built from client library events instead of server commands, so the factory gets an event.
    /// Public and private chat share one model type; the channel tells them apart.
    /// </summary>
    public static readonly EventChannel<PublicChatViewModel> OnPublicMessage = new(SFSEventType.PublicMessage, e => new(e));
    public static readonly EventChannel<PublicChatViewModel> OnPrivateMessage = new(SFSEventType.PrivateMessage, e => new(e));

    // Why the player can't get to a table.
    public static readonly Channel<ServerResponse> OnGameAlreadyStarted = new(ServerZoneCmds.GAME_ALREADY_STARTED, _ => new());
    public static readonly Channel<ServerResponse> OnCreatorLeavedRoom = new(ServerZoneCmds.CREATOR_LEAVED_ROOM, _ => new());
    public static readonly Channel<ServerResponse> OnPlayerNotFoundInRoom = new(ServerZoneCmds.PLAYER_NOT_FOUND_IN_ROOM, _ => new());
    public static readonly Channel<ServerResponse> OnNotEnoughCoin = new(ServerZoneCmds.NOT_ENOUGH_COIN, _ => new());
    public static readonly Channel<ServerResponse> OnGameRoomClosed = new(ServerZoneCmds.GAME_ROOM_CLOSED, _ => new());
}
