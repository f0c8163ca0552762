namespace Tarvo.Game.Tables.Messages.Okey;

public sealed class SyncGameStateViewModel(SFSObject o) : BaseOfSyncGameStateViewModel(o)
{

    public override BaseOfFinishRoundViewModel? RoundResult { get; } =
        o.Object("roundResult") is { } result ? new FinishRoundViewModel(result) { TimeLeft = o.Int("nextRoundIn") } : null;

    public override PlayerState[] PlayerStates { get; } = o.Objects("playerGameStates", seat => new PlayerState(seat));

    /// <summary>The indicator: the tile that lies open in the middle.</summary>
    public readonly int MiddleCardId = o.Int("middleCardId", 0);

    /// <summary>Tiles left to draw.</summary>
    public readonly int DeckSize = o.Int("deckSize", 0);

    /// <summary>The tiles that are okeys in this round.</summary>
    public readonly int[] SpecialCardIds = o.Ints("specialCardId", []);

    /// <summary>The tile that the player has drawn in this turn, if it has been drawn already.</summary>
    public readonly int? DrawnCardId = o.Has("drawnCardId") ? o.Int("drawnCardId") : null;

    /// <summary>The groups on the table, each with the seat that laid it down.</summary>
    public readonly (OpenHandItem Item, int PlayerId)[] OpenHandItems =
        [.. o.Array("openedCards", new SFSArray()).Objects.Select(ReadOpened)];

    /// <summary>What it takes to open: points in runs and sets, or a number of pairs.</summary>
    public readonly int MinOpenHandSerialScore = o.Int("minOpenHandSerialScore", 101);
    public readonly int MinOpenHandPairScore = o.Int("minOpenHandTwinScore", 5);

    static (OpenHandItem, int) ReadOpened(SFSObject o)
    {
        var group = o.NeededObject("group");
        var item = new OpenHandItem(group.NeededInts("cards"), o.Int("groupIndex"))
        {
            Added = (o.Int("addedLeft", 0), o.Int("addedRight", 0)),
        };
        return (item, group.Int("playerId"));
    }

    public sealed class PlayerState(SFSObject o) : BasePlayerState(o)
    {
        /// <summary>The discarded tiles, the oldest first.</summary>
        public readonly int[] Stack = o.Ints("stack") ?? [];
        public readonly bool IsGoingPair = o.Bool("isGoingPair", false);

        /// <summary>The points with which the seat opened.</summary>
        public readonly int OpenHandScore = o.Int("openHandScore", 0);

        /// <summary>What careless discards have cost the seat in this round.</summary>
        public readonly int Penalty = o.Int("penalty", 0);
    }
}

public sealed class DealCardsViewModel(SFSObject o) : BaseOfDealCardsViewModel(o)
{
    public DealCardsViewModel() : this(new SFSObject().PutInts("cards", []).PutInts("specialCardId", [])) { }

    /// <summary>The indicator: the tile that lies open in the middle.</summary>
    public int MiddleCardId { get; init; } = o.Int("middleCardId");
    public int DeckSize { get; init; } = o.Int("deckSize");

    /// <summary>The tiles that are okeys in this round.</summary>
    public int[] SpecialCardIds { get; init; } = o.NeededInts("specialCardId");
}

public sealed class StartNewRoundViewModel(SFSObject o) : Messages.StartNewRoundViewModel(o)
{
    public StartNewRoundViewModel() : this(new()) { }

    public int MinOpenHandSerialScore { get; init; } = o.Int("minOpenHandSerialScore", 101);
    public int MinOpenHandPairScore { get; init; } = o.Int("minOpenHandTwinScore", 5);
}
