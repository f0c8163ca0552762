/*
 * Plays Plinko alone, outside a room, and checks the board, the stakes, the free drops and the
 * ways out. Tests that need their own economy build a World from a piece of JSON, and the others
 * use the one from WorldTest. Hits records the slots that chips enter and must be called after the
 * board is open and before the drop. Answer hands the client a made-up server answer, for boards
 * and chip counts that a normal drop would not give. The amounts follow from 500,000 chips and a
 * stake of 500 unless a test sets others.
 */
using System.Text.Json.Nodes;
using Tarvo.Engine.UI;
using Tarvo.Game.MiniGames.Bets;
using Tarvo.Game.MiniGames.Plinko;
using Tarvo.Game.MiniGames.Plinko.Board;
using Tarvo.Game.MiniGames.Plinko.Screens;
using Tarvo.Game.Platform;
using Tarvo.Game.Shell;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.MiniGames;

public class PlinkoTests : WorldTest
{
    [Theory]
    [InlineData(BetableMiniGameType.Special)]
    [InlineData(BetableMiniGameType.Rewarded)]
    public void Two_hundred_chips_fall_into_the_server_s_slots_and_pay_only_there(BetableMiniGameType type)
    {
        // Videos and free drops are both raised to 200, so that neither runs out within the 200
        // rounds of the rewarded case.
        using var world = EconomyWorld.With(
            """{ "Videos": { "mostADay": 200 }, "Plinko": { "free": { "count": 200, "every": "04:00:00", "stake": 1000 } } }""");
        var (player, isFree) = (world.Player.OpensPlinko().Has(chips: 100_000_000), type == BetableMiniGameType.Rewarded);
        if (isFree) player.Presses("MINI_GAMES.FREE_TAB").Waits(0.1);
        // The stake is read after the tab has been chosen, because it is the amount of the bet
        // selected at that moment.
        var (machine, tab, stake) = (player.The<PlinkoMenu>().MiniGameMachine, player.The<PlinkoTab>(), Stake(player));
        var hits = Hits(player);
        player.PlaysRounds(200, () =>
        {
            var chips = player.ShownChips;
            hits.Clear();
            player.Presses(isFree ? "WatchVideo" : "Play");
            (isFree ? player.SitsThroughVideo(frame: 3) : player).WaitsUntil(() => tab.ConcurrentResponseCount == 1);
            // While the chip falls the display must stay at the old amount less the stake, so a
            // win that is shown too early fails at that very step.
            for (; tab.IsRunning; world.Step(0.1)) Assert.Equal(chips - stake, player.ShownChips);
            // The answer's slots are compared with this round's hits alone, which is why hits is
            // cleared at the start of each round.
            Assert.Equal(machine.CurrentResponse!.PathMap.Keys, hits);
        });
        Assert.Equal(type, tab.Type);
    }

    /// <summary>
    /// Each slot is sent 12 chips, so a board of 4 slots gets 48 and one of 13 gets 156. A chip
    /// that strays into a neighbour's slot makes one count too low and the other too high.
    /// </summary>
    [Theory]
    [InlineData("2, 0.5, 0.5, 2")]
    [InlineData("30, 9, 4, 2, 1, 0.5, 0.3, 0.5, 1, 2, 4, 9, 30")]
    public void On_a_board_of_another_size_each_chip_enters_its_slot_alone(string slots)
    {
        using var world = EconomyWorld.With($$"""{ "Plinko": { "slots": [{{slots}}] } }""");
        var player = world.Player.OpensPlinko();
        var (hits, count) = (Hits(player), slots.Split(',').Length);
        var chips = Enumerable.Range(0, count).Aggregate(new SFSObject(), (all, slot) => all.PutInt($"{slot}", 12));

        player.Do(() => Answer(chips, reward: 0)).WaitsUntil(() => player.FallingChips.Count == 0);

        // Dividing by 12 builds the expected list: chips 0 to 11 give slot 0, 12 to 23 give slot
        // 1, and so on.
        Assert.Equal(Enumerable.Range(0, 12 * count).Select(chip => chip / 12), hits.Order());
        // The same 20 are expected after 48 chips as after 156, so the list of won slots does not
        // grow with the drops.
        Assert.Equal(20, player.All<WonSlotInfo>().Count());
    }

