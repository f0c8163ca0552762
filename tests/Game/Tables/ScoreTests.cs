using Tarvo.Engine;
using Tarvo.Engine.UI;
using Tarvo.Game.Look;
using Tarvo.Game.Shell;
using Tarvo.Game.Sounds;
using Tarvo.Game.Tables.Batak;
using Tarvo.Game.Tables.Hud;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Screens;
using Tarvo.LocalServer;
using Tarvo.LocalServer.Lobby;
using Tarvo.LocalServer.Tables;
using Tarvo.Protocol;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Tables;

/// <summary>The scoreboard, the result and the pot against the referee and the server's purse.</summary>
public class ScoreTests
{
    [Theory]
    [InlineData(GAME_TYPES.SOLO, 100)]
    [InlineData(GAME_TYPES.BIDDING, 2500)] // to a score
    [InlineData(GAME_TYPES.PAIRED, 100)]
    [InlineData(GAME_TYPES.DISCARD, 100)]
    [InlineData(GAME_TYPES.GAME358, 100)]
    [InlineData(GAME_TYPES.SPADES, 100)]
    [InlineData(GAME_TYPES.OKEY_CLASSIC, 100)]
    [InlineData(GAME_TYPES.OKEY_101, 100)]
    public void Scoreboard_and_result_show_the_scores_of_the_referee_and_the_chips_that_are_paid(GAME_TYPES game, int bet)
    {
        using var world = new World();
        var ada = world.Player.JoinsTable(game, bet);
        var (referee, before) = (ada.Referee, ChipsBySeat(ada));

        ada.HurriesUntil(() => ada.Ask(() => ScoreController.Instance.RoundScores.Count) == 3).Presses("Scoreboard");
        AssertSheet(ada, referee);
        ada.HurriesToEnd().Waits(1.5);

        Assert.False(ada.Sees(Menus.Scoreboard));
        var ranking = Columns(referee).Select((rounds, column) => (Total: rounds.Sum(), Seat: column))
            .OrderBy(side => game == GAME_TYPES.OKEY_101 ? side.Total : -side.Total).ToList();
        Assert.Equal(ranking.Select(side => Score(ada, side.Total)), Texts(ada.The<GameResultMenu>().Object, "Total"));
        var (winner, pot) = (ranking[0].Seat, ada.All<GameHUD>().SelectMany(hud => Texts(hud.Object, "PotAmount")).FirstOrDefault());
        var paid = ChipsBySeat(ada)[winner] - before[winner] - (HasPot(referee, winner) ? Amount(pot) : 0);
        Assert.Equal($"+{Score(ada, paid)}", Texts(ada.The<GameResultMenu>().Object, "Prize").Single());
        var hasWon = winner == ColumnOf(ada, ranking.Count);
        Assert.True(ada.Reads(hasWon ? "RESULT.WON" : "RESULT.LOST"));
        Assert.Contains(hasWon ? SOUNDS.WIN : SOUNDS.LOSE, ada.Ask(() => AudioManager.Played));
        if (game is GAME_TYPES.OKEY_CLASSIC or GAME_TYPES.OKEY_101 or GAME_TYPES.SPADES) return;
        Assert.All(Seats(referee), seat => Assert.Contains($"{seat.Int("wonTurn")} / {seat.Int("bid")}", ada.Texts));
    }

    [Theory]
    [InlineData(GAME_TYPES.BIDDING)]
    [InlineData(GAME_TYPES.PAIRED)]
    public void The_end_of_a_round_tells_the_player_what_it_brought_and_why(GAME_TYPES game)
    {
        using var world = new World();
        var ada = world.Player.JoinsTable(game).PlaysUntil(TableChannels.OnFinishRound).Waits(1);

        var columns = Columns(ada.Referee);
        var points = columns[ColumnOf(ada, columns.Count)][0];
        Assert.Equal($"{points:+0;−0;0}", Texts(ada.The<RoundVerdict>().Object, "RoundPoints").Single());
        Assert.Equal(points < 0, ada.Reads("BATAK.ROUND.FAILED") || ada.Reads("BATAK.ROUND.TOO_FEW"));
        var seat = Seats(ada.Referee)[ColumnOf(ada, 4)];
        Assert.True(ada.Reads("BATAK.ROUND.TRICKS", seat.Int("wonTurn"), seat.Int("bid")));
        Assert.Empty(Texts(ada.Waits(2).The<RoundVerdict>().Object, "RoundPoints"));
    }

