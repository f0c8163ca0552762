using Tarvo.Engine.UI;
using Tarvo.Game.MiniGames.Bets;
using Tarvo.Game.MiniGames.SlotMachine;
using Tarvo.Game.MiniGames.SlotMachine.Screens;
using Tarvo.Game.Platform;
using Tarvo.Game.Shell;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.MiniGames;

public class SlotMachineTests : WorldTest
{
    [Fact]
    public void A_machine_of_another_size_and_other_symbols_has_only_reels_that_look_alike()
    {
        using var world = new World();
        var player = world.Player.InLobby();
        var reels = player.Shows(() => new SlotMachineManager());
        player.Do(() => reels.Sized(1108, 800).Initialize([.. SlotItemData.Items.Reverse()], new(5, 5))); // whole pixels for each reel

        player.Do(() => reels.Spin([1, 1, 1, 1, 1])).WaitsUntil(() => !reels.IsRunning).Waits(0.5);

        using var picture = Camera.Shoot(player);
        Assert.Single(player.All<Slot>().Select(LooksOf).Distinct());

        string LooksOf(Slot reel)
        {
            var middle = player.Engine.Screen.ToPixels(reel.Rect.WorldCorners.Middle);
            return string.Join(' ', Enumerable.Range(-350, 700).Select(y => picture[(int)middle.X, (int)middle.Y + y]));
        }
    }