    [Fact]
    public void Several_chips_fall_at_once_and_the_way_out_opens_after_the_last()
    {
        var player = world.Player.OpensPlinko().DropsChips(3).Hits(Key.Escape);
        // Escape has changed nothing: all three chips still fall and the three stakes are paid,
        // 500,000 - 1,500 = 498,500.
        Assert.Equal((3, 498_500), (player.FallingChips.Count, player.ShownChips));

        player.WaitsUntil(() => player.FallingChips.Count == 1).Hits(Key.Escape);
        Assert.True(player.Sees(Menus.Plinko));
        player.WaitsUntil(() => player.FallingChips.Count == 0);
        Assert.Equal(player.Wealth.Chips, player.ShownChips);
        player.Hits(Key.Escape).WaitsFor(Menus.MainLobby);
    }

    [Fact]
    public void A_chip_looks_out_of_the_hopper_until_a_slow_server_says_where_it_falls_or_has_lost_it()
    {
        var player = world.Player.OpensPlinko();
        world.Network.Delay = 0.4;
        // After 0.3 seconds the answer, delayed by 0.4, is still under way, so the chip waits in
        // the hopper. At 1.0 second it must have left it and be falling.
        Assert.True(player.Presses("Play").Waits(0.3).Ask(ShowsNext));
        Assert.False(player.Waits(0.7).Ask(ShowsNext));
        Assert.Single(player.FallingChips);

        // This press gets no answer, so the waiting chip has to vanish by itself within the next 7
        // seconds.
        Assert.True(player.PressesInVain("Play").Waits(0.3).Ask(ShowsNext));
        Assert.False(player.Waits(7).Ask(ShowsNext));

        bool ShowsNext() => player.The<DeterministicChipSpawner>().Object.Children.Any(chip => chip.ActiveSelf && chip.Get<Image>() != null);
    }

    [Fact]
    public void A_new_level_is_celebrated_only_when_the_last_chip_has_landed()
    {
        var player = world.Player.OpensPlinko();
        // The experience is set on the server alone, so the client learns of the new level through
        // its drops.
        player.OnServer.Profile.Experience = 1000;
        player.DropsChips(8).WaitsFor(Menus.LevelUp);
        Assert.Empty(player.FallingChips);
    }

    [Theory]
    [InlineData("04:00:00")]
    [InlineData("00:00:00")]
    public void The_server_takes_the_stake_that_the_slider_shows_with_or_without_a_free_one(string freeEvery)
    {
        using var world = EconomyWorld.With($$"""{ "Plinko": { "free": { "count": 5, "every": "{{freeEvery}}", "stake": 1000 } } }""");
        var player = world.Player.OpensPlinko();
        // Measured while 500 is the chosen stake, this is the height at which the slider puts its
        // choice. Each later stake must come to rest there.
        var middle = player.PlaceOf("Stake500");
        (Action Choose, long Stake)[] choices =
        [
            (() => player.Presses("Stake1000"), 1000),
            (() => player.Scrolls("Bet", -1), 5000),
            (() => player.Drags(middle, middle + new System.Numerics.Vector2(0, -160)), 50_000),
        ];
        // The choices build on one another: the scroll starts from 1000 and the drag from 5000, so
        // their order matters.
        foreach (var (choose, stake) in choices)
        {
            choose();
            player.Waits(0.5).DropsChips(1);
            Assert.Equal(stake, player.The<PlinkoMenu>().MiniGameMachine.CurrentResponse!.BetAmount);
            Assert.Equal(middle.Y, player.PlaceOf($"Stake{stake}").Y, tolerance: 1);
        }
    }

    /// <summary>
    /// The second hit is the risky one: if the first ends the run, the next could count as a new
    /// play. Half a second later the board must still hold the one chip that was falling.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Two_quick_hits_end_an_automatic_run_without_another_stake(bool usesKey)
    {
        var player = world.Player.OpensPlinko();
        var place = player.PlaceOf("Play");
        player.HoldsAt(place).Waits(2.1).Releases().WaitsUntil(() => player.FallingChips.Count == 1).Waits(0.5);

        for (var hit = 0; hit < 2; hit++) _ = usesKey ? player.Hits(Key.Enter) : player.PressesAt(place);

        Assert.Single(player.Waits(0.5).FallingChips);
    }

