using Tarvo.Rules.Tiles;

namespace Tarvo.Rules.Okey;

/// <summary>Where the tiles lie as a round begins.</summary>
/// <param name="Racks">By seat. The one with a tile more begins.</param>
/// <param name="Stack">The last is drawn first.</param>
public sealed record TileDeal(int Indicator, int[][] Racks, int[] Stack)
{
    public int Starter => 1 + Array.IndexOf(Racks, Racks.MaxBy(rack => rack.Length));

    public static TileDeal Shuffled(Random random, int seats, int handSize, int starter)
    {
        var tiles = Enumerable.Range(0, 2 * Tile.FacesInPack).ToArray();
        do random.Shuffle(tiles);
        while (Tile.IsFakeOkey(tiles[0])); // it can't show which tile is wild, and to swap it would favour a rack

        var (racks, next) = (new int[seats][], 1);
        for (var seat = 1; seat <= seats; seat++)
        {
            var end = next + handSize + (seat == starter ? 1 : 0);
            racks[seat - 1] = tiles[next..end];
            next = end;
        }
        return new(tiles[0], racks, tiles[next..]);
    }
}
