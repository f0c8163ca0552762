using Tarvo.Protocol;

namespace Tarvo.Rules.Batak;

/// <summary>
/// Seats 1 and 3 against 2 and 4. The contract winner also plays the cards of its partner, whose hand lies open.
/// Seats 1 and 2 hold the tricks and the scores of their sides.
/// </summary>
public sealed class PairedGame(TableRules rules, Random random, AbstractDealer? dealer = null) : BatakBase(rules, random, dealer)
{
    public override GAME_TYPES GameType => GAME_TYPES.PAIRED;
    public override int MinBid => 7;
    public override int HandOpener => TrumpSuit == None ? None : Partner(Trumper);
    protected override int GroupCount => 2;
    protected override int LeastHandsToBeTaken => 2;
    protected override bool CanTrumpBeLed => true;

    protected override BatakAI CreateComputer() => new PairedAIv3(this);

    public static int Partner(int seat) => BaseGame.getOppositePlayerId(seat, 4);

    protected override int DecidingSeat(int seat) => seat == HandOpener ? Partner(seat) : seat;
    protected override int CreditedSeat(int turnWinner) => turnWinner > 2 ? Partner(turnWinner) : turnWinner;

    /// <summary>The pot belongs to the side, which plays on.</summary>
    public override void OnPlayerLeft(int seat) { }

    protected override void SetDefendersBids(BatakPlayer winner)
    {
        base.SetDefendersBids(winner);
        Player(Partner(winner.PlayerId)).Bid = winner.Bid;
    }

    protected override void OnTrumpSelected()
    {
        Tell(BatakMessages.OpenHand(Player(HandOpener)));
        Tell(BatakMessages.PairHand(Player(Trumper), receiver: Player(HandOpener)));
    }

    /// <summary>The contract winner may also name cards of the open hand.</summary>
    public override int IsHacking(int card, int seat)
    {
        var verdict = base.IsHacking(card, seat);
        if (verdict >= 0 || seat != Trumper || HandOpener == None) return verdict;
        return (Player(HandOpener).Hand | Player(HandOpener).PlayedCards).Has(card) ? 0 : -1;
    }

    protected override int AssignRoundPoints(BatakPlayer player) => PointsFor(player.CurrentPoint, player.Bid);

    /// <summary>What a side earns that took so many tricks and owed so many.</summary>
    internal int PointsFor(int tricks, int bid) => tricks < bid ? -HighestBid : tricks;

    public override SFSObject Snapshot(int seat)
    {
        var state = base.Snapshot(seat);
        if (HandOpener == None) return state;
        state.PutInts("openedCards", Player(HandOpener).Hand.ToArray());
        return seat == HandOpener ? state.PutInts("pairCards", Player(Trumper).Hand.ToArray()) : state;
    }
}
