using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

/// <summary>Plays alone against all others, and looks into their hands.</summary>
public class BiddingAIv2(BatakBase game, BidCalculator calculator, double minTrumpBidValueToGetBid, int minTrumpSizeToGetBid)
    : BaseAIv2(game, calculator, minTrumpBidValueToGetBid, minTrumpSizeToGetBid)
{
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
        var isRuffed = IsAnyPlayerRuffs(SuitOfPlace);
        if (availableCards.HasSuit(SuitOfPlace)) return isRuffed ? availableCards.Lowest : PlayAbove(nextPlayers, SuitOfPlace);
        return isRuffed ? PlayAbove(nextPlayers.FindAll(seat => Ruffs(seat, SuitOfPlace)), TrumpSuit) : availableCards.Lowest;
    }

    /// <summary>The cheapest card that none of the seats can beat, or the cheapest of all.</summary>
    int PlayAbove(List<int> seats, int suit)
    {
        var theirs = seats.Aggregate(default(CardSet), (cards, seat) => cards | HandOf(seat).InSuit(suit));
        var safe = availableCards.Above(theirs.Highest);
        return safe.Any ? safe.Lowest : availableCards.Lowest;
    }
}
