using Tarvo.Rules.Tiles;

namespace Tarvo.Rules.Okey;

/// <summary>Tells a computer player which tile may still become part of a group.</summary>
static class Hopes
{
    /// <summary>
    /// The tile with the fewest friends on the rack, the highest of equals. Okeys go last, and a full hand has to give up something.
    /// </summary>
    public static int LeastUseful(int[] leftover, int[] rack, int okeyId) =>
        (leftover.Length > 0 ? leftover : rack)
            .OrderBy(tile => Tile.IsOkey(tile, okeyId))
            .ThenBy(tile => rack.Count(other => other != tile && AreFriends(tile, other, okeyId)))
            .ThenByDescending(tile => Tile.GetTileNumber(tile, okeyId))
            .First();

    // Two tiles that one more can make a run or a set.
    static bool AreFriends(int tile, int other, int okeyId)
    {
        if (Tile.IsOkey(other, okeyId)) return false;
        var distance = Math.Abs(Tile.GetTileNumber(tile, okeyId) - Tile.GetTileNumber(other, okeyId));
        return Tile.IsSameGroup(tile, other, okeyId) ? distance is 1 or 2 : distance == 0;
    }
}
