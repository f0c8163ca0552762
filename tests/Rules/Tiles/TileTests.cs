using Tarvo.Rules.Tiles;
using Tarvo.Rules.Tiles.Sorting;

namespace Tarvo.Tests.Rules.Tiles;

public class TileTests
{
    static readonly int Okey = Tiles.Id("K10");

    [Theory]
    [InlineData(TileColor.RED, 12, "R13")]
    [InlineData(TileColor.BLACK, 13, "K1")]
    public void The_okey_follows_the_indicator(TileColor color, int number, string okey) =>
        Assert.Equal((Tiles.Id(okey), Tiles.Id(okey + "*")), Tile.GetOkeyIds(color, number - 1));

    [Theory]
    [InlineData("B7 K7 ok", true, false, false)]
    [InlineData("B7 B7* K7", false, false, false)]
    [InlineData("R7 B7 O7 K7 ok", false, false, false)]
    [InlineData("R9 R10 R11", false, true, true)]
    [InlineData("R9 B10 R11", false, false, false)]
    [InlineData("ok R1 R2", false, false, true)]             // an okey can't stand below a one; classic fills any gap
    [InlineData("R12 R13 ok", false, false, true)]
    [InlineData("R12 R13 R1", false, false, true)]
    [InlineData("R13 R1 R2", false, false, false)]
    [InlineData("R1 R12 ok", false, false, true)]
    [InlineData("K9 fake K11", false, true, true)]           // the fake okey is the okey's plain face
    [InlineData("R5 fake R7", false, false, false)]          // and never wild
    [InlineData("R4 R5", false, false, false)]
    public void A_group_is_a_set_or_a_run(string group, bool isSet, bool isRunIn101, bool isRunInClassic)
    {
        var tiles = Tiles.Ids(group);

        Assert.Equal(isSet, Tile.isSetGroup(tiles, Okey));
        Assert.Equal(isRunIn101, Tile.isRunGroup(tiles, Okey, is101Okey: true, isSorted: true));
        Assert.Equal(isRunInClassic, Tile.isRunGroup(tiles, Okey, is101Okey: false, isSorted: false));
    }

    [Theory]
    [InlineData("R11 R12 R13 R1", true, false)]
    [InlineData("R11 R12 B5 R1", false, false)]
    [InlineData("R12 R13 ok", true, false)]
    [InlineData("R3 R5 R4", false, false)]                   // the search reads a group as it lies
    [InlineData("ok ok* R5", false, false)]                  // a set is no run
    [InlineData("ok R5 R6 ok*", true, true)]
    public void The_search_reads_runs_by_their_order(string group, bool classic, bool vuri101)
    {
        Assert.Equal(classic, TileUtils.isSerial(Tiles.Ids(group), Okey, isClassicOkey: true));
        Assert.Equal(vuri101, TileUtils.isSerial(Tiles.Ids(group), Okey, isClassicOkey: false));
    }

    [Theory]
    [InlineData("R12 R13 ok", false, 1)]
    [InlineData("ok R2 R3", true, 1)]
    [InlineData("R5 R6 ok", true, 7)]
    [InlineData("ok ok* R1", true, 1)]
    [InlineData("R9 ok", true, 9)]
    [InlineData("R2 ok R9", true, -1)]
    public void An_okey_counts_what_it_stands_for(string group, bool is101, int number) =>
        Assert.Equal(number, Tile.FindFakePointOfOkey(Tiles.Ids(group), Okey, is101));

    [Fact]
    public void A_rack_counts_its_groups_its_pairs_and_the_rest()
    {
        Tile.GetHandScore([Tiles.Ids("R3 B3 K3"), Tiles.Ids("R9 ok"), Tiles.Ids("B1 O6")],
            Okey, out var points, out var pairs, out var rest);

        Assert.Equal((9, 1, 2), (points, pairs, rest));
    }

    [Fact]
    public void Groups_lie_on_the_rack_with_gaps_and_a_long_rest_takes_two_rows()
    {
        Assert.Equal("0000.111.22222|333333", Place(4, 3, 5, 6));
        Assert.Equal("000000000000000|11", Place(17));

        static string Place(params int[] sizes)
        {
            var rack = new[] { new char[15], new char[15] };
            var splits = sizes.Length == 1;
            var groups = sizes.Select((size, group) => Enumerable.Range(0, size).Select(i => splits ? i / 15 : group).ToArray()).ToList();
            Tile.PlaceGroups(2, 15, groups, (row, column, group) => rack[row][column] = (char)('0' + group));
            return string.Join('|', rack.Select(row => new string(row).TrimEnd('\0').Replace('\0', '.')));
        }
    }
}
