/*
 * Plays the horse race from the player's side: a test player enters a simulated world, bets, and
 * waits for a betting phase or race state, and the test then compares what the screen shows with
 * the balance and the race data. Network delay, server steps and directly delivered messages bring
 * about late, missing or malformed input. Many checks hang on when they are made, because a win
 * must stay hidden until the finish. The helpers at the end find a player's seat, read the board
 * of recent winners and hand a message to the client.
 */
using Tarvo.Game.MiniGames.Bets;
using Tarvo.Game.MiniGames.HorseRace;
using Tarvo.Game.MiniGames.HorseRace.Screens;
using Tarvo.Game.MiniGames.HorseRace.Track;
using Tarvo.Game.Rewards;
using Tarvo.Game.Server.Bus;
using Tarvo.Game.Shell;
using Tarvo.Game.Shell.Links;
using Tarvo.Game.Sounds;
using Tarvo.Game.Widgets;
using Tarvo.Protocol;
using static Tarvo.Game.MiniGames.HorseRace.RaceBoard;
using static Tarvo.Game.MiniGames.HorseRace.Track.HorseRaceManager;

namespace Tarvo.Tests.Game.MiniGames;

public class HorseRaceTests : WorldTest
{
    [Theory]
    [InlineData(MiniGameTypes.HORSE_RACE, 6)]
    [InlineData(MiniGameTypes.HORSE_RACE_8, 8)]
    public void Two_hundred_races_pay_the_odds_of_the_horse_that_was_seen_to_win_and_not_before(MiniGameTypes game, int horses)
    {
        // The stake is read once and used for all the rounds, so the sums below hold only while
        // the bet on offer stays the same as the balance moves.
        var player = world.Player.InLobby().Has(chips: 50_000_000).GoesToTheRaces(game);
        var (race, seat, stake) = (player.The<HorseRaceManager>(), SeatOf(player), player.The<BetController>().CurrentBetAmount);
        // The places are looked up once, and places[0] belongs to Horse1: indexes in this test
        // count from zero, the numbers on screen from one.
        var places = Enumerable.Range(1, horses).Select(horse => player.PlaceOf($"Horse{horse}")).ToArray();
        var (odds, winners) = (new float[horses], new List<int>());
        // Waiting for a result first lets the current race pass, so the first counted round begins
        // with an opening of bets that the listener has heard. Until then the odds are all zero.
        player.Do(() => HorseRaceChannels.OnHorseRaceBetsOpened.AddListener(e => odds = e.HorseOdds!)).WaitsFor(Phase.Result);
        player.PlaysRounds(200, () =>
        {
            // The bet moves on by one horse each round and starts again after the last. The stake
            // is subtracted before the press, so left is what the player must have once the bet is
            // taken.
            var (horse, left) = (winners.Count % horses, player.WaitsFor(Phase.InBet, frame: 2).Wealth.Chips - stake);
            // At the photo finish the balance and the seat must still show the amount without the
            // win; otherwise the screen would give away the result.
            player.PressesAt(places[horse]).WaitsFor(RaceState.PHOTO_FINISH, frame: 2);
            Assert.Equal((left, left), (player.ShownChips, seat.ShownChip));
            // The winner is taken from the positions on the track and not from a message, which
            // ties the payout to what the player could see.
            var winner = Enumerable.Range(0, horses).MaxBy(i => race.Field[i].Share);
            // The product is made in decimal and cut to whole chips: a stake of 500 at odds of 2.5
            // gives 1250. A lost bet adds nothing, since its stake is already gone from left.
            var win = winner == horse ? (long)(stake * (decimal)odds[horse]) : 0;
            winners.Add(winner + 1);
            Assert.True(player.WaitsFor(Phase.Result, frame: 0.8).Waits(0.05).Reads("HORSE_RACE.WINNER", winner + 1));
            Assert.Equal(win == 0, player.Reads("HORSE_RACE.RESULT_LOSE"));
            Assert.Equal((left + win, left + win), (player.Wealth.Chips, seat.ShownChip));
        });
        // Fails if any horse has not won in the 200 races.
        Assert.Equal(horses, winners.Distinct().Count());
        // The board holds the last ten winners, newest first, hence the reversal.
        Assert.Equal(winners.TakeLast(10).Reverse(), RecentWinners(player.WaitsFor(Phase.InBet)));
    }

