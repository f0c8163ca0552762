using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

/// <summary>Bids what its hand is worth with spades, but at least one.</summary>
public sealed class SoloAIv3(BatakBase game) : BiddingAIv3(game, BidCalculator.Bidding, 0, 0)
{
    public override int SelectBidToPlay(CardSet hand) => TricksWithSpades(hand);
}
