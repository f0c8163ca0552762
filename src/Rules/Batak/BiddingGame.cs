namespace Tarvo.Rules.Batak;

/// <summary>The highest bidder names trump and plays against all.</summary>
public class BiddingGame(TableRules rules, Random random, AbstractDealer? dealer = null) : BatakBase(rules, random, dealer)
{
    public override GAME_TYPES GameType => GAME_TYPES.BIDDING;
    public override int MinBid => 4;

    protected override BatakAI CreateComputer() => new BiddingAIv3(this);

    protected override int AssignRoundPoints(BatakPlayer player)
    {
        if (player.CurrentPoint < LeastHandsToBeTaken) return -Player(Trumper).Bid;
        return player.CurrentPoint < player.Bid ? -player.Bid : player.CurrentPoint;
    }
}
