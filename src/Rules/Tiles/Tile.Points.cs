/*
 * Turns groups of tiles into scores. PointsOf adds up a group's tile numbers and asks
 * FindFakePointOfOkey what number an okey stands for at its place. GetHandScore and
 * Calculate101OkeyPoints build on that sum, while CalculatePoint picks between it and a plain tile
 * count for classic Okey.
 */
namespace Tarvo.Rules.Tiles;

partial class Tile
{
    /// <summary>The number that this very okey stands for in its group; -1 when the group doesn't hold it, or is no group.</summary>
    public static int FindFakePointOfOkey(ReadOnlySpan<int> group, int okeyId, bool is101Okey) =>
        FindFakePointOfOkey(
            group, okeyId, isSetGroup(group, okeyId), isRunGroup(group, okeyId, is101Okey, isSorted: true));

    internal static int FindFakePointOfOkey(ReadOnlySpan<int> group, int okeyId, bool isSet, bool isRun)
    {
        var place = group.IndexOf(okeyId);
        if (place < 0) return -1;
        // An all-okey group has no plain tile to count from, so the okey's own number is used.
        var plain = IndexOfFirstPlain(group, okeyId);
        var number = GetTileNumber(plain < 0 ? okeyId : group[plain], okeyId);
        if (isSet || IsPairSet(group, okeyId)) return number;
        if (!isRun) return -1;
        // Counts on from the first plain tile by places: okey, 5, 6 gives 5 - (1 - 0) = 4. In 12,
        // 13, okey the result is 14, which wraps to 1.
        var stoodFor = number - (plain - place);
        return stoodFor == Numbers + 1 ? 1 : stoodFor;
    }

    /// <summary>What a rack is worth in Okey 101: points of its runs and sets, its pairs, and the tiles in neither.</summary>
    public static void GetHandScore(
        IEnumerable<int[]> cardGroups, int specialId,
        out int myGroupScore, out int myPairScore, out int unorderedTileCount)
    {
        myGroupScore = myPairScore = unorderedTileCount = 0;
        foreach (var group in cardGroups)
        {
            if (IsPairSet(group, specialId)) myPairScore++;
            else if (IsRunSetGroup(group, specialId, is101Okey: true, isSorted: true)) myGroupScore += PointsOf(group, specialId);
            else unorderedTileCount += group.Length;
        }
    }

    public static int CalculatePoint(bool is101Okey, IReadOnlyList<int[]>? groups, int okeyId) =>
        is101Okey ? Calculate101OkeyPoints(groups, okeyId) : CalculateAmountOfTilesInGroups(groups);

    public static int Calculate101OkeyPoints(IReadOnlyList<int[]>? groups, int okeyId) =>
        groups?.Sum(group => PointsOf(group, okeyId)) ?? -1;

    /// <summary>
    /// Null gives -1, but an empty list gives 0.
    /// </summary>
    public static int CalculateAmountOfTilesInGroups(IReadOnlyList<int[]>? groups) =>
        groups?.Sum(group => group.Length) ?? -1;

    static int PointsOf(int[] group, int okeyId)
    {
        var points = 0;
        foreach (var id in group)
        {
            // Passes the tile's own id, not okeyId, because the place is looked up by exact id and
            // two okeys in one group stand for different numbers.
            points += IsOkey(id, okeyId) ? FindFakePointOfOkey(group, id, is101Okey: true) : GetTileNumber(id, okeyId);
        }
        return points;
    }
}
