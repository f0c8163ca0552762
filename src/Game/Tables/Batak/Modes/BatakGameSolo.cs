/*
 * Sets the rules for a single round of bidding without passes, which ends when everybody has bid;
 * a seat may bid only while its bid still equals NoBid.
 */
using Tarvo.Game.Tables.Messages.Batak;

namespace Tarvo.Game.Tables.Batak.Modes;

/// <summary>Everybody bids once and plays alone; spades are trump.</summary>
[GameType(GAME_TYPES.SOLO)]
public sealed class BatakGameSolo(BatakInspectorElements elements, ObjectPool pool) : BatakGame(elements, pool)
{
    public override GAME_TYPES GameMode => GAME_TYPES.SOLO;
    public override int MinBidCount => 0;
    public override bool CanPass => false;
    /// <summary>
    /// BidSelection shows tiles from this number up, so 0 has no tile although MinBidCount is 0.
    /// </summary>
    public override int LowestBid => 1;
    public override Words? BidNote => T("BATAK.BID.EXTRA_TRICKS");
    protected override bool UseConstTrumpSuit => true;

    protected override bool IsBidSelectionCompleted(SelectBidViewModel e) => HaveAllBid(e);

    protected override bool CanSelectBid(bool isBidSelectionCompleted, int playerBid) => !isBidSelectionCompleted && playerBid == NoBid;
}
