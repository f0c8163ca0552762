/*
 * Plays the two dice games through a simulated player and world, comparing what the screen shows
 * with what the server answered. Most tests open a game, press options and Play, then let world
 * time pass and look at the tab's state, the shown chips and the labels. The world comes from the
 * base class, except where a test needs its own language. Network.Delay is set after the preparing
 * presses and before the one whose answer must be late, so the order of those calls matters. The
 * last test leaves the screens aside and samples poses of DiceThrow directly.
 */
using System.Numerics;
using Tarvo.Engine.UI;
using Tarvo.Game.MiniGames.Bets;
using Tarvo.Game.MiniGames.Dice;
using Tarvo.Game.MiniGames.Dice.Screens;
using Tarvo.Game.Shell;
using Tarvo.Game.Shell.Links;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.MiniGames;

public class DiceTests : WorldTest
{
    [Theory]
    [InlineData(MiniGameTypes.LUCKY_DICE, "SUM.6", "SUM_UNDER_OR_OVER_7.1")]
    [InlineData(MiniGameTypes.DICE_ROULETTE, "SUM_EVEN_OR_ODD.0", "COUNT_ODD.2")]
    public void Two_hundred_rolls_show_what_the_server_drew_and_pay_only_when_the_dice_lie_still(
        MiniGameTypes game, string first, string second)
    {
        var player = world.Player.OpensMiniGame(game).Has(chips: 100_000_000);
        var (tab, stake) = (player.The<DiceTab>(), player.The<BetController>().CurrentBetAmount);
        var (machine, dice) = (player.The<DiceMenu>().MiniGameMachine, player.The<AnimationRoll>());
        player.PlaysRounds(200, () =>
        {
            // Both options are laid at the current stake, so the balance must drop by two stakes.
            // The figure is taken before the presses, while the board is still empty.
            var left = player.ShownChips - 2 * stake;
            player.Presses(first).Presses(second).Presses("Play");
            // Checks the balance at each tenth of a second until the results, so a reward that
            // shows while the dice still roll fails at once.
            for (; tab.State != DiceTab.GameState.Results; world.Step(0.1)) Assert.Equal(left, player.ShownChips);
            var play = machine.CurrentResponse!;
            Assert.Equal(play.DiceResults, dice.ShownValues);
            var framed = player.All<DiceBetButton>().Where(button => button.IsWinner);
            // The sequences are compared in order, so the server's winning options must come in
            // ascending order of index.
            Assert.Equal(play.WinnerBetOptions, framed.Select(button => button.BetOptionIndex).Order());
            // The losing text must show exactly when the reward is zero; a winning round must not
            // show it.
            Assert.Equal((left + play.Reward, play.Reward == 0), (player.ShownChips, player.Reads("SLOT_MACHINE.RESULT_LOSE")));
            while (tab.IsRunning) world.Step(0.5);
        });
    }

    [Fact]
    public void A_link_to_the_other_game_waits_until_the_dice_lie_still()
    {
        var player = world.Player.OpensMiniGame(MiniGameTypes.LUCKY_DICE).Presses("SUM.6").Presses("Play").Waits(1);

        // The link arrives one second after Play, in the middle of the roll, so the tab must stay
        // with the first game for now.
        player.Do(() => SFSActions.Execute("""{"evt":"dice_roulette"}""")).Waits(1);

        Assert.True(player.The<DiceTab>() is { IsRunning: true, GameType: DiceGameType.LUCKY });
        player.Presses("SUM_EVEN_OR_ODD.0");
    }

    [Fact]
    public void A_link_leads_from_one_game_to_the_other_and_gives_back_the_chips_on_the_board()
    {
        var player = world.Player.OpensMiniGame(MiniGameTypes.LUCKY_DICE);
        // Taken before any chip is laid, so finding the same figure after the link shows that the
        // stake came back.
        var chips = player.ShownChips;
        player.Presses("SUM.6").Waits(0.5);

        player.Do(() => SFSActions.Execute("""{"evt":"dice_roulette"}""")).Waits(2);

        Assert.Equal(chips, player.ShownChips);
        Assert.True(player.CanPress("SUM_EVEN_OR_ODD.0"));
    }

