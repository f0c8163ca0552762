using Tarvo.Rules.Tiles;

namespace Tarvo.Tests.Rules.Tiles;

/// <summary>
/// Tiles as players write them: R B O K and a number, "'" for the second of two; "ok" is the black ten, "fake" the fake okey.
/// </summary>
static class Tiles
{
    public static int Id(string name)
    {
        var isFirst = !name.EndsWith('\'');
        name = name.TrimEnd('\'');
        if (name == "ok") name = "K10";
        return name == "fake"
            ? Tile.GetTileId(TileColor.FAKE, isFirst, 0)
            : Tile.GetTileId((TileColor)"RBOK".IndexOf(name[0]), isFirst, int.Parse(name[1..]));
    }

    public static int[] Ids(string names) => [.. names.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Id)];

    public static string Names(IEnumerable<int> ids) => string.Join(' ', ids.Select(Name));

    static string Name(int id)
    {
        var face = Tile.GetNormalizedId(id);
        var second = id >= Tile.FacesInPack ? "'" : "";
        if (face == Id("ok")) return "ok" + second;
        return (Tile.IsFakeOkey(id) ? "fake" : $"{"RBOK"[face / 13]}{face % 13 + 1}") + second;
    }
}
