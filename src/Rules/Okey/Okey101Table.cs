using Tarvo.Protocol;
using Tarvo.Rules.Tiles;
using Tarvo.Rules.Tiles.Sorting;

namespace Tarvo.Rules.Okey;

/// <summary>
/// Okey 101: a seat opens by laying down runs and sets for more points, or more pairs, than the openings before; then it may add to
/// what lies on the table and take okeys out of it. The fewest points win: what is left on the racks counts. All counts double
/// when the winner throws an okey last, when it played pairs, and when it opened and finished in one turn before anybody else
/// had opened.
/// </summary>
public sealed partial class Okey101Table(TableRules rules, Random random) : OkeyTable(rules, random)
{
    /// <summary>A seat has fewer once it has opened.</summary>
    public const int TilesInHand = 21;

    public const int FirstSerialBorder = 101;
    public const int FirstPairBorder = 5;
    public const int WinnerScore = -101;
    public const int UnopenedScore = 202;
    const int OkeyScore = 101;
    public const int DiscardPenalty = 101;

    readonly SortedDictionary<int, LaidGroup> laidGroups = [];
    readonly Dictionary<(int Group, int Way), int> addedSinceDiscard = [];
    readonly List<int> laidThisTurn = [];
    (int Serial, int Pair) borders;
    OpeningState beforeLaying;
    int? tookFromPlayer;
    bool gaveBack;
    bool hasJustOpened;

    /// <summary>A group on the table, and the seat that laid it down.</summary>
    public sealed record LaidGroup(int Seat, int[] Tiles);

    readonly record struct OpeningState((int Serial, int Pair) Borders, bool IsGoingPair, int OpenHandScore, int? TookFromPlayer);

    public override GAME_TYPES GameType => GAME_TYPES.OKEY_101;
    protected override int HandSize => TilesInHand;
    protected override bool HighestWins => false;
    protected override BaseOfSorting Sorting { get; } = new Vuri101Sort(new StoppedClock());

    /// <summary>The groups on the table by their index.</summary>
    public IReadOnlyDictionary<int, LaidGroup> LaidGroups => laidGroups;

    protected override void Move(string command, SFSObject parameters)
    {
        switch (command)
        {
            case OPEN_HAND_OKEY:
                OpenHand(parameters.NeedGroups("cardGroups"));
                break;
            case ADD_CARD:
                AddCards(
                    [.. parameters.NeedObjects("addCardItems").Select(AddItem.From)],
                    [.. parameters.NeedObjects("replaceCardItems").Select(ReplaceItem.From)]);
                break;
            case COLLECT_OPENED_CARDS:
                CollectOpenedCards();
                break;
            case GIVE_BACK_CARD:
                GiveBack();
                break;
            default:
                base.Move(command, parameters);
                break;
        }
    }

    public override SFSObject AvailableMoves()
    {
        var moves = base.AvailableMoves()
            .PutBool("canCollectCards", laidThisTurn.Count > 0)
            .PutBool("canGiveBackCard", tookFromPlayer != null)
            .PutBool("canOpenHand", HasDrawn)
            .PutBool("canAddCard", HasDrawn && Current.HasOpened);
        return tookFromPlayer is { } tile ? moves.PutInt("lastTookCardFromPlayer", tile) : moves;
    }

    protected override void ResetRound()
    {
        laidGroups.Clear();
        borders = (FirstSerialBorder, FirstPairBorder);
        ResetTurn();
    }

    protected override void ResetTurn()
    {
        addedSinceDiscard.Clear();
        laidThisTurn.Clear();
        tookFromPlayer = null;
        gaveBack = hasJustOpened = false;
    }

    // A player who gave the discard back has to draw from the stack.
    protected override bool CanTakeFromPlayer => !gaveBack && base.CanTakeFromPlayer;

    protected override void TakeFromPlayer()
    {
        if (CanTakeFromPlayer) tookFromPlayer = Previous.Discards[^1];
        base.TakeFromPlayer();
    }

