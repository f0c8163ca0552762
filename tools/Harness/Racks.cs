using Tarvo.Rules.Tiles;

namespace Tarvo.Harness;

/// <summary>
/// Racks to try the sort on, and their true worth, found by a search that shares nothing with it but the rules of a group.
/// </summary>
public static class Racks
{
    /// <summary>The black ten.</summary>
    public const int Okey = 48;

    /// <summary>Any tiles, with so many okeys.</summary>
    public static int[] Any(Random random, int size, int okeys) => Shuffled(random, [.. Okeys(okeys), .. Plain(random).Take(size - okeys)]);

    /// <summary>Runs and sets and one tile to throw, with so many okeys in place of others.</summary>
    public static int[] Finished(Random random, int size, int okeys, bool is101)
    {
        List<int> pile = [.. Plain(random)], rack = [];
        while (rack.Count < size - 1)
        {
            var missing = size - 1 - rack.Count;
            var length = missing < 6 ? missing : random.Next(3, Math.Min(8, missing - 2));
            int[] group =
                [.. Faces(random, length, is101).Select(face => pile.Find(tile => FaceOf(tile) == face)).Where(pile.Contains).Distinct()];
            if (group.Length < length || !Tile.IsRunSetGroup(group, Okey, is101, isSorted: true)) continue;
            pile.RemoveAll(group.Contains);
            rack.AddRange(group);
        }
        return Shuffled(random, [.. Okeys(okeys), .. Shuffled(random, [.. rack, pile[0]]).Skip(okeys)]);
    }

    /// <summary>The most that the rack's runs and sets can count in Okey 101.</summary>
    public static int MostPoints(int[] rack) => Most(rack, is101: true, group => Tile.Calculate101OkeyPoints([group], Okey));

    /// <summary>Whether the rack can be finished by throwing an okey: the rest is all runs and sets.</summary>
    public static bool CanThrowOkey(int[] rack, bool is101)
    {
        var okey = Array.FindIndex(rack, tile => Tile.IsOkey(tile, Okey));
        return okey >= 0 && Most([.. rack[..okey], .. rack[(okey + 1)..]], is101, group => group.Length) == rack.Length - 1;
    }

    static int Most(int[] rack, bool is101, Func<int[], int> worthOf)
    {
        var groups = Grow([], rack, is101).Select(group => (
            Places: group.Sum(tile => 1 << Array.IndexOf(rack, tile)),
            Worth: worthOf(group))).Distinct().ToArray();
        Dictionary<int, int> known = new() { [0] = 0 };
        return Best((1 << rack.Length) - 1);

        int Best(int places)
        {
            if (known.TryGetValue(places, out var best)) return best;
            var first = places & -places;
            return known[places] = groups.Where(group => (group.Places & first) != 0 && (group.Places & ~places) == 0)
                .Select(group => group.Worth + Best(places & ~group.Places)).Append(Best(places & ~first)).Max();
        }
    }

    static List<int[]> Grow(int[] group, int[] rack, bool is101)
    {
        if (group.Length >= 3 && !IsGroup(group, is101)) return [];
        if (group is [var one, var other] && !Tile.IsSameGroup(one, other, Okey) && !Tile.IsSameValue(one, other, Okey)) return [];
        List<int[]> groups = group.Length >= 3 ? [group] : [];
        foreach (var tile in rack.Except(group)) groups.AddRange(Grow([.. group, tile], rack, is101));
        return groups;
    }

    // Tiles in their order, which the referee of a classic finish doesn't take for granted: to it, 13, okey, 2 is no run.
    static bool IsGroup(int[] tiles, bool is101) =>
        Tile.IsRunSetGroup(tiles, Okey, is101, isSorted: true) && Tile.IsRunSetGroup(tiles, Okey, is101, isSorted: false);

    static IEnumerable<(TileColor, int)> Faces(Random random, int length, bool is101)
    {
        var (color, number) = ((TileColor)random.Next(4), random.Next(1, 14));
        if (length <= 4 && random.Next(2) == 0) return Enumerable.Range((int)color, length).Select(next => ((TileColor)(next % 4), number));
        return Enumerable.Range(random.Next((is101 ? 14 : 15) - length), length).Select(next => (color, next % 13 + 1));
    }

    static (TileColor, int) FaceOf(int tile) => (Tile.GetTileColor(tile, Okey), Tile.GetTileNumber(tile, Okey));
    static IEnumerable<int> Okeys(int count) => new[] { Okey, Okey + Tile.FacesInPack }.Take(count);
    static int[] Plain(Random random) => Shuffled(random, Tile.RemoveOkeyTilesFromHand(Enumerable.Range(0, 2 * Tile.FacesInPack), Okey));

    static int[] Shuffled(Random random, int[] tiles)
    {
        random.Shuffle(tiles);
        return tiles;
    }
}
