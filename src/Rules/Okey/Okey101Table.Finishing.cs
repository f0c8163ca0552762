/*
 * Looks for a way to empty the computer player's rack down to one tile to throw, and returns the
 * first move of it. NextStepToFinish gives ExactSearch the chains that Chains finds for the free
 * sides of groups on the table, and FirstStep turns a solution into one request. No plan is kept:
 * ComputerMove searches anew for each following step.
 */
using System.Numerics;
using Tarvo.Rules.Tiles;
using Tarvo.Rules.Tiles.Sorting;

namespace Tarvo.Rules.Okey;

// How a computer player finds a way to lay down and add every tile but one.
partial class Okey101Table
{
    TableMove? NextStepToFinish(int[] rack, int? taken)
    {
        var sides = FreeSides().ToArray();
        // A side's number becomes one bit of its pattern, so that FirstStep finds the side again:
        // number 2 gives 1UL << 2 = 4, and Log2(4) is 2.
        var additions = sides.SelectMany((side, number) =>
                Chains(laidGroups[side.Group].Tiles, side.Way, RoomAt(side.Group, side.Way), rack)
                    .Select(chain => new GroupPattern(GroupKinds.Additions, chain, Points: 0, Side: 1UL << number)))
            .ToLookup(pattern => pattern.Tiles.LowestFace);
        // The query is lazy: another last tile or kind is tried only while no playable step has
        // turned up.
        var steps =
            from kinds in KindsToFinishWith()
            let search = ExactSearch.ForMostPoints(OkeyId, kinds, additions)
            from last in search.InOrderOfThrowing(rack)
            let groups = search.Emptying(rack, last)
            where groups != null
            select FirstStep(groups.ToLookup(part => part.Pattern.Kind), sides, taken);
        return steps.FirstOrDefault(step => step != null);
    }

    IEnumerable<GroupKinds> KindsToFinishWith()
    {
        // Pairs may follow runs and sets only when some seat has opened with pairs; CheckOpening
        // would refuse them otherwise.
        if (!Current.IsGoingPair) yield return GroupKinds.RunsAndSets | (HasAnyPairs ? GroupKinds.Pairs : 0);
        if (Current.IsGoingPair || !Current.HasOpened) yield return GroupKinds.Pairs;
    }

    /// <summary>The faces that can join one side of a group, one after the other.</summary>
    IEnumerable<int[]> Chains(int[] group, int way, int room, int[] rack)
    {
        if (room == 0) yield break;
        // Tiles with the same face would give the same chains, so one of them is enough.
        foreach (var tile in rack.Where(tile => Tile.CanJoin(group, tile, way, OkeyId)).DistinctBy(tile => TileCounts.FaceOf(tile, OkeyId)))
        {
            var face = TileCounts.FaceOf(tile, OkeyId);
            yield return [face];
            var further = Chains(Tile.Joined(group, tile, way), way, room - 1, TileUtils.removeElementFromArr(rack, tile));
            foreach (var chain in further) yield return [face, .. chain];
        }
    }

    /// <summary>The part of a finish that may come first; none when the opening is too small or the discard stays unused.</summary>
    TableMove? FirstStep(ILookup<GroupKinds, (GroupPattern Pattern, int[] Tiles)> parts, (int Group, int Way)[] sides, int? taken)
    {
        // Groups go first because a hand must be open before it adds; the additions wait for a
        // later search.
        if ((Lay(GroupKinds.RunsAndSets) ?? Lay(GroupKinds.Pairs)) is { } laying) return laying;
        AddItem[] adds =
        [
            .. from part in parts[GroupKinds.Additions]
               let side = sides[BitOperations.Log2(part.Pattern.Side)]
               from tile in part.Tiles
               select new AddItem(side.Group, tile, side.Way),
        ];
        return Current.HasOpened && adds.Length > 0 && Uses(adds.Select(item => item.Tile), taken) ? Meld(adds, []) : null;

        TableMove? Lay(GroupKinds kind) => Opening([.. parts[kind].Select(part => part.Tiles)], taken);
    }
}
