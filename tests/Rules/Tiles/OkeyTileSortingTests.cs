using Tarvo.Rules.Tiles;
using Tarvo.Rules.Tiles.Sorting;
using Tarvo.Rules.Tiles.Unused;

namespace Tarvo.Tests.Rules.Tiles;

public class OkeyTileSortingTests
{
    static readonly int Okey = Tiles.Id("ok");

    [Theory]
    [InlineData("R5 B7 K1", false, "R5 B7 K1")]
    [InlineData("R12 B2 R11 R13 R1", false, "R11 R12 R13 R1 | B2")]
    [InlineData("R12 B2 R11 R13 R1", true, "R11 R12 R13 | B2 R1")]
    [InlineData("R3 R4 R5 R6 B6 O6 K2", true, "R3 R4 R5 | R6 B6 O6 | K2")]
    [InlineData("R3 B9 R4 R5 ok", true, "R3 R4 R5 ok | B9")]
    [InlineData("R3 R4 ok B9 B10 ok* K1", false, "ok B9 B10 | ok* R3 R4 | K1")]
    public void A_rack_is_arranged_into_runs_and_sets(string rack, bool is101, string arranged) =>
        Assert.Equal(arranged, Text(OkeyTileSorting.SortTileGroup(Tiles.Ids(rack), Okey, is101, new StoppedClock())));

    [Theory]
    [InlineData("R5 R5* B7 ok", "R5 R5* | B7 ok | ")]
    [InlineData("R5 R5* ok ok*", "R5 R5* | ok ok* | ")]
    [InlineData("B7 ok ok*", "B7 ok | ok*")]
    [InlineData("B7 R9 K2 ok", "R9 ok | B7 K2")]
    public void A_rack_is_arranged_into_pairs(string rack, string arranged) =>
        Assert.Equal(arranged, Text(OkeyTileSorting.SortPair(Tiles.Ids(rack), Okey)));

    [Fact]
    public void No_rack_loses_a_tile_or_gains_one()
    {
        var random = new Random(2);
        for (var round = 0; round < 20; round++)
        {
            var tiles = Enumerable.Range(0, 106).ToArray();
            random.Shuffle(tiles);
            var okey = tiles.First(id => !Tile.IsFakeOkey(id));

            var groups = OkeyTileSorting.SortTileGroup(tiles[..22], okey, is101Okey: round % 2 == 0);

            Assert.Equal(tiles[..22].Order(), groups.SelectMany(group => group).Order());
        }
    }

    static string Text(List<int[]> groups) => string.Join(" | ", groups.Select(Tiles.Names));
}
