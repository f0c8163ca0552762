/*
 * Adapts the shared tile table to the classic game: it supplies the sorter that Sort searches
 * with, and decides which groups make a valid hand.
 */
using Tarvo.Game.Tables.Messages;
using Tarvo.Rules.Tiles.Sorting;

namespace Tarvo.Game.Tables.Okey;

/// <summary>Fourteen tiles in runs and sets, or in seven pairs, and one to throw on the stack.</summary>
[GameType(GAME_TYPES.OKEY_CLASSIC)]
public sealed class OkeyGameClassic(OkeyClassicElements elements, ObjectPool cardPool) : OkeyGame(elements, cardPool)
{
    public override GAME_TYPES GameMode => GAME_TYPES.OKEY_CLASSIC;

    /// <summary>
    /// Built once with the table, so the clock is chosen then; Sort never runs two searches on it
    /// at once.
    /// </summary>
    protected override BaseOfSorting BestHandSorting { get; } = new OkeyClassicSort(SortingClock);

    protected override void OnAvailableMoves(BaseOfAvailableMovesViewModel e)
    {
        base.OnAvailableMoves(e);
        GameManager.GameHud?.HideBanner();
    }

    protected override bool IsValidHand(List<List<int>> hand)
    {
        var groups = hand.ConvertAll(group => group.ToArray());
        // Pairs alone settle it, without the base check, and an empty list passes too. Whoever is
        // going for pairs can't pass below.
        if (groups.TrueForAll(group => TileUtils.isPairSet(group, SpecialId))) return true;
        return !MyModule.IsGoingPair
            && groups.TrueForAll(group => TileUtils.isSerialOkeyClassic(group, SpecialId) || TileUtils.isMan(group, SpecialId))
            && base.IsValidHand(hand);
    }
}
