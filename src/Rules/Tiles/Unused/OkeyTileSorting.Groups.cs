namespace Tarvo.Rules.Tiles.Unused;

// How single groups are found and made longer.
partial class OkeyTileSorting
{
    const int MaxSetSize = 4;

    /// <summary>Where okeys may be put when a group is made longer.</summary>
    public enum ExtensionType
    {
        Right = 0,
        Left = 1,
        RightAndLeft = 2,
    }

    public List<int[]> CreateLongestRunGroup(int[] handTile) => TakeGroups(handTile, LongestRun);

    public List<int[]> CreateLongestSetGroups(int[] handTile) =>
        TakeGroups(handTile, (tiles, start) =>
        {
            var set = new List<int> { tiles[start] };
            foreach (var tile in tiles.Skip(start + 1))
            {
                if (set.Count < MaxSetSize && Tile.IsSameValue(set[0], tile, okeyId)
                    && !set.Exists(mate => Tile.IsSameGroup(mate, tile, okeyId)))
                    set.Add(tile);
            }
            return set;
        });

    // Tries every tile as a start; the tiles of a group that is kept are gone for the next ones.
    static List<int[]> TakeGroups(int[] hand, Func<List<int>, int, List<int>> longestFrom)
    {
        var groups = new List<int[]>();
        var left = hand.ToList();
        for (var start = 0; start < left.Count; start++)
        {
            var group = longestFrom(left, start);
            if (group.Count < 3) continue;
            groups.Add([.. group]);
            left.RemoveAll(group.Contains);
            start = -1;
        }
        return groups;
    }

    List<int> LongestRun(List<int> tiles, int start)
    {
        var run = new List<int> { tiles[start] };
        var lastNumber = is101Okey ? 13 : 1;
        for (var i = 0; i < tiles.Count; i++)
        {
            if (Follows(tiles[i], run[0]))
            {
                if (Tile.GetTileNumber(run[0], okeyId) == 1) break;
                run.Insert(0, tiles[i]);
                i = 0;
            }
            if (Follows(run[^1], tiles[i]))
            {
                if (Tile.GetTileNumber(run[^1], okeyId) == lastNumber) break;
                run.Add(tiles[i]);
                i = 0;
            }
        }
        return run;

        bool Follows(int tile, int next) =>
            Tile.IsSameGroup(tile, next, okeyId)
            && (Tile.isSuccesiveNumbersAsc(next, tile, okeyId, 1) || CheckAddOne(tile, next));
    }

    /// <summary>Whether the one may follow the thirteen.</summary>
    public bool CheckAddOne(int to13, int to1) =>
        !is101Okey && Tile.GetTileNumber(to13, okeyId) == 13 && Tile.GetTileNumber(to1, okeyId) == 1;

    /// <summary>The group as long as it gets, with the okeys at the end where they earn most.</summary>
    public int[] ExtensionGroup(int[] group, int[] groupSpace, int[] okeyIds)
    {
        var best = group;
        var bestEarned = 0;
        for (var type = ExtensionType.Right; type <= ExtensionType.RightAndLeft; type++)
        {
            if (type == ExtensionType.RightAndLeft && okeyIds.Length != 2) break;
            var longer = ExtensionGroup_(group, groupSpace, okeyIds, type);
            var earned = FindEarnedPoint(group, longer);
            if (earned > bestEarned) (best, bestEarned) = (longer, earned);
        }
        return best;
    }

    /// <summary>One pass over the space: what goes on from the group joins it, and where nothing does an okey may.</summary>
    public int[] ExtensionGroup_(int[] group, int[] groupSpace, int[] okeyIds, ExtensionType extensionType)
    {
        var result = group.ToList();
        var okeys = new Queue<int>(okeyIds);
        // How many okeys each end may still take.
        var (left, right) = extensionType switch
        {
            ExtensionType.Left => (okeys.Count, 0),
            ExtensionType.Right => (0, okeys.Count),
            _ => (okeys.Count / 2, okeys.Count / 2),
        };
        var previous = Tile.GetTileNumber(group[0], okeyId) - 1;
        var next = Tile.GetTileNumber(group[^1], okeyId) % 13 + 1;
        // Nothing follows a thirteen in Okey 101, and nothing the one after it in classic Okey.
        var end = is101Okey ? 1 : 2;
        for (var i = 0; i < groupSpace.Length + okeyIds.Length; i++)
        {
            int? number = i < groupSpace.Length && Tile.IsSameGroup(group[0], groupSpace[i], okeyId)
                ? Tile.GetTileNumber(groupSpace[i], okeyId) : null;
            if (number == next)
            {
                if (next != end) Append(groupSpace[i]);
            }
            else if (number == previous) Prepend(groupSpace[i]);
            else if (left > 0 && previous > 1)
            {
                left--;
                Prepend(okeys.Dequeue());
            }
            else if (right > 0 && next != end)
            {
                right--;
                Append(okeys.Dequeue());
            }
        }
        return [.. result];

        void Append(int tile)
        {
            result.Add(tile);
            next = next % 13 + 1;
        }

        void Prepend(int tile)
        {
            result.Insert(0, tile);
            previous--;
        }
    }

    /// <summary>What the tiles that came to a group are worth: their number in classic Okey, their points in Okey 101.</summary>
    public int FindEarnedPoint(int[] beforeGroup, int[] afterGroup)
    {
        var came = Tile.GetRemainingTiles([beforeGroup], afterGroup);
        if (!is101Okey) return came.Length;
        return came.Sum(tile => Tile.IsOkey(tile, okeyId)
            ? Tile.FindFakePointOfOkey(afterGroup, tile, is101Okey: false)
            : Tile.GetTileNumber(tile, okeyId));
    }
}