    void GiveBack()
    {
        if (tookFromPlayer is not { } tile) throw new IllegalMoveException("There is no tile to give back");
        PutBack(tile);
        tookFromPlayer = null;
        gaveBack = true;
        Tell(GIVE_BACK_CARD, new SFSObject().PutInt("currentPlayerId", SeatToMove).PutInt("cardId", tile));
        Offer();
    }

    protected override bool CanGoPair => base.CanGoPair && !Current.HasOpened;

    void OpenHand(IReadOnlyList<int[]> groups)
    {
        CheckOpening(groups);
        var seat = Current;
        if (laidThisTurn.Count == 0) beforeLaying = new(borders, seat.IsGoingPair, seat.OpenHandScore, tookFromPlayer);
        if (!seat.HasOpened)
        {
            hasJustOpened = true;
            (seat.IsGoingPair, seat.OpenHandScore) = (ArePairs(groups), ScoreOf(groups));
            if (seat.IsGoingPair) borders.Pair = Math.Max(borders.Pair, seat.OpenHandScore + 1);
            else borders.Serial = Math.Max(borders.Serial, seat.OpenHandScore + 1);
        }
        var indexes = groups.Select(Lay).ToArray();
        laidThisTurn.AddRange(indexes);
        tookFromPlayer = LastDrawn = null;
        Tell(OPEN_HAND_OKEY, WithBorders(new SFSObject()
            .PutInt("currentPlayerId", SeatToMove)
            .PutInts("groupsIndex", indexes)
            .PutArray("cardGroups", groups.ToSFSArray())));
        Offer();
    }

    void CheckOpening(IReadOnlyList<int[]> groups)
    {
        var tiles = groups.SelectMany(group => group).ToArray();
        foreach (var tile in tiles) NeedOnRack(tile);
        if (tiles.Length == 0 || tiles.Distinct().Count() != tiles.Length) throw new IllegalMoveException("A tile lies in one group only");
        if (tiles.Length >= Current.Rack.Count) throw new IllegalMoveException("One tile must stay to be thrown");
        if (!Uses(tiles, tookFromPlayer)) throw new IllegalMoveException("The tile that was taken must be laid down");

        var arePairs = ArePairs(groups);
        if (!arePairs && !groups.All(IsRunOrSet)) throw new IllegalMoveException("The groups are not all pairs, nor all runs and sets");
        if (!arePairs && Current.IsGoingPair) throw new IllegalMoveException("The seat plays for pairs");
        if (Current.HasOpened ? arePairs && !HasAnyPairs : !IsEnough(groups))
            throw new IllegalMoveException("That is not enough to open with");
    }

    bool HasAnyPairs => Seats.Any(seat => seat.HasOpened && seat.IsGoingPair);

    bool IsRunOrSet(int[] group) => Tile.IsRunSetGroup(group, OkeyId, is101Okey: true, isSorted: true);

    /// <summary>A discard that was taken has to go to the table, itself or its twin.</summary>
    static bool Uses(IEnumerable<int> tiles, int? taken) => taken is not { } discard || tiles.Any(tile => Tile.IsSameTile(tile, discard));

    bool ArePairs(IReadOnlyList<int[]> groups) => groups.All(group => Tile.IsPairSet(group, OkeyId));

    int ScoreOf(IReadOnlyList<int[]> groups) => ArePairs(groups) ? groups.Count : Tile.Calculate101OkeyPoints(groups, OkeyId);

    // A seat that lays down its whole rack at once, but for one tile to throw, may open with any points.
    bool IsEnough(IReadOnlyList<int[]> groups) =>
        ScoreOf(groups) >= (ArePairs(groups) ? borders.Pair : borders.Serial) || groups.Sum(group => group.Length) == HandSize;

    int Lay(int[] group)
    {
        var index = laidGroups.Count == 0 ? 0 : laidGroups.Keys.Last() + 1;
        laidGroups[index] = new(SeatToMove, group);
        foreach (var tile in group) Current.Rack.Remove(tile);
        return index;
    }

