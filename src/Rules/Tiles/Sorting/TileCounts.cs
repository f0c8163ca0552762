using System.Numerics;

namespace Tarvo.Rules.Tiles.Sorting;

/// <summary>
/// Tiles as the rules tell them apart: a bit for each face that is there once or twice, and the number of okeys.
/// The bits are ordered by number, then by colour.
/// </summary>
readonly record struct TileCounts(ulong Once, ulong Twice, int Okeys)
{
    public const int Colors = 4, Numbers = 13;

    /// <summary>The face of an okey, above all others.</summary>
    public const int OkeyFace = Colors * Numbers;

    public static TileCounts Of(ReadOnlySpan<int> tiles, int okeyId)
    {
        var counts = default(TileCounts);
        foreach (var tile in tiles) counts = counts.With(FaceOf(tile, okeyId));
        return counts;
    }

    /// <param name="number">From 1; 14 is the one that follows a thirteen.</param>
    public static int Face(int color, int number) => (number - 1) % Numbers * Colors + color;

    public static int FaceOf(int tile, int okeyId) =>
        Tile.IsOkey(tile, okeyId) ? OkeyFace : Face((int)Tile.GetTileColor(tile, okeyId), Tile.GetTileNumber(tile, okeyId));

    public int LowestFace => Once == 0 ? OkeyFace : BitOperations.TrailingZeroCount(Once);

    public TileCounts With(int face) =>
        face == OkeyFace ? this with { Okeys = Okeys + 1 } : new(Once | 1UL << face, Twice | Once & 1UL << face, Okeys);

    public bool Has(TileCounts part) => (part.Once & ~Once | part.Twice & ~Twice) == 0 && part.Okeys <= Okeys;

    public TileCounts Without(TileCounts part) =>
        new(Once & ~(part.Once & ~Twice | part.Twice), Twice & ~part.Once, Okeys - part.Okeys);

    public TileCounts Without(int face) => Without(default(TileCounts).With(face));
}
