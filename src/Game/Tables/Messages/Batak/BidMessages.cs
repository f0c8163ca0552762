using Tarvo.Rules.Cards;

namespace Tarvo.Game.Tables.Messages.Batak;

public sealed class SelectBidViewModel(SFSObject o) : ServerResponse
{
    public SelectBidViewModel() : this(new()) { }

    public int CurrentPlayerId { get; init; } = o.Int("currentPlayerId");
    public int NextPlayerId { get; init; } = o.Int("nextPlayerId");
    public int CurrentPlayerBid { get; init; } = o.Int("bid", 0);

    /// <summary>Milliseconds for the next step, 0 when not told.</summary>
    public int NextStateTimer { get; init; } = o.Int("nextStateTimer", 0);

    /// <summary>Each seat's bid; at least the one that was just made.</summary>
    public IReadOnlyDictionary<int, int> PlayerBids
    {
        get => field.Count > 0 ? field : new Dictionary<int, int> { [CurrentPlayerId] = CurrentPlayerBid };
        init;
    } = o.BySeat("playersBids", "bid");

    public bool IsSabotage { get; init; } = o.Bool("isSabotage", false);

    /// <summary>Only lessons set it.</summary>
    public bool IsPassable { get; init; }
}

/// <summary>A player bid blind nil, or wants to see the cards first.</summary>
public sealed class SelectBidBlindNilViewModel(SFSObject o) : ServerResponse
{
    public readonly bool IsBidBlindNil = o.Bool("bidBlindNil", false);
    public readonly int PlayerId = o.Int("playerId");

    /// <summary>The player's own hand, where the deal didn't tell it.</summary>
    public readonly int[]? Cards = o.HandIfAny("cards");
}

public sealed class SelectTrumpSuitViewModel(SFSObject o) : ServerResponse
{
    public SelectTrumpSuitViewModel() : this(new()) { }

    public Suits SuitId { get; init; } = (Suits)o.Int("suitId");
    public int CurrentPlayerId { get; init; } = o.Int("currentPlayerId");
    public int NextPlayerId { get; init; } = o.Int("nextPlayerId");
}

public sealed class SelectBidRequest(int bid) : BaseRequestByGameStatus(ServerGameCmds.SELECT_BID)
{
    public override SFSObject Params => base.Params.PutInt("bid", bid);
}

/// <param name="isBlindNil">False to see the cards.</param>
public sealed class SelectBidBlindNilRequest(bool isBlindNil) : BaseRequestByGameStatus(ServerGameCmds.SELECT_BLIND_NIL)
{
    public override SFSObject Params => base.Params.PutBool("bidBlindNil", isBlindNil);
}

public sealed class SelectTrumpSuitRequest(Suits suit) : BaseRequestByGameStatus(ServerGameCmds.SELECT_TRUMP_SUIT)
{
    public override SFSObject Params => base.Params.PutInt("suitId", (int)suit);
}
