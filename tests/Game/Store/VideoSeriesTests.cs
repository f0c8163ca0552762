using Tarvo.Game.Store.Screens;
using Xunit;

namespace Tarvo.Tests.Game.Store;

public sealed class VideoSeriesTests
{
    static string Road(TestPlayer player) => string.Concat(player.Waits(0.5).All<VideoSeriesPrize>()
        .OrderBy(prize => prize.Rect.WorldPosition.X).Select(prize => "-o+"[(int)prize.State]));

    [Fact]
    public void A_whole_series_pays_every_step_then_rests_and_begins_again()
    {
        using var world = new World();
        var ada = world.Player.InLobby().Presses("Videos");
        var (chips, money) = ada.Wealth;

        Assert.Equal("o----", Road(ada));
        Assert.Equal("++o--", Road(ada.WatchesSeries(2)));
        Assert.Equal("+++++", Road(ada.WatchesSeries(3)));
        Assert.Equal((chips + 23_000, money + 10), ada.Wealth);
        Assert.False(ada.CanPress("WatchVideo"));

        Assert.Equal("o----", Road(ada.Idles(TimeSpan.FromHours(4))));
        Assert.Equal("+o---", Road(ada.WatchesSeries(1)));
    }
}