    /// <summary>
    /// The tab is changed while the third chip is under way, 0.8 seconds after the second landing.
    /// That chip must still land and pay, no fourth may follow, and the video is offered only
    /// afterwards.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_automatic_run_stakes_nothing_more_once_the_free_stake_is_chosen_and_its_chip_still_lands(bool isBigWin)
    {
        var player = world.Player.OpensPlinko();
        var hits = Hits(player);
        player.HoldsAt(player.PlaceOf("Play")).Waits(2.1).Releases().WaitsUntil(() => hits.Count == 2).Waits(0.8);

        player.Presses("MINI_GAMES.FREE_TAB");
        Assert.False(OffersVideo(player));
        for (var second = 0; second < 10; second++)
        {
            // Shows the big win anew each second, so that it lies over the rest of the fall and
            // the end of the run.
            if (isBigWin) player.Do(() => player.The<PlinkoBoard>().BigWin.Show(reward: 9));
            player.Waits(1);
        }

        Assert.Equal((3, player.Wealth.Chips), (hits.Count, player.ShownChips));
        Assert.True(OffersVideo(player));
    }

    [Fact]
    public void Free_drops_run_out_and_come_back_with_the_next_cycle()
    {
        var player = world.Player.OpensPlinko().Presses("MINI_GAMES.FREE_TAB").WaitsToRead("REWARDED_CYCLE.READY", 5, 5);
        player.PlaysRounds(5, () => player.WatchesVideo().Waits(4));
        // The countdown begins at four hours, so 03:5 stands for 03:50 to 03:59, less than about
        // ten minutes into the cycle.
        Assert.Contains(player.Texts, text => text.StartsWith("New free plays in 03:5"));
        Assert.False(OffersVideo(player));
        Assert.Contains(player.Waits(5).Presses("Explanation").Waits(0.2).Texts, text => text.StartsWith("New free plays in 03:5"));

        // The first cycle passes with the screen open, the second one after the player has gone
        // back to the lobby. Free drops have to return in both cases.
        world.Wait(4 * 3600, frame: 20);

        player.PlaysRounds(5, () => player.WatchesVideo().Waits(4)).Presses("Back").WaitsFor(Menus.MainLobby);
        world.Wait(4 * 3600, frame: 20);

        player.OpensPlinko().Presses("MINI_GAMES.FREE_TAB").WatchesVideo().WaitsUntil(() => player.FallingChips.Count == 1);
    }

    [Theory, ClassData(typeof(AllMishaps))]
    public void The_player_gets_out_of_a_drop_that_goes_wrong_and_can_drop_again(Mishap mishap)
    {
        var player = world.Player.OpensPlinko();
        player.GetsOutAfter(mishap, () => player.Presses("Play"), () => new PlinkoPlayRequest(0, 99, BetableMiniGameType.Special));
        // Chips are set again so that one drop leaves 499,500, whatever the mishap did to the
        // balance.
        player.Has(chips: 500_000).OpensPlinko().DropsChips(1);
        Assert.Equal((1, 499_500), (player.FallingChips.Count, player.ShownChips));
    }

    [Fact]
    public void A_changed_configuration_under_falling_chips_leaves_the_server_s_balance()
    {
        // The request goes out while two chips are falling. One second later the display must
        // already be at the server's balance.
        var player = world.Player.OpensPlinko().DropsChips(2).Do(new PlinkoPlayRequest(0, 99, BetableMiniGameType.Special).Send).Waits(1);
        Assert.Equal(player.Wealth.Chips, player.ShownChips);
        player.Presses("Back").WaitsFor(Menus.MainLobby);
    }

    [Fact]
    public void An_answer_pays_with_its_last_chip_and_at_once_when_no_fall_is_recorded_for_it()
    {
        var player = world.Player.OpensPlinko();
        var (hits, paid) = (Hits(player), new List<int>());
        // Notes how many chips had entered a slot at each payment, which tells when an answer was
        // paid.
        player.The<PlinkoTab>().OnResponseProceeded += (_, _) => paid.Add(hits.Count);

        // No fall is recorded for slot 99, so this answer pays with 0 hits. The next has 14 + 1
        // chips and pays at the 15th, hence [0, 15].
        player.Do(() => Answer(new SFSObject().PutInt("99", 1), 700));
        player.Do(() => Answer(new SFSObject().PutInt("0", 14).PutInt("4", 1), 900)).WaitsUntil(() => player.FallingChips.Count == 0);

        Assert.Equal([0, 15], paid);
        Assert.Equal(14, hits.Count(slot => slot == 0));
        AssertLogged(player, "Path count should not be different from chip count");
        player.Presses("Back").WaitsFor(Menus.MainLobby);
    }

    [Fact]
    public void A_player_without_chips_starts_on_the_free_stake_and_is_led_to_the_store_by_the_others()
    {
        // 50 chips do not cover even the stake of 100, so the free stake is the one to start with.
        var player = world.Player.InLobby().Has(chips: 50).OpensPlinko();
        Assert.True(OffersVideo(player));
        player.Presses("Stake100").WaitsToRead("SLOT_MACHINE.BUY_CHIP").Presses("Play").WaitsFor(Menus.Store);
        player.Has(chips: 1000).Hits(Key.Escape).WaitsToRead("PLINKO.PLAY");
    }

