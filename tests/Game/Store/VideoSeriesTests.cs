/*
 * Follows the series of rewarded videos from the lobby and from the store: each video pays the
 * next step, a finished series rests, and a new one begins when its time is over. Road draws the
 * steps as text, so a test can compare the whole series at once. Idles moves the clock over the
 * long waits, and the promised amounts are compared with the chips really paid.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Shell;
using Tarvo.Game.Store.Screens;

namespace Tarvo.Tests.Game.Store;

public sealed class VideoSeriesTests
{
    /// <summary>
    /// One sign for each prize from left to right, chosen by its state: "+" is taken, "o" is next
    /// and "-" is still ahead. "+o---" means one taken out of five.
    /// </summary>
    static string Road(TestPlayer player) => string.Concat(player.Waits(0.5).All<VideoSeriesPrize>()
        .OrderBy(prize => prize.Rect.WorldPosition.X).Select(prize => "-o+"[(int)prize.State]));

    [Fact]
    public void A_whole_series_pays_every_step_then_rests_and_begins_again()
    {
        using var world = new World();
        var ada = world.Player.InLobby();
        var (chips, money) = ada.Wealth;

        Assert.Equal("+o---", Road(ada.WatchesFromLobby()));
        Assert.Equal("++o--", Road(ada.WatchesSeries(1)));
        Assert.Equal("+++++", Road(ada.WatchesSeries(3)));
        // The sum of all five steps, one from the lobby and then 1 + 3 in the series.
        Assert.Equal((chips + 23_000, money + 10), ada.Wealth);
        Assert.False(ada.CanPress("WatchVideo"));
        // Closing and opening again must keep the finished series at rest and not start a new one.
        Assert.Equal("+++++", Road(ada.Presses("Close").WaitsToRead("VIDEO_SERIES.LATER").Presses("Videos")));

        Assert.Equal("o----", Road(ada.Idles(TimeSpan.FromHours(4))));
        Assert.Equal("+o---", Road(ada.WatchesSeries(1)));
    }

    [Theory]
    [InlineData(11)] // the time runs out while the prize is shown
    [InlineData(5)] // or during the video
    public void A_video_that_began_in_time_pays_the_step_that_it_promised(double secondsLeft)
    {
        using var world = new World();
        var ada = world.Player.InLobby().WatchesFromLobby().WatchesSeries(1);
        var chips = ada.Wealth.Chips;
        var timeLeft = ada.Ask(() => GameManager.Account!.VideoSeries.RemainingTime.RemainingTime) / 1000.0;

        // Idles until a minute is left and waits out the rest: with 11 seconds left to go, that is
        // 49.
        ada.Idles(TimeSpan.FromSeconds(timeLeft - 60)).Waits(60 - secondsLeft).WatchesSeries(1);

        // 4,000 is the third step, after two were taken. Paying by the new series would give its
        // first step of 1,000.
        Assert.Equal(chips + 4_000, ada.Waits(0.5).Wealth.Chips);
        // The late video counts for the old series alone, so the new one begins with nothing
        // taken.
        Assert.Equal("o----", Road(ada));
        Assert.Equal("+o---", Road(ada.WatchesSeries(1)));
    }

    [Fact]
    public void After_the_last_video_of_the_day_none_is_offered_until_midnight()
    {
        using var world = EconomyWorld.With("""{ "Videos": { "mostADay": 1 } }""", start: World.Noon);
        var ada = world.Player.InLobby().WatchesFromLobby().Waits(0.5);

        // The first video used up the one allowed for the day, so this press brings only a
        // message.
        ada.Presses("REWARD.WATCH_VIDEO").WaitsForToast("REWARDED_VIDEO.N_A").Presses("Close").Waits(0.5);
        Assert.False(ada.CanPress("Videos"));
        // The limit holds for videos offered elsewhere too, here after the free offer of the
        // chain.
        ada.Presses("Chain").Presses("PRICE.FREE").Waits(5).Presses("REWARD.WATCH_VIDEO").WaitsForToast("REWARDED_VIDEO.N_A").Presses("Close");

        // UntilTomorrow is in milliseconds; the extra 60,000 go a minute past midnight.
        Assert.True(ada.Idles(TimeSpan.FromMilliseconds(world.Server.Clock.UntilTomorrow + 60_000)).CanPress("Videos"));
    }

    [Fact]
    public void The_store_s_video_pays_the_next_step_and_then_offers_the_one_after()
    {
        using var world = new World();
        var ada = world.Player.InLobby().OpensStore();
        var (chips, steps) = (ada.Wealth.Chips, ada.Ask(() => GameManager.Account!.VideoSeries.SeriesSteps));

        ada.WatchesVideo().SitsThroughClaim().WaitsFor(Menus.VideoSeries).Hits(Key.Escape);

        Assert.Equal(chips + steps[0][0].Value, ada.Wealth.Chips);
        // The steps were read before the video, so this is the second of the same series.
        ada.WaitsToRead("STORE.VIDEO_REWARD", ada.Amount(steps[1][0].Value));
    }

    [Fact]
    public void The_open_store_promises_the_first_step_when_the_series_begins_anew()
    {
        using var world = new World();
        var ada = world.Player.InLobby().WatchesFromLobby().Presses("Close").OpensStore().WaitsToRead("STORE.VIDEO_REWARD", "2,000");

        // The store stays open all the while, so its promise has to change without being opened
        // again.
        ada.Idles(TimeSpan.FromHours(4)).WaitsToRead("STORE.VIDEO_REWARD", "1,000");
    }
}
