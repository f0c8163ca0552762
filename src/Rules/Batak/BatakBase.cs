using Tarvo.Protocol;
using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

/// <summary>A game of tricks and bids. What its forms do differently is virtual.</summary>
public abstract partial class BatakBase : TableGame
{
    readonly AbstractDealer dealer;
    readonly BatakPlayer[] players;

    protected BatakBase(TableRules rules, Random random, AbstractDealer? dealer) : base(rules, random)
    {
        this.dealer = dealer ?? new StandardDealer();
        players = [.. Enumerable.Range(1, SeatCount).Select(seat => new BatakPlayer(seat))];
        Memory = new TrickMemory(SeatCount);
    }

    public override int SeatToMove => Moves.Any ? DecidingSeat(Moves.CurrentPlayerId) : 0;

    public IReadOnlyList<BatakPlayer> Players => players;
    public AvailableMovesModel Moves { get; private set; } = new(1);

    /// <summary>The seat that won the contract, -1 before that and in games without one.</summary>
    public int Trumper { get; protected set; } = None;

    public int TrumpSuit { get; private set; } = None;
    public bool HasTrump => TrumpSuit != None;
    public bool TrumpPlayable => CanTrumpBeLed || PlayedCards.HasSuit(TrumpSuit);

    /// <summary>The highest bid of the round so far.</summary>
    public int HighestBid { get; private set; }

    /// <summary>The running trick.</summary>
    public Trick Pile { get; private set; } = new();

    /// <summary>Cards on the table that belong to nobody.</summary>
    public CardSet GroundCards { get; protected set; }

    /// <summary>Every card that was played or laid away in this round.</summary>
    public CardSet PlayedCards { get; protected set; }

    /// <summary>Every card that was not played yet, as far as the table can know: what a seat lays away stays in here.</summary>
    public CardSet RemainingCards => CardSet.Deck - (PlayedCards - GroundCards);

    public TrickMemory Memory { get; }

    /// <summary>Plays every seat that no person plays.</summary>
    public BatakAI Computer
    {
        get => field ??= CreateComputer();
        set;
    }

    protected abstract BatakAI CreateComputer();

    /// <summary>Cards in a hand. To bid as many tricks is the king bid, which ends an auction.</summary>
    public int HandSize => (52 - GroundCardNumber) / SeatCount;

    protected virtual int GroundCardNumber => 0;

    /// <summary>What the round starter must play for when everybody passes; real bids are higher. Without passes, the least bid.</summary>
    public abstract int MinBid { get; }

    /// <summary>What a seat without the contract must take.</summary>
    protected virtual int LeastHandsToBeTaken => 1;

    /// <summary>The trump of every round, -1 when the contract winner names it.</summary>
    protected virtual int FixedTrump => None;

    /// <summary>Whether a trump may be led before one was played; if not, the first one is announced.</summary>
    protected virtual bool CanTrumpBeLed => false;

    /// <summary>The seat whose hand lies open, or -1.</summary>
    public virtual int HandOpener => None;

    /// <summary>Who decides when these cards are to be played.</summary>
    protected virtual int DecidingSeat(int seat) => seat;

    public override SFSObject AvailableMoves() => Moves.ToSFSObject();

    /// <summary>The pot is for those who stay: neither the player who leaves nor the computer on that seat can have it.</summary>
    public override void OnPlayerLeft(int seat) => Player(seat).HasLeft = true;

    public override TableMove ComputerMove()
    {
        var hand = CurrentPlayer.Hand;
        if (Moves.Cards.Any)
        {
            var card = Computer.SelectCardToPlay(Moves.Cards, Moves.CurrentPlayerId);
            return new(PLAY_CARD, new SFSObject().PutInt("cardId", Moves.Cards.Has(card) ? card : Moves.Cards.Lowest));
        }
        if (Moves.Bids.Length > 0)
        {
            // A hand can be worth more than may be bid.
            var bid = Computer.SelectBidToPlay(hand);
            return Bid(Moves.Bids.LastOrDefault(offered => offered <= bid, Moves.Bids[0]));
        }
        if (Moves.SelectTrumpSuit) return new(SELECT_TRUMP_SUIT, new SFSObject().PutInt("suitId", Computer.SelectTrumpToPlay(hand)));
        throw new InvalidOperationException("Auto play can not run !");
    }