    [Theory]
    [InlineData("english", "x34.9")]
    [InlineData("turkish", "x34,9")]
    public void Odds_are_written_as_in_the_player_s_language(string language, string odds)
    {
        // Hides the inherited world, because the language is fixed when the client is made.
        using var world = new World(client: new(language));
        Assert.Contains(odds, Open(world).Texts);
    }

    [Fact]
    public void The_request_lists_a_line_for_each_option_and_stake_in_the_order_of_the_board()
    {
        List<(int, int, int)> lines = [];
        var player = Open(world).Do(() => DiceChannels.OnRunDiceRequest.AddListener(roll =>
            lines.AddRange(roll.Params.Array("b")!.Objects.Select(line => (line.Int("bi"), line.Int("bo"), line.Int("c"))))));
        player.Presses("Play").WaitsForToast("DICE.NO_BET");
        // Two presses at 500 make 1.000; after Less, one more on the same option and one on SUM.2
        // add 50 each, which gives 1.100.
        player.Presses("SUM.9").Presses("SUM.9").Presses("Less").Presses("SUM.9").Presses("SUM.2").WaitsToRead("$1.100").Presses("Play");
        player.Presses("SUM.4").WaitsForToast("DICE.BETS_CLOSED");
        // SUM.2 comes first although it was pressed last. SUM.9 fills two lines because it holds
        // two stakes: two chips of the higher and one of the lower. SUM.4 is missing, since it was
        // pressed after Play.
        Assert.Equal([(0, 0, 1), (1, 7, 2), (0, 7, 1)], lines);
    }

    [Fact]
    public void Chips_on_the_board_count_as_spent_until_the_player_leaves()
    {
        var player = Open(world).Presses("SUM.7").Has(chips: 700);
        Assert.Equal(200, player.ShownChips);
        // Only 200 of the 700 are still free, less than the stake of 500, so the second option
        // leads to the store instead of the board.
        player.Presses("SUM.8").WaitsFor(Menus.Store).Hits(Key.Escape).Presses("Back");
        world.Player.OpensMiniGame(MiniGameTypes.DICE_ROULETTE).Presses("Back");
        Open(world).Presses("Play").WaitsForToast("DICE.NO_BET");
        Assert.Equal(700, player.ShownChips);
    }

    [Fact]
    public void Chips_stay_on_the_board_of_a_game_that_was_opened_twice_on_a_slow_connection()
    {
        var player = world.Player.InLobby().Has(level: 30).Presses("LOBBY.MINI_GAMES").Waits(0.5);
        world.Network.Delay = 1;
        // The game is left and opened again while the first opening may still be unanswered. The
        // three seconds let late answers arrive, and none of them may clear the chip.
        player.Presses("LUCKY_DICE").Waits(0.9).Presses("Back").Presses("LUCKY_DICE").Presses("SUM.7").Waits(3);
        Assert.True(player.Reads("$500"));
    }

    [Fact]
    public void Chips_stay_on_the_board_until_the_dice_have_rolled_however_late_the_answer_comes()
    {
        var player = Open(world).Presses("SUM.7").Waits(0.2);
        var left = player.ShownChips;
        world.Network.Delay = 4;
        player.Presses("Play");
        for (var tab = player.The<DiceTab>(); tab.State != DiceTab.GameState.Results; world.Step())
            Assert.Equal((left, true), (player.ShownChips, player.Reads("$500")));
    }

    [Fact]
    public void Chips_can_be_laid_after_a_return_only_when_the_last_roll_is_over()
    {
        var player = world.Player.OpensMiniGame(MiniGameTypes.LUCKY_DICE).Presses("SUM.6").Waits(0.5);
        world.Network.Delay = 4;
        // After 5.5 seconds the answer is still on its way, so the player comes back to a game
        // whose roll has yet to happen.
        player.Presses("Play").Waits(5.5).Hits(Key.Escape).Presses($"{MiniGameTypes.LUCKY_DICE}").Waits(0.5);
        var tab = player.The<DiceTab>();

        player.Presses("SUM.7").Waits(0.5);
        // The press must lay nothing: a chip on the board would have put the tab into Betting.
        Assert.Equal(DiceTab.GameState.NotStarted, tab.State);

        player.WaitsUntil(() => tab.IsRunning).WaitsUntil(() => !tab.IsRunning).Presses("SUM.7").Waits(0.5);
        Assert.Equal(DiceTab.GameState.Betting, tab.State);
    }

