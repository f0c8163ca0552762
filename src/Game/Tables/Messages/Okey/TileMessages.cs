namespace Tarvo.Game.Tables.Messages.Okey;

public sealed class PlayCardViewModel(SFSObject o) : BaseOfPlayCardViewModel(o)
{
    public PlayCardViewModel() : this(new()) { }

    /// <summary>What the discard cost in Okey 101.</summary>
    public int PenaltytPoint { get; init; } = o.Int("penaltyPoint");
}

public sealed class TakeCardFromDeckViewModel(SFSObject o) : ServerResponse
{
    public TakeCardFromDeckViewModel() : this(new()) { }

    public int CurrentPlayerId { get; init; } = o.Int("currentPlayerId");
    public int TakeCardId { get; init; } = o.Int("takeCardId");

    /// <summary>Tiles left to draw.</summary>
    public int DeckSize { get; init; } = o.Int("deckSize");
}

/// <summary>A player took the left neighbour's last discard.</summary>
public sealed class TakeCardFromPlayerViewModel(SFSObject o) : ServerResponse
{
    public TakeCardFromPlayerViewModel() : this(new()) { }

    public int CurrentPlayerId { get; init; } = o.Int("currentPlayerId");
    public int CardId { get; init; } = o.Int("cardId");
}

/// <summary>A player gave the neighbour's tile back.</summary>
public sealed class GiveBackCardViewModel(SFSObject o) : ServerResponse
{
    public GiveBackCardViewModel() : this(new()) { }

    public int CurrentPlayerId { get; init; } = o.Int("currentPlayerId");
    public int CardId { get; init; } = o.Int("cardId");
}

public sealed class PlayerTookCardViewModel(SFSObject o) : ServerResponse
{
    public readonly int TakeCardCount = o.Int("takeCardCount");

    /// <summary>Tiles left to draw.</summary>
    public readonly int DeckCardCount = o.Int("deckCardCount");
    public readonly int CurrentPlayerId = o.Int("currentPlayerId");
}

public sealed class ShowIndicatorViewModel(SFSObject o) : ServerResponse
{
    public readonly int CardId = o.Int("cardId");
    public readonly int CurrentPlayerId = o.Int("currentPlayerId");
}

/// <summary>The discards are drawn from again.</summary>
public sealed class StackJoinedToDeckViewModel(SFSObject o) : ServerResponse
{
    public readonly int DeckSize = o.Int("deckSize", 48);
}

/// <summary>From now on the player collects pairs.</summary>
public sealed class GoPairViewModel(SFSObject o) : ServerResponse
{
    public GoPairViewModel() : this(new()) { }

    public int PlayerId { get; init; } = o.Int("playerId");
}

/// <summary>The player wanted to finish, but the tiles aren't in order.</summary>
public sealed class TryFinishGameFailedViewModel(SFSObject o) : ServerResponse
{
    public readonly int PlayerId = o.Int("playerId");
}

public sealed class TakeCardFromDeckRequest() : BaseRequestByGameStatus(ServerGameCmds.TAKE_CARD_FROM_DECK);
public sealed class TakeCardFromPlayerRequest() : BaseRequestByGameStatus(ServerGameCmds.TAKE_CARD_FROM_PLAYER);
public sealed class GiveBackCardRequest() : BaseRequestByGameStatus(ServerGameCmds.GIVE_BACK_CARD);
public sealed class GoPairRequest() : BaseRequestByGameStatus(ServerGameCmds.GO_PAIR);

public sealed class ShowIndicatorRequest(int cardId) : BaseRequestByGameStatus(ServerGameCmds.SHOW_INDICATOR)
{
    public override SFSObject Params => base.Params.PutInt("cardId", cardId);
}

/// <param name="finishedCardId">The tile that is thrown to finish.</param>
/// <param name="cardGroups">The rest of the rack.</param>
public sealed class TryToFinishRequest(int finishedCardId, List<List<int>> cardGroups)
    : BaseRequestByGameStatus(ServerGameCmds.TRY_FINISH_GAME)
{
    public override SFSObject Params => base.Params
        .PutInt("finishedCardId", finishedCardId)
        .PutArray("cardGroups", SFSUtils.GetSFSArray(cardGroups));
}
