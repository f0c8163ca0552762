using Tarvo.Rules.Tiles.Sorting;

namespace Tarvo.Rules.Tiles.Unused;

/// <summary>
/// Another way to arrange a rack than <see cref="BaseOfSorting"/>, and one that no table uses: it tries combinations of groups
/// without the okeys, puts the okeys where they earn most, and stops after 40 ms with the best so far.
/// </summary>
public sealed partial class OkeyTileSorting(int okeyId, bool is101Okey)
{
    static readonly TimeSpan budget = TimeSpan.FromMilliseconds(40);

    /// <summary>A group that uses okeys, and what they earn there: tiles in classic Okey, points in Okey 101.</summary>
    public sealed record OkeyTileGroup(int[] okeyGroup, int okeyEarningPoint)
    {
        public static readonly OkeyTileGroup None = new([], 0);
    }

    /// <summary>Runs, then sets, then the tiles left over.</summary>
    public static List<int[]> SortTileGroup(int[] handTile, int okeyId, bool is101Okey, TimeProvider? clock = null) =>
        new OkeyTileSorting(okeyId, is101Okey).Sort(handTile, clock ?? TimeProvider.System);

    List<int[]> Sort(int[] handTile, TimeProvider clock)
    {
        var start = clock.GetTimestamp();
        var okeys = Tile.GetOkeyTilesFromMyHand(handTile, okeyId);
        var plain = Tile.RemoveOkeyTilesFromHand(handTile, okeyId);
        var space = Tile.FindAllValidGroups([.. CreateLongestRunGroup(plain), .. CreateLongestSetGroups(plain)]);
        var tree = new DecisionTree();
        var best = new List<int[]>();
        var bestScore = 0;
        foreach (var combination in space.SelectMany(group => DecisionTree.TraverseTree(tree.CreateTree(group, space).Root!)))
        {
            var arranged = Arrange(combination, plain, okeys);
            var leftover = Tile.GetRemainingTiles(arranged, handTile).ToList();
            ExtensionSetGroup(arranged, leftover);
            var score = Tile.CalculatePoint(is101Okey, arranged, okeyId);
            if (score > bestScore) (best, bestScore) = ([.. arranged, [.. leftover]], score);
            if (clock.GetElapsedTime(start) > budget) break;
        }
        if (best.Count == 0)
        {
            var groups = ChooseOkeyGroups([], plain, okeys);
            return [.. groups, Tile.GetRemainingTiles(groups, handTile)];
        }
        var sets = best.SkipLast(1).Where(group => Tile.isSetGroup(group, okeyId)).ToList();
        var runs = best.SkipLast(1).Except(sets).ToList();
        MergeGroups(runs);
        return [.. runs, .. sets, best[^1]];
    }

    /// <summary>Pairs, then the tiles left over.</summary>
    public static List<int[]> SortPair(int[] handTile, int okeyId)
    {
        var okeys = new Queue<int>(Tile.GetOkeyTilesFromMyHand(handTile, okeyId));
        var single = Tile.RemoveOkeyTilesFromHand(handTile, okeyId).ToList();
        var pairs = new List<int[]>();
        for (var i = 0; i < single.Count; i++)
        {
            var twin = single.FindIndex(i + 1, tile => Tile.IsPairSet([single[i], tile], okeyId));
            if (twin < 0) continue;
            pairs.Add([single[i], single[twin]]);
            single.RemoveAt(twin);
            single.RemoveAt(i--);
        }
        if (single.Count == 0 && okeys.Count == 2) pairs.Add([okeys.Dequeue(), okeys.Dequeue()]);
        while (okeys.Count > 0 && single.Count > 0)
        {
            var highest = Tile.GetBiggestNumberFromHand(single, okeyId);
            pairs.Add([highest, okeys.Dequeue()]);
            single.Remove(highest);
        }
        return [.. pairs, [.. single, .. okeys]];
    }

    // The combination's groups with every tile that goes on from them, and the okeys where they earn most.
    List<int[]> Arrange(List<int[]> combination, int[] plain, int[] okeys)
    {
        var remaining = Tile.GetRemainingTiles(combination, plain);
        var arranged = new List<int[]>();
        foreach (var group in combination)
        {
            var grown = IsRun(group) ? ExtensionGroup(group, remaining, []) : group;
            remaining = Tile.GetRemainingTiles([Tile.GetRemainingTiles([group], grown)], remaining);
            arranged.Add(grown);
        }
        if (okeys.Length == 0) return arranged;

        var chosen = ChooseOkeyGroups(arranged, remaining, okeys);
        for (var i = 0; i < arranged.Count; i++)
        {
            var wider = chosen.FindIndex(group => arranged[i].All(group.Contains));
            if (wider < 0) continue;
            arranged[i] = chosen[wider];
            chosen.RemoveAt(wider);
        }
        return [.. arranged, .. chosen];
    }

