/*
 * Plays the Aviator mini-game through its buttons and keys, as a player would, and compares what
 * the screen tells with the chips the player really has. Most tests open the game with Open, start
 * a flight, and then cash out, leave the page or disturb the answer. Some change the economy to
 * fix how long flights last, or the network delay to decide which message arrives first. Others
 * check that popups hold back until the plane is gone.
 */
using System.Globalization;
using Tarvo.Engine.UI;
using Tarvo.Game.Look;
using Tarvo.Game.MiniGames.Aviator;
using Tarvo.Game.MiniGames.Bets;
using Tarvo.Game.Shell;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.MiniGames;

public class AviatorTests : WorldTest
{
    [Fact]
    public void Two_hundred_flights_pay_the_multiplier_that_was_shown_at_the_cash_out()
    {
        var player = Open(world);
        var (plane, stake, paid) = (player.The<AviatorMachine>(), player.The<BetController>().CurrentBetAmount, 0);
        // The place is kept because the same button starts a flight and cashes out, and its text
        // changes in between.
        var place = player.PlaceOf("Play");
        player.PlaysRounds(200, () =>
        {
            var before = player.Wealth.Chips;
            player.Presses("Play").WaitsUntil(() => plane.IsFlying);
            world.Wait(2, frame: 0.5);
            // The stake is gone from the shown chips during the flight, before the outcome is
            // known.
            Assert.Equal(before - stake, player.ShownChips);
            var shown = 0m;
            // A plane can be gone before the press. Then shown stays 0, and the check below
            // expects no payment.
            if (!plane.HasFlownAway && player.PressesAt(place).Waits(0.1).Reads("AVIATOR.CASHED_OUT"))
            {
                // The text "1.15x" loses its last character and becomes 1.15. Decimal matters
                // here: with doubles, 100 * 1.15 comes to slightly less than 115, and the cast to
                // long would make it 114.
                shown = decimal.Parse(player.The<AviatorPlayButton>().Object.AllInChildren<Label>()
                    .Single(label => label.Text.EndsWith('x')).Text[..^1], CultureInfo.InvariantCulture);
                paid++;
            }
            while (plane.IsFlying) world.Step(1);
            // Adding the stake to the change in chips gives the payout: from 10000 with a stake of
            // 500 at 1.5, the player ends at 10250, and 250 + 500 = 750.
            Assert.Equal((long)(stake * shown), player.Wealth.Chips - before + stake);
        });
        // Makes sure that both outcomes occurred, as the check in the loop would also hold if no
        // flight had been cashed out.
        Assert.InRange(paid, 140, 195);
    }

    [Fact]
    public void Two_hundred_free_flights_cost_nothing_and_pay_only_for_a_cash_out()
    {
        var (player, flights) = (Open(world), 0);
        player.PlaysFreeCycles(40, () =>
        {
            var (plane, before) = (player.The<AviatorMachine>(), player.ShownChips);
            player.WaitsUntil(() => plane.IsFlying).Waits(0.3);
            // Flights with an even count are cashed out and the others are left to fly away. The
            // count goes up in either case, as it stands first in the condition.
            var isCashedOut = flights++ % 2 == 0 && !plane.HasFlownAway && player.Hits(Key.Enter).Waits(0.1).Reads("AVIATOR.CASHED_OUT");
            while (plane.IsFlying) world.Step(1);
            Assert.Equal(isCashedOut ? 1 : 0, Math.Sign(player.ShownChips - before));
        });
    }

    [Fact]
    public void A_free_flight_is_counted_when_its_tab_is_left_after_the_cash_out()
    {
        var player = Open(world).Presses("MINI_GAMES.FREE_TAB").WatchesVideo()
            .Presses("AVIATOR.CASH_OUT").WaitsToRead("AVIATOR.CASHED_OUT");
        player.Waits(0.2).Presses("MINI_GAMES.CHIP_TAB").Presses("MINI_GAMES.FREE_TAB").WaitsToRead("REWARDED_CYCLE.PLAY", 5, 4);
        Assert.Equal(player.Wealth.Chips, player.ShownChips);
    }