    public override TableMove MissedMove() => Moves.Bids.Length > 0 && CanPass ? Bid(0) : ComputerMove();

    protected static TableMove Bid(int bid) => new(SELECT_BID, new SFSObject().PutInt("bid", bid));

    public BatakPlayer CurrentPlayer => Player(Moves.CurrentPlayerId);
    protected BatakPlayer Player(int seat) => players[seat - 1];

    protected override void Move(string command, SFSObject parameters)
    {
        switch (command)
        {
            case PLAY_CARD:
                PlayCard(parameters.NeedInt("cardId"));
                break;
            case SELECT_BID:
                SelectBid(parameters.NeedInt("bid"));
                break;
            case SELECT_TRUMP_SUIT:
                SelectTrumpSuit(parameters.NeedInt("suitId"));
                break;
            default:
                base.Move(command, parameters);
                break;
        }
    }

    /// <summary>Forgets the last round.</summary>
    protected virtual void ResetRound()
    {
        TrumpSuit = FixedTrump;
        Trumper = None;
        HighestBid = MinBid;
        PlayedCards = default;
        Memory.Clear();
    }

    protected override void BeginRound()
    {
        ResetRound();
        Tell(BatakMessages.StartNewRound(RoundStarter, ExtraRoundNumber));

        var deal = dealer.Deal(Random, SeatCount, HandSize, GroundCardNumber);
        GroundCards = deal.GroundCards;
        foreach (var player in players)
        {
            player.ResetForNewRound(deal.Hands[player.PlayerId - 1]);
            Tell(BatakMessages.DealCards(player.PlayerId, VisibleHand(player)));
        }
        Tell(BatakMessages.DealCards(Spectators, []));
        Offer(RoundStarter);
    }

    /// <summary>The hand as its own player may see it now.</summary>
    protected virtual int[] VisibleHand(BatakPlayer player) => player.Hand.ToArray();

    protected virtual void Offer(int seat)
    {
        Moves = MovesOf(Player(seat));
        Tell(BatakMessages.AvailableMoves(SeatToMove, Moves));
    }

    protected virtual AvailableMovesModel MovesOf(BatakPlayer player)
    {
        var moves = new AvailableMovesModel(player.PlayerId);
        if (player.CanSelectBid) return moves with { Bids = AvailableBids };
        if (TrumpSuit == None) return moves with { SelectTrumpSuit = true };
        return moves with { Cards = PlayableCards(player.Hand) };
    }

    /// <summary>Whether a bid of 0 is a pass.</summary>
    protected virtual bool CanPass => true;

    /// <summary>A pass, or any bid above the highest.</summary>
    protected virtual int[] AvailableBids => [0, .. Enumerable.Range(HighestBid + 1, HandSize - HighestBid)];

    protected virtual CardSet PlayableCards(CardSet hand) =>
        Pile.Count == 0 ? LeadableCards(hand) : Pile.PlayableCards(hand, TrumpSuit);

    protected CardSet LeadableCards(CardSet hand)
    {
        var others = hand - hand.InSuit(TrumpSuit);
        return TrumpPlayable || others.IsEmpty ? hand : others;
    }

    void SelectBid(int bid)
    {
        if (!Moves.Bids.Contains(bid)) throw new IllegalMoveException("Player can not  select bid");
        RecordBid(bid);
    }

    protected void RecordBid(int bid)
    {
        var bidder = CurrentPlayer;
        HighestBid = Math.Max(HighestBid, bid);
        bidder.Bid = bid;
        var next = FindNextPlayerForBid(bidder);
        Tell(BatakMessages.SelectBid(bid, bidder.PlayerId, next, players));
        Offer(next);
    }

