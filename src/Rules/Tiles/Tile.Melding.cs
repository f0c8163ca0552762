namespace Tarvo.Rules.Tiles;

// How a group may change once it lies on an Okey 101 table. The referee judges by it, and the table offers by it.
partial class Tile
{
    /// <summary>This many tiles may join one side of a group between two discards.</summary>
    public const int SAME_WAY_ADD_COUNT = 2;

    /// <param name="way">Below 0 for the left side.</param>
    public static int[] Joined(int[] group, int tile, int way) => way < 0 ? [tile, .. group] : [.. group, tile];

    public static int[] Swapped(int[] group, int okey, int tile) => Array.ConvertAll(group, id => id == okey ? tile : id);

    public static bool CanJoin(int[] group, int tile, int way, int okeyId) => KeepsItsKind(group, Joined(group, tile, way), okeyId);

    /// <summary>A tile with two okeys also reads as a run, but grows only as a set.</summary>
    public static bool KeepsItsKind(int[] group, int[] changed, int okeyId) =>
        group.Length == 2 ? IsPairSet(changed, okeyId)
        : isSetGroup(group, okeyId) ? isSetGroup(changed, okeyId)
        : isSerialVuri101(changed, okeyId);

    /// <summary>In a set of three an okey stands for either missing colour, so no tile can take its place.</summary>
    public static bool IsShortSet(int[] group, int okeyId) => group.Length == 3 && isSetGroup(group, okeyId);

    /// <summary>The okey whose place in a group the tile can take, if there is one.</summary>
    public static int? FreedOkey(int[] group, int tile, int okeyId)
    {
        if (IsOkey(tile, okeyId) || IsShortSet(group, okeyId)) return null;
        foreach (var id in group)
        {
            if (IsOkey(id, okeyId) && KeepsItsKind(group, Swapped(group, id, tile), okeyId)) return id;
        }
        return null;
    }
}
