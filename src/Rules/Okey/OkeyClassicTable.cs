using Tarvo.Rules.Tiles;
using Tarvo.Rules.Tiles.Sorting;

namespace Tarvo.Rules.Okey;

/// <summary>
/// Classic Okey: fourteen tiles in runs and sets, or in seven pairs, and one to throw. A finish costs each other seat two points,
/// twice that with pairs, and twice that again when an okey is thrown.
/// </summary>
public sealed partial class OkeyClassicTable(TableRules rules, Random random) : OkeyTable(rules, random)
{
    public const int Loss = -2;

    public override GAME_TYPES GameType => GAME_TYPES.OKEY_CLASSIC;
    protected override int HandSize => 14;
    protected override bool HighestWins => true;
    protected override BaseOfSorting Sorting { get; } = new OkeyClassicSort(new StoppedClock());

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
}
