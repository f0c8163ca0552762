namespace Tarvo.Game.Tables.Batak.Modes;

/// <summary>The highest bidder names the trump and plays against the other three.</summary>
[GameType(GAME_TYPES.BIDDING)]
public sealed class BatakGameBidding(BatakInspectorElements elements, ObjectPool pool) : BatakGame(elements, pool)
{
    public override GAME_TYPES GameMode => GAME_TYPES.BIDDING;
    public override int DefaultBidCountForRoundStarter => 4;
}
