namespace Tarvo.Rules.Batak;

/// <summary>Plays alone against all others, from what the table has seen.</summary>
public class BiddingAIv3(BatakBase game, BidCalculator calculator, double minTrumpBidValueToGetBid, int minTrumpSizeToGetBid)
    : BaseAIv2(game, calculator, minTrumpBidValueToGetBid, minTrumpSizeToGetBid)
{
    public BiddingAIv3(BatakBase game) : this(game, new BidCalculator(2.5, 0.125), 2.2, 5) { }

    protected override int StarterPlayerStrategy()
    {
        var trumps = availableCards.InSuit(TrumpSuit);
        var others = NotPlayedCards;
        if (game.TrumpPlayable && game.Trumper == currentPlayer && trumps.Any && others.HasSuit(TrumpSuit))
            return CompareCards(trumps.Highest, others.Highest) ? trumps.Highest : GetPokeCard(trumps, TrumpSuit);
        return LeadSideSuit();
    }

    protected int LeadSideSuit()
    {
        var suits = SideSuits();
        var safeSuits = Array.FindAll(suits, suit => !IsAnyPlayerRuffs(suit));
        return FirstOf(safeSuits, Probe)
            // From here on the highest card of a safe suit can't be beaten.
            ?? (myHand.HasSuit(TrumpSuit) ? FirstOf(safeSuits, LoneCard) ?? FirstOf(suits, OneOfTwo) : null)
            ?? (safeSuits.Length > 0 ? availableCards.InSuit(safeSuits[0]).Highest : PlayMinCardMaxPlayedSuitType());

        int? Probe(int suit) =>
            IsMaxCardOnGame(availableCards.InSuit(suit).Highest) ? null : GetPokeCard(availableCards.InSuit(suit), suit);

        int? OneOfTwo(int suit) =>
            availableCards.InSuit(suit) is not { Count: 2 } cards ? null : safeSuits.Contains(suit) ? cards.Highest : cards.Lowest;
    }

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

    protected bool IsAnyPlayerRuffs(int suit) => nextPlayers.Exists(seat => MayRuff(seat, suit));
}