    /// <summary>Goes on with the bidding, or ends it.</summary>
    /// <returns>Who acts next: another bidder, or who won the contract.</returns>
    protected virtual int FindNextPlayerForBid(BatakPlayer bidder)
    {
        if (bidder.Bid == HandSize) return WinContract(bidder);
        bidder.CanSelectBid = bidder.Bid > MinBid;

        var bidders = Enumerable.Range(0, SeatCount)
            .Select(step => Player((bidder.PlayerId + step) % SeatCount + 1))
            .Where(player => player.CanSelectBid)
            .ToList();
        if (bidders.Count == 0)
        {
            var starter = Player(RoundStarter);
            starter.Bid = MinBid;
            return WinContract(starter);
        }
        return bidders.Count == 1 && bidders[0].Bid >= 1 ? WinContract(bidders[0]) : bidders[0].PlayerId;
    }

    int WinContract(BatakPlayer winner)
    {
        foreach (var player in players) player.CanSelectBid = false;
        Trumper = winner.PlayerId;
        SetDefendersBids(winner);
        return winner.PlayerId;
    }

    protected virtual void SetDefendersBids(BatakPlayer winner)
    {
        foreach (var player in players)
        {
            if (player != winner) player.Bid = LeastHandsToBeTaken;
        }
    }

    /// <summary>Judges a card that a seat claims to play: 1 when it is offered, 0 when the seat has played it already, else -1.</summary>
    public virtual int IsHacking(int card, int seat) => Moves.Cards.Has(card) ? 1 : Player(seat).PlayedCards.Has(card) ? 0 : -1;

    void SelectTrumpSuit(int suit)
    {
        if (!Moves.SelectTrumpSuit || suit is < 0 or > 3) throw new IllegalMoveException("User can not select trump !");
        TrumpSuit = suit;
        Tell(BatakMessages.SelectTrumpSuit(suit, Moves.CurrentPlayerId));
        OnTrumpSelected();
        Offer(Moves.CurrentPlayerId);
    }

    protected virtual void OnTrumpSelected() { }

    void PlayCard(int card)
    {
        var player = CurrentPlayer;
        if (!Moves.Cards.Has(card))
            throw new IllegalMoveException($"{player.PlayerId} Player can not play card {Card.getCardString(card)}");

        var isFirstTrump = Card.IsCardTrump(card, TrumpSuit) && !TrumpPlayable;
        player.Hand -= card;
        player.PlayedCards += card;
        Pile.Add(player.PlayerId, card);
        PlayedCards += card;

        var isTrickOver = Pile.Count == SeatCount;
        var next = isTrickOver ? Pile.Winner(TrumpSuit) : NextSeat(player.PlayerId);
        Tell(BatakMessages.PlayCard(card, player.PlayerId, next));

        if (isFirstTrump) Tell(BatakMessages.FirstSpade());
        if (isTrickOver) FinishTurn(next);
        if (PlayedCards == CardSet.Deck) FinishRound();
        else Offer(next);
    }

    /// <summary>The seat for which a won trick counts.</summary>
    protected virtual int CreditedSeat(int turnWinner) => turnWinner;

    void FinishTurn(int winner)
    {
        Memory.Add(Pile, TrumpSuit);
        Pile = new();

        var credited = Player(CreditedSeat(winner));
        credited.CurrentPoint++;
        Tell(BatakMessages.TurnFinish(winner, Player(winner).CurrentPoint));

        var potWinnerSize = Rules.OnlyGameWinnerWinsPot ? SeatCount : 1;
        if (credited.CurrentPoint < Rules.PotTrickCount || credited.HasLeft) return;
        if (credited.HasPot || players.Count(player => player.HasPot) == potWinnerSize) return;
        credited.PotBreakRound = CurrentRound;
        Tell(BatakMessages.MovePot(credited.PlayerId));
    }
}