    [Fact]
    public void Another_flight_can_start_when_the_tab_was_left_in_the_middle_of_the_last()
    {
        var player = Open(world).Presses("Play").Presses("AVIATOR.CASH_OUT").WaitsToRead("AVIATOR.CASHED_OUT");
        player.Waits(0.2).Presses("MINI_GAMES.FREE_TAB").Presses("MINI_GAMES.CHIP_TAB").Presses("Play").Waits(0.2);
        Assert.True(player.The<AviatorMachine>().IsFlying);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_starts_a_flight_with_many_presses_does_not_cash_out_at_once(bool usesKey)
    {
        var player = Open(world);
        var place = player.PlaceOf("Play");
        // The first press starts the flight and the other three come right after it; none of them
        // may count as a cash-out.
        for (var press = 0; press < 4; press++) _ = usesKey ? player.Hits(Key.Enter) : player.PressesAt(place).Waits(0.05);
        Assert.True(player.CanPress("AVIATOR.CASH_OUT"));

        // After a pause of 0.4 seconds a press is meant, so this one must cash out.
        _ = usesKey ? player.Waits(0.4).Hits(Key.Enter) : player.Waits(0.4).PressesAt(place);
        player.WaitsToRead("AVIATOR.CASHED_OUT");
    }

    [Theory]
    [InlineData(0.05, false)]
    [InlineData(0.15, false)]
    [InlineData(0.3, false)]
    [InlineData(0.05, true)]
    [InlineData(0.2, true)]
    public void Whoever_presses_on_without_a_pause_cashes_out_and_starts_no_other_flight(double pause, bool usesKey)
    {
        // This world hides the inherited one, so that the flight has rules of its own.
        using var world = EconomyWorld.With("""{ "Aviator": { "houseEdge": 0, "climb": 0.001 } }"""); // a long flight
        var (player, flights) = (Open(world), 0);
        var (place, before) = (player.PlaceOf("Play"), player.Wealth.Chips);
        player.Do(() => AviatorChannels.OnAviatorResponse.AddListener(_ => flights++));
        // The condition itself presses, so the presses go on without a break from before the
        // flight until the cash-out is possible.
        player.WaitsUntil(() => Press().CanPress("AVIATOR.CASH_OUT"));
        for (var seconds = 0.0; seconds < 20; seconds += pause) Press();
        // One answer in 20 seconds of pressing means that no press after the cash-out started
        // another flight.
        Assert.Equal((1, before), (flights, player.Wealth.Chips)); // the stake is back

        TestPlayer Press() => (usesKey ? player.Hits(Key.Enter) : player.PressesAt(place)).Waits(pause);
    }

    [Fact]
    public void The_play_button_looks_idle_until_a_distant_server_has_answered_or_the_answer_is_lost()
    {
        var player = Open(world);
        var look = player.The<AviatorActionButton>().Button.Object.Get<ButtonLook>()!;
        world.Network.Delay = 0.4;
        player.Presses("Play");
        Assert.True(look.LooksIdle);
        player.WaitsUntil(() => player.CanPress("AVIATOR.CASH_OUT")).WaitsUntil(() => player.CanPress("Play") && !look.LooksIdle);

        // The button is still idle after 4.5 seconds and free again 1.5 seconds later, so it gives
        // up on an answer somewhere between 4.5 and 6 seconds.
        player.PressesInVain("Play").Waits(4.5);
        Assert.True(look.LooksIdle);
        Assert.False(player.Waits(1.5).Ask(() => look.LooksIdle));
    }

    [Fact]
    public void Whoever_cashes_out_in_the_frame_in_which_the_plane_is_gone_is_told_no_win()
    {
        var player = Open(world);
        var place = player.PlaceOf("Play");
        // The answer is put on the channel by hand, which fixes the flight's length and lets the
        // press below fall at its very end.
        player.Do(() => AviatorChannels.OnAviatorResponse.Execute(new(new SFSObject().PutLong("d", 960).PutFloat("m", 5))));
        player.Waits(0.9).PressesAt(place);
        Assert.False(player.Reads("AVIATOR.CASHED_OUT"));
    }

    [Fact]
    public void A_refused_cash_out_is_not_shown_as_won()
    {
        // Only the client hears of this flight. The server has none to cash out, so it refuses.
        var player = Open(world)
            .Do(() => AviatorChannels.OnAviatorResponse.Execute(new(new SFSObject().PutLong("d", 20_000).PutFloat("m", 5))));
        player.Presses("AVIATOR.CASH_OUT").WaitsForToast("MINI_GAMES.UNKNOWN_ERROR");
        Assert.False(player.Reads("AVIATOR.CASHED_OUT"));
    }

    [Theory]
    [InlineData(false, "AVIATOR.SLOW_CASH_OUT")]
    [InlineData(true, "AVIATOR.LATE_CASH_OUT")]
    public void A_cash_out_that_reaches_the_server_after_the_flight_or_never_is_not_shown_as_won(bool arrives, string toast)
    {
        using var world = EconomyWorld.With("""{ "Aviator": { "highest": 1.01, "climb": 0.001 } }"""); // flights of 3 seconds
        var player = Open(world).Presses("Play").Waits(0.5);
        // Set once the flight is under way. A delay of 5 outlasts the flight of 3 seconds, so the
        // request comes too late; with 100 it does not arrive while the test waits.
        world.Network.Delay = arrives ? 5 : 100;

        player.Presses("AVIATOR.CASH_OUT").WaitsUntil(() =>
        {
            // Stands inside the condition, so that even a brief false win would be caught and not
            // just one shown at the end.
            Assert.False(player.Reads("AVIATOR.CASHED_OUT"));
            return player.Reads(toast);
        });
    }

    [Fact]
    public void A_cash_out_that_is_answered_after_the_next_press_does_not_let_the_player_pay_twice()
    {
        using var world = EconomyWorld.With("""{ "Aviator": { "highest": 1.01, "climb": 0.001 } }"""); // flights of 3 seconds
        var (player, plays) = (Open(world).Presses("Play").Waits(0.5), 0);
        // Longer than the flight, so the answer to the cash-out is still on its way when the
        // player can press Play again.
        world.Network.Delay = 4;
        // The listener is added after the first flight has begun, so that flight is not counted
        // and the expected number is 1.
        player.Presses("AVIATOR.CASH_OUT").Do(() => AviatorChannels.OnAviatorPlayRequest.AddListener(_ => plays++));

        player.WaitsUntil(() => !player.The<AviatorMiniGameMachine>().IsRunning).Presses("Play").Waits(3).Presses("Play").Waits(0.5);

        Assert.Equal(1, plays);
    }

    [Fact]
    public void A_free_flight_that_is_answered_after_a_return_costs_nothing_on_the_page_for_chips()
    {
        // Uses world.Player because player has no value yet within its own declaration.
        var player = Open(world).Presses("Play").Waits(0.4).Hits(Key.Enter).WaitsUntil(() => !world.Player.The<AviatorMiniGameMachine>().IsRunning);
        player.Waits(15).Presses("MINI_GAMES.FREE_TAB").Presses("WatchVideo").WaitsUntil(() => player.CanPress("FinishVideo"));
        // With this delay the answer is still missing after 5.5 seconds, so it comes in when the
        // player has left the page and returned.
        world.Network.Delay = 6;
        player.SitsThroughVideo().Waits(5.5).Hits(Key.Escape).Presses($"{MiniGameTypes.AVIATOR}").Waits(0.5);
        var chips = player.ShownChips;

        player.WaitsUntil(() => player.The<AviatorMiniGameMachine>().IsRunning).Waits(0.2);

        Assert.Equal(chips, player.ShownChips);
    }

    [Fact]
    public void A_refused_flight_is_not_shown_as_a_lost_one()
    {
        var player = Open(world);
        var chips = player.ShownChips;
        // Changed only on the server. The client still shows enough chips to press Play, and the
        // refusal comes with the answer.
        player.OnServer.Profile.Chips = 0;
        var look = player.The<AviatorActionButton>().Button.Object.Get<ButtonLook>()!;
        player.Presses("Play").WaitsForToast("MINI_GAMES.UNKNOWN_ERROR").WaitsUntil(() => player.The<AviatorMachine>().HasFlownAway);
        Assert.Equal((false, true, chips), (player.Reads("AVIATOR.FLEW_AWAY"), look.LooksIdle, player.ShownChips));
        // The refusal must leave the game usable: with chips again, the next flight starts as
        // usual.
        player.WaitsUntil(() => !look.LooksIdle).Has(chips: 50_000).Presses("Play").WaitsUntil(() => player.CanPress("AVIATOR.CASH_OUT"));
    }

    [Fact]
    public void An_offer_waits_until_the_plane_is_gone()
    {
        using var world = EconomyWorld.With("""{ "AppSettings": { "miniGameApps": { "AVIATOR": 3 } } }""");
        world.OffersPopups(AUTO_LB.REDIRECT_MINI_GAME_APP);
        var player = world.Player.InLobby().Presses("AVIATOR").Presses("Play");
        AssertNothingOpensDuringFlight(player);
        player.WaitsFor(Menus.InfoBox);
    }

    [Fact]
    public void The_question_for_a_rating_waits_until_the_plane_is_gone()
    {
        world.OffersPopups(AUTO_LB.RATE_US);
        var player = Open(world).Presses("Play");
        // Set during the flight, so the question is due while it must not be shown.
        player.OnServer.SetOwn(new SFSVariable(UserVariableNames.CAN_SHOW_RATING, true));
        AssertNothingOpensDuringFlight(player);
        player.WaitsFor(Menus.Rateus);
    }

    [Fact]
    public void A_new_level_is_celebrated_in_the_lobby_when_the_next_flight_has_begun()
    {
        world.OffersPopups(AUTO_LB.LEVEL_UP);
        var player = Open(world);
        // Given before the first flight. The celebration must hold back through two flights and
        // appear once the player is in the lobby.
        player.OnServer.Profile.Experience = 1000;
        player.Presses("Play");
        AssertNothingOpensDuringFlight(player);
        player.Presses("Play");
        AssertNothingOpensDuringFlight(player);
        player.Presses("Back").WaitsFor(Menus.LevelUp);
    }

    [Theory, ClassData(typeof(AllMishaps))]
    public void The_player_gets_out_of_a_flight_that_goes_wrong(Mishap mishap)
    {
        var player = Open(world);
        player.GetsOutAfter(mishap, () => player.Presses("Play"), () => new AviatorPlayRequest(0, 99, BetableMiniGameType.Special));
    }

    static void AssertNothingOpensDuringFlight(TestPlayer player)
    {
        var plane = player.The<AviatorMachine>();
        // Waits for the take-off first; before it, the plane is not flying either, and the second
        // wait would end at once without having checked a flight. The menu is then compared each
        // time the condition is asked.
        player.WaitsUntil(() => plane.IsFlying).WaitsUntil(() =>
        {
            Assert.Equal(Menus.Aviator, player.Ask(() => MenuManager.CurrentMenu));
            return !plane.IsFlying;
        });
    }

    /// <summary>
    /// Takes the world as a parameter because some tests replace the inherited one with their own.
    /// </summary>
    static TestPlayer Open(World world) => world.Player.OpensMiniGame(MiniGameTypes.AVIATOR);
}
