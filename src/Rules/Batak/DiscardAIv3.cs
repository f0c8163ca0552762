using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

/// <summary>Counts on the four cards from the table, and lays away what the hand misses least.</summary>
public class DiscardAIv3(BatakBase game) : BiddingAIv3(game, new BidCalculator(3.2, 0.0625), 3.2, 5), BatakDiscardAI
{
    protected override double GetBid(CardSet hand, int trump) => base.GetBid(hand, trump) + 1.5;

    public int DiscardWorstCardAtHand(CardSet hand)
    {
        var worst = -1;
        var smallest = double.MaxValue;
        for (var suit = 0; suit < 4; suit++)
        {
            var cards = hand.InSuit(suit);
            if (suit == TrumpSuit || cards.IsEmpty) continue;
            var difference = GetBidWithoutTrump(cards) - GetBidWithoutTrump(cards - cards.Lowest);
            if (difference >= smallest) continue;
            smallest = difference;
            worst = cards.Lowest;
        }
        // Rather a small trump than a sure trick.
        var trumps = hand.InSuit(TrumpSuit);
        return trumps.Any && (worst == -1 || smallest == 1) ? trumps.Lowest : worst;
    }

    protected double GetBidWithoutTrump(CardSet suit)
    {
        if (suit.IsEmpty) return 0;
        var value = calculator.GetBidForSuit(suit);
        return BidCalculator.GetInitialPointOf(suit) < calculator.MinInitialPoint ? value - suit.Count * suit.Count / 13.0 : value;
    }
}
