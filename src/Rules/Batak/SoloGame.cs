using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

/// <summary>Everybody bids once and plays for itself; spades are trump.</summary>
public sealed class SoloGame(TableRules rules, Random random, AbstractDealer? dealer = null) : BatakBase(rules, random, dealer)
{
    /// <summary>Whoever takes more than this above the bid fails it.</summary>
    public const int ExtraTricks = 2;

    public override GAME_TYPES GameType => GAME_TYPES.SOLO;
    public override int MinBid => 1;
    protected override int FixedTrump => (int)Suits.SPADES;
    protected override int KingPunishmentPoint => -130;
    protected override bool CanPass => false;
    protected override int[] AvailableBids { get; } = [.. Enumerable.Range(1, 13)];

    protected override BatakAI CreateComputer() => new SoloAIv3(this);

    protected override int FindNextPlayerForBid(BatakPlayer bidder)
    {
        bidder.CanSelectBid = false;
        return NextSeat(bidder.PlayerId);
    }

    /// <summary>Ten for each trick that was bid and one for each above.</summary>
    protected override int AssignRoundPoints(BatakPlayer player)
    {
        var (taken, bid) = (player.CurrentPoint, player.Bid);
        return taken >= bid && taken <= bid + ExtraTricks ? taken + 9 * bid : -10 * bid;
    }
}
