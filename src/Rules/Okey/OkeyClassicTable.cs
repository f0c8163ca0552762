using Tarvo.Protocol;
using Tarvo.Rules.Tiles;
using Tarvo.Rules.Tiles.Sorting;

namespace Tarvo.Rules.Okey;

/// <summary>
/// Classic Okey: fourteen tiles in runs and sets, or in seven pairs, and one to throw. A finish costs each other seat two points,
/// twice that with pairs, and twice that again when an okey is thrown.
/// </summary>
public sealed class OkeyClassicTable(TableRules rules, Random random) : OkeyTable(rules, random)
{
    const int Loss = -2;

    readonly OkeyClassicSort sorting = new(new StoppedClock());

    public override GAME_TYPES GameType => GAME_TYPES.OKEY_CLASSIC;
    protected override int HandSize => 14;
    protected override bool HighestWins => true;

    protected override bool IsFinishedHand(IReadOnlyList<int[]> groups)
    {
        if (groups.All(group => TileUtils.isPairSet(group, OkeyId))) return true;
        return !Current.IsGoingPair
            && groups.All(group => TileUtils.isSerialOkeyClassic(group, OkeyId) || TileUtils.isMan(group, OkeyId));
    }

    protected override int ScoreRound(OkeySeat seat, OkeySeat? winner, int lastTile, IReadOnlyList<int[]> winnerGroups)
    {
        if (seat == winner) return 0;
        var loss = Loss;
        if (winnerGroups.All(group => TileUtils.isPairSet(group, OkeyId))) loss *= 2;
        if (Tile.IsOkey(lastTile, OkeyId)) loss *= 2;
        return loss;
    }

    public override TableMove ComputerMove()
    {
        int[] rack = [.. Current.Rack];
        if (!HasDrawn)
        {
            if (CanTakeFromPlayer && Leftover([.. rack, Previous.Discards[^1]]).Length < Leftover(rack).Length)
                return new(TAKE_CARD_FROM_PLAYER, new SFSObject());
            return new(TAKE_CARD_FROM_DECK, new SFSObject());
        }
        foreach (var goingPair in (bool[])[Current.IsGoingPair, true])
        {
            var groups = sorting.getBestNode(rack, goingPair, OkeyId).hand;
            if (groups[^1] is not [var last]) continue;
            return new(TRY_FINISH_GAME, new SFSObject()
                .PutInt("finishedCardId", last)
                .PutArray("cardGroups", groups.SkipLast(1).ToSFSArray()));
        }
        return new(PLAY_CARD, new SFSObject().PutInt("cardId", Hopes.LeastUseful(Leftover(rack), rack, OkeyId)));
    }

    int[] Leftover(int[] rack) => sorting.getBestNode(rack, Current.IsGoingPair, OkeyId).hand[^1];
}