    [Fact]
    public void A_race_fills_the_bar_of_the_player_who_has_bet_on_it()
    {
        var player = world.Player.GoesToTheRaces().BetsOn(1).WaitsFor(Phase.Result).Waits(2);
        // Read from the account, so the bar is compared with the data behind it. The check against
        // zero keeps an empty bar and an empty account from passing as a match.
        var filled = player.Ask(() => GameManager.Account!.Experience.FillAmount);
        Assert.NotEqual(0, filled);
        Assert.Equal(filled, player.The<ExperienceBar>().Object.AllInChildren<ProgressMeter>().Single().Value, 0.001);
    }

    [Fact]
    public void The_horse_that_gets_ahead_first_is_marked_from_the_start()
    {
        List<int> leaders = [];
        var player = world.Player.GoesToTheRaces();
        for (var races = 0; races < 3; races++)
        {
            leaders.Clear();
            // The same method of the same list is added and later removed. Such delegates compare
            // as equal, so the removal works without keeping a reference, and no race reports
            // twice.
            player.WaitsFor(Phase.InBet).The<HorseRaceManager>().OnWinnerChangedEvent += leaders.Add;
            // Small frames up to the start keep the first changes of leader from falling together
            // in one long step.
            player.WaitsFor(RaceState.RUN, frame: 0.01).WaitsFor(RaceState.PHOTO_FINISH).The<HorseRaceManager>().OnWinnerChangedEvent -= leaders.Add;
            // The first two reports must name the same horse. With fewer than two reports the
            // index fails, and the test with it.
            Assert.Equal(leaders[1], leaders[0]);
        }
    }

    [Fact]
    public void A_bet_in_the_last_moment_of_the_countdown_counts_on_a_distant_server()
    {
        var player = world.Player.GoesToTheRaces().WaitsFor(Phase.InBet);
        // Set only after the player has arrived, so that joining is not slowed.
        world.Network.Delay = 0.4;
        var (board, place) = (player.The<RaceBoard>(), player.PlaceOf("Horse1"));
        // The press comes 0.8 seconds after the countdown turns to 1, which leaves about 0.2
        // seconds, less than the network delay of 0.4. The bet therefore reaches the server after
        // the countdown seen by the player has run out, and must still count.
        player.WaitsUntil(() => board.CountdownText.Text == "1").Waits(0.8).PressesAt(place).Waits(1);
        Assert.Equal([1], SeatOf(player).PlayedHorseIds);
    }

    [Fact]
    public void Two_players_see_each_others_bets_and_the_same_race()
    {
        // This local world hides the inherited one, since two clients have to share a server.
        using var world = new World(players: 2);
        var (ada, bob) = (world.Players[0].GoesToTheRaces(), world.Players[1].GoesToTheRaces());
        // Horse 2 is bet on twice but appears once in the list below: the seat lists horses, not
        // single bets.
        ada.BetsOn(2, 5, 2).Waits(0.1);
        Assert.Equal([2, 5], SeatOf(ada, bob).PlayedHorseIds);

        ada.SendsEmoji("wink");
        Assert.True(SeatOf(ada, bob).Bubble.IsOn);

        ada.WaitsFor(Phase.Run).Waits(4);
        // Seats with ids up to 4 are held by computer players, and each of them must have bet by
        // now.
        Assert.All(ada.All<HorseRacePlayer>().Where(seat => seat.PlayerId <= 4), computer => Assert.NotEmpty(computer.PlayedHorseIds));
        var (hers, his) = (ada.The<HorseRaceManager>(), bob.The<HorseRaceManager>());
        // Both clients work out the positions for themselves, so a small difference is allowed.
        Assert.All(Enumerable.Range(0, 6), i => Assert.Equal(hers.Field[i].Share, his.Field[i].Share, 0.005));
        // Shows that the comparison was made in mid-race; at the start or finish all shares could
        // agree without proving anything.
        Assert.InRange(hers.Field[hers.CurrentWinnerHorse].Share, 0.3, 0.7);

        bob.WaitsFor(Phase.Result).Waits(0.5);
        Assert.True(bob.Reads("HORSE_RACE.WINNER", hers.CurrentWinnerHorse + 1));
        // Bob has not bet, so he is told the winner but not that he lost.
        Assert.False(bob.Reads("HORSE_RACE.RESULT_LOSE"));
    }

