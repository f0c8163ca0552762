/*
 * Turns the free and the special wheel through a simulated player and checks that the slice under
 * the pointer is the prize that is paid, once. A spin goes from the press to the server, whose
 * answer decides where the wheel stops; the win is then shown and collected. The server may credit
 * the prize earlier, so many tests compare the real wealth with the balance counters, which must
 * keep it back until it is collected. Special spins can be given through the server's Belongings,
 * and the slices can be replaced there too. Delays and lost connections check that no spin is
 * lost, paid twice or left hanging.
 */
using Tarvo.Game.MiniGames.FortuneWheel;
using Tarvo.Game.Missions.Screens;
using Tarvo.Game.Platform;
using Tarvo.Game.Shell;
using Tarvo.Game.Sounds;
using Tarvo.Game.Store;
using Tarvo.LocalServer.Economy;

namespace Tarvo.Tests.Game.MiniGames;

public class FortuneWheelTests : WorldTest
{
    /// <summary>
    /// Three prizes in chips only, so any win shows in the chip balance. With 0, 0 and 100 as
    /// second values the draw falls on the last slice, index 2, worth 33.
    /// </summary>
    static readonly Slice[] chips = [new(Product.Parse("11 CHIP"), 0), new(Product.Parse("22 CHIP"), 0), new(Product.Parse("33 CHIP"), 100)];

    [Theory]
    [InlineData("COLLECT")]
    [InlineData("WatchVideo")]
    public void The_free_wheel_spins_by_itself_pays_once_and_then_makes_the_player_wait(string button)
    {
        // No press on Spin is needed here: the open screen starts the free wheel by itself.
        var player = world.Player.InLobby().Presses("FreeWheel").WaitsToRead("WHEEL.YOU_WON").Presses(button);
        if (button == "WatchVideo") player.SitsThroughVideo();
        player.SitsThroughClaim().WaitsUntil(() => !player.Sees(Menus.FortuneWheel));
        // The free spin is used up, so another try brings only the hint.
        player.Presses("FreeWheel").Presses("Spin").WaitsForToast("WHEEL.TOOLTIP");
    }

    [Fact]
    public void Who_collects_while_a_video_loads_does_not_have_to_watch_it()
    {
        var player = world.Player.InLobby().Presses("FreeWheel").WaitsToRead("WHEEL.YOU_WON");
        // Found before the video is asked for, so that the press on it can follow at once while
        // the video still loads.
        var collect = player.PlaceOf("COLLECT");

        player.Presses("WatchVideo").PressesAt(collect).SitsThroughClaim();

        Assert.False(player.Ask(() => AdMedian.IsAnyFullScreenAdOn));
    }

    [Fact]
    public void The_free_wheel_does_not_spin_by_itself_while_something_lies_over_it()
    {
        var player = world.Player.InLobby().Presses("FreeWheel").OpensStore().Waits(20);
        // After 20 seconds under the store the wheel must not have started. It spins by itself
        // only once the store is closed.
        Assert.Equal(BaseWheel.SpinState.Start, player.The<FortuneWheelTab>().State);
        player.Presses("Close").WaitsToRead("WHEEL.YOU_WON");
    }

    [Fact]
    public void The_special_wheel_stops_on_the_drawn_slice_and_keeps_the_prize_out_of_the_balance_until_then()
    {
        const int spins = 200;
        var player = world.Player.InLobby();
        world.Server.Get<Belongings>().Give(player.OnServer, Product.Parse($"{spins} IAP_FORTUNE_WHEEL"));
        // Starts at a number that is no slice, so the check fails if the listener has not heard of
        // a spin.
        var drawn = -1;
        player.Presses("FreeWheel").Presses("STORE.SPECIAL_WHEEL")
            .Do(() => FortuneWheelChannels.OnRunSpecialFortuneWheel.AddListener(spin => drawn = spin.FortuneWheelIndex));
        // Goes up to the menu that holds the wheel and down again to its own counter, because
        // other open screens have counters too.
        var chips = player.The<BaseWheel>().Object.InParents<BaseOfMenu>()!.Object.InChildren<IAPBtnFeature>()!;
        for (var spin = 0; spin < spins; spin++)
        {
            var before = player.Wealth.Chips;
            player.Presses("Spin");
            // Long enough for the wheel to stop, in coarse frames to keep 200 spins quick. Nothing
            // is collected yet, so the counter must still show the old balance.
            world.Wait(7.5, frame: 0.25);
            Assert.Equal((drawn, before), (player.The<WheelController>().SliceUnderPointer, chips.CurrentBalance));
            player.Presses("COLLECT").SitsThroughClaim();
            Assert.Equal(player.Wealth.Chips, chips.CurrentBalance);
        }
    }

