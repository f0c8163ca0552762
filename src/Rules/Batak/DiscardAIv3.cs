using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

/// <summary>Counts on the four cards from the table, and lays away what the hand misses least.</summary>
public class DiscardAIv3(BatakBase game) : BiddingAIv3(game, BidCalculator.Discard, 3.2, 5), BatakDiscardAI
{
    protected override double GetBid(CardSet hand, int trump) => base.GetBid(hand, trump) + 1.5;

    public int DiscardWorstCardAtHand(CardSet hand) => WorstCardOf(hand);
}
