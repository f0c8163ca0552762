/*
 * Tests rules that hold across several mini-games, mostly by running one scenario for each game
 * type: the stake on offer, automatic play, and what happens to a play whose answer is late or
 * lost. The player opens a game, presses its buttons and waits, while the network delay decides
 * whether an answer arrives before or after the next step. Where the number of plays matters, an
 * Echo listener on the game's command counts them. Other checks compare the shown balance with the
 * account.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.MiniGames;
using Tarvo.Game.MiniGames.Aviator;
using Tarvo.Game.MiniGames.Bets;
using Tarvo.Game.MiniGames.HorseRace;
using Tarvo.Game.MiniGames.SlotMachine;
using Tarvo.Game.Server.Bus;
using Tarvo.Game.Shell;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.MiniGames;

/// <summary>What mini-games share.</summary>
public class MiniGameTests : WorldTest
{
    /// <summary>
    /// The waiting text has to appear before the press, because the button changes its meaning only
    /// once the new balance of 50 is known.
    /// </summary>
    [Theory]
    [InlineData(MiniGameTypes.SLOT_MACHINE)]
    [InlineData(MiniGameTypes.SCRATCH_AND_WIN)]
    [InlineData(MiniGameTypes.AVIATOR)]
    public void Without_chips_for_the_stake_the_play_button_leads_to_the_store(MiniGameTypes game) =>
        Player.OpensMiniGame(game).Has(chips: 50).WaitsToRead("SLOT_MACHINE.BUY_CHIP").Presses("Play").WaitsFor(Menus.Store);

    [Theory]
    [InlineData(MiniGameTypes.SLOT_MACHINE)]
    [InlineData(MiniGameTypes.SCRATCH_AND_WIN)]
    [InlineData(MiniGameTypes.HORSE_RACE)]
    public void A_newcomer_is_proposed_a_thousandth_of_the_chips(MiniGameTypes game) =>
        Assert.Equal(500, Player.OpensMiniGame(game).Waits(1).All<BaseBetController>().First().CurrentBetAmount);

    [Theory]
    [InlineData(MiniGameTypes.SLOT_MACHINE, """{ "SlotMachine": { "bigWin": 1 } }""")]
    [InlineData(MiniGameTypes.PLINKO, """{ "Plinko": { "slots": [2, 0.5, 0.5, 2] } }""")]
    public void An_automatic_run_goes_on_only_when_the_big_win_has_been_celebrated(MiniGameTypes game, string numbers)
    {
        // Hides the inherited world, so the player must be taken from this one to get the changed
        // numbers.
        using var world = EconomyWorld.With(numbers);
        var (plays, player) = (0, world.Player.OpensMiniGame(game).Waits(1));
        player.Do(() =>
        {
            // Both commands are counted, so the same body serves either game; the one that is not
            // open adds nothing.
            foreach (var command in (string[])[ServerZoneCmds.RUN_SLOT_MACHINE, ServerZoneCmds.RUN_PLINKO])
                new Echo<BaseOfMiniGamePlayRequest>(command).AddListener(_ => plays++);
        });
        var banner = player.The<BigWinBanner>();
        // Holding the button for 2.1 seconds starts the automatic run, which goes on after the
        // release until a big win brings up the banner.
        player.HoldsAt(player.PlaceOf("Play")).Waits(2.1).Releases().WaitsUntil(() => banner.IsShown);

        var playsBefore = plays;
        // After 1.8 seconds the banner must still stand and no play may have been added. Half a
        // second later it must be gone and exactly one play made, so a change to the banner's
        // duration has to keep within these limits.
        player.Waits(1.8);
        Assert.Equal((true, playsBefore), (banner.IsShown, plays));
        player.Waits(0.5);
        Assert.Equal((false, playsBefore + 1), (banner.IsShown, plays));
    }

    [Fact]
    public void The_balance_names_what_a_cash_out_has_paid_and_what_a_football_bet_has_cost()
    {
        // Enter cashes out 0.4 seconds after the start of the flight.
        Player.OpensMiniGame(MiniGameTypes.AVIATOR).Presses("Play").Waits(0.4).Hits(Key.Enter).WaitsToRead("AVIATOR.CASHED_OUT");
        Assert.Contains(Player.Waits(0.2).Texts, text => text[0] == '+');

        Player.Presses("Back").OpensFixtures().Backs(0, FOOTBALL_BET_TYPE.HOME);
        // The sign here is the typographic minus, not the hyphen on the keyboard; a text with a
        // hyphen would not match.
        Assert.Contains("−500", Player.Texts);
    }

    [Fact]
    public void A_game_that_is_closed_in_the_middle_of_a_play_can_be_left()
    {
        var closed = new AviatorConfigViewModel(new SFSObject().PutBool("isActive", false));

        // The inactive configuration is put into the client's channel while the play is under way,
        // and the way back must not stay locked.
        Player.OpensMiniGame(MiniGameTypes.AVIATOR).Presses("Play").Waits(0.5).Do(() => AviatorChannels.OnAviatorConfig.Execute(closed));

        Player.Presses("Back").WaitsFor(Menus.MainLobby);
    }

    [Theory]
    [InlineData(MiniGameTypes.SLOT_MACHINE, ServerZoneCmds.RUN_SLOT_MACHINE)]
    [InlineData(MiniGameTypes.SCRATCH_AND_WIN, ServerZoneCmds.RUN_SCRATCH_N_WIN)]
    public void Who_has_opened_a_game_twice_on_a_slow_connection_pays_for_one_play_at_a_time(MiniGameTypes game, string command)
    {
        var plays = 0;
        Player.InLobby().Has(level: 30).Presses("LOBBY.MINI_GAMES").Waits(0.5);
        // The listener is in place before the game is opened, so no play can escape the count.
        Player.Do(() => new Echo<BaseOfMiniGamePlayRequest>(command).AddListener(_ => plays++));
        world.Network.Delay = 1;
        // With a delay of one second the player leaves after 0.7 and opens the game again, so
        // answers to the first opening can arrive during the second.
        Player.Presses($"{game}").Waits(0.7).Presses("Back").Presses($"{game}");

        // The place is looked up once and pressed without asking whether the button is enabled.
        // Six presses, 0.3 seconds apart, must still make one play.
        var button = Player.PlaceOf("Play");
        for (var presses = 0; presses < 6; presses++) Player.PressesAt(button).Waits(0.3);

        Assert.Equal(1, plays);
    }

    [Theory]
    [InlineData(MiniGameTypes.SLOT_MACHINE)]
    [InlineData(MiniGameTypes.SCRATCH_AND_WIN)]
    [InlineData(MiniGameTypes.PLINKO)]
    public void A_play_that_the_server_never_answered_can_be_made_again_on_the_same_screen_for_the_same_stake(MiniGameTypes game)
    {
        var stakes = Player.OpensMiniGame(game).The<BaseBetController>();
        // The stake is chosen by hand, so that the test can tell whether a lost play puts it back.
        Player.Do(() => stakes.ChangeIndex(1, playAudio: false)).Waits(0.2);
        var (chips, stake) = (Player.Wealth.Chips, stakes.CurrentBetAmount);
        // The play gets no answer. After six seconds neither the balance nor the chosen stake may
        // have changed, and the button must work again.
        Assert.Equal((chips, stake), (Player.PressesInVain("Play").Waits(6).Wealth.Chips, stakes.CurrentBetAmount));

        Assert.NotEqual(chips, Player.Presses("Play").Waits(1).Wealth.Chips);
    }

    [Theory]
    [InlineData(MiniGameTypes.SLOT_MACHINE)]
    [InlineData(MiniGameTypes.AVIATOR)]
    [InlineData(MiniGameTypes.SCRATCH_AND_WIN)]
    public void Who_leaves_and_comes_back_before_the_answer_sees_what_that_play_has_cost_and_not_the_next(MiniGameTypes game)
    {
        var chips = Player.OpensMiniGame(game).Wealth.Chips;
        world.Network.Delay = 6;
        // The player leaves after 5.5 seconds, before an answer can arrive under a delay of six,
        // and is back in the game when it does.
        Player.Presses("Play").Waits(5.5).Hits(Key.Escape).Presses($"{game}").Waits(0.5);
        var stakes = Player.The<BaseBetController>();
        // Another stake is chosen before the second press, so that the cost of the new play
        // differs from that of the old one if the two are confused.
        Player.Do(() => stakes.ChangeIndex(0, playAudio: false)).Waits(0.3).PressesAt(Player.PlaceOf("Play"));

        Player.WaitsUntil(() => Player.ShownChips != chips);

        Assert.Equal(Player.Ask(() => GameManager.Account!.Chip), Player.ShownChips);
    }

    [Theory]
    [InlineData(MiniGameTypes.SLOT_MACHINE, ServerZoneCmds.RUN_SLOT_MACHINE)]
    [InlineData(MiniGameTypes.AVIATOR, ServerZoneCmds.RUN_AVIATOR)]
    [InlineData(MiniGameTypes.SCRATCH_AND_WIN, ServerZoneCmds.RUN_SCRATCH_N_WIN)]
    public void Nothing_can_be_bought_while_a_free_play_from_before_a_return_is_unanswered(MiniGameTypes game, string command)
    {
        Player.OpensMiniGame(game);
        // Only some of the games keep their free plays on a separate tab.
        if (Player.CanPress("MINI_GAMES.FREE_TAB")) Player.Presses("MINI_GAMES.FREE_TAB");
        Player.Presses("WatchVideo").WaitsUntil(() => Player.CanPress("FinishVideo"));
        // The delay is raised only when the video can be finished, so the video itself loads at
        // normal speed and just the free play after it stays unanswered.
        world.Network.Delay = 6;
        Player.SitsThroughVideo().Waits(5.5).Hits(Key.Escape).Presses($"{game}").Waits(0.5);
        var plays = 0;
        // Listening starts after the free play was sent, so the count covers only the press below,
        // and that must come to nothing.
        Player.Do(() => new Echo<BaseOfMiniGamePlayRequest>(command).AddListener(_ => plays++));

        Player.Presses("Play").Waits(1);

        Assert.Equal(0, plays);
    }

    [Fact]
    public void A_play_that_was_surely_lost_does_not_lock_the_next_visit()
    {
        // The six seconds let the client give up on the unanswered play before the player leaves.
        var chips = Player.OpensMiniGame(MiniGameTypes.SLOT_MACHINE).PressesInVain("Play").Waits(6).Wealth.Chips;
        Player.Presses("Back").WaitsFor(Menus.MainLobby).Waits(1);
        world.Network.Delay = 1;

        // Under a delay of one second the new play must go through; a lock left over from the
        // first visit would keep the shown balance as it was.
        Player.Presses($"{MiniGameTypes.SLOT_MACHINE}").Waits(0.5).Presses("Play").Waits(2.5);

        Assert.NotEqual(chips, Player.ShownChips);
    }

    [Fact]
    public void The_stake_on_offer_follows_the_balance_also_after_a_visit_that_ended_on_the_free_page()
    {
        // The configuration arrives while the free page is open, the state in which the stake on
        // offer could stop following the balance.
        Player.OpensMiniGame(MiniGameTypes.SLOT_MACHINE).Presses("MINI_GAMES.FREE_TAB").Waits(0.5).Do(new SlotMachineConfigRequest().Send);
        Player.Waits(0.5).Presses("Back").WaitsFor(Menus.MainLobby).Has(chips: 50_000_000).OpensMiniGame(MiniGameTypes.SLOT_MACHINE);

        // A thousandth of 50,000,000 chips.
        Assert.Equal(50_000, Player.The<BaseBetController>().CurrentBetAmount);
    }

    [Fact]
    public void Each_spin_and_each_race_counts_for_the_next_level()
    {
        var spins = 0;
        Player.OpensMiniGame(MiniGameTypes.SLOT_MACHINE).The<SlotMachineManager>().OnGameComplete += () => spins++;
        // The press after the ninth spin stops the automatic run while the tenth is turning. The
        // wait of 15 seconds would expose an eleventh.
        Player.HoldsAt(Player.PlaceOf("Play")).Waits(2.1).Releases().WaitsUntil(() => spins == 9).Presses("Play").Waits(15);
        Assert.Equal((10, 10), (spins, Player.OnServer.Profile.Experience));

        // Two bets on one race add a single point, from 10 to 11: the race counts, not the bets.
        Player.Presses("Back").GoesToTheRaces().BetsOn(1, 2).WaitsFor(RaceBoard.Phase.Result);
        Assert.Equal(11, Player.OnServer.Profile.Experience);
    }
}