    // One group with an okey, two with one each, or one with both.
    List<int[]> ChooseOkeyGroups(List<int[]> arranged, int[] remaining, int[] okeys)
    {
        if (okeys.Length == 0) return [];
        var candidates = new List<OkeyTileGroup>();
        var withBoth = OkeyTileGroup.None;
        foreach (var tile in remaining) Try([], [tile]);
        foreach (var run in arranged.Where(IsRun)) Try(run, run);

        if (okeys.Length == 1) return candidates.Count == 0 ? [] : [candidates.MaxBy(group => group.okeyEarningPoint)!.okeyGroup];
        var pair = GetMergeableHighestGroups(GetMergeableOkeyGroups(candidates, okeys[0]));
        if (pair.Sum(group => group.okeyEarningPoint) < withBoth.okeyEarningPoint) return [withBoth.okeyGroup];
        return pair.Count == 0 ? [] : [pair[0].okeyGroup, [.. pair[1].okeyGroup.Select(tile => tile == okeys[0] ? okeys[1] : tile)]];

        void Try(int[] before, int[] start)
        {
            var withOne = ExtensionGroup(start, remaining, [okeys[0]]);
            var earned = FindEarnedPoint(before, withOne);
            if (earned > 0 && withOne.Length > 2) candidates.Add(new OkeyTileGroup(withOne, earned));
            if (okeys.Length < 2) return;
            var withTwo = ExtensionGroup(start, remaining, okeys);
            earned = FindEarnedPoint(before, withTwo);
            if (withTwo.Length > 2 && earned > withBoth.okeyEarningPoint) withBoth = new OkeyTileGroup(withTwo, earned);
        }
    }

    /// <summary>For each candidate but the last, the later ones that share no tile with it except the okey.</summary>
    public static Dictionary<OkeyTileGroup, List<OkeyTileGroup>> GetMergeableOkeyGroups(List<OkeyTileGroup> groups, int okey) =>
        groups.SkipLast(1).Index().ToDictionary(
            entry => entry.Item,
            entry => groups.Skip(entry.Index + 1)
                .Where(other => !Tile.isAnyIntersect(entry.Item.okeyGroup, other.okeyGroup, okey)).ToList());

    /// <summary>The two that earn most together; none when no two fit.</summary>
    public static List<OkeyTileGroup> GetMergeableHighestGroups(Dictionary<OkeyTileGroup, List<OkeyTileGroup>> dict)
    {
        var best = 0;
        var result = new List<OkeyTileGroup>();
        foreach (var (group, partners) in dict)
        {
            if (partners.MaxBy(partner => partner.okeyEarningPoint) is not { } top) continue;
            var earned = top.okeyEarningPoint + group.okeyEarningPoint;
            if (earned > best) (best, result) = (earned, [top, group]);
        }
        return result;
    }

    /// <summary>Gives each set the first loose tile that it can take.</summary>
    public void ExtensionSetGroup(List<int[]> groups, List<int> unorderedGroups)
    {
        for (var i = 0; i < groups.Count; i++)
        {
            if (!Tile.isSetGroup(groups[i], okeyId)) continue;
            var mate = unorderedGroups.FindIndex(tile => Tile.isSetGroup([.. groups[i], tile], okeyId));
            if (mate < 0) continue;
            groups[i] = [.. groups[i], unorderedGroups[mate]];
            unorderedGroups.RemoveAt(mate);
        }
    }

    /// <summary>Joins groups of one colour whose numbers go on from each other.</summary>
    public void MergeGroups(List<int[]> groups)
    {
        TileUtils.JoinAll(groups, (group, later) =>
        {
            var isOneColor = Tile.IsSameGroup(
                Tile.GetFirstNonOkeyTileFromHead(group, okeyId), Tile.GetFirstNonOkeyTileFromHead(later, okeyId), okeyId);
            if (!isOneColor) return null;
            if (NumberAt(group, group[0]) == NumberAt(later, later[^1]) + 1) return [.. later, .. group];
            return NumberAt(group, group[^1]) + 1 == NumberAt(later, later[0]) ? [.. group, .. later] : null;
        });

        int NumberAt(int[] group, int tile) =>
            Tile.IsOkey(tile, okeyId) ? Tile.FindFakePointOfOkey(group, tile, is101Okey) : Tile.GetTileNumber(tile, okeyId);
    }

    bool IsRun(int[] group) => Tile.isRunGroup(group, okeyId, is101Okey: false, isSorted: true);
}
