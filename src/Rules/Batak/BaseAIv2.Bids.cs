using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

// What a hand is worth, and which card of it the least.
partial class BaseAIv2
{
    protected virtual double GetBid(CardSet hand, int trump)
    {
        var trumps = hand.InSuit(trump);
        return calculator.GetBidForSuit(trumps) >= minTrumpBidValueToGetBid && trumps.Count >= minTrumpSizeToGetBid
            ? calculator.Bid(hand, trump)
            : 0;
    }

    /// <summary>One more than the highest bid as long as the hand is worth it, else a pass.</summary>
    public virtual int SelectBidToPlay(CardSet hand)
    {
        var value = (int)GetBid(hand, calculator.GetBestSuitOn(hand));
        return value > game.HighestBid ? game.HighestBid + 1 : 0;
    }

    public virtual int SelectTrumpToPlay(CardSet hand) => calculator.GetBestSuitOn(hand);

    /// <summary>Where everybody plays for its own bid and nobody can pass.</summary>
    protected int TricksWithSpades(CardSet hand) => Math.Max(1, (int)GetBid(hand, (int)Suits.SPADES));

    /// <summary>The card that the hand misses least.</summary>
    protected int WorstCardOf(CardSet hand)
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