    void CollectOpenedCards()
    {
        if (laidThisTurn.Count == 0) throw new IllegalMoveException("Nothing was laid down in this turn");
        foreach (var index in laidThisTurn)
        {
            Current.Rack.AddRange(laidGroups[index].Tiles);
            laidGroups.Remove(index);
        }
        borders = beforeLaying.Borders;
        Current.IsGoingPair = beforeLaying.IsGoingPair;
        Current.OpenHandScore = beforeLaying.OpenHandScore;
        hasJustOpened &= Current.HasOpened;
        tookFromPlayer = beforeLaying.TookFromPlayer;
        Tell(COLLECT_OPENED_CARDS, WithBorders(new SFSObject()
            .PutInts("groupIndexs", [.. laidThisTurn])
            .PutInt("currentPlayerId", SeatToMove)
            .PutBool("isGoingPair", Current.IsGoingPair)));
        laidThisTurn.Clear();
        Offer();
    }

    protected override void Discard(int tile)
    {
        if (tookFromPlayer != null) throw new IllegalMoveException("The tile that was taken must be laid down or given back");
        NeedOnRack(tile);
        if (Current.Rack.Count == 1)
        {
            // The last tile ends the round wherever it is thrown.
            TryFinish(tile, []);
            return;
        }
        base.Discard(tile);
    }

    /// <summary>Discarding an okey, or a tile that fits a group on the table, costs a penalty.</summary>
    protected override int PenaltyFor(int tile) =>
        Tile.IsOkey(tile, OkeyId) || laidGroups.Any(laid => Fits(laid.Key, laid.Value.Tiles, tile)) ? DiscardPenalty : 0;

    bool Fits(int index, int[] group, int tile) =>
        Ways.Any(way => RoomAt(index, way) > 0 && Tile.CanJoin(group, tile, way, OkeyId)) || Tile.FreedOkey(group, tile, OkeyId) != null;

    protected override bool RefillStack() => false;

    protected override bool IsFinishedHand(IReadOnlyList<int[]> groups) => Current.Rack.Count == 1;

    protected override int ScoreRound(OkeySeat seat, OkeySeat? winner, int lastTile, IReadOnlyList<int[]> winnerGroups)
    {
        var factor = 1;
        if (winner != null)
        {
            if (Tile.IsOkey(lastTile, OkeyId)) factor *= 2;
            if (winner.IsGoingPair) factor *= 2;
            if (hasJustOpened && Seats.Count(other => other.HasOpened) == 1) factor *= 2;
        }
        if (seat != winner && seat.IsGoingPair) factor *= 2;
        return PlainScore(seat.Rack, seat.HasOpened, OkeyId) * factor + seat.Penalty;
    }

    /// <summary>What a round brings a seat with these tiles left, when nothing counts double.</summary>
    public static int PlainScore(IReadOnlyCollection<int> left, bool hasOpened, int okeyId) =>
        left.Count == 0 ? WinnerScore
        : hasOpened ? left.Sum(tile => CostOf(tile, okeyId))
        : UnopenedScore;

    /// <summary>What a tile brings whoever has opened and still holds it at the end.</summary>
    public static int CostOf(int tile, int okeyId) => Tile.IsOkey(tile, okeyId) ? OkeyScore : Tile.GetTileNumber(tile, okeyId);

    protected override SFSObject WithBorders(SFSObject message) => message
        .PutInt("minOpenHandSerialScore", borders.Serial)
        .PutInt("minOpenHandTwinScore", borders.Pair);

    public override SFSObject Snapshot(int seat) => base.Snapshot(seat).PutArray("openedCards", laidGroups.Select(laid => new SFSObject()
        .PutInt("groupIndex", laid.Key)
        .PutInt("addedLeft", addedSinceDiscard.GetValueOrDefault((laid.Key, Left)))
        .PutInt("addedRight", addedSinceDiscard.GetValueOrDefault((laid.Key, Right)))
        .PutObject("group", new SFSObject().PutInt("playerId", laid.Value.Seat).PutInts("cards", [.. laid.Value.Tiles]))).ToSFSArray());
}