    [Fact]
    public void What_is_spent_while_a_prize_is_held_back_leaves_the_balance_at_once()
    {
        var player = world.Player.InLobby();
        world.Server.Get<Belongings>().Give(player.OnServer, Product.Parse("1 IAP_FORTUNE_WHEEL"));
        player.Presses("FreeWheel").Presses("STORE.SPECIAL_WHEEL").Presses("Spin").WaitsToRead("WHEEL.YOU_WON");

        // Chips and money are set to the same number, so one check fits both kinds of counter. A
        // counter that went on showing the balance from before the spin would not read 7.
        Assert.All(player.Has(chips: 7, money: 7).All<IAPBtnFeature>(), counter => Assert.Equal(7, counter.CurrentBalance));
        player.Has(chips: 90_000_000, money: 9_000).Presses("COLLECT").SitsThroughClaim();
    }

    [Fact]
    public void A_special_wheel_that_is_opened_again_shows_the_late_prize_before_the_next_spin()
    {
        var player = world.Player.InLobby();
        world.Server.Get<Belongings>().Give(player.OnServer, Product.Parse("5 IAP_FORTUNE_WHEEL"));
        // The number of spins is read before the delay begins, so it is the count before the first
        // press.
        var spins = player.Presses("SpecialWheel").PointsAt("Spin").Ask(() => GameManager.Account!.FortuneWheelIAP);
        world.Network.Delay = 3;

        player.Presses("Spin").Presses("Close").Presses("SpecialWheel").Presses("Spin").WaitsToRead("WHEEL.YOU_WON");

        // Spin was pressed twice, but the second press only brings up the prize of the first, so
        // just one spin is gone.
        Assert.Equal(spins - 1, player.Ask(() => GameManager.Account!.FortuneWheelIAP));
    }

    [Fact]
    public void A_special_spin_without_an_answer_holds_nothing_back_for_longer_than_it_waits()
    {
        var player = world.Player.InLobby().Presses("SpecialWheel").PointsAt("Spin");

        // The spins are used up before the screen hears of it.
        world.Network.Delay = 1;
        // Use returns false once no spin is left, which ends the loop; the work is done in the
        // condition.
        while (world.Server.Get<Belongings>().Use(player.OnServer, PRODUCT_TYPES.IAP_FORTUNE_WHEEL)) { }
        player.Presses("Spin").Waits(6).Has(chips: 90_000_000).Waits(2);

        // Chips are by far the largest balance, so the maximum picks their counter. If part of it
        // were still held back, it would be below 90.000.000.
        Assert.Equal(90_000_000, player.All<IAPBtnFeature>().Max(balance => balance.CurrentBalance));
    }

    [Fact]
    public void Two_hundred_free_spins_pay_the_slice_under_the_pointer()
    {
        // A free spin every five seconds lets 200 rounds pass in reasonable time.
        using var world = EconomyWorld.With("""{ "FortuneWheel": { "every": "00:00:05" } }""");
        var player = world.Player.InLobby();
        var slices = player.Ask(() => GameManager.OnlineGameSettings!.FortuneWheel.Items);
        for (var spin = 0; spin < 200; spin++)
        {
            var before = player.Wealth.Chips;
            player.Presses("FreeWheel").Presses("Spin");
            player.Waits(0.2).WaitsUntil(() => player.The<BaseWheel>().State == BaseWheel.SpinState.Complete, frame: 2);
            // The index under the pointer is looked up in the slices from the settings, so the
            // drawn wheel and that list must have the same order.
            var prize = slices[player.The<WheelController>().SliceUnderPointer].ProductItem;
            player.Presses("COLLECT").WaitsUntil(() => !player.Sees(Menus.FortuneWheel), frame: 1);
            // Prizes that are not chips must leave the chip balance as it was.
            Assert.Equal(before + (prize.ProductType == PRODUCT_TYPES.CHIP ? prize.Value : 0), player.Wealth.Chips);
            // Without a new free spin the next press would bring only the hint, and the next round
            // would fail.
            player.WaitsUntil(() => player.Ask(() => GameManager.Account!.HasFortuneWheel), frame: 2);
        }
    }

