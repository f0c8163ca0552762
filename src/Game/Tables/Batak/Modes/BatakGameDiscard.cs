namespace Tarvo.Game.Tables.Batak.Modes;

/// <summary>Three players; the highest bidder also takes up the cards in the middle.</summary>
[GameType(GAME_TYPES.DISCARD)]
public sealed class BatakGameDiscard(BatakInspectorElements elements, ObjectPool pool) : BatakGame(elements, pool)
{
    public override GAME_TYPES GameMode => GAME_TYPES.DISCARD;
    public override int MinBidCount => 2;
    public override int MaxBidCount => 16;
    public override int DefaultBidCountForRoundStarter => 8;
    protected override bool IsUsingDigIn => true;
}
