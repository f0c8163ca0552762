using Tarvo.Game.Shell;
using Tarvo.Game.Tables;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Rules;
using static Tarvo.Harness.Steps.TileDeals;

namespace Tarvo.Tests.Game.Tables;

/// <summary>The search runs on another thread, which the test holds back while the game goes on.</summary>
public sealed class RackSortTests : TileTableTest
{
    const string SortRuns = "OKEY.SORT.RUN_SET";

    readonly List<Task> searches = [];

    public RackSortTests()
    {
        Player.BeginsWith(GAME_TYPES.OKEY_CLASSIC, Finished).Presses("OKEY.SORT.PAIR").Waits(0.4);
        Player.Engine.Worker = work =>
        {
            searches.Add(new(work, TaskCreationOptions.LongRunning));
            return searches[^1];
        };
    }

    [Fact]
    public void One_search_runs_at_a_time_and_its_result_reaches_the_rack_with_the_next_frame()
    {
        Assert.True(Player.Presses(SortRuns).Presses("OKEY.SORT.PAIR").Reads("OKEY.SORT.PAIR"));
        Player.DragsTile(Id("B6"), Player.PlaceOfSlot(new(1, 9)));
        var before = Arrangement;
        EndSearch();
        Assert.Equal(before, Arrangement);

        world.Step(1 / 60.0);
        AssertStands("B5 B6 B7");
        AssertShowsTheReferee();
    }

    [Theory]
    [InlineData("discarded")]
    [InlineData("held")]
    public void A_result_is_dropped_when_a_tile_has_left_the_rack_meanwhile(string fate)
    {
        Player.Presses(SortRuns);
        if (fate == "held") Player.Lifts(Id("B6"));
        else Player.Discards(Id("B6"));
        var before = Arrangement;
        EndSearch();
        Player.Waits(0.1);
        Assert.Equal(before, Arrangement);

        if (fate == "held") Player.Releases();
        AssertShowsTheReferee();
    }

    [Fact]
    public void A_search_that_ends_after_the_player_has_left_touches_nothing()
    {
        Player.Presses(SortRuns).Do(() => GameManager.RoomController.LeaveGame(displaySurePopup: false));
        Player.WaitsFor(Menus.MainLobby);
        EndSearch();
        Assert.Empty(Player.Waits(0.1).All<CardActor>());
    }

    void EndSearch()
    {
        var search = Assert.Single(searches);
        search.Start(TaskScheduler.Default);
        search.Wait();
    }
}
