using Tarvo.Rules.Tiles;
using Tarvo.Rules.Tiles.Sorting;

namespace Tarvo.Tests.Rules.Tiles;

public class SortingTests
{
    static readonly int Okey = Tiles.Id("ok");

    static string Sort(BaseOfSorting sorting, string rack, bool goingPair = false) =>
        string.Join(" | ", sorting.getBestNode(Tiles.Ids(rack), goingPair, Okey).hand.Select(Tiles.Names));

    [Theory]
    [InlineData("K3 B1 R1 K2 K1 B3 B2", "B1 B2 B3 | K1 K2 K3 | R1")]          // two runs beat the set of ones
    [InlineData("R13 B4 R12 R1 R11", "R11 R12 R13 R1 | B4")]                  // a one follows a thirteen
    [InlineData("R6 R3 R8 B2 R4 R7 R5", "R3 R4 R5 R6 R7 R8 | B2")]            // runs that go on from each other are one
    [InlineData("R7 B7 O7 K7 R1", "R7 B7 O7 K7 | R1")]
    [InlineData("B9 R2 ok fake K5", "R2 B9 K5 fake ok")]                      // no group: by colour and number, okeys last
    [InlineData("K9 K11 fake B1", "K9 fake K11 | B1")]
    public void Classic_Okey_leaves_the_fewest_tiles(string rack, string arranged) =>
        Assert.Equal(arranged, Sort(new OkeyClassicSort(new StoppedClock()), rack));

    [Theory]
    [InlineData("R11 R12 R13 R1 B5", "R11 R12 R13 | R1 B5")]
    [InlineData("R1 R2 R3 B3 K3 O9 O1 K1", "R1 O1 K1 | R3 B3 K3 | R2 O9")]
    public void Okey_101_counts_points(string rack, string arranged) =>
        Assert.Equal(arranged, Sort(new Vuri101Sort(new StoppedClock()), rack));

    [Theory]
    [InlineData("R5 B9 R5* ok ok* K1", "R5 R5* | ok* B9 | ok K1 | ")]
    [InlineData("R5 R5* B7 ok ok*", "R5 R5* | ok* B7 | ok")]
    [InlineData("R5 R5* ok ok*", "R5 R5* | ok ok* | ")]
    public void Pairs_take_the_okeys_last(string rack, string arranged) =>
        Assert.Equal(arranged, Sort(new OkeyClassicSort(new StoppedClock()), rack, goingPair: true));

    [Theory]
    [InlineData("R9 R10 R11", 30)]
    [InlineData("B8 K8 R8 O8", 32)]
    [InlineData("ok R2 R3", 6)]
    [InlineData("ok R5 R6 ok*", 22)]
    [InlineData("R5 R5*", 0)]
    public void A_laid_down_group_has_points(string group, int points) =>
        Assert.Equal(points, Vuri101Sort.calculateSerialHandPoint([Tiles.Ids(group)], Okey));

    [Theory]
    [InlineData("B5*", false, "B6")]
    [InlineData("fake", false, "K11")]
    [InlineData("R13", true, "R1")]
    [InlineData("R13", false, null)]
    public void A_run_goes_on_with(string tile, bool isNormalOkey, string? next) =>
        Assert.Equal(next == null ? -1 : Tiles.Id(next), TileUtils.getNextCardIdForRun(Tiles.Id(tile), Okey, isNormalOkey));

    [Fact]
    public void A_search_that_takes_too_long_gives_up()
    {
        var error = Assert.Throws<TimeoutException>(() => Sort(new OkeyClassicSort(new SlowClock()), "R1 R2 R3 R4"));

        Assert.Equal("Okey Sorting Timeout.", error.Message);
    }

    /// <summary>A clock that runs a tenth of a second every time it is read.</summary>
    sealed class SlowClock : TimeProvider
    {
        long now;
        public override long TimestampFrequency => 10;
        public override long GetTimestamp() => now++;
    }

    [Fact]
    public void No_rack_loses_a_tile_or_gains_one()
    {
        var random = new Random(1);
        for (var round = 0; round < 100; round++)
        {
            var tiles = Enumerable.Range(0, 106).ToArray();
            random.Shuffle(tiles);
            var okey = tiles.First(id => !Tile.IsFakeOkey(id));
            foreach (var sorting in (BaseOfSorting[])[new OkeyClassicSort(new StoppedClock()), new Vuri101Sort(new StoppedClock())])
            {
                var node = sorting.getBestNode(tiles[..22], goingPair: false, okey);

                Assert.Equal(tiles[..22].Order(), node.hand.SelectMany(group => group).Order());
                Assert.All(node.hand.SkipLast(1), group =>
                    Assert.True(Tile.IsRunSetGroup(group, okey, is101Okey: sorting is Vuri101Sort, isSorted: true)));
            }
        }
    }

    [Theory]
    [InlineData(15, false)]
    [InlineData(22, true)]
    public void A_finished_hand_is_always_found_and_thrown_with_the_okey_where_that_can_be(int size, bool is101)
    {
        var random = new Random(1);
        BaseOfSorting sorting = is101 ? new Vuri101Sort(new StoppedClock()) : new OkeyClassicSort(new StoppedClock());
        for (var i = 0; i < 150; i++)
        {
            var rack = Racks.Finished(random, size, okeys: i % 3, is101);

            var hand = sorting.getBestNode(rack, goingPair: false, Okey).hand;

            Assert.True(hand[^1].Length == 1, Tiles.Names(rack));
            Assert.True(Tile.IsOkey(hand[^1][0], Okey) == Racks.CanThrowOkey(rack, is101), Tiles.Names(rack));
            Assert.All(hand[..^1], group => Assert.True(Tile.IsRunSetGroup(group, Okey, is101, isSorted: true), Tiles.Names(group)));
        }
    }

    [Fact]
    public void No_arrangement_counts_more_than_the_sorted_one()
    {
        var random = new Random(1);
        for (var i = 0; i < 150; i++)
        {
            var rack = Racks.Any(random, 22, okeys: i % 3);

            var hand = new Vuri101Sort(new StoppedClock()).getBestNode(rack, goingPair: false, Okey).hand;

            Assert.Equal((Tiles.Names(rack), Racks.MostPoints(rack)), (Tiles.Names(rack), Tile.Calculate101OkeyPoints(hand[..^1], Okey)));
        }
    }
}
