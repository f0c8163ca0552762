namespace Tarvo.Game.Tables.Messages.Pisti;

/// <summary>What only tables of Pişti hear.</summary>
public static class PistiChannels
{
    public static readonly Channel<CollectCardsViewModel> OnCollectCards = new(ServerGameCmds.COLLECT_CARDS, o => new(o));
    public static readonly Channel<BluffCallViewModel> OnBluffCall = new(ServerGameCmds.BLUFF_CALL, o => new(o));

    /// <summary>From now on the messages that all games share are read as those of Pişti.</summary>
    public static void UseModels()
    {
        TableChannels.OnSyncGameState.AddCustomController(o => new SyncGameStateViewModel(o));
        TableChannels.OnDealCards.AddCustomController(o => new DealCardsViewModel(o));
        TableChannels.OnAvailableMoves.AddCustomController(o => new AvailableMovesViewModel(o));
        TableChannels.OnPlayCard.AddCustomController(o => new PlayCardViewModel(o));
        TableChannels.OnStartNewRound.AddCustomController(o => new StartNewRoundViewModel(o));
        TableChannels.OnFinishRound.AddCustomController(o => new FinishRoundViewModel(o));
        TableChannels.OnFinishGame.AddCustomController(o => new FinishGameViewModel(o));
    }
}