    [Fact]
    public void What_a_round_brought_is_gone_in_the_next_one_also_when_the_network_held_back_both()
    {
        using var world = new World();
        var ada = world.Player.JoinsTable(GAME_TYPES.SOLO).Plays(cards: 12);
        var server = world.Network.Links.Single().Server;
        var isHeldBack = false;
        world.Network.Sending += end =>
        {
            var isEndOfRound = !isHeldBack && end == server && Columns(ada.Referee) is [{ Length: 1 }, ..];
            isHeldBack |= isEndOfRound;
            world.Network.Delay = isEndOfRound ? 30 : 0; // what is sent later can't arrive sooner
        };

        ada.MakesMove().PlaysUntil(() => ada.HasCardToPlay).Waits(3);

        Assert.True(isHeldBack);
        Assert.Empty(Texts(ada.The<RoundVerdict>().Object, "RoundPoints"));
    }

    [Fact]
    public void The_result_stays_until_the_table_prepares_the_next_game_which_starts_from_nothing()
    {
        using var world = new World();
        var ada = world.Player.JoinsTable(GAME_TYPES.DISCARD).HurriesToEnd().Waits(6);
        Assert.True(ada.Sees(Menus.GameResult));

        ada.WaitsToRead("GAME_START.STARTING", 3);
        Assert.False(ada.Sees(Menus.GameResult));
        AssertHasNoScores();

        ada.WaitsForGame().WaitsToRead("HUD.ROUND_OF", 1, 3);
        AssertHasNoScores();

        void AssertHasNoScores() =>
            Assert.Equal(Enumerable.Repeat("0", 6), Texts(ada.Presses("Scoreboard").The<ScoreBoardTab>().Object, "Score"));
    }

    [Fact]
    public void A_round_of_spades_shows_its_result_until_the_next_is_dealt()
    {
        using var world = new World();
        var ada = world.Player.JoinsTable(GAME_TYPES.SPADES).HurriesToResult();

        ada.WaitsToRead("RESULT.ROUND_OVER", 1).WaitsToRead("ROUND_RESULT.ROUND_START", 2);
        Assert.False(ada.CanPress("RESULT.TO_LOBBY"));

        ada.WaitsToRead("ROUND_START", 2);
        Assert.False(ada.Sees(Menus.GameResult));
    }

    [Fact]
    public void A_second_state_of_the_table_replaces_the_rounds_and_a_short_one_is_skipped()
    {
        using var world = new World();
        var ada = world.Player.JoinsTable(GAME_TYPES.SOLO);
        ada.HurriesUntil(() => ada.Ask(() => ScoreController.Instance.RoundScores.Count) == 2).Presses("Scoreboard");
        var (state, room) = (ada.Referee.Snapshot(1), ada.OnServer.Room);

        ada.OnServer.Send(ServerGameCmds.SYNC_GAME_STATE, state, room);
        AssertSheet(ada.Waits(0.2), ada.Referee);

        ada.OnServer.Send(ServerGameCmds.SYNC_GAME_STATE, state.PutArray("playerGameStates", new SFSArray()), room);
        AssertSheet(ada.Waits(0.2), ada.Referee);
    }

    [Fact]
    public void Who_comes_later_to_a_game_of_spades_reads_the_same_bags_as_the_others()
    {
        using var world = new World(players: 2);
        var ada = world.Player.JoinsTable(GAME_TYPES.SPADES);
        ada.HurriesUntil(() => ada.Ask(() => ScoreController.Instance.LastFinishedRound?[0].SpadesBags) > 0);

        var bora = world.Players[1].Follows(ada);

        Assert.Equal(Bags(ada), Bags(bora));

        static List<string> Bags(TestPlayer player) => [.. player.Presses("Scoreboard").Waits(0.5).Texts.Where(text => text.StartsWith("bags"))];
    }

