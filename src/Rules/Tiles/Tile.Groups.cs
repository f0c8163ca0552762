namespace Tarvo.Rules.Tiles;

// Which groups may be laid down: pairs, sets (one number, different colours) and runs (one colour, following numbers).
partial class Tile
{
    public static bool IsPairSet(ReadOnlySpan<int> cardIds, int specialId) =>
        cardIds.Length == 2
        && IsSameGroup(cardIds[0], cardIds[1], specialId)
        && IsSameValue(cardIds[0], cardIds[1], specialId);

    public static bool isSetGroup(ReadOnlySpan<int> group, int okeyId, int leastSize = 3)
    {
        if (group.Length < leastSize || group.Length > 4) return false;
        for (var i = 0; i < group.Length; i++)
        {
            if (IsOkey(group[i], okeyId)) continue;
            for (var k = i + 1; k < group.Length; k++)
            {
                if (IsOkey(group[k], okeyId)) continue;
                if (GetTileColor(group[i], okeyId) == GetTileColor(group[k], okeyId)) return false;
                if (NumberOf(group[i], okeyId) != NumberOf(group[k], okeyId)) return false;
            }
        }
        return true;
    }

    public static bool isRunGroup(ReadOnlySpan<int> cards, int okeyId, bool is101Okey, bool isSorted) =>
        cards.Length >= 3
        && (is101Okey ? isSerialVuri101(cards, okeyId) : isSerialOkeyClassic(cards, okeyId, isSorted));

    public static bool IsRunSetGroup(ReadOnlySpan<int> group, int okeyId, bool is101Okey, bool isSorted) =>
        isRunGroup(group, okeyId, is101Okey, isSorted) || isSetGroup(group, okeyId);

    public static bool ATileHasDifferentColorFromSetGroup(ReadOnlySpan<int> group, int tileId, int okeyId)
    {
        if (IsOkey(tileId, okeyId)) return group.Length <= 3;
        foreach (var id in group)
        {
            if (!IsOkey(id, okeyId) && IsSameGroup(id, tileId, okeyId)) return false;
        }
        return true;
    }

    /// <summary>The run rule of Okey 101: each tile at its own place, and nothing follows a thirteen.</summary>
    public static bool isSerialVuri101(ReadOnlySpan<int> cards, int realOkey) => LiesInOrder(cards, realOkey, mayOneFollowThirteen: false);

    /// <summary>Whether tiles of one colour stand by their numbers, with okeys exactly where one is missing.</summary>
    internal static bool LiesInOrder(ReadOnlySpan<int> cards, int realOkey, bool mayOneFollowThirteen)
    {
        var first = IndexOfFirstPlain(cards, realOkey);
        if (first < 0) return false;
        var color = GetTileColor(cards[first], realOkey);
        var expected = NumberOf(cards[first], realOkey) - first;
        if (expected < 0 || expected + cards.Length > (mayOneFollowThirteen ? Numbers + 1 : Numbers)) return false;
        foreach (var id in cards)
        {
            var fits = IsOkey(id, realOkey) || (GetTileColor(id, realOkey) == color && NumberOf(id, realOkey) == expected % Numbers);
            if (!fits) return false;
            expected++;
        }
        return true;
    }

    /// <summary>The run rule of classic Okey: okeys fill gaps wherever they lie, and a last one may follow a thirteen.</summary>
    public static bool isSerialOkeyClassic(ReadOnlySpan<int> cards, int realOkey, bool isSorted)
    {
        if (cards.Length > Numbers + 1) return false;
        Span<int> numbers = stackalloc int[cards.Length];
        var count = 0;
        var color = default(TileColor);
        foreach (var id in cards)
        {
            if (IsOkey(id, realOkey)) continue;
            if (count == 0) color = GetTileColor(id, realOkey);
            else if (GetTileColor(id, realOkey) != color) return false;
            numbers[count++] = NumberOf(id, realOkey);
        }
        if (count == 0) return false;
        numbers = numbers[..count];
        if (!isSorted) numbers.Sort();
        var okeys = cards.Length - count;
        return (numbers[0] == 0 && Follow(numbers, okeys, -1)) || Follow(numbers, okeys, 1);
    }

    // Walks up or down from the first number; an okey stands wherever the expected number is missing.
    static bool Follow(ReadOnlySpan<int> numbers, int okeys, int direction)
    {
        var expected = numbers[0];
        for (int at = 0, matched = 0; matched < numbers.Length;)
        {
            if (numbers[at] == expected)
            {
                matched++;
                at += direction;
                if (at < 0) at = numbers.Length - 1;
            }
            else if (okeys-- == 0) return false;

            expected += direction;
            if (expected < 0) expected = Numbers - 1;
            if (expected == Numbers && matched == numbers.Length - 1) expected = 0;
        }
        return true;
    }

    static int IndexOfFirstPlain(ReadOnlySpan<int> group, int okeyId)
    {
        for (var i = 0; i < group.Length; i++)
        {
            if (!IsOkey(group[i], okeyId)) return i;
        }
        return -1;
    }
}
