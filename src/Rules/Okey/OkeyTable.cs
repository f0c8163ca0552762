using Tarvo.Protocol;
using Tarvo.Rules.Tiles;
using Tarvo.Rules.Tiles.Sorting;

namespace Tarvo.Rules.Okey;

/// <summary>
/// The referee that classic Okey and Okey 101 share: a seat draws from the stack or takes the last discard of the seat before it,
/// and then discards. The first seat of a round has one tile more and starts with a discard.
/// </summary>
public abstract partial class OkeyTable : TableGame
{
    readonly OkeySeat[] seats;
    readonly List<int> stack = [];
    int indicator;
    int seatToMove;

    protected OkeyTable(TableRules rules, Random random) : base(rules, random) =>
        seats = [.. Enumerable.Range(1, SeatCount).Select(seat => new OkeySeat(seat))];

    public override int SeatToMove => seatToMove;
    public IReadOnlyList<OkeySeat> Seats => seats;

    /// <summary>One of the round's two okeys.</summary>
    public int OkeyId { get; private set; }

    /// <summary>Lays out the tiles in place of a fair deal.</summary>
    public Func<TileDeal>? Dealer { get; init; }

    /// <summary>
    /// How often a computer player overlooks something, from 0 to 1. One that counts all tiles in every move wins too often
    /// against people.
    /// </summary>
    public double Distraction { get; set; }

    /// <summary>Decided anew each time.</summary>
    protected bool Overlooks => !IsStandIn && Distraction > 0 && Random.NextDouble() < Distraction;

    /// <summary>Whether it chooses for a person who missed the turn: then nothing is overlooked and no sure win put at risk.</summary>
    protected bool IsStandIn { get; private set; }

    public override TableMove MissedMove()
    {
        IsStandIn = true;
        var move = ComputerMove();
        IsStandIn = false;
        return move;
    }

    public int StackSize => stack.Count;

    /// <summary>The seat in turn has its tile and must play one.</summary>
    public bool HasDrawn { get; private set; }

    /// <summary>The tile drawn last, until its player lays something down; none before the first draw of a round.</summary>
    protected int? LastDrawn { get; set; }

    /// <summary>Tiles in a rack before drawing.</summary>
    protected abstract int HandSize { get; }

    /// <summary>What a round brings a seat. There is no winner when the tiles ran out.</summary>
    protected abstract int ScoreRound(OkeySeat seat, OkeySeat? winner, int lastTile, IReadOnlyList<int[]> winnerGroups);

    /// <summary>Whether a higher total is the better one.</summary>
    protected abstract bool HighestWins { get; }

    /// <summary>Arranges the racks that are shown after a round.</summary>
    protected abstract BaseOfSorting Sorting { get; }

    protected OkeySeat Current => Seat(SeatToMove);
    protected OkeySeat Previous => Seat(PreviousSeat(SeatToMove));
    protected OkeySeat Seat(int seat) => seats[seat - 1];

    protected override void Move(string command, SFSObject parameters)
    {
        switch (command)
        {
            case TAKE_CARD_FROM_DECK:
                TakeFromStack();
                break;
            case TAKE_CARD_FROM_PLAYER:
                TakeFromPlayer();
                break;
            case PLAY_CARD:
                Discard(parameters.NeedInt("cardId"));
                break;
            case TRY_FINISH_GAME:
                TryFinish(parameters.NeedInt("finishedCardId"), parameters.NeedGroups("cardGroups"));
                break;
            case GO_PAIR:
                GoPair();
                break;
            default:
                base.Move(command, parameters);
                break;
        }
    }

    protected override void BeginRound()
    {
        var deal = Dealer?.Invoke() ?? TileDeal.Shuffled(Random, SeatCount, HandSize, RoundStarter);
        indicator = deal.Indicator;
        var face = Tile.GetNormalizedId(indicator);
        OkeyId = Tile.GetOkeyIds((TileColor)(face / 13), face % 13).First;

        foreach (var seat in seats) seat.ResetForNewRound(deal.Racks[seat.PlayerId - 1]);
        stack.Clear();
        stack.AddRange(deal.Stack);
        ResetRound();

        Tell(STARTING_NEW_ROUND, WithBorders(new SFSObject()
            .PutInt("starterPlayerId", deal.Starter)
            .PutInt("extraRoundNumber", ExtraRoundNumber)));
        foreach (var seat in seats)
        {
            TellOnly(seat.PlayerId, DEAL_CARDS, WithMiddle(new SFSObject().PutInts("cards", [.. seat.Rack])));
        }
        TellOnly(Spectators, DEAL_CARDS, WithMiddle(new SFSObject().PutInts("cards", [])));
        seatToMove = deal.Starter;
        (HasDrawn, LastDrawn) = (true, null);
        Offer();
    }

    protected virtual void ResetRound() { }
    protected virtual void ResetTurn() { }

