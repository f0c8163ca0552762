/*
 * Plays rewarded videos and interstitials on the local ad network and checks when they start, what
 * they pay and what the player is told. Videos begin with a press on BaseRewardedVideoBtn, whose
 * callbacks write their status into results. Interstitials are tried through AdMedianHelper, which
 * asks AdMedian and may keep the wish until an ad is loaded. The shipped settings have
 * interstitials off, so the tests that need them build their own world with another remote
 * configuration.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Platform;
using Tarvo.Game.Platform.Ads;
using Tarvo.Game.Shell;
using Tarvo.Game.Shell.Ads;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Platform;

public sealed class AdTests : WorldTest
{
    const AD_PLACES Video = AD_PLACES.loyalty_bonus_rewarded_video, Break = AD_PLACES.offline_game_interstitial;

    /// <summary>
    /// The frequency of 10000 is the least time between interstitials in milliseconds, which is why
    /// the tests wait 10 or 11 seconds. The place used_up has an ad unit that may be displayed zero
    /// times.
    /// </summary>
    const string WithInterstitials = """
        { "ads_config": {
            "interstitial_settings": { "frequency": 10000, "default_ad_unit": "i" },
            "rewarded_video_settings": { "frequency": 0, "default_ad_unit": "r" },
            "ad_places": {
              "offline_game_interstitial": {},
              "loyalty_bonus_rewarded_video": { "adUnitTypeId": 2, "frequency": 0 },
              "main_lobby_rewarded_video": { "adUnitTypeId": 2 },
              "used_up": { "adunits": [{ "adunit_id": "i", "max_display": 0 }] } } } }
        """;

    readonly List<string> results = [];

    /// <summary>
    /// The configuration has to be in place before the client starts, so these tests make a world
    /// of their own, which hides the one from the base class.
    /// </summary>
    static World Configured(string remoteConfig) =>
        new(client: new() { Prepare = () => PlatformSteps.UseRemoteConfig(remoteConfig) });

    static bool IsAdOn(TestPlayer player) => player.Ask(() => AdMedian.IsAnyFullScreenAdOn);

    /// <summary>
    /// False covers a refusal as well as an ad that isn't loaded yet. In the second case the wish
    /// can still be fulfilled later.
    /// </summary>
    static bool TriesInterstitial(TestPlayer player)
    {
        var isShown = false;
        player.Do(() => isShown = AdMedianHelper.Instance.TryToShowInterstitial(Break));
        return isShown;
    }

    /// <summary>
    /// Success and failure go into the same list, so the order of outcomes can be checked as well
    /// as their number.
    /// </summary>
    BaseRewardedVideoBtn ShowButton(TestPlayer player, AD_PLACES place = Video) => player.Shows(() => new BaseRewardedVideoBtn(place)
    {
        VideoCompleted = e => results.Add($"{e.Status}"),
        VideoFailed = e => results.Add($"{e.Status}"),
    });

    [Fact]
    public void One_click_on_a_new_computer_plays_a_video_that_pays_once_and_the_next_may_follow_at_once()
    {
        var player = world.Player.InLobby();
        ShowButton(player);

        player.WatchesVideo().WatchesVideo().Waits(1);

        Assert.Equal(["Success", "Success"], results);
        Assert.False(player.Sees(Menus.Loading));
    }

    [Fact]
    public void Escape_skips_the_video_without_reward_and_does_not_reach_the_screen_below()
    {
        var player = world.Player.InLobby();
        ShowButton(player);

        player.Presses("WatchVideo").Waits(9).Hits(Key.Escape).WaitsForToast("SHOW_AD.SKIPPED").Waits(3);

        Assert.Equal(["UserSkipped"], results);
        // A dialog would mean that the same key press had also reached the lobby below.
        Assert.Null(player.Dialog);
    }

    [Fact]
    public void Who_goes_elsewhere_while_a_video_loads_is_told_that_it_will_not_start()
    {
        var player = world.Player.InLobby();
        var button = ShowButton(player);

        player.Presses("WatchVideo").Do(() => button.Object.SetActive(false)).WaitsForToast("SHOW_AD.LEFT");

        // Coming back to the button must not start the video that was given up in the meantime.
        Assert.False(IsAdOn(player.Do(() => button.Object.SetActive(true)).Waits(1)));
    }

    [Fact]
    public void Escape_takes_back_a_video_that_still_loads_and_asks_nothing()
    {
        var player = world.Player.InLobby().Presses("Videos").Hits(Key.Escape).WaitsForToast("SHOW_AD.LEFT").Waits(2);

        Assert.Null(player.Dialog);
        Assert.False(IsAdOn(player));
        // Taking back one video leaves the button usable: the next press plays one.
        Assert.True(IsAdOn(player.Presses("Videos").Waits(2)));
    }

    [Fact]
    public void The_daily_bonus_can_be_collected_after_Escape_has_taken_back_its_video() =>
        world.Player.InLobby().Opens(Menus.LoyaltyBonus).Waits(0.5).Presses("WatchVideo").Hits(Key.Escape).WaitsForToast("SHOW_AD.LEFT")
            .Presses("LoyaltyBonus/COLLECT").SitsThroughClaim();

    [Theory]
    [InlineData(StatusCode.NotInitiatedYet)]
    [InlineData(StatusCode.NoFill)]
    [InlineData(StatusCode.AdDisplayFailed)]
    public void A_failure_of_the_network_is_told_and_the_button_works_again_afterwards(StatusCode failure)
    {
        var player = world.Player.InLobby();
        var network = player.Ask(() => LocalAdNetworkConfigs.Instance);
        (network.FailStart, network.NoFill) = (failure == StatusCode.NotInitiatedYet, failure == StatusCode.NoFill);
        // Each case switches on just one of the three faults, so the number in the toast can be
        // traced to it.
        network.FailDisplay = failure == StatusCode.AdDisplayFailed;
        ShowButton(player);

        player.Presses("WatchVideo").WaitsForToast("SHOW_AD.UNAVAILABLE", (int)failure);
        network.FailStart = network.NoFill = network.FailDisplay = false;
        // The 21 seconds outlast the pauses of 10 and 20 seconds that follow failed starts of the
        // network.
        player.Waits(21).WatchesVideo();

        // The list also holds the failure from before, so only the entries equal to Success are
        // counted, and there must be one.
        Assert.Single(results, "Success");
    }

    [Fact]
    public void Of_two_buttons_that_wait_one_plays_its_video_and_the_other_reports_no_lack_of_videos()
    {
        var player = world.Player.InLobby();
        BaseRewardedVideoBtn[] buttons = [ShowButton(player), ShowButton(player, AD_PLACES.store_rewarded_video)];

        // Both buttons are clicked in the same step, before either video is loaded. The one that
        // comes too late gets its status at once, while Success follows only after the video,
        // hence the order below.
        player.Do(() => Array.ForEach(buttons, button => button.OnWatchRewardClicked())).Waits(1);

        Assert.True(IsAdOn(player));
        Assert.Null(player.Ask(() => InGameNotification.Instance.Current));
        player.SitsThroughVideo();

        Assert.Equal(["FullScreenAdAlreadyOnScreen", "Success"], results);
    }

    [Fact]
    public void A_failed_start_is_tried_again_after_growing_pauses()
    {
        List<int> tries = [];
        var player = world.Player.Waits(1);
        var start = player.Engine.Time.Real;
        player.Do(() =>
        {
            LocalAdNetworkConfigs.Instance.FailStart = true;
            // The handler is added before Init, so the first try counts too. Times are rounded
            // down to steps of five seconds: 12.3 / 5 is cut to 2, which gives 10.
            PlatformServices.Instance.AdNetwork.Initialized += _ => tries.Add((int)((player.Engine.Time.Real - start) / 5) * 5);
            AdMedianHelper.Instance.Init();
        });

        world.Wait(190, frame: 0.25);

        // The pauses are 10, 20, 30, 60 and 60 seconds. The wait of 190 seconds just includes the
        // try at 180.
        Assert.Equal([0, 10, 30, 60, 120, 180], tries);
    }

    [Fact]
    public void The_shipped_settings_have_every_place_with_videos_on_and_interstitials_off()
    {
        var player = world.Player.Waits(1).Do(() => AdMedianHelper.Instance.Init()).Waits(0.1);

        // The expected status depends on the name alone. A new place in AD_PLACES therefore needs
        // an entry in the settings, and "rewarded" in its name if it shows videos.
        Assert.All(Enum.GetNames<AD_PLACES>(), place => Assert.Equal(
            place.Contains("rewarded") ? StatusCode.Success : StatusCode.AdUnitDisabled,
            player.Ask(() => AdMedian.Instance.CanShowAd(place, checkFrequency: true))));
    }

    /// <summary>
    /// The first place is refused because the client has only just started and the 10 seconds
    /// aren't over. The second differs by a capital letter, as names are case-sensitive, and the
    /// last is a place for videos, not interstitials.
    /// </summary>
    [Theory]
    [InlineData("offline_game_interstitial", StatusCode.AdUnitFrequencyNotReady)]
    [InlineData("Offline_game_interstitial", StatusCode.PlaceNotExist)]
    [InlineData("used_up", StatusCode.MaxDisplayCountReached)]
    [InlineData("loyalty_bonus_rewarded_video", StatusCode.AdUnitTypeMismatch)]
    public void A_refused_show_says_why(string place, StatusCode reason)
    {
        using var world = Configured(WithInterstitials);
        world.Player.Waits(1).Do(() => AdMedianHelper.Instance.Init()).Waits(1).Do(() =>
        {
            AdMedian.Instance.OnInterstitialShowCompleteEvent += (_, e) => results.Add($"{e.Place} {e.Status}");
            AdMedian.Instance.ShowInterstitial(place);
        });

        Assert.Equal([$"{place} {reason}"], results);
    }

    [Fact]
    public void An_interstitial_that_was_wanted_shows_when_it_is_loaded_and_the_next_preload_shows_nothing()
    {
        using var world = Configured(WithInterstitials);
        var player = world.Player.InLobby().Waits(10);
        Assert.False(TriesInterstitial(player)); // starts the network

        // A tenth of a second isn't enough to load the ad, but the wish is kept. It is fulfilled
        // within the next second without another call, and Escape doesn't close the ad.
        Assert.False(TriesInterstitial(player.Waits(0.1)));
        Assert.True(IsAdOn(player.Waits(1).Hits(Key.Escape)));
        Assert.False(TriesInterstitial(player.SitsThroughVideo())); // too soon

        // This time the pause is over and the ad is only loaded in advance. Nobody has asked to
        // show it, so it must wait for the next try, which then succeeds at once.
        player.Waits(11).Do(() => AdMedianHelper.Instance.LoadInterstitial(Break)).Waits(1);
        Assert.False(IsAdOn(player));
        Assert.True(TriesInterstitial(player));
    }

    [Fact]
    public void A_break_never_interrupts_an_offline_game_but_follows_it()
    {
        using var world = Configured(WithInterstitials);
        var player = world.Player.Waits(1).Do(() => AdMedianHelper.Instance.Init());

        // The ten seconds rule out the frequency as the reason, so the refusal comes from the
        // running game.
        Assert.False(TriesInterstitial(player.PlaysOffline(GAME_TYPES.SOLO).Plays(cards: 1).Waits(10)));

        // The test asks for no ad here: the end of the game brings it by itself.
        Assert.True(IsAdOn(player.HurriesToEnd().Waits(1)));
    }

    [Fact]
    public void A_show_that_is_refused_during_a_video_leaves_that_video_on_screen()
    {
        using var world = Configured(WithInterstitials);
        var player = world.Player.InLobby().Waits(10);
        ShowButton(player);

        player.Presses("WatchVideo").Waits(2).Do(() => AdMedian.Instance.ShowInterstitial($"{Break}"));

        Assert.True(IsAdOn(player));
    }

    [Fact]
    public void A_watched_video_of_the_series_is_paid_although_the_game_closes_during_the_animation()
    {
        var player = world.Player.InLobby();
        // The reward is read beforehand, because watching the video moves the series on to its
        // next step.
        var (step, chips) = (player.Ask(() => GameManager.Account!.VideoSeries.GetNextStepRewards()), player.Wealth.Chips);

        // The restart comes 0.2 seconds into the claim. Chips and index must be right after a new
        // login, so they can't depend on the animation reaching its end.
        player.Presses("Videos").SitsThroughVideo().WaitsFor(Menus.RewardClaim).Waits(0.2).Restarts().InLobby();

        Assert.Equal(chips + step[0].Value, player.Wealth.Chips);
        Assert.Equal(1, player.Ask(() => GameManager.Account!.VideoSeries.Index));
    }

    [Fact]
    public void The_reward_of_a_video_is_counted_up_once()
    {
        var player = world.Player.InLobby();

        player.Presses("Videos").SitsThroughVideo().WaitsFor(Menus.RewardClaim).WaitsFor(Menus.VideoSeries);

        Assert.Null(player.WrongBalance());
    }

    [Fact]
    public void A_notice_that_comes_during_a_video_is_shown_after_it()
    {
        // After three seconds the video is on screen, so the notice that follows has to be held
        // back until it is over.
        var player = world.Player.InLobby().Presses("Videos").Waits(3);

        world.Server.Operator.Run("news toast We restart at noon");

        player.SitsThroughVideo().WaitsToRead("We restart at noon");
    }

    [Fact]
    public void No_video_starts_at_a_table()
    {
        var player = world.Player.InLobby().SitsDown(GAME_TYPES.SOLO);
        ShowButton(player);

        Assert.False(IsAdOn(player.Presses("WatchVideo").WaitsForToast("REWARD.GAME_TABLE_NOTIFICATION").Waits(1)));
    }

    [Fact]
    public void The_button_rounds_the_amount_and_the_percentage()
    {
        var player = world.Player.InLobby();
        var button = ShowButton(player);

        // As a float, 0.32 is slightly less than 0.32, so cutting off digits could show 1,319 and
        // 31. Rounded, 1000 plus 32 percent gives 1,320.
        player.Do(() => button.SetProp(1000, 0.32f)).WaitsToRead("1,320").WaitsToRead("LOYALTY_BONUS.PERCENT_MORE", 32);
    }
}
