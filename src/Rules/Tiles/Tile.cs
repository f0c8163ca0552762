namespace Tarvo.Rules.Tiles;

/// <summary>
/// What a tile id means. Ids 0..52 are the first pack, 53..105 the second. A face (id % 53) is colour x 13 + number - 1,
/// and face 52 is the fake okey: a plain tile with the okey's colour and number. An okey is wild; it has the face above the
/// indicator's. Every operation that needs it takes the okey's id and compares faces.
/// </summary>
public static partial class Tile
{
    public const int FacesInPack = 53;
    const int FakeFace = 52;
    const int Numbers = 13;

    public static int GetTileId(TileColor tileColor, bool isFirstPack, int tileNumber)
    {
        var face = tileColor == TileColor.FAKE ? FakeFace : (int)tileColor * Numbers + tileNumber - 1;
        return isFirstPack ? face : face + FacesInPack;
    }

    /// <summary>One id for each number; a number that comes again is taken from the second pack.</summary>
    public static int[] GetTileIds(TileColor tileColor, params ReadOnlySpan<int> cardNumbers)
    {
        var ids = new int[cardNumbers.Length];
        for (var i = 0; i < ids.Length; i++)
        {
            var isFirst = tileColor == TileColor.FAKE ? i == 0 : !cardNumbers[..i].Contains(cardNumbers[i]);
            ids[i] = GetTileId(tileColor, isFirst, cardNumbers[i]);
        }
        return ids;
    }

    /// <summary>The two okeys for an indicator whose number counts from 0.</summary>
    public static (int First, int Second) GetOkeyIds(TileColor midTileColor, int midTileNumber)
    {
        var first = (int)midTileColor * Numbers + (midTileNumber + 1) % Numbers;
        return (first, first + FacesInPack);
    }

    public static int GetNormalizedId(int id) => id % FacesInPack;
    public static TileColor GetTileColor(int id, int specialId) => (TileColor)(FaceOf(id, specialId) / Numbers);
    public static int GetTileNumber(int id, int specialId) => NumberOf(id, specialId) + 1;
    public static bool IsOkey(int id, int specialId) => IsSameTile(id, specialId);
    public static bool IsFakeOkey(int tileId) => GetNormalizedId(tileId) == FakeFace;
    public static bool IsSameTile(int id1, int id2) => GetNormalizedId(id1) == GetNormalizedId(id2);

    public static bool IsAnyOkey(int specialId, ReadOnlySpan<int> ids) => GetOkeyTileAmount(ids, specialId) > 0;

    public static int GetOkeyTileAmount(ReadOnlySpan<int> group, int specialId)
    {
        var amount = 0;
        foreach (var id in group)
        {
            if (IsOkey(id, specialId)) amount++;
        }
        return amount;
    }

    /// <summary>Whether the tiles can be of one colour.</summary>
    public static bool IsSameGroup(int id1, int id2, int specialId) =>
        IsOkey(id1, specialId) || IsOkey(id2, specialId) || GetTileColor(id1, specialId) == GetTileColor(id2, specialId);

    /// <summary>Whether the tiles can have one number.</summary>
    public static bool IsSameValue(int id1, int id2, int specialId) =>
        IsOkey(id1, specialId) || IsOkey(id2, specialId) || NumberOf(id1, specialId) == NumberOf(id2, specialId);

    /// <summary>The face a tile is read as: a fake okey has the okey's.</summary>
    internal static int FaceOf(int id, int okeyId) => GetNormalizedId(IsFakeOkey(id) ? okeyId : id);

    /// <summary>The number counted from 0, as the walks along a run need it.</summary>
    internal static int NumberOf(int id, int okeyId) => FaceOf(id, okeyId) % Numbers;
}
