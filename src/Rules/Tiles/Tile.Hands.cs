using System.Diagnostics;

namespace Tarvo.Rules.Tiles;

partial class Tile
{
    public static int[] GetOkeyTilesFromMyHand(IEnumerable<int> handTiles, int okeyId)
    {
        if (IsFakeOkey(okeyId)) Trace.TraceError("Indicator tile cannot be okey tile.");
        return [.. handTiles.Where(id => IsOkey(id, okeyId))];
    }

    public static int[] RemoveOkeyTilesFromHand(IEnumerable<int> handTiles, int okeyId) =>
        [.. handTiles.Where(id => !IsOkey(id, okeyId))];

    /// <summary>The first tile with the highest number, okeys aside; 0 when there is none.</summary>
    public static int GetBiggestNumberFromHand(IEnumerable<int> hand, int okeyId) =>
        RemoveOkeyTilesFromHand(hand, okeyId).DefaultIfEmpty().MaxBy(id => NumberOf(id, okeyId));

    public static bool isSuccesiveNumbersAsc(int biggestNumber, int lowerNumber, int okeyId, int differenceAmount) =>
        NumberOf(lowerNumber, okeyId) + differenceAmount == NumberOf(biggestNumber, okeyId);

    public static int GetHighestTileId(ReadOnlySpan<int> group, int okeyId)
    {
        var highest = group[0];
        foreach (var id in group)
        {
            if (!IsOkey(id, okeyId) && NumberOf(id, okeyId) > NumberOf(highest, okeyId)) highest = id;
        }
        return highest;
    }

    public static int GetFirstNonOkeyTileFromHead(ReadOnlySpan<int> group, int okeyId) =>
        IndexOfFirstPlain(group, okeyId) is >= 0 and var i ? group[i] : -1;

    public static int GetFirstNonOkeyTileFromTail(ReadOnlySpan<int> group, int okeyId)
    {
        for (var i = group.Length - 1; i >= 0; i--)
        {
            if (!IsOkey(group[i], okeyId)) return group[i];
        }
        return -1;
    }

    public static bool isAnyIntersect(ReadOnlySpan<int> list1, ReadOnlySpan<int> list2, int except)
    {
        foreach (var id in list1)
        {
            if (id != except && list2.Contains(id)) return true;
        }
        return false;
    }

    /// <summary>By colour, then by number; equal tiles keep their order.</summary>
    public static int[] OrderBySuitAscending(IEnumerable<int> hand, int specialId) =>
        [.. hand.OrderBy(id => FaceOf(id, specialId))];

    public static int[] GetRemainingTiles(IEnumerable<int[]> tileGroupsToBeExtracted, IEnumerable<int> allTiles)
    {
        var remaining = allTiles.ToList();
        foreach (var id in tileGroupsToBeExtracted.SelectMany(group => group)) remaining.Remove(id);
        return [.. remaining];
    }

    /// <summary>Every window of three neighbours of every group.</summary>
    public static List<int[]> FindAllValidGroups(IEnumerable<int[]> groups) =>
        [.. groups.SelectMany(group => Enumerable.Range(0, Math.Max(0, group.Length - 2)).Select(i => group[i..(i + 3)]))];

    /// <summary>The last runs and sets among all choices of tiles of each group, at most as many as asked for.</summary>
    public static List<int[]> FindAllValidCombinations(
        IEnumerable<int[]> groups, int maxValidGroupCount, int okeyId, bool is101Okey)
    {
        var valid = groups
            .SelectMany(group => Enumerable.Range(1, group.Length).SelectMany(size => Choose(group, size)))
            .Where(choice => IsRunSetGroup(choice, okeyId, is101Okey, isSorted: true))
            .ToList();
        return valid[Math.Max(0, valid.Count - maxValidGroupCount)..];
    }

    static IEnumerable<int[]> Choose(int[] from, int size) =>
        size == 0
            ? [[]]
            : from.SelectMany((id, i) => Choose(from[(i + 1)..], size - 1).Select(rest => (int[])[id, .. rest]));

    /// <summary>The plain tile nearest to the last okey, the one after it when both are as near; -1 when there is none.</summary>
    public static int FindOkeyNeraestNotOkeyTileId(ReadOnlySpan<int> group, int okeyId)
    {
        var okey = group.Length - 1;
        while (okey >= 0 && !IsOkey(group[okey], okeyId)) okey--;
        if (okey < 0) return -1;
        for (var distance = 1; distance < group.Length; distance++)
        {
            if (okey + distance < group.Length) return group[okey + distance];
            if (okey >= distance && !IsOkey(group[okey - distance], okeyId)) return group[okey - distance];
        }
        return -1;
    }

    /// <summary>How far the plain tile lies from the okey, as a number that is never positive.</summary>
    public static int FindOkeyNearaestNotOkeyNumberDistance(ReadOnlySpan<int> group, int nearestNotOkeyTile, int okeyId) =>
        -Math.Abs(group.IndexOf(nearestNotOkeyTile) - group.IndexOf(okeyId));

    /// <summary>The plain tile nearest to the okey, or -1.</summary>
    public static int FindOkeyPoint(ReadOnlySpan<int> group, int okeyId) => FindOkeyNeraestNotOkeyTileId(group, okeyId);
}