    [Fact]
    public void A_store_that_opens_over_a_turning_wheel_does_not_tell_its_prize()
    {
        // The slices are replaced before the wheel is opened, so the prize is sure to be chips.
        world.Server.Get<Tarvo.LocalServer.Economy.FortuneWheel>().Change(numbers => numbers with { Special = chips });
        var player = world.Player.InLobby().Presses("SpecialWheel");
        var before = player.Wealth.Chips;
        player.Presses("Spin").Waits(0.5).Presses("MoreChips").WaitsFor(Menus.Store).Waits(0.5);
        // Makes sure that the prize has really been credited. Otherwise the unchanged counters
        // would prove nothing.
        Assert.NotEqual(before, player.Wealth.Chips);
        AssertShow(before);

        player.Presses("Close").WaitsToRead("WHEEL.YOU_WON").Presses("COLLECT").SitsThroughClaim().OpensStore();
        AssertShow(player.Wealth.Chips);

        void AssertShow(long balance) =>
            Assert.All(player.All<IAPBtnFeature>().Where(it => it.IsChip), it => Assert.Equal(balance, it.CurrentBalance));
    }

    [Theory]
    [InlineData("lobby")]
    [InlineData("slot machine")]
    [InlineData("wheel")]
    [InlineData("wheel that lost its answer")]
    public void The_wheel_in_the_store_keeps_its_prize_from_other_screens(string below)
    {
        world.Server.Get<Tarvo.LocalServer.Economy.FortuneWheel>().Change(numbers => numbers with { Special = chips });
        // Chooses what lies under the store. Counters and wheels on that screen stay in the lists
        // below, so they are checked along with those of the store.
        var player = below switch
        {
            "slot machine" => world.Player.OpensMiniGame(MiniGameTypes.SLOT_MACHINE),
            "wheel" => world.Player.InLobby().Presses("SpecialWheel"),
            "wheel that lost its answer" => LosesSpin(world.Player.InLobby()),
            _ => world.Player.InLobby(),
        };
        player.Presses("MoreChips").Presses("STORE.SPECIAL_WHEEL");
        var before = Shown();
        Assert.False(player.Presses("Spin").Waits(1).Sees(Menus.RewardClaim));
        Assert.Equal(before, Shown());
        // Just one wheel may turn: the one in the store must not set off another that lies below
        // it.
        Assert.Single(player.All<WheelController>(), wheel => wheel.IsRunning);
        player.Presses("COLLECT").SitsThroughClaim();
        Assert.NotEqual(before, Shown());
        // Without duplicates only two numbers may remain, chips and then money, so counters of the
        // same kind agree on all screens.
        Assert.Equal(new[] { player.Wealth.Chips, player.Wealth.Money }, Shown().Distinct().OrderDescending());

        long[] Shown() => [.. player.All<IAPBtnFeature>().Select(balance => balance.CurrentBalance)];

        static TestPlayer LosesSpin(TestPlayer player)
        {
            // The delay keeps the answer under way when the player is sent out. It is taken back
            // afterwards so that the return is not slowed down too.
            player.Presses("SpecialWheel").PointsAt("Spin").World.Network.Delay = 1;
            player.Presses("Spin").World.Network.Delay = 0;
            return player.IsSentOut(); // after a mere break the spin would be made
        }
    }

    [Fact]
    public void A_lost_answer_or_connection_does_not_cost_the_spin()
    {
        var player = world.Player.InLobby().Presses("FreeWheel");
        world.Network.Delay = 4;
        // The screen is closed after 5.5 seconds without an answer, and that spin must not be
        // lost.
        player.Presses("Spin").Waits(5.5).Presses("Close");
        world.Network.Delay = 0;
        // The five seconds give the late answer time to arrive before the next try, which is then
        // cut off by a lost connection.
        player.Waits(5).Presses("FreeWheel").Presses("Spin").LosesConnection();
        player.Presses("FreeWheel").Presses("Spin").Presses("COLLECT").SitsThroughClaim();
        player.Presses("SpecialWheel").Presses("Spin").LosesConnection();
        Assert.True(player.Waits(5).CanPress("SpecialWheel"));
    }

