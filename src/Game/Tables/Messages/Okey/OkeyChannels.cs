/*
 * Binds the server commands of Okey tables to the models that read them. The channels declared
 * here carry commands of their own, each with a function that builds its model from the received
 * SFSObject. UseModels instead registers Okey readers on the shared TableChannels, the same seven
 * on which PistiChannels.UseModels registers its own.
 */
namespace Tarvo.Game.Tables.Messages.Okey;

/// <summary>What only tables of Okey and Okey 101 hear.</summary>
public static class OkeyChannels
{
    public static readonly Channel<TakeCardFromDeckViewModel> OnTakeCardFromDeck = new(ServerGameCmds.TAKE_CARD_FROM_DECK, o => new(o));
    public static readonly Channel<TakeCardFromPlayerViewModel> OnTakeCardFromPlayer =
        new(ServerGameCmds.TAKE_CARD_FROM_PLAYER, o => new(o));
    /// <summary>
    /// Tells how many tiles were taken but not which; the drawn tile itself comes through
    /// OnTakeCardFromDeck.
    /// </summary>
    public static readonly Channel<PlayerTookCardViewModel> OnPlayerTookCard = new(ServerGameCmds.PLAYER_TOOK_CARD, o => new(o));
    public static readonly Channel<ShowIndicatorViewModel> OnShowIndicator = new(ServerGameCmds.SHOW_INDICATOR, o => new(o));
    public static readonly Channel<StackJoinedToDeckViewModel> OnStackJoinedToDeck = new(ServerGameCmds.STACK_JOINED_TO_DECK, o => new(o));
    /// <summary>
    /// GoPairRequest sends this same command, so request and announcement share one name.
    /// </summary>
    public static readonly Channel<GoPairViewModel> OnGoPair = new(ServerGameCmds.GO_PAIR, o => new(o));
    /// <summary>
    /// The attempt goes out as TRY_FINISH_GAME in TryToFinishRequest; only its refusal arrives
    /// here.
    /// </summary>
    public static readonly Channel<TryFinishGameFailedViewModel> OnTryFinishGameFailed =
        new(ServerGameCmds.TRY_FINISH_GAME_FAILED, o => new(o));

    // Okey 101
    public static readonly Channel<OpenHandViewModel> OnOpenHandOkey = new(ServerGameCmds.OPEN_HAND_OKEY, o => new(o));
    public static readonly Channel<AddCardViewModel> OnAddCard = new(ServerGameCmds.ADD_CARD, o => new(o));
    public static readonly Channel<CollectOpenedCardViewModel> OnCollectOpenedCards = new(ServerGameCmds.COLLECT_OPENED_CARDS, o => new(o));
    public static readonly Channel<GiveBackCardViewModel> OnGiveBackCard = new(ServerGameCmds.GIVE_BACK_CARD, o => new(o));

    /// <summary>From now on the messages that all games share are read as those of Okey.</summary>
    public static void UseModels()
    {
        TableChannels.OnSyncGameState.AddCustomController(o => new SyncGameStateViewModel(o));
        TableChannels.OnDealCards.AddCustomController(o => new DealCardsViewModel(o));
        TableChannels.OnAvailableMoves.AddCustomController(o => new AvailableMovesViewModel(o));
        TableChannels.OnPlayCard.AddCustomController(o => new PlayCardViewModel(o));
        // StartNewRoundViewModel also exists in the enclosing namespace. The Okey one wins here
        // because the nearer namespace is searched first, and it adds the scores needed to open.
        TableChannels.OnStartNewRound.AddCustomController(o => new StartNewRoundViewModel(o));
        TableChannels.OnFinishRound.AddCustomController(o => new FinishRoundViewModel(o));
        TableChannels.OnFinishGame.AddCustomController(o => new FinishGameViewModel(o));
    }
}
