namespace Tarvo.Rules.Batak;

/// <summary>Plays alone against all others, from what the table has seen.</summary>
public class BiddingAIv3(BatakBase game, BidCalculator calculator, double minTrumpBidValueToGetBid, int minTrumpSizeToGetBid)
    : BiddingAIv2(game, calculator, minTrumpBidValueToGetBid, minTrumpSizeToGetBid)
{
    public BiddingAIv3(BatakBase game) : this(game, BidCalculator.Bidding, 2.2, 5) { }

    protected override int GapPlayerStrategy()
    {
        if (SuitOfPlace == TrumpSuit) return PlayAgainst(nextPlayers, TrumpSuit);

        var isRuffed = IsAnyPlayerRuffs(SuitOfPlace);
        if (availableCards.HasSuit(SuitOfPlace)) return isRuffed ? availableCards.Lowest : PlayAgainst(nextPlayers, SuitOfPlace);
        if (!isRuffed) return availableCards.Lowest;
        return PlayAgainst([nextPlayers.Find(seat => MayRuff(seat, SuitOfPlace))], TrumpSuit);
    }

    /// <summary>Plays the top card when somebody may still hold anything, else no more than is needed.</summary>
    int PlayAgainst(List<int> seats, int suit)
    {
        // By card id, so a king counts above an ace.
        var biggest = seats.Max(seat => PossibleMaxCard(seat, suit));
        var highest = availableCards.InSuit(suit).Highest;
        if (biggest == TrickMemory.NoLimit && IsBiggestCardOnGame(highest)) return highest;
        return availableCards.Has(biggest) ? biggest : availableCards.Lowest;
    }

    protected override bool IsAnyPlayerRuffs(int suit) => nextPlayers.Exists(seat => MayRuff(seat, suit));
}