    [Fact]
    public void A_player_who_comes_in_mid_race_sees_its_end_and_is_not_told_the_winner_early()
    {
        using var world = new World(players: 2);
        // Bob waits with the menu already open, so that he can enter six seconds into Ada's race.
        var bob = world.Players[1].InLobby().Has(level: 30).Presses("LOBBY.MINI_GAMES");
        var ada = world.Players[0].GoesToTheRaces().BetsOn(1, 2, 3, 4, 5, 6).WaitsFor(Phase.Run).Waits(6);
        var race = bob.Presses("HORSE_RACE").WaitsFor(Menus.HorseRace).Waits(0.1).The<HorseRaceManager>();
        Assert.Equal([1, 2, 3, 4, 5, 6], SeatOf(ada, bob).PlayedHorseIds);
        // Ada has bet on every horse and is bound to win something, so a seat that showed her win
        // to the newcomer would differ here.
        Assert.Equal(SeatOf(ada).ShownChip, SeatOf(ada, bob).ShownChip);
        bob.Presses("Horse1").WaitsForToast("HORSE_RACE.RACE_INPROGRESS").Waits(1);
        Assert.All(Enumerable.Range(0, 6), i => Assert.Equal(ada.The<HorseRaceManager>().Field[i].Share, race.Field[i].Share, 0.005));

        ada.WaitsFor(RaceState.PHOTO_FINISH).Waits(0.1);
        Assert.Equal(RaceState.PHOTO_FINISH, race.State);
        // Ada's winner is read before Bob waits for the next betting phase, because arguments are
        // evaluated from left to right. Bob's board lists just the race whose end he saw.
        Assert.Equal([ada.The<HorseRaceManager>().CurrentWinnerHorse + 1], RecentWinners(bob.WaitsFor(Phase.InBet)));
    }

    [Fact]
    public void A_bet_keeps_the_player_from_door_store_and_video_from_the_press_until_the_result()
    {
        var player = world.Player.GoesToTheRaces().WaitsFor(Phase.InBet);
        // With this delay the first button is pressed while the bet is still unanswered, so the
        // lock has to begin with the press.
        world.Network.Delay = 0.5;
        player.Presses("Horse1");
        foreach (var button in (string[])["Back", "MoreChips", "WatchVideo"])
        {
            player.Presses(button).WaitsForToast("HORSE_RACE.CANT_LOGOUT");
            Assert.Equal(Menus.HorseRace, player.Ask(() => MenuManager.CurrentMenu));
        }
        player.WaitsFor(Phase.Result);
        // Each of the two sounds must have been played exactly once; Single fails on none as well
        // as on two.
        Assert.Single(player.Ask(() => AudioManager.Played), sound => sound == SOUNDS.MG_HR_LAST_CALL);
        Assert.Single(player.Ask(() => AudioManager.Played), sound => sound == SOUNDS.MG_HR_GATES_OPEN);
        // After the result the same video button works, and closing the video page leads back to a
        // race that still reaches its result.
        player.WatchesVideo().SitsThroughClaim().WaitsFor(Menus.VideoSeries).Presses("Close").WaitsFor(Phase.Result);
        Assert.Equal(player.Wealth.Chips, player.ShownChips);
        player.Presses("Back").WaitsFor(Menus.MainLobby);
    }

    [Theory]
    [InlineData("Ranking", Menus.MiniGamesLeaderboard)]
    [InlineData("MoreChips", Menus.Store)]
    [InlineData("TableChat", Menus.PublicChat)]
    [InlineData("InviteToSeat", Menus.ChallengeSend)]
    public void The_race_goes_on_under_what_the_player_opens(string button, Menus opens)
    {
        var player = world.Player.GoesToTheRaces().WaitsFor(Phase.Run).Presses(button).WaitsFor(opens).Presses("Close");
        Assert.False(player.WaitsFor(Phase.Result).Sees(opens));
    }

