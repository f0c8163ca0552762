using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak.Unused;

/// <summary>Bids like <see cref="SoloAIv3"/>, and sees all hands when it plays.</summary>
public sealed class SoloAIv2(BatakBase game) : BiddingAIv2(game, BidCalculator.Bidding, 0, 0)
{
    public override int SelectBidToPlay(CardSet hand) => TricksWithSpades(hand);
}
