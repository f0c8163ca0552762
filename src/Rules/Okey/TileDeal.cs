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
        random.Shuffle(tiles);
        // The fake okeys can't show which tile is wild.
        var shown = Array.FindIndex(tiles, id => !Tile.IsFakeOkey(id));
        (tiles[0], tiles[shown]) = (tiles[shown], tiles[0]);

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
