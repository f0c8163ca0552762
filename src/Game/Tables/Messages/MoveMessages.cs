namespace Tarvo.Game.Tables.Messages;

/// <summary>Whose turn it is. Each game adds what the player may do.</summary>
public class BaseOfAvailableMovesViewModel(SFSObject o) : ServerResponse
{
    public BaseOfAvailableMovesViewModel() : this(new()) { }

    public int CurrentPlayerId { get; init; } = o.Int("currentPlayerId");

    /// <summary>The number of this offer. A move names the offer that it answers.</summary>
    public int MovementIndex { get; init; } = o.Int("movementIndex");

    /// <summary>Milliseconds to think.</summary>
    public int CountDown { get; init; } = o.Int("countdown", 10000);

    /// <summary>Milliseconds of it that were over when the message was read.</summary>
    public int Waited { get; } = o.Waited();

    public override string ToString() => $"MovementIndex: {MovementIndex}\nCurrentPlayerId:{CurrentPlayerId}";
}

/// <summary>The own hand.</summary>
public class BaseOfDealCardsViewModel(SFSObject o) : ServerResponse
{
    public BaseOfDealCardsViewModel() : this(new SFSObject().PutInts("cards", [])) { }

    public int[] Cards { get; init => field = MessageReads.InOrder(value); } = o.Hand();
}

/// <summary>A card or tile was played.</summary>
public class BaseOfPlayCardViewModel(SFSObject o) : ServerResponse
{
    public BaseOfPlayCardViewModel() : this(new()) { }

    public int CardId { get; init; } = o.Int("cardId");

    /// <summary>Who played it.</summary>
    public int CurrentPlayerId { get; init; } = o.Int("currentPlayerId");
    public int NextPlayerId { get; init; } = o.Int("nextPlayerId");
}

public class PlayCardRequest(int cardId) : BaseRequestByGameStatus(ServerGameCmds.PLAY_CARD)
{
    public int CardId { get; } = cardId;
    public override SFSObject Params => base.Params.PutInt("cardId", CardId);
}
