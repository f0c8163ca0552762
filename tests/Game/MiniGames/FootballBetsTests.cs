/*
 * Bets on football matches through a simulated player and compares the rows, the shown balance and
 * the wealth with what the server holds. A bet starts with a press on an outcome, passes a
 * question that can be switched off, and is later settled, refunded or refused as the match goes
 * on. Idles moves time along to reach a kick-off or a result, and HearsOf puts a match into a
 * given state. Each test creates and disposes its own world, most of them through Calm, so no
 * match or balance carries over between tests.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.MiniGames.Bets;
using Tarvo.Game.MiniGames.FootballBets;
using Tarvo.Game.Shell;
using static Tarvo.Protocol.Names.FOOTBALL_BET_TYPE;

namespace Tarvo.Tests.Game.MiniGames;

public class FootballBetsTests
{
    const string MyBets = "FOOTBALL_BETS.MY_BETS";
    /// <summary>
    /// The stake the screen starts with. One press on More makes it 1.000, which some tests use to
    /// tell a kept stake from a fresh one.
    /// </summary>
    const long Stake = 500;

    [Fact]
    public void Two_hundred_bets_stand_on_the_rows_as_the_server_has_them()
    {
        using var world = Calm();
        var player = world.Player.OpensFixtures().Has(chips: 100_000_000);
        // The confirmed tick switches the question off, so the 200 presses below bet directly.
        // This first bet is paid before the balance is read, but still counts in the totals on the
        // rows.
        player.PressesOutcome(0, HOME).Presses("CheckBox").Presses("ARE_YOU_SURE.YES").Waits(0.3);
        var (chips, bet) = (player.ShownChips, 0);

        // The arguments are evaluated from left to right, so both use the same number before it is
        // raised. Five matches and three outcomes give 15 pairs, each met once in 15 bets.
        player.PlaysRounds(200, () => player.PressesOutcome(bet % 5, (FOOTBALL_BET_TYPE)(bet++ % 3)).Waits(0.1));

        Assert.Equal(chips - 200 * Stake, player.ShownChips);
        // A notification on the screen would add its own text and spoil the comparison of all
        // texts below.
        player.WaitsUntil(() => player.Ask(() => InGameNotification.Instance.Current) == null);
        var (counted, shown) = (player.Fixtures, player.Texts.ToArray());
        // Waits for fresh fixtures from the server. The texts must not change with them, which
        // shows that the client had counted its own bets correctly.
        player.WaitsUntil(() => player.Fixtures != counted);
        Assert.Equal(shown, player.Texts);
        // 200 bets give each of the 15 pairs 13, and five pairs one more. The opening bet lifts a
        // sixth pair to 14, so six read 14 × 500 = 7.000 and nine read 13 × 500 = 6.500.
        Assert.Equal((6, 9), (shown.Count(text => text == "7.000"), shown.Count(text => text == "6.500")));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_won_bet_is_shown_and_paid_once_whichever_screen_collects_it(bool onTheMatchList)
    {
        using var world = Calm();
        // Backing all three outcomes makes sure that exactly one bet wins, whatever the score
        // turns out to be.
        var player = world.Player.OpensFixtures().Backs(0, HOME, DRAW, AWAY).Presses(MyBets);
        var (match, chips) = (player.MatchRows.Single().MatchData!, player.Wealth.Chips);

        player.Idles(TimeSpan.FromMinutes(26)).WaitsToRead("FOOTBALL_BETS.REWARD_MESSAGE");
        var score = player.Texts.Single(text => text.Contains(" - ")).Split(" - ").Select(int.Parse).ToArray();
        // The score picks the odds, for example 2 - 1 those of HOME. The cast to long drops any
        // fraction, so odds of 2.25 would give 1125.
        var win = (long)(Stake * (decimal)match.OddsOf(score[0] > score[1] ? HOME : score[0] < score[1] ? AWAY : DRAW));
        // The reward is known by now but not collected, so the shown balance must still be the one
        // from before the match.
        Assert.Equal((win, chips), (player.MatchRows.Single().RewardData!.Rewards.Single().Value, player.ShownChips));

        if (onTheMatchList)
        {
            var collect = player.PlaceOf("COLLECT");
            // The place is remembered and pressed twice, so the second click lands even if the
            // button has gone; it must not pay again.
            player.PressesAt(collect).PressesAt(collect).SitsThroughClaim().WaitsToRead("FOOTBALL_BETS.COLLECTED");
            Assert.Equal(chips + win, player.ShownChips);
            player.Presses("Back").OpensRewards().Waits(1);
            // What was collected on the match list must not be offered once more among the
            // rewards.
            Assert.False(player.CanPress("FOOTBALL_BETS_REWARD/REWARD_CLAIM.COLLECT_BTN"));
        }
        else
        {
            player.Presses("Back").OpensRewards().Collects(REWARD_CLAIM_TYPES.FOOTBALL_BETS_REWARD).SitsThroughClaim().Presses("Close");
            player.OpensFixtures().Presses(MyBets).WaitsToRead("FOOTBALL_BETS.COLLECTED");
        }
        // A collected bet is gone after a restart, and the balance still holds the win exactly
        // once.
        player.Restarts().OpensFixtures().Presses(MyBets).WaitsToRead("FOOTBALL_BETS.NO_BET");
        Assert.Equal(chips + win, player.ShownChips);
    }

    [Fact]
    public void A_cancelled_match_leaves_the_list_and_gives_all_stakes_back()
    {
        using var world = Calm();
        var player = world.Player.OpensFixtures();
        // The id is kept because the row at index 0 will show another match once this one is
        // cancelled.
        var (id, chips) = (player.MatchRows[0].MatchData!.Id, player.Wealth.Chips);

        player.Backs(0, HOME, AWAY).HearsOf(0, MATCH_STATE.CANCELED).Waits(0.3);

        Assert.DoesNotContain(player.MatchRows, row => row.MatchData!.Id == id);
        player.Presses(MyBets).WaitsToRead("FOOTBALL_BETS.REFUND_MESSAGE").Presses("COLLECT").SitsThroughClaim();
        player.Idles(TimeSpan.FromMinutes(30));
        Assert.Single(player.MatchRows);
        // Both the shown and the real balance return to the figure from before the two bets, so no
        // stake is lost or given back twice.
        Assert.Equal((chips, chips), (player.ShownChips, player.Wealth.Chips));
    }

    [Fact]
    public void A_bet_on_a_match_that_was_cancelled_a_moment_ago_shows_the_matches_as_they_are_now_and_keeps_the_stake()
    {
        using var world = Calm();
        // More raises the stake to 1.000, so the last check can tell a kept stake from one that
        // fell back to 500.
        var player = world.Player.OpensFixtures().Presses("More").HearsOf(0, MATCH_STATE.CANCELED);

        player.Backs(0, HOME).WaitsForToast("MINI_GAMES.CONFIG_UPDATE").Backs(0, HOME).WaitsForToast("FOOTBALL_BETS.CLOSED");

        Assert.Equal(1_000, player.The<BetController>().CurrentBetAmount);
    }

    [Fact]
    public void A_click_on_a_match_that_is_cancelled_bets_on_none_that_moves_into_its_place()
    {
        using var world = Calm();
        var player = world.Player.OpensFixtures().PressesOutcome(0, HOME).Presses("CheckBox").Presses("ARE_YOU_SURE.YES").Waits(0.5);
        // Remembers the spot on the screen rather than the option, because the next match will
        // move under it.
        var (next, place) = (player.MatchRows[1].MatchData!.Id, player.PlaceOf(player.MatchRows[0].OptionOf(AWAY)));
        player.HearsOf(0, MATCH_STATE.CANCELED).WaitsUntil(() => player.MatchRows[0].MatchData!.Id == next);

        player.PressesAt(place).Waits(0.5);

        // Only the first bet is missing. A second stake would mean that the click had reached the
        // match which moved up; the refund is not in the balance, as nobody collected it.
        Assert.Equal(500_000 - Stake, player.Wealth.Chips);
    }

    [Theory]
    [InlineData(MATCH_STATE.DELAYED_BEFORE_STARTED, 0, true)]
    [InlineData(MATCH_STATE.DELAYED_AFTER_STARTED, 16, false)]
    public void A_delayed_match_says_so_and_is_settled_later(MATCH_STATE delay, int minute, bool takesBets)
    {
        using var world = Calm();
        // The first match kicks off at minute 15, so minute 0 lies before it and minute 16 after
        // it.
        var player = world.Player.OpensFixtures().Backs(0, HOME, DRAW, AWAY).Presses(MyBets).Idles(TimeSpan.FromMinutes(minute));
        var chips = player.Wealth.Chips;

        // The remaining minutes bring both cases to minute 30, past the planned kick-off. The
        // match delayed before its start still takes a bet there, the other does not.
        player.HearsOf(0, delay).Idles(TimeSpan.FromMinutes(30 - minute)).WaitsToRead($"FOOTBALL_BETS.STATE.{delay}").Backs(0, HOME);

        Assert.Equal(takesBets ? chips - Stake : chips, player.ShownChips);
        if (!takesBets) player.WaitsForToast("FOOTBALL_BETS.CLOSED");
        player.Idles(TimeSpan.FromMinutes(16)).WaitsToRead("FOOTBALL_BETS.REWARD_MESSAGE");
    }

    [Fact]
    public void The_server_delays_and_cancels_matches_by_itself()
    {
        // Calm sets this number to 0; here it is 1, so that trouble comes from the server without
        // HearsOf.
        using var world = EconomyWorld.With("""{ "Football": { "troubled": 1 } }""");
        var player = world.Player.OpensFixtures();
        HashSet<MATCH_STATE> seen = [];
        for (var look = 0; look < 40; look++)
        {
            var matches = player.Idles(TimeSpan.FromMinutes(5)).Fixtures.FootballBets;
            player.Do(() => seen.UnionWith(matches.Select(match => match.MatchState)));
        }
        // After 40 looks, five minutes apart, each state must have been seen except FINISHED,
        // which must not turn up among the fixtures.
        Assert.Equal(Enum.GetValues<MATCH_STATE>().Except([MATCH_STATE.FINISHED]), seen.Order());
    }

    [Fact]
    public void An_open_screen_keeps_the_chosen_stake_and_closes_a_match_at_its_kick_off()
    {
        using var world = Calm();
        // Half a minute before the kick-off at minute 15, so that the question can be open while
        // the match closes.
        var player = world.Player.OpensFixtures().Presses("More").Idles(TimeSpan.FromMinutes(14.5));
        var (first, chips) = (player.MatchRows[0], player.Wealth.Chips);

        player.PressesOutcome(0, HOME).WaitsUntil(() => player.Ask(() => !first.MatchData!.TakesBets)).Waits(0.1);
        // The question was asked in time but is answered too late, so the bet is refused.
        player.Presses("ARE_YOU_SURE.YES").WaitsForToast("FOOTBALL_BETS.CLOSED");

        Assert.True(player.Reads("FOOTBALL_BETS.STATE.PLAYING"));
        Assert.False(player.PressesAt(first.OptionOf(HOME).Rect.WorldPosition).Sees(Menus.AreYouSureBox));
        // One bet at the raised stake is the whole difference, so the refused one cost nothing and
        // the stake stayed at 1.000.
        Assert.Equal(chips - 1_000, player.Backs(1, HOME).ShownChips);
    }

    [Fact]
    public void The_question_before_a_bet_names_the_match()
    {
        using var world = Calm();
        var player = world.Player.OpensFixtures();
        var match = player.MatchRows[1].MatchData!;
        player.PressesOutcome(1, HOME).WaitsFor(Menus.AreYouSureBox).Waits(0.3);
        var teams = $"{match.HomeClub.Name} – {match.AwayClub.Name}\n";
        Assert.Contains(player.Texts, text => text.StartsWith(teams, StringComparison.Ordinal));
    }

    [Fact]
    public void Only_a_confirmed_tick_ends_the_asking_until_the_player_wants_it_back()
    {
        using var world = Calm();
        // Enough for four stakes, so the balance left at the end tells how many bets were made.
        var player = world.Player.OpensFixtures().Has(chips: 4 * Stake);

        player.PressesOutcome(0, HOME).Presses("ARE_YOU_SURE.YES").Waits(0.3);
        // A tick followed by NO neither bets nor counts, so the next press must ask again.
        player.PressesOutcome(0, HOME).Presses("CheckBox").Presses("ARE_YOU_SURE.NO");
        player.PressesOutcome(0, HOME).Presses("CheckBox").Presses("ARE_YOU_SURE.YES");
        player.PressesOutcome(0, DRAW).Waits(0.3);

        // The first, third and fourth presses each cost 500, which leaves one stake of the four.
        Assert.Equal((false, Stake), (player.Sees(Menus.AreYouSureBox), player.ShownChips));
        Assert.True(player.Presses("FOOTBALL_BETS.ASK_AGAIN").PressesOutcome(1, HOME).Sees(Menus.AreYouSureBox));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.6)]
    public void Once_nobody_asks_each_of_some_quick_clicks_adds_a_stake(double delay)
    {
        using var world = Calm();
        var player = world.Player.OpensFixtures();
        player.PressesOutcome(0, HOME).Presses("CheckBox").Presses("ARE_YOU_SURE.YES").Waits(0.5);
        world.Network.Delay = delay;
        // The spot is looked up once, so the three clicks can follow each other without waiting
        // for the button.
        var (place, chips) = (player.PlaceOf(player.MatchRows[0].OptionOf(HOME)), player.ShownChips);

        for (var click = 0; click < 3; click++) player.PressesAt(place).Waits(0.1);

        // At a delay of 0.6 the clicks all come before the first answer. Waiting 3.6 seconds gives
        // bets that wait for one another time to finish.
        Assert.Equal(chips - 3 * Stake, player.Waits(6 * delay).ShownChips);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_leaves_with_a_bet_that_still_waits_for_the_last_one_is_told(bool breaks)
    {
        using var world = Calm();
        var player = world.Player.OpensFixtures().PressesOutcome(0, HOME).Presses("CheckBox").Presses("ARE_YOU_SURE.YES").Waits(0.5);
        world.Network.Delay = 6;
        // The first bet is still unanswered when the second is pressed, so the second is held back
        // and has not been placed when the player leaves.
        player.PressesOutcome(0, HOME).Waits(0.2).PressesOutcome(1, HOME).Waits(5.5);

        if (breaks) world.Network.Links[0].Drop();
        else player.Presses("Back");
        // Set back only after the leaving, or the answer to the first bet could release the
        // second.
        world.Network.Delay = 0;

        player.WaitsFor(Menus.MainLobby).WaitsForToast("FOOTBALL_BETS.NOT_PLACED");
    }

    [Fact]
    public void The_top_tabs_rank_by_bets_and_by_chips()
    {
        using var world = Calm();
        var player = world.Player.OpensFixtures();
        var all = player.Fixtures.FootballBets;

        // The expected order is worked out from the fixtures; matches with equal figures keep
        // their order from that list.
        Assert.Equal(all.OrderByDescending(match => match.TotalBetCount).Take(6), Listed("FOOTBALL_BETS.TOP_MATCHES"));
        Assert.Equal(all.OrderByDescending(match => match.TotalBetAmount).Take(6), Listed("FOOTBALL_BETS.TOP_BETS"));

        IEnumerable<FootballBetDataModel?> Listed(string tab) => player.Presses(tab).Waits(0.2).MatchRows.Select(row => row.MatchData);
    }

    [Fact]
    public void Late_in_the_evening_the_next_matches_still_say_at_what_time_they_begin()
    {
        // 10.9 hours after noon is 22:54, so later kick-offs can fall on the next day.
        using var world = EconomyWorld.With("""{ "Football": { "troubled": 0 } }""", start: World.Noon.AddHours(10.9));
        var player = world.Player.OpensFixtures();
        foreach (var row in player.MatchRows)
            Assert.Contains(row.Object.AllInChildren<Label>(), label => label.Text == $"{row.MatchData!.MatchStartDateTime.ToLocalTime():HH:mm}");
    }

    [Theory, ClassData(typeof(AllMishaps))]
    public void The_player_gets_out_of_a_bet_that_goes_wrong_and_finds_what_the_server_took(Mishap mishap)
    {
        using var world = Calm();
        var player = world.Player.OpensFixtures();
        player.GetsOutAfter(mishap, () => player.Backs(0, HOME), () => new FootballBetsPlayRequest(99, 0, 0, HOME)).Has(chips: 500_000);

        player.OpensFixtures().Backs(1, DRAW).Presses(MyBets).Waits(0.2);

        // After a refusal or a changed configuration the server has not taken the first bet, so
        // only the second is listed. In the other mishaps it stands, and both matches appear.
        Assert.Equal(mishap is Mishap.Refusal or Mishap.ChangedConfiguration ? 1 : 2, player.MatchRows.Length);
    }

    [Fact]
    public void Without_chips_for_the_stake_an_outcome_leads_to_the_store()
    {
        using var world = Calm();
        world.Player.OpensFixtures().Has(chips: 50).PressesOutcome(0, AWAY)
            .WaitsFor(Menus.Store).WaitsToRead("FOOTBALL_BETS.INSUFFICIENT_CHIP");
    }

    [Fact]
    public void So_does_another_click_before_the_answer_to_the_bet_that_takes_the_last_chips()
    {
        using var world = Calm();
        var player = world.Player.OpensFixtures();
        // The balance is set after the question is switched off, so it covers exactly one more
        // bet.
        player.PressesOutcome(0, HOME).Presses("CheckBox").Presses("ARE_YOU_SURE.YES").Waits(0.5).Has(chips: Stake);
        world.Network.Delay = 0.6;

        var place = player.PlaceOf(player.MatchRows[0].OptionOf(HOME));
        // The clicks come 0.1 seconds apart, before the first answer, so the stake under way must
        // already count as spent.
        for (var click = 0; click < 3; click++) player.PressesAt(place).Waits(0.1);

        player.WaitsFor(Menus.Store).WaitsToRead("FOOTBALL_BETS.INSUFFICIENT_CHIP");
        Assert.Equal(0, player.Wealth.Chips);
    }

    /// <summary>All matches go as planned, and the next one kicks off in a quarter of an hour.</summary>
    static World Calm() => EconomyWorld.With("""{ "Football": { "troubled": 0 } }""", start: World.Noon);
}