    [Fact]
    public void Partners_who_win_the_pot_each_see_their_half_also_a_latecomer_and_are_paid_it()
    {
        using var world = new World(players: 2, seed: 1);
        var ada = world.Player.InLobby();
        world.Server.Get<GameTables>().Dealer = new CardSteps.StackedDeck(() => 1, trumpBonus: 13);
        ada.JoinsTable(GAME_TYPES.SPADES);
        // With the last trick the pot comes too late: it is paid at once.
        ada.HurriesUntil(() =>
            ada.TableState == GameHUD.GAME_STATES.IN_GAME && ada.Referee is { IsFinished: false } && ada.All<AnimatedJackpotController>().Any());
        var (referee, before, potsBefore) = (ada.Referee, ChipsBySeat(ada), PotsBySeat(ada));

        Assert.Equal(["250", "250"], Texts(ada.Engine.Root, "PotAmount"));
        Assert.Equal(["250", "250"], Texts(world.Players[1].Follows(ada).Waits(0.2).Engine.Root, "PotAmount"));

        ada.HurriesToEnd().Waits(0.5);
        var gains = ChipsBySeat(ada).Zip(before, (now, then) => now - then).ToList();
        Assert.Equal(4 * 100 + 500, gains.Sum());
        Assert.All(gains.Where((_, seat) => HasPot(referee, seat)), gain => Assert.True(gain is 250 or 450));
        Assert.Equal(potsBefore.Select((pots, seat) => pots + (HasPot(referee, seat) ? 1 : 0)), PotsBySeat(ada));

        ada.WaitsToRead("GAME_START.STARTING", 3);
        Assert.Empty(ada.All<AnimatedJackpotController>());
    }

    [Fact]
    public void When_the_winner_of_the_pot_has_left_only_the_next_one_shows_it()
    {
        using var world = new World();
        var (ada, luckySeat) = (world.Player.InLobby(), 2);
        world.Server.Get<GameTables>().Dealer = new CardSteps.StackedDeck(() => luckySeat, trumpBonus: 13);
        ada.JoinsTable(GAME_TYPES.SOLO).HurriesUntil(() => ada.All<AnimatedJackpotController>().Any());
        var room = ada.OnServer.Room!;

        luckySeat = room.SeatOf(ada.OnServer);
        room.Exit(room.Players.Single(player => room.SeatOf(player) == 2));
        ada.Waits(0.5);
        Assert.Empty(ada.All<AnimatedJackpotController>());
        ada.HurriesUntil(() => HasPot(ada.Referee!, ada.OnServer.Room!.SeatOf(ada.OnServer) - 1)).Waits(Pauses.FullTrick + 0.5);

        Assert.Single(ada.All<AnimatedJackpotController>());
    }

    static IEnumerable<Player> Seated(TestPlayer player) => player.World.Server.Get<GameTables>().Of(player.OnServer).Players.OfType<Player>();

    static long[] ChipsBySeat(TestPlayer player) => [.. Seated(player).Select(one => one.Profile.Chips)];

    /// <summary>As a profile tells them.</summary>
    static int[] PotsBySeat(TestPlayer player) => [.. Seated(player).Select(one =>
    {
        var profile = new SFSObject();
        player.World.Server.Get<Statistics>().Describe(one, profile);
        return profile.Int("totalJackpot");
    })];

    static long Amount(string text) => long.Parse(text.Replace(".", ""), System.Globalization.CultureInfo.InvariantCulture);

    static List<SFSObject> Seats(TableGame referee) => [.. referee.Snapshot(0).Array("playerGameStates").Objects];

    static bool HasPot(TableGame referee, int seatIndex) => Seats(referee)[seatIndex].Bool("hasPot");

    static List<int[]> Columns(TableGame referee) =>
        [.. Seats(referee).Select(seat => seat.Ints("scores")).Where(rounds => rounds.Length > 0)];

    /// <summary>In a game of pairs partners share a column.</summary>
    static int ColumnOf(TestPlayer player, int count) => (player.OnServer.Room!.SeatOf(player.OnServer) - 1) % count;

    static IEnumerable<string> Texts(SceneObject within, string name) =>
        within.AllInChildren<Label>().Where(label => label.Object.Name == name).Select(label => label.Text);

    static string Score(TestPlayer player, long score) => player.Ask(() => $"{Counter.Text(score)}");

    /// <summary>The finished rounds, the running one, and the totals.</summary>
    static void AssertSheet(TestPlayer player, TableGame referee)
    {
        var columns = Columns(referee);
        int[] cells =
        [
            .. Enumerable.Range(0, columns[0].Length + 1).SelectMany(round => columns.Select(rounds => rounds.ElementAtOrDefault(round))),
            .. columns.Select(rounds => rounds.Sum()),
        ];
        Assert.Equal(cells.Select(cell => Score(player, cell)), Texts(player.The<ScoreBoardTab>().Object, "Score"));
    }
}