    /// <summary>
    /// The first press stays without an answer. After 5.2 seconds on the same page the button must
    /// work again, with no need to close and reopen.
    /// </summary>
    [Fact]
    public void A_wheel_without_an_answer_can_be_turned_again_on_the_open_page() =>
        world.Player.InLobby().Presses("FreeWheel").PressesInVain("Spin").Waits(5.2).Presses("Spin").WaitsToRead("WHEEL.YOU_WON");

    [Fact]
    public void A_free_spin_that_the_server_refuses_pays_nothing_and_lets_the_player_leave()
    {
        // Sends the request for a free spin directly, so the server has a prize ready that the
        // claim below can take.
        var player = world.Player.InLobby().Do(new RunFortuneWheelFreeRequest().Send).Waits(0.5).Presses("FreeWheel").Waits(1);

        // The spin is used up before the screen hears of it.
        world.Network.Delay = 1;
        player.Do(new ClaimFortuneWheelRequest(isShared: false).Send).Presses("Spin");
        Assert.Equal(BaseWheel.SpinState.Running, player.The<BaseWheel>().State);
        // Read two seconds in, so what the direct claim brings is already in it and only the
        // refused spin is measured afterwards.
        var wealth = player.Waits(2).Wealth;
        Assert.Equal(BaseWheel.SpinState.Start, player.Waits(4).The<BaseWheel>().State);
        player.Presses("Close").Presses("FreeWheel").Presses("Spin").WaitsForToast("WHEEL.TOOLTIP");
        Assert.Equal(wealth, player.Wealth);
        // A sound that still loops would belong to the wheel that was stopped without a result.
        Assert.Empty(player.Ask(() => AudioManager.Looping));
    }

    [Fact]
    public void A_free_wheel_whose_slices_have_changed_shows_the_new_ones_and_pays_the_one_under_the_pointer()
    {
        var player = world.Player.InLobby().Presses("FreeWheel");
        var before = player.Wealth.Chips;
        // Changed while the screen is already open, so the client still shows the old slices when
        // Spin is pressed.
        world.Server.Get<Tarvo.LocalServer.Economy.FortuneWheel>().Change(numbers => numbers with { Free = chips });

        var wheel = player.Presses("Spin").WaitsToRead("WHEEL.UP_TO_WIN", "$33").WaitsToRead("WHEEL.YOU_WON").The<WheelController>();
        // The wheel must have been rebuilt with three slices and stop on index 2, the one worth
        // 33.
        Assert.Equal((3, 2), (wheel.SliceCount, wheel.SliceUnderPointer));
        Assert.Equal(before + 33, player.Presses("COLLECT").SitsThroughClaim().Wealth.Chips);
    }

    [Fact]
    public void Closing_the_screen_in_mid_turn_keeps_the_spin()
    {
        var player = world.Player.InLobby().Presses("FreeWheel").Presses("Spin").Waits(2).Presses("Close").Presses("FreeWheel").Waits(6);
        // The broken turn neither goes on nor tells its prize after the return, and the spin can
        // then be made by hand.
        Assert.False(player.Reads("WHEEL.YOU_WON"));
        player.Presses("Spin").Presses("COLLECT").SitsThroughClaim();
    }

    [Fact]
    public void A_mission_leads_from_one_wheel_to_the_other()
    {
        // With no beginner missions and a single daily one, the press on PLAIN.GO can only mean
        // the mission to spin the wheel.
        using var world = EconomyWorld.With(
            """{ "Missions": { "beginner": [], "daily": [{ "kind": "SpinFortuneWheel", "target": 1, "rewards": ["1 CHIP"] }] } }""");
        var player = world.Player.InLobby().Presses("SpecialWheel")
            .Opens(Menus.Missions, new MissionMenu.Args(null, AllowMissionRedirection: true)); // as the toast of another mission does

        player.Presses("PLAIN.GO").WaitsUntil(() => !player.Sees(Menus.Missions));

        // IsType accepts just this exact type, so the wheel the player started from would fail the
        // check.
        Assert.IsType<FortuneWheelTab>(player.The<BaseWheel>());
    }
}
