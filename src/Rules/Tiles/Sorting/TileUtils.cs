namespace Tarvo.Rules.Tiles.Sorting;

/// <summary>
/// The group tests of the best-hand search. Unlike that of <see cref="Tile"/> for classic Okey, the run test reads a group
/// as it lies, and a group that is a set is no run.
/// </summary>
public static class TileUtils
{
    public static int[] removeElementsFromArr(int[] arr, ReadOnlySpan<int> elements)
    {
        var left = new List<int>(arr.Length);
        foreach (var id in arr)
        {
            if (!elements.Contains(id)) left.Add(id);
        }
        return [.. left];
    }

    public static int[] removeElementFromArr(int[] arr, int element) =>
        Array.IndexOf(arr, element) is >= 0 and var i ? [.. arr[..i], .. arr[(i + 1)..]] : arr;

    public static bool isCardGroupTwin(ReadOnlySpan<int> cardGroup, int realOkey) =>
        cardGroup.Length == 2
        && (Tile.IsSameTile(cardGroup[0], cardGroup[1]) || Tile.IsAnyOkey(realOkey, cardGroup));

    public static bool isSerial(ReadOnlySpan<int> cards, int realOkey, bool isClassicOkey) =>
        cards.Length is >= 3 and <= 13 && Tile.LiesInOrder(cards, realOkey, isClassicOkey) && !isMan(cards, realOkey);

    /// <summary>A set: one number in three or four colours.</summary>
    public static bool isMan(ReadOnlySpan<int> cards, int okey, int minCardSize = 3) => Tile.isSetGroup(cards, okey, minCardSize);

    public static bool isSerialOkeyClassic(ReadOnlySpan<int> cards, int realOkey) =>
        cards.Length is >= 3 and <= 14 && Tile.isSerialOkeyClassic(cards, realOkey, isSorted: false);

    public static bool isPairSet(ReadOnlySpan<int> cardIds, int specialId) => Tile.IsPairSet(cardIds, specialId);

    public static bool IsFakeOkey(int tileId) => Tile.IsFakeOkey(tileId);

    /// <summary>A copy that shares no group with the list.</summary>
    public static List<int[]> convertArrayListToFastTableList(List<int[]> groups) => groups.ConvertAll(group => (int[])[.. group]);

    /// <summary>The face that a run goes on with; -1 after a thirteen, unless the one may follow.</summary>
    public static int getNextCardIdForRun(int cardId, int okeyCardId, bool isNormalOkey)
    {
        var face = Tile.FaceOf(cardId, okeyCardId);
        return Tile.GetTileNumber(face, okeyCardId) < 13 ? face + 1 : isNormalOkey ? face - 12 : -1;
    }

    /// <summary>The same tile of the other pack.</summary>
    public static int getEquivalentCardId(int cardId) =>
        cardId < Tile.FacesInPack ? cardId + Tile.FacesInPack : cardId - Tile.FacesInPack;

    /// <summary>Whether one of the groups holds a tile of this one.</summary>
    public static bool isAnyValueExistInArray(int[] group, List<int[]> groups) => groups.Exists(other => other.Intersect(group).Any());

    /// <summary>Whether one of the groups holds the same tiles as this one.</summary>
    public static bool isValueExistInArray(List<int[]> groups, int[] group) => groups.Exists(other => compareTwoArray(other, group));

    /// <summary>Whether the groups hold the same tiles in any order.</summary>
    public static bool compareTwoArray(ReadOnlySpan<int> arr0, ReadOnlySpan<int> arr1)
    {
        if (arr0.Length != arr1.Length) return false;
        foreach (var id in arr0)
        {
            if (!arr1.Contains(id)) return false;
        }
        return true;
    }

    public static int findFakePointOfOkey(ReadOnlySpan<int> group, int okeyId, bool is101Okey) =>
        Tile.FindFakePointOfOkey(group, okeyId, isMan(group, okeyId), isSerial(group, okeyId, !is101Okey));

    /// <summary>Joins runs that go on from each other.</summary>
    public static void mergeGroups(List<int[]> groups, int okeyId, bool is101Okey) =>
        JoinAll(groups, (group, later) => Join(group, later, okeyId, is101Okey));

    /// <summary>Joins groups two by two, and starts again after each join, until none can be joined.</summary>
    internal static void JoinAll(List<int[]> groups, Func<int[], int[], int[]?> join)
    {
        for (var i = 0; i < groups.Count; i++)
        {
            for (var k = i + 1; k < groups.Count; k++)
            {
                if (join(groups[i], groups[k]) is not { } joined) continue;
                // The joined group stands where its first half stood.
                var (grown, gone) = joined[0] == groups[i][0] ? (i, k) : (k, i);
                groups[grown] = joined;
                groups.RemoveAt(gone);
                i = -1;
                break;
            }
        }
    }

    static int[]? Join(int[] group, int[] later, int okeyId, bool is101Okey)
    {
        if (!isSerial(group, okeyId, !is101Okey) || !isSerial(later, okeyId, !is101Okey)) return null;
        var isOneColor = Tile.IsSameGroup(
            Tile.GetFirstNonOkeyTileFromHead(group, okeyId), Tile.GetFirstNonOkeyTileFromHead(later, okeyId), okeyId);
        var tail = PointAt(group, group[^1], okeyId, is101Okey);
        var laterTail = PointAt(later, later[^1], okeyId, is101Okey);
        // A one at the end follows a thirteen, and nothing follows it.
        if (!isOneColor || tail == 1) return null;
        if (laterTail != 1 && laterTail + 1 == PointAt(group, group[0], okeyId, is101Okey)) return [.. later, .. group];
        if (tail + 1 == PointAt(later, later[0], okeyId, is101Okey)) return [.. group, .. later];
        return null;
    }

    static int PointAt(int[] group, int tile, int okeyId, bool is101Okey) =>
        Tile.IsOkey(tile, okeyId) ? findFakePointOfOkey(group, tile, is101Okey) : Tile.GetTileNumber(tile, okeyId);
}
