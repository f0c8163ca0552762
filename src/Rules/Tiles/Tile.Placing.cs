using System.Diagnostics;

namespace Tarvo.Rules.Tiles;

partial class Tile
{
    /// <summary>The views of the cards, in the cards' order.</summary>
    public static List<T> CardActorsById<T>(IEnumerable<int> cards, IReadOnlyCollection<T> cardActors, Func<T, int> idOf)
        where T : class
    {
        var found = new List<T>();
        foreach (var card in cards)
        {
            if (cardActors.FirstOrDefault(actor => idOf(actor) == card) is { } actor) found.Add(actor);
            else Trace.TraceError("Sorted card id not in card actor list!");
        }
        return found;
    }

    /// <summary>
    /// Lays groups onto a rack, each into the first row with room for it and a gap behind it. The last group is what is left
    /// over and may take a second row. What fits nowhere stays where it was.
    /// </summary>
    public static void PlaceGroups<T>(int rowCount, int columnCount, IReadOnlyList<T[]> groups, Action<int, int, T> put)
    {
        var leftover = groups[^1];
        var places = leftover.Length > columnCount
            ? [.. groups.SkipLast(1), leftover[..columnCount], leftover[columnCount..]]
            : groups;
        var next = new int[rowCount];
        foreach (var group in places)
        {
            var row = Array.FindIndex(next, taken => columnCount - taken >= group.Length);
            if (row < 0) continue;
            foreach (var tile in group) put(row, next[row]++, tile);
            if (row < rowCount - 1 || columnCount - next[row] > 2) next[row]++;
        }
    }
}