    void TakeFromStack()
    {
        if (HasDrawn) throw new IllegalMoveException("A tile was drawn already");
        var tile = stack[^1];
        stack.RemoveAt(stack.Count - 1);
        Take(tile);
        // Only the seat itself sees what it drew.
        TellOnly(SeatToMove, TAKE_CARD_FROM_DECK, Drawn(tile));
        Tell(new(TAKE_CARD_FROM_DECK, Drawn(None), Audience.AllBut(SeatToMove)));
        Offer();

        SFSObject Drawn(int shown) => new SFSObject()
            .PutInt("currentPlayerId", SeatToMove)
            .PutInt("takeCardId", shown)
            .PutInt("deckSize", stack.Count);
    }

    /// <summary>Whether the last discard of the seat before may be taken.</summary>
    protected virtual bool CanTakeFromPlayer => !HasDrawn && Previous.Discards.Count > 0;

    protected virtual void TakeFromPlayer()
    {
        if (!CanTakeFromPlayer) throw new IllegalMoveException("There is no discard to take");
        var tile = Previous.Discards[^1];
        Previous.Discards.RemoveAt(Previous.Discards.Count - 1);
        Take(tile);
        Current.Taken.Add(tile);
        Tell(TAKE_CARD_FROM_PLAYER, new SFSObject().PutInt("currentPlayerId", SeatToMove).PutInt("cardId", tile));
        Offer();
    }

    void Take(int tile)
    {
        Current.Rack.Add(tile);
        (HasDrawn, LastDrawn) = (true, tile);
    }

    /// <summary>The tiles that the seat in turn can't see.</summary>
    protected IEnumerable<int> Unseen => seats.Where(seat => seat != Current).SelectMany(seat => seat.Rack).Concat(stack);

    /// <summary>Puts a tile taken from the seat before back on its pile.</summary>
    protected void PutBack(int tile)
    {
        Current.Rack.Remove(tile);
        Previous.Discards.Add(tile);
        HasDrawn = false;
    }

    protected virtual void Discard(int tile)
    {
        NeedOnRack(tile);
        var seat = Current;
        var penalty = PenaltyFor(tile);
        seat.Penalty += penalty;
        seat.Rack.Remove(tile);
        seat.Taken.Remove(tile);
        seat.Discards.Add(tile);
        ResetTurn();
        seatToMove = NextSeat(SeatToMove);
        HasDrawn = false;
        Tell(PLAY_CARD, new SFSObject()
            .PutInt("cardId", tile)
            .PutInt("currentPlayerId", seat.PlayerId)
            .PutInt("nextPlayerId", SeatToMove)
            .PutInt("penaltyPoint", penalty));
        if (stack.Count == 0 && !RefillStack()) FinishRound(null, tile, []);
        else Offer();
    }

    protected virtual int PenaltyFor(int tile) => 0;

    /// <summary>Brings new tiles when the stack has run out; without them the round is over.</summary>
    protected virtual bool RefillStack()
    {
        foreach (var seat in seats)
        {
            stack.AddRange(seat.Discards);
            seat.Discards.Clear();
        }
        var tiles = stack.ToArray();
        Random.Shuffle(tiles);
        stack.Clear();
        stack.AddRange(tiles);
        Tell(STACK_JOINED_TO_DECK, new SFSObject().PutInt("deckSize", stack.Count));
        return true;
    }

    void GoPair()
    {
        if (!CanGoPair) throw new IllegalMoveException("The seat can't change to pairs");
        Current.IsGoingPair = true;
        Tell(GO_PAIR, new SFSObject().PutInt("playerId", SeatToMove));
    }

    protected virtual bool CanGoPair => !Current.IsGoingPair;

    /// <summary>Whether the rack without the tile that is thrown is a finished hand.</summary>
    protected abstract bool IsFinishedHand(IReadOnlyList<int[]> groups);

    protected void TryFinish(int tile, IReadOnlyList<int[]> groups)
    {
        NeedOnRack(tile);
        var isWholeRack = groups.SelectMany(group => group).Append(tile).Order().SequenceEqual(Current.Rack.Order());
        if (!isWholeRack || !IsFinishedHand(groups))
        {
            Tell(TRY_FINISH_GAME_FAILED, new SFSObject().PutInt("playerId", SeatToMove));
            return;
        }
        Current.Rack.Remove(tile);
        FinishRound(Current, tile, groups);
    }

    protected void NeedOnRack(int tile)
    {
        if (!HasDrawn) throw new IllegalMoveException("A tile must be drawn first");
        if (!Current.Rack.Contains(tile)) throw new IllegalMoveException($"Tile {tile} is not on the rack");
    }

    protected void Offer() => TellOnly(SeatToMove, AVAILABLE_MOVES, AvailableMoves());

    protected static TableMove Draw(bool takesDiscard) => new(takesDiscard ? TAKE_CARD_FROM_PLAYER : TAKE_CARD_FROM_DECK, new SFSObject());
    protected static TableMove Throw(int tile) => new(PLAY_CARD, new SFSObject().PutInt("cardId", tile));

    protected static TableMove Finish(int tile, IEnumerable<int[]> groups) =>
        new(TRY_FINISH_GAME, new SFSObject().PutInt("finishedCardId", tile).PutArray("cardGroups", groups.ToSFSArray()));
}