    [Fact]
    public void Too_few_chips_lead_to_the_store_and_a_refusal_says_why()
    {
        var player = world.Player.GoesToTheRaces();
        // Only the server's profile is emptied, so the first bet is refused with a message. Once
        // the player has 10 chips and 0.2 seconds have passed, the press leads to the store
        // instead.
        player.OnServer.Profile.Chips = 0;
        player.BetsOn(1).WaitsForToast("HORSE_RACE.NOT_ENOUGH_CHIP").Has(chips: 10).Waits(0.2).Presses("Horse1").WaitsFor(Menus.Store);
        Assert.Empty(SeatOf(player).PlayedHorseIds);
    }

    [Fact]
    public void Betting_goes_on_before_a_late_answer_and_after_a_changed_configuration()
    {
        var player = world.Player.GoesToTheRaces();
        world.Network.Delay = 4;
        var (before, stake) = (player.Wealth.Chips, player.The<BetController>().CurrentBetAmount);
        // The first two presses go out without waiting for an answer, and the third follows five
        // seconds later. All three stakes must be paid in the end.
        player.Presses("Horse1").Presses("Horse2").Waits(5).Presses("Horse3");
        world.Network.Delay = 0;
        Assert.Equal(before - 3 * stake, player.Waits(5).Wealth.Chips);

        player.OnServer.Room!.Set(new SFSVariable(RoomVariableNames.HORSE_RACE_CONFIG, new SFSObject().PutLongs("betAmounts", [70])));
        // Result code 2 is read as ConfigUpdated, so this refusal follows the new list of bets,
        // whose one amount, 70, must become the current bet.
        Hears(player.Waits(0.1), "makeBet", new SFSObject().PutText("playerDbId", $"{player.OnServer.Id}").PutShort("resultCode", 2));
        Assert.Equal(70, player.The<BetController>().CurrentBetAmount);
        player.WaitsFor(Phase.Result).Presses("Back").WaitsFor(Menus.MainLobby);
    }

    [Fact]
    public void New_bets_before_the_result_was_shown_let_the_player_go()
    {
        var player = world.Player.GoesToTheRaces().BetsOn(1, 2, 3, 4, 5, 6).WaitsFor(Phase.Run);
        // The opening was sent 2000 ms ago with 15000 ms to run, so 13 seconds are left to show.
        // It arrives in mid-run, before any result, and must still bring the balance up to date,
        // stop the looping sounds and unlock the way out.
        Hears(player, "betsOpened", new SFSObject().PutFloats("horseOdds", [2, 2]).PutInt("countdown", 15_000)
            .PutLong("sendTime", player.Ask(() => GameManager.ServerTime) - 2000));
        Assert.Equal("13", player.The<RaceBoard>().CountdownText.Text);
        Assert.Equal(player.Wealth.Chips, player.ShownChips);
        Assert.Empty(player.Ask(() => AudioManager.Looping));
        player.Presses("Back").WaitsFor(Menus.MainLobby);
    }

    [Fact]
    public void A_seat_has_its_win_after_the_window_stood_still_over_the_end_of_the_race()
    {
        // A stop of 20 seconds skips the steps in which the win would have been shown, yet balance
        // and seat must agree with the account by the next betting phase.
        var player = world.Player.GoesToTheRaces().BetsOn(1, 2, 3, 4, 5, 6).WaitsFor(Phase.Run).StandsStill(20).WaitsFor(Phase.InBet);
        Assert.Equal((player.Wealth.Chips, player.Wealth.Chips), (player.ShownChips, SeatOf(player).ShownChip));
    }

    [Fact]
    public void Bets_are_open_no_longer_than_they_can_be_after_a_stop_that_the_client_took_for_sleep()
    {
        const double stop = 20;
        var player = world.Player.GoesToTheRaces().WaitsFor(Phase.Run);
        // Network and server move on by 20 seconds without the player's client, which is then
        // behind them. The countdown at the next opening must still not exceed 15.
        world.Network.Step(stop);
        world.Server.Step(stop);
        player.WaitsFor(Phase.Run).WaitsFor(Phase.InBet);
        Assert.InRange(int.Parse(player.The<RaceBoard>().CountdownText.Text), 14, 15);
    }

