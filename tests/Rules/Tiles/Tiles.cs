using Tarvo.Game.Tutorials.Lessons;
using Tarvo.Rules.Tiles;

namespace Tarvo.Tests.Rules.Tiles;

/// <summary>Tiles as in <see cref="Notation"/>. "ok" is the black ten, which is the okey here, and "fake" the fake one.</summary>
static class Tiles
{
    public static int Id(string name) => Notation.TileId(name.Replace("ok", "K10").Replace("fake", "FAKE"));

    public static int[] Ids(string names) => [.. names.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Id)];

    public static string Names(IEnumerable<int> ids) => string.Join(' ', ids.Select(Name));

    static string Name(int id)
    {
        var face = Tile.GetNormalizedId(id);
        var second = id >= Tile.FacesInPack ? "*" : "";
        if (face == Id("ok")) return "ok" + second;
        return (Tile.IsFakeOkey(id) ? "fake" : $"{"RBOK"[face / 13]}{face % 13 + 1}") + second;
    }
}