    [Fact]
    public void A_late_answer_rolls_no_dice_in_the_other_game()
    {
        var player = Open(world).Presses("SUM.7").Waits(0.2);
        var (tab, machine) = (player.The<DiceTab>(), player.The<DiceMenu>().MiniGameMachine);
        world.Network.Delay = 4;
        // Waits for the answer itself, so that the next check looks at the moment when a wrong
        // roll would start.
        player.Presses("Play").Waits(5.5).Presses("Back").Presses("DICE_ROULETTE").WaitsUntil(() => machine.CurrentResponse != null);
        Assert.Equal((DiceGameType.ROULETTE, false), (tab.GameType, tab.IsRunning));
        player.Presses("SUM_EVEN_OR_ODD.0").WaitsToRead("$500");
    }

    [Theory, ClassData(typeof(AllMishaps))]
    public void The_player_gets_out_of_a_roll_that_goes_wrong_and_can_roll_again(Mishap mishap)
    {
        var player = Open(world).Presses("SUM.7");
        player.GetsOutAfter(mishap, () => player.Presses("Play"), () => new DicePlayRequest(0, 99, DiceGameType.LUCKY, [new(0, 0, 1)]));
        // Sets a known balance, so the next round does not depend on whether the mishap cost the
        // stake.
        player.Has(chips: 500_000);
        // Escape right after Play must not close the screen while the roll is under way.
        Open(world).Presses("SUM.5").Presses("Play").Hits(Key.Escape).Waits(0.5);
        Assert.True(player.Sees(Menus.Dice));
        player.PlaysRounds(1, () => player.WaitsUntil(() => !player.The<DiceTab>().IsRunning));
    }

    [Fact]
    public void An_answer_that_the_dice_cannot_show_releases_the_controls()
    {
        // Hands the answer straight to the channel without asking the server, since 7 lies outside
        // a die's faces of 1 to 6.
        var player = Open(world).Do(() => DiceChannels.OnDiceResponse.Execute(new(new SFSObject().PutInts("dr", [7, 1]))));
        AssertLogged(player, "The dice can't show 7 1");
        player.WaitsForToast("MINI_GAMES.UNKNOWN_ERROR").Presses("SUM.7").WaitsToRead("$500").Presses("Back").WaitsFor(Menus.MainLobby);
    }

    [Fact]
    public void Thrown_dice_stay_in_the_tray_keep_apart_and_stop_one_after_the_other()
    {
        // The fixed seed makes all 500 throws the same in each run.
        var random = new Random(1);
        DiePose[] dice = [DiePose.Lying(new(-95, 0), 1, 0), DiePose.Lying(new(95, 0), 1, 0)];
        for (var roll = 0; roll < 500; roll++)
        {
            // The first die is to show 1 to 6 in turn (roll 7 gives 7 % 6 + 1 = 2) and stop at
            // half time; the second shows 3 and stops at the end.
            var toss = new DiceThrow(dice, [roll % 6 + 1, 3], [0.5f, 1], random);
            for (var frame = 0; frame <= 60; frame++)
            {
                // The poses are kept, so each throw starts where the one before it ended.
                dice = [toss.PoseOf(0, frame / 60f), toss.PoseOf(1, frame / 60f)];
                Assert.All(dice, die => Assert.InRange(die.Place.Length(), 0, DiceThrow.Reach + 1));
                Assert.InRange(Vector2.Distance(dice[0].Place, dice[1].Place), DiceThrow.Clearance - 1, float.MaxValue);
            }
            // At half time the first die already has its final face and place, while the second
            // must still be away from where it will stop.
            Assert.Equal((roll % 6 + 1, dice[0].Place), (toss.PoseOf(0, 0.5f).TopFace, toss.PoseOf(0, 0.5f).Place));
            Assert.NotEqual(dice[1].Place, toss.PoseOf(1, 0.5f).Place);
        }
    }

    static TestPlayer Open(World world) => world.Player.OpensMiniGame(MiniGameTypes.LUCKY_DICE);
}