    [Fact]
    public void Two_hundred_spins_show_what_the_server_drew_and_pay_only_when_the_reels_stand()
    {
        var player = Open(world).Has(chips: 100_000_000);
        var (reels, stake) = (player.The<SlotMachineManager>(), player.The<BetController>().CurrentBetAmount);
        var machine = player.The<SlotMachineMenu>().MiniGameMachine;
        var config = player.Ask(() => machine.CurrentConfig)!;
        player.PlaysRounds(200, () =>
        {
            var chips = player.ShownChips;
            player.Presses("Play").WaitsUntil(() => reels.IsRunning);
            for (; reels.IsRunning; world.Step(0.1)) Assert.Equal(chips - stake, player.ShownChips);
            Assert.Equal(
                machine.CurrentResponse!.ItemIndexes.Select((place, reel) => config.SlotItemIndexes[reel].ItemIndexes[place]),
                reels.MiddleRow.Select(item => config.ItemIds[item]));
        });
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    public void The_last_reel_turns_no_longer_on_a_slow_computer(int frameRate)
    {
        var reels = Open(world).The<SlotMachineManager>();
        var (lastStop, start) = (0.0, world.Network.Now);
        reels.OnSlotStopping += _ => lastStop = world.Network.Now - start;

        world.Player.Do(() => reels.Spin([0, 5, 3]));
        for (var frame = 0; frame < 1.3 * frameRate; frame++) world.Step(1.0 / frameRate);

        Assert.Equal(1.2, lastStop, tolerance: 0.1);
    }

    [Fact]
    public void Two_hundred_free_spins_cost_nothing_and_pay_only_when_the_reels_stand()
    {
        var player = Open(world);
        player.PlaysFreeCycles(40, () =>
        {
            var (reels, chips) = (player.The<SlotMachineManager>(), player.ShownChips);
            for (player.WaitsUntil(() => reels.IsRunning); reels.IsRunning; world.Step(0.2)) Assert.Equal(chips, player.ShownChips);
            Assert.Equal(chips + player.The<SlotMachineMenu>().MiniGameMachine.CurrentResponse!.Reward, player.ShownChips);
        });
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_held_button_spins_on_until_it_is_pressed_again_or_Escape_is(bool isEscape)
    {
        var (player, spins) = (Open(world), 0);
        player.The<SlotMachineManager>().OnGameComplete += () => spins++;
        player.HoldsAt(player.PlaceOf("Play")).Waits(2.1).Releases().WaitsUntil(() => spins == 3);
        (isEscape ? player.Hits(Key.Escape) : player.Presses("Play")).Waits(15);
        Assert.Equal((4, player.Wealth.Chips), (spins, player.ShownChips));
        player.Hits(Key.Escape).WaitsFor(Menus.MainLobby);
    }

    [Fact]
    public void The_next_stake_of_an_automatic_run_does_not_wipe_out_the_win()
    {
        var player = Open(world);
        player.HoldsAt(player.PlaceOf("Play")).Waits(2.1).Releases()
            .WaitsUntil(() => player.The<SlotMachineMenu>().MiniGameMachine.CurrentResponse is { Reward: > 0 })
            .WaitsToRead("+").Waits(0.5);
        Assert.Equal(2, player.Texts.Count(text => text[0] is '+' or '−'));
    }

    [Fact]
    public void Nothing_spins_when_the_player_slides_off_the_button_and_thinks_it_over()
    {
        var player = Open(world);
        var chips = player.Wealth.Chips;
        player.HoldsAt(player.PlaceOf("Play")).MovesTo(new(300, 300)).Waits(3).Releases().Waits(1);
        Assert.Equal(chips, player.Wealth.Chips);
    }

    [Fact]
    public void Enter_ends_an_automatic_run_also_when_the_player_has_slid_off_the_button()
    {
        var player = Open(world);
        player.HoldsAt(player.PlaceOf("Play")).Waits(2.1).MovesTo(new(300, 300)).Releases().Waits(1).Hits(Key.Enter);
        Assert.False(player.The<SlotMachineSpinButton>().IsAutoRun);
    }

    [Fact]
    public void No_spin_follows_while_the_window_is_put_away()
    {
        var (player, spins) = (Open(world), 0);
        player.The<SlotMachineManager>().OnGameComplete += () => spins++;
        player.HoldsAt(player.PlaceOf("Play")).Waits(2.1).Releases().WaitsUntil(() => spins == 2);

        player.Do(() => player.Engine.SetPaused(true)).Waits(30);

        Assert.Equal(3, spins);
    }

    [Fact]
    public void An_automatic_run_ends_under_another_screen()
    {
        var player = Open(world);
        player.HoldsAt(player.PlaceOf("Play")).Waits(2.1).Releases().Opens(Menus.TeamMenu).Waits(8);
        var chips = player.Wealth.Chips;

        Assert.Equal((chips, true), (player.Waits(20).Wealth.Chips, player.Sees(Menus.SlotMachine)));
    }

    [Fact]
    public void No_automatic_run_begins_under_a_dialog()
    {
        var player = Open(world);
        var chips = player.Wealth.Chips;

        player.HoldsAt(player.PlaceOf("Play")).Waits(1).Do(MenuManager.ExitGame).Waits(3);

        Assert.Equal(chips, player.Wealth.Chips);
    }

    [Fact]
    public void A_refused_spin_shows_the_chips_that_the_player_has_now()
    {
        var player = Open(world);
        world.Network.Delay = 0.5;
        player.Presses("Play").Has(chips: 0).WaitsForToast("MINI_GAMES.UNKNOWN_ERROR");
        Assert.Equal(0, player.ShownChips);
    }

    [Fact]
    public void A_late_spin_shows_what_it_has_cost_also_on_the_tab_of_free_spins()
    {
        var player = Open(world);
        var left = player.ShownChips - player.The<BetController>().CurrentBetAmount;
        world.Network.Delay = 4;
        player.Presses("Play").Waits(5.5).Hits(Key.Escape);

        Open(world).Presses("MINI_GAMES.FREE_TAB").WaitsUntil(() => player.The<SlotMachineManager>().IsRunning);

        Assert.Equal(left, player.ShownChips);
    }

    [Fact]
    public void Free_spins_run_out_and_come_back_with_the_next_cycle()
    {
        var player = Open(world).Presses("MINI_GAMES.FREE_TAB");
        var (reels, left) = (player.The<SlotMachineManager>(), 5);
        player.PlaysRounds(5, () => player.WaitsToRead("REWARDED_CYCLE.PLAY", 5, left--).WatchesVideo()
            .WaitsUntil(() => reels.IsRunning).WaitsUntil(() => !reels.IsRunning));
        player.WaitsToRead("REWARDED_CYCLE.PLAYS_LEFT").Presses("Play").Waits(0.2);
        Assert.False(player.Reads("REWARDED_CYCLE.PLAYS_LEFT")); // it would cover the reels

        player.Waits(5).Presses("MINI_GAMES.FREE_TAB");
        Assert.False(player.CanPress("WatchVideo"));
        world.Wait(4 * 3600, frame: 20);
        player.WaitsToRead("REWARDED_CYCLE.PLAY", 5, 5);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_video_that_ends_without_a_connection_pays_for_a_later_spin(bool isUnnoticed)
    {
        var player = Open(world).Presses("MINI_GAMES.FREE_TAB").Presses("WatchVideo");
        world.Until(() => player.Ask(() => AdMedian.IsAnyFullScreenAdOn));
        if (isUnnoticed) world.Network.Delay = 100;
        else world.Network.Links[0].Drop();
        player.SitsThroughVideo();
        if (isUnnoticed) world.Network.Links[0].Drop();
        world.Network.Delay = 0;
        player.WaitsFor(Menus.MainLobby);

        Open(world).Presses("MINI_GAMES.FREE_TAB").Presses("WatchVideo").WaitsUntil(() => player.The<SlotMachineManager>().IsRunning);

        Assert.False(player.Ask(() => AdMedian.IsAnyFullScreenAdOn));
    }

    [Fact]
    public void A_video_that_ends_before_the_last_free_spin_has_arrived_pays_for_a_later_one()
    {
        var player = Open(world).Presses("MINI_GAMES.FREE_TAB").Presses("WatchVideo");
        world.Until(() => player.CanPress("FinishVideo"));
        world.Network.Delay = 12;
        player.SitsThroughVideo().Waits(5.5).Hits(Key.Escape);
        Open(world).Presses("MINI_GAMES.FREE_TAB").WatchesVideo().WaitsToRead("REWARDED_CYCLE.PLAY", 5, 4);
        world.Network.Delay = 0;

        player.Waits(5).Presses("WatchVideo").WaitsToRead("REWARDED_CYCLE.PLAY", 5, 3);

        Assert.False(player.Ask(() => AdMedian.IsAnyFullScreenAdOn));
    }

    [Fact]
    public void Two_videos_for_spins_that_a_dying_connection_has_swallowed_pay_for_two_later_ones()
    {
        var player = Open(world).Presses("MINI_GAMES.FREE_TAB").Presses("WatchVideo");
        world.Until(() => player.CanPress("FinishVideo"));
        world.Network.Delay = 100;
        player.SitsThroughVideo().Waits(5.5).Hits(Key.Escape);
        Open(world).Presses("MINI_GAMES.FREE_TAB").WatchesVideo();
        world.Network.Links[0].Drop();
        world.Network.Delay = 0;
        player.WaitsFor(Menus.MainLobby);

        Open(world).Presses("MINI_GAMES.FREE_TAB");
        foreach (var left in new[] { 4, 3 }) player.Presses("WatchVideo").WaitsToRead("REWARDED_CYCLE.PLAY", 5, left);
    }

    [Fact]
    public void A_hint_to_the_free_spins_comes_three_times_or_until_it_is_followed()
    {
        var (player, shown) = (world.Player.InLobby(), 0);
        for (var visit = 0; visit < 5; visit++)
        {
            if (player.Presses("Tabs/LOBBY.MINI_GAMES").Waits(0.5).Reads("SLOT_MACHINE.ONBOARDING.0")) shown++;
            player.Presses("Tabs/LOBBY.OKEY");
        }
        Assert.Equal(3, shown);

        Open(world).WaitsToRead("SLOT_MACHINE.ONBOARDING.1").Presses("MINI_GAMES.FREE_TAB").WaitsToRead("SLOT_MACHINE.ONBOARDING.2");
        Assert.False(player.Presses("MINI_GAMES.CHIP_TAB").Waits(0.5).Reads("SLOT_MACHINE.ONBOARDING.1"));
    }

    [Fact]
    public void No_free_spins_are_promised_while_there_are_no_videos()
    {
        using var world = EconomyWorld.With("""{ "Videos": { "mostADay": 0 } }""");
        var player = world.Player.InLobby().Has(level: 30).Presses("Tabs/LOBBY.MINI_GAMES").Waits(0.5);
        Assert.False(player.Reads("SLOT_MACHINE.ONBOARDING.0"));
    }

    [Theory, ClassData(typeof(AllMishaps))]
    public void The_player_gets_out_of_a_spin_that_goes_wrong_and_can_spin_again(Mishap mishap)
    {
        var player = Open(world);
        player.GetsOutAfter(mishap, () => player.Presses("Play"), () => new SlotMachinePlayRequest(0, 99, BetableMiniGameType.Special));
        player.Has(chips: 500_000);
        Open(world).Presses("Play").WaitsUntil(() => player.The<SlotMachineManager>().IsRunning).Hits(Key.Escape);
        Assert.True(player.Sees(Menus.SlotMachine));
    }

    [Fact]
    public void An_answer_that_the_reels_cannot_show_releases_the_controls()
    {
        var player = Open(world)
            .Do(() => SlotMachineChannels.OnRunSlotMachine.Execute(new(new SFSObject().PutInts("itemsIndexes", [0, 99, 0]))));
        AssertLogged(player, "The reels can't stop at 0 99 0");
        player.WaitsForToast("MINI_GAMES.UNKNOWN_ERROR").Presses("Back").WaitsFor(Menus.MainLobby);
    }

    [Fact]
    public void The_ticker_tells_of_other_winners()
    {
        var player = Open(world);
        world.Until(() => player.Texts.Any(text => text.Contains(" won ")), most: 5);
    }

    static TestPlayer Open(World world) => world.Player.OpensMiniGame(MiniGameTypes.SLOT_MACHINE);
}
