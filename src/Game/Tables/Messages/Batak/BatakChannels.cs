/*
 * Ties each server command of these tables to a channel whose reader turns the raw SFSObject into
 * a typed message. Commands shared with other games keep their channels in TableChannels, and
 * UseModels gives those the readers for this family. It has to run before such a message is read,
 * or the Batak fields are not there for the listeners.
 */
namespace Tarvo.Game.Tables.Messages.Batak;

/// <summary>What only tables of Batak and Spades hear.</summary>
public static class BatakChannels
{
    public static readonly Channel<SelectBidViewModel> OnSelectBid = new(ServerGameCmds.SELECT_BID, o => new(o));
    public static readonly Channel<SelectBidBlindNilViewModel> OnSelectBidBlindNill = new(ServerGameCmds.SELECT_BLIND_NIL, o => new(o));
    public static readonly Channel<SelectTrumpSuitViewModel> OnSelectTrumpSuit = new(ServerGameCmds.SELECT_TRUMP_SUIT, o => new(o));
    public static readonly Channel<DigInCardsViewModel> OnDigInCards = new(ServerGameCmds.DIG_IN_CARDS, o => new(o));
    public static readonly Channel<SwapCardsViewModel> OnSwapCards = new(ServerGameCmds.SWAP_CARDS, o => new(o));
    public static readonly Channel<OpenHandViewModel> OnOpenHand = new(ServerGameCmds.OPEN_HAND, o => new(o));
    public static readonly Channel<PairHandViewModel> OnPairHand = new(ServerGameCmds.OPEN_PAIR_HAND, o => new(o));
    /// <summary>
    /// Nothing in the payload is read: that the message came is all it tells.
    /// </summary>
    public static readonly Channel<FirstSpadeViewModel> OnFirstSpade = new(ServerGameCmds.FIRST_SPADE, _ => new());
    public static readonly Channel<TurnFinishViewModel> OnTurnFinish = new(ServerGameCmds.TURN_FINISH, o => new(o));

    /// <summary>From now on the messages that all games share are read as those of Batak.</summary>
    public static void UseModels()
    {
        TableChannels.OnSyncGameState.AddCustomController(o => new SyncGameStateViewModel(o));
        // A deal needs nothing beyond the shared fields, so the base model serves here, as it does
        // for a played card below.
        TableChannels.OnDealCards.AddCustomController(o => new BaseOfDealCardsViewModel(o));
        TableChannels.OnAvailableMoves.AddCustomController(o => new AvailableMovesViewModel(o));
        TableChannels.OnPlayCard.AddCustomController(o => new BaseOfPlayCardViewModel(o));
        TableChannels.OnStartNewRound.AddCustomController(o => new StartNewRoundViewModel(o));
        TableChannels.OnFinishRound.AddCustomController(o => new FinishRoundViewModel(o));
        TableChannels.OnFinishGame.AddCustomController(o => new FinishGameViewModel(o));
    }
}