    [Fact]
    public void Going_straight_into_another_room_leaves_the_old_race_behind()
    {
        var player = world.Player.GoesToTheRaces().WaitsFor(Phase.Run).Waits(2);
        // The request is sent without going back to the lobby first. A bet on horse 8 is possible
        // only in the new room, and neither old winners nor looping sounds may remain.
        player.Do(() => new JoinHorseRaceRequest(HorseRaceTypes.HORSE_RACE_8).Send()).WaitsFor(Phase.InBet).BetsOn(8);
        Assert.Equal([8], SeatOf(player).PlayedHorseIds);
        Assert.Empty(RecentWinners(player));
        Assert.Empty(player.Ask(() => AudioManager.Looping));
    }

    [Fact]
    public void A_race_with_malformed_data_ends_like_any_other()
    {
        var player = world.Player.GoesToTheRaces().BetsOn(1);
        var paths = new SFSArray();
        // Ten paths for six horses, with lengths from 0 to 9 and nothing but zeros.
        for (var i = 0; i < 10; i++) paths.Add(SFSValue.Of(SFSType.Floats, new float[i]));
        // Horse 9 does not exist in this race, and the message names no player.
        Hears(player, "makeBet", new SFSObject().PutInt("resultCode", 1).PutInt("horseId", 9).PutLong("betAmount", 5));
        Hears(player, "raceStarting", new SFSObject().PutInt("winnerHorseId", 77).PutArray("runPath", paths).PutArray("playersReward", []));
        Assert.Equal(0, player.Waits(1).The<HorseRaceManager>().Field[3].Share);
        player.WaitsFor(Phase.Result).Presses("Back").WaitsFor(Menus.MainLobby);
    }