    [Fact]
    public void A_visit_with_a_drop_is_reported_with_its_stake_and_its_win()
    {
        using var temp = new TempFolder();
        // The inner block ends the world before the file is read, while the folder outlives both.
        // Prepare points the client at that folder.
        using (var world = new World(client: new() { Prepare = () => PlatformServices.Instance.Folder = temp.File("data") }))
            world.Player.OpensPlinko().DropsChips(1).Waits(4);

        var events = File.ReadLines(temp.File("data/events.jsonl")).Select(line => $"{JsonNode.Parse(line)!["event"]}");
        // Compares order and number too, so an event that is sent twice fails as well as a missing
        // one.
        Assert.Equal(
            ["plinko_screen_opened", "special_plinko_play_button_clicked", "plinko_chip_sink", "plinko_chip_raise"],
            events.Where(name => name.Contains("plinko_")));
    }

    [Fact]
    public void The_daily_mission_leads_here_and_counts_the_drops()
    {
        // With no beginner missions and a single daily one, PLAIN.GO and COLLECT can only belong
        // to the Plinko mission.
        using var world = EconomyWorld.With(
            """{ "Missions": { "beginner": [], "daily": [{ "kind": "PlayPlinko", "target": 3, "rewards": ["3000 CHIP"] }] } }""");
        var player = world.Player.InLobby().OpensMissions().Presses("PLAIN.GO").WaitsFor(Menus.Plinko).Waits(1).DropsChips(3);
        player.Waits(3).Presses("Back").WaitsFor(Menus.MainLobby).OpensMissions().Presses("COLLECT");
    }

    /// <summary>
    /// The second argument lists the number of points of each path that is kept. In the first case
    /// the 7 is dropped and two points remain. In the second, points that are no list give two
    /// paths of 0. In the third the text breaks off, so the first row is kept and one error is
    /// logged.
    /// </summary>
    [Theory]
    [InlineData("""{"x":{"rowData":[{}]},"rowData":[{"rowCount":2,"pathData":[{"paths":[{"points":[{"y":1},7,{"z":0}]}]}]}]}""", "2", 0)]
    [InlineData("""{"rowData":[{"rowCount":2,"pathData":[{"paths":[{"points":5},{"points":null}]},{"paths":null}]},null,{}]}""", "0 0", 0)]
    [InlineData("""{"rowData":[{"rowCount":2,"pathData":[{"paths":[{"points":[{}]}]}]},{"rowCount":2,"pathD""", "1", 1)]
    [InlineData("", "", 1)]
    public void A_table_of_paths_is_read_as_far_as_it_makes_sense(string json, string pointsOfPaths, int errors)
    {
        var paths = world.Player.Ask(() => new RowDataWrapper(json)).PathsFor(2).SelectMany(slot => slot.Paths);
        Assert.Equal((pointsOfPaths, errors), (string.Join(' ', paths.Select(path => path.Points.Count)), world.Player.Errors.Count));
        // These errors are expected, so they are taken off the player's list once counted.
        world.Player.Errors.Clear();
    }

    /// <summary>From now on, the slots that chips enter.</summary>
    internal static List<int> Hits(TestPlayer player)
    {
        List<int> hits = [];
        // A slot's number is its position among the slots found now, so slots created later would
        // go unheard.
        foreach (var (index, slot) in player.All<Slot>().Index()) slot.OnChipCollected += (_, _, _) => hits.Add(index);
        return hits;
    }

    /// <summary>
    /// The button has to be usable, not merely present, since it can be there without offering
    /// anything.
    /// </summary>
    static bool OffersVideo(TestPlayer player) =>
        player.All<Button>().Any(button => button is { Object.Name: "WatchVideo", IsUsable: true });

    static long Stake(TestPlayer player) => player.The<BaseBetController>().CurrentBetAmount;

    /// <summary>
    /// Runs the client's own handler without asking the server, so the server's balance does not
    /// change. The keys of chipsBySlot are slot numbers and the values are chip counts.
    /// </summary>
    static void Answer(SFSObject chipsBySlot, long reward) => PlinkoChannels.OnPlinkoResponse.Execute(
        new(new SFSObject().PutShort("resultCode", 0).PutLong("r", reward).PutObject("c", chipsBySlot)));
}
