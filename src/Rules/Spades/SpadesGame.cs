using Tarvo.Protocol;
using Tarvo.Rules.Batak;
using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Spades;

/// <summary>
/// Seats 1 and 3 against 2 and 4, with spades as trump. Partners add up their bids. A bid of nothing is a promise of its own,
/// and worth twice as much when it is made before the cards are seen; the tricks of a broken one are bags and don't help the partner.
/// </summary>
public sealed class SpadesGame(TableRules rules, Random random, AbstractDealer? dealer = null)
    : BatakBase(rules, random, dealer ?? new StandardDealer(bigCards: 0))
{
    public const int Nil = 100;
    public const int BagLimit = 10;
    public const int BagPenalty = 100;

    readonly Side[] sides = [new(), new()];
    readonly bool[] hasSeenCards = new bool[5];
    readonly bool[] isBlindNil = new bool[5];

    public override GAME_TYPES GameType => GAME_TYPES.SPADES;
    public override int MinBid => 0;
    protected override int FixedTrump => (int)Suits.SPADES;
    protected override int GroupCount => 2;
    protected override bool CanPass => false;
    protected override int[] AvailableBids { get; } = [.. Enumerable.Range(0, 14)];

    protected override BatakAI CreateComputer() => new SpadesAI(this);

    public BatakPlayer Partner(BatakPlayer player) => Player(PairedGame.Partner(player.PlayerId));

    /// <summary>The pot belongs to the side, which plays on.</summary>
    public override void OnPlayerLeft(int seat) { }

    protected override bool HasPot(int seat) => base.HasPot(seat) || base.HasPot(PairedGame.Partner(seat));

    protected override void ResetRound()
    {
        base.ResetRound();
        Array.Clear(hasSeenCards);
        Array.Clear(isBlindNil);
    }

    /// <summary>A seat decides on blind nil, sees its cards and bids; then it is the next one's turn.</summary>
    protected override AvailableMovesModel MovesOf(BatakPlayer player) => hasSeenCards[player.PlayerId]
        ? base.MovesOf(player)
        : new AvailableMovesModel(player.PlayerId) { SelectBidBlindNil = true };

    protected override void Move(string command, SFSObject parameters)
    {
        if (command == SELECT_BLIND_NIL) SelectBidBlindNil(parameters.NeedBool("bidBlindNil"));
        else base.Move(command, parameters);
    }

    void SelectBidBlindNil(bool isBlind)
    {
        if (!Moves.SelectBidBlindNil) throw new IllegalMoveException("The player has seen the cards");
        var seat = Moves.CurrentPlayerId;
        hasSeenCards[seat] = true;
        isBlindNil[seat] = isBlind;
        Tell(new(SELECT_BLIND_NIL, Choice(), Audience.AllBut(seat)));
        TellOnly(seat, SELECT_BLIND_NIL, Choice().PutInts("cards", VisibleHand(CurrentPlayer)));
        if (isBlind) RecordBid(0);
        else Offer(seat);

        SFSObject Choice() => new SFSObject().PutBool("bidBlindNil", isBlind).PutInt("playerId", seat);
    }

    /// <summary>Until the decision a client gets only card backs, so that not even a modified one can show the cards.</summary>
    protected override int[] VisibleHand(BatakPlayer player) =>
        hasSeenCards[player.PlayerId] ? base.VisibleHand(player) : BatakMessages.Backs(player.Hand.Count);

    protected override int FindNextPlayerForBid(BatakPlayer bidder)
    {
        bidder.CanSelectBid = false;
        return NextSeat(bidder.PlayerId);
    }

    /// <summary>Follow suit, else play anything.</summary>
    protected override CardSet PlayableCards(CardSet hand)
    {
        if (Pile.Count == 0) return LeadableCards(hand);
        return hand.HasSuit(Pile.LedSuit) ? hand.InSuit(Pile.LedSuit) : hand;
    }

    protected override int TakenTricks(BatakPlayer player) => player.CurrentPoint + Partner(player).CurrentPoint;

    protected override int ScoreRound(BatakPlayer player, BatakPlayer? sweeper)
    {
        var side = sides[player.PlayerId - 1];
        var bags = Bags(player);
        var penalties = (side.Bags.Sum() + bags) / BagLimit - side.Bags.Sum() / BagLimit;
        var extra = NilScore(player) + NilScore(Partner(player)) - penalties * BagPenalty;
        side.Bags.Add(bags);
        side.Extras.Add(extra);
        return AssignRoundPoints(player) + extra;
    }

    /// <summary>Ten for each trick that was bid, and one for each above: a bag.</summary>
    protected override int AssignRoundPoints(BatakPlayer player)
    {
        var bid = player.Bid + Partner(player).Bid;
        return (TricksNeeded(player) > 0 ? -10 * bid : 10 * bid) + Bags(player);
    }

    /// <summary>What the player's side still lacks of its bid; below zero when it has more.</summary>
    public int TricksNeeded(BatakPlayer player) =>
        SideOf(player).Where(one => one.Bid > 0).Sum(one => one.Bid - one.CurrentPoint);

    int Bags(BatakPlayer player) =>
        Math.Max(0, -TricksNeeded(player)) + SideOf(player).Where(one => one.Bid == 0).Sum(one => one.CurrentPoint);

    BatakPlayer[] SideOf(BatakPlayer player) => [player, Partner(player)];

    int NilScore(BatakPlayer player)
    {
        if (player.Bid > 0) return 0;
        var value = isBlindNil[player.PlayerId] ? 2 * Nil : Nil;
        return player.CurrentPoint == 0 ? value : -value;
    }

    protected override SFSObject RoundResult() => base.RoundResult()
        .PutArray("pb", Players.Select(player => new SFSObject()
            .PutInt("id", player.PlayerId)
            .PutInt("won", player.CurrentPoint)
            .PutInt("bid", player.Bid)
            .PutBool("blind", isBlindNil[player.PlayerId])).ToSFSArray());

    protected override SFSObject Score(BatakPlayer player, int place, bool hasPot) => base.Score(player, place, hasPot)
        // What bags cost stands in the score of their round, so that running totals are right too.
        .PutInt("bagPenalty", 0)
        .PutInts("roundBags", [.. sides[player.PlayerId - 1].Bags])
        .PutInts("extraScores", [.. sides[player.PlayerId - 1].Extras]);

    protected override SFSObject PlayerState(BatakPlayer player) => base.PlayerState(player)
        .PutBool("seeCard", hasSeenCards[player.PlayerId])
        .PutBool("bidBlindNil", isBlindNil[player.PlayerId])
        .PutInts("roundBags", player.PlayerId <= sides.Length ? [.. sides[player.PlayerId - 1].Bags] : []);

    public override TableMove ComputerMove() =>
        Moves.SelectBidBlindNil ? BidBlindNil(((SpadesAI)Computer).SelectBidBlindNil(CurrentPlayer)) : base.ComputerMove();

    public override TableMove MissedMove() =>
        Moves.SelectBidBlindNil ? BidBlindNil(false)
        : Moves.Bids.Length > 0 ? Bid(((SpadesAI)Computer).SelectTricksToBid(CurrentPlayer.Hand))
        : base.MissedMove();

    static TableMove BidBlindNil(bool isBlind) => new(SELECT_BLIND_NIL, new SFSObject().PutBool("bidBlindNil", isBlind));

    /// <summary>By round: the tricks above the bid, and what came to the score beside bid and tricks.</summary>
    sealed class Side
    {
        public readonly List<int> Bags = [];
        public readonly List<int> Extras = [];
    }
}