    [Fact]
    public void A_running_race_tells_its_prize_nowhere()
    {
        // With a bet on each of the six horses one is sure to win, so the balance must rise at the
        // finish whichever horse comes first.
        var player = world.Player.GoesToTheRaces().BetsOn(1, 2, 3, 4, 5, 6).WaitsFor(Phase.Run);
        var chips = player.Wealth.Chips;
        Assert.Equal(chips, player.Waits(8).Wealth.Chips);
        Assert.True(player.WaitsFor(RaceState.PHOTO_FINISH).Waits(0.3).Wealth.Chips > chips);
        // The account already holds the win, but the player's own profile must still show the old
        // amount until the result is announced.
        Assert.True(player.LooksAt(player.OnServer).Reads(player.Amount(chips)));
        Assert.False(player.Reads(player.Amount(player.Wealth.Chips)));
        Assert.Equal(player.Wealth.Chips, player.WaitsFor(Phase.Result).Waits(0.1).ShownChips);
        Assert.True(player.Reads(player.Amount(player.Wealth.Chips)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_player_who_is_gone_in_mid_race_gets_the_win_at_its_finish(bool closesWindow)
    {
        var player = world.Player.GoesToTheRaces().BetsOn(1, 2, 3, 4, 5, 6).WaitsFor(Phase.Run);
        var chips = player.Wealth.Chips;
        Assert.True(player.Engine.Screen.KeepsAwake);
        // A restart and a lost connection have to end alike; only the lost connection leaves a
        // running client whose screen lock and sounds can be checked.
        if (closesWindow) player.Restarts();
        else
        {
            player.LosesConnection();
            Assert.False(player.Engine.Screen.KeepsAwake);
            Assert.Empty(player.Ask(() => AudioManager.Looping));
        }
        // Back in the lobby the race is still running on the server, so the balance is unchanged;
        // the win must follow within ten seconds.
        Assert.Equal(chips, player.InLobby().Ask(() => GameManager.Account!.Chip));
        Assert.True(player.Waits(10).Ask(() => GameManager.Account!.Chip) > chips);
    }

    [Fact]
    public void Bets_on_a_race_that_is_called_off_come_back_once()
    {
        var before = world.Player.InLobby().Wealth.Chips;
        var player = world.Player.GoesToTheRaces().BetsOn(1, 2);
        player.LosesConnection();
        // The stakes stay deducted until the refund is collected by hand.
        Assert.True(player.Wealth.Chips < before);
        player.OpensRewards().WaitsToRead("REWARD.HORSE_RACE_REFUND").Collects(REWARD_CLAIM_TYPES.HORSE_RACE_REFUND).SitsThroughClaim();
        Assert.Equal(before, player.Wealth.Chips);
        // A restart loads the rewards anew, which would bring back a refund that was only hidden
        // on the client.
        Assert.False(player.Restarts().InLobby().OpensRewards().Waits(1).Reads("REWARD.HORSE_RACE_REFUND"));
    }

    [Fact]
    public void Missions_and_links_lead_to_the_races_and_a_win_counts_only_at_the_finish()
    {
        // All other missions are held back, so that the count of unclaimed rewards below depends
        // on the two race missions alone.
        foreach (var kind in Enum.GetValues<MissionType>().Except([MissionType.PlayHorseRace, MissionType.WinHorseRace]))
            world.Server.Get<Tarvo.LocalServer.Economy.Missions>().Withhold(kind);
        var player = world.Player.InLobby().Has(level: 30).Do(() => SFSActions.Execute("""{"evt": "horse_race"}"""));
        player.WaitsFor(Menus.HorseRace).Presses("Back").WaitsFor(Menus.MainLobby).OpensMissions().Presses("PlayHorseRace/PLAIN.GO");
        player.WaitsFor(Menus.HorseRace).BetsOn(1, 2, 3, 4, 5, 6).WaitsFor(Phase.Run).Waits(1);
        // One second into the run, playing has earned its reward but winning has not, although
        // every horse is backed. A second reward here would reveal the win.
        Assert.Single(player.Ask(() => GameManager.Account!.GetUnclaimedRewardsByType(REWARD_CLAIM_TYPES.MISSION)));
        player.WaitsFor(Phase.Result).Presses("Back").WaitsFor(Menus.MainLobby).OpensMissions();
        player.Presses("PlayHorseRace/COLLECT").SitsThroughClaim().Presses("WinHorseRace/COLLECT").SitsThroughClaim();
    }

    [Fact]
    public void Only_the_furthest_path_reaches_the_finish()
    {
        // The numbers are positions, not steps. Each is divided by the furthest last position,
        // here 5, so the paths end at 4/5, 5/5 and 3/5, and times past 1 stay at the end. The
        // points of the second path lie at 1/3, 2/3 and 1, which gives 3/5 at 2/3; halfway between
        // 0.2 and 0.6 a range leaves room for smoothing.
        var curves = RunCurve.Of([[1, 2, 4], [1, 3, 5], [2, 2, 3]]);
        Assert.Equal([0.8f, 1, 0.6f], curves.Select(curve => curve.At(1.5f)));
        Assert.Equal(0.6, curves[1].At(2 / 3f), 0.001);
        Assert.InRange(curves[1].At(0.5f), 0.35, 0.45);
    }

    /// <summary>
    /// Finds the seat by the player's server id, on their own screen or on that of seenBy. The
    /// player must be seated there, or the result is null despite the exclamation mark.
    /// </summary>
    static HorseRacePlayer SeatOf(TestPlayer player, TestPlayer? seenBy = null) =>
        (seenBy ?? player).The<HorseRaceGameplay>().GetPlayerByDbId(player.OnServer.Id)!;

    /// <summary>
    /// The numbers are read only when the result is enumerated, so the player should not be moved
    /// on before the comparison.
    /// </summary>
    static IEnumerable<int> RecentWinners(TestPlayer player) =>
        player.The<RaceBoard>().Object.AllInChildren<WinnerHorseSetter>().Select(badge => badge.Number);

    /// <summary>
    /// Hands the message straight to the client's observer, past network and server. The server
    /// knows nothing of it and goes on with its own race.
    /// </summary>
    static void Hears(TestPlayer player, string command, SFSObject message) => player.Do(() => SFSObserver.ExecuteCmd(command, message));
}
