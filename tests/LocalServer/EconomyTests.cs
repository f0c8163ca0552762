/*
 * Drives a whole game server through signed-in visitors and checks its economy: chips, money,
 * rewards, missions, levels, rankings and the numbers file. A test gets a fresh world and an empty
 * folder, signs somebody in, asks commands or lets the world's clock step, and then compares the
 * profile, the waiting rewards or the last answer heard. Tests that need other numbers either
 * change a service's numbers in the running server or replace the world by one that reads
 * economy.json from the folder. Those that need a restart also keep server.db there, so that
 * players outlive the world. A visitor belongs to the world that signed it in, so after a
 * replacement the tests sign in again.
 */
using System.Text;
using Tarvo.LocalServer;
using Tarvo.LocalServer.Economy;
using Tarvo.LocalServer.Economy.MiniGames;
using Tarvo.LocalServer.Teams;
using Tarvo.Protocol;
using Tarvo.Rules;
using static Tarvo.Protocol.Names.REWARD_CLAIM_TYPES;
using static Tarvo.Protocol.Names.ServerZoneCmds;

namespace Tarvo.Tests.LocalServer;

/// <summary>
/// xUnit makes a new instance for every test case, also for every InlineData row, so the fields
/// below are never shared between tests, and Dispose runs after each of them.
/// </summary>
public sealed class EconomyTests : IDisposable
{
    /// <summary>
    /// Outlives the worlds of a test: what one server leaves here, the next one finds.
    /// </summary>
    readonly TempFolder folder = new();
    readonly List<string> log = [];
    /// <summary>
    /// Not readonly, because Change and the restarts dispose it and put another in its place.
    /// </summary>
    ServerWorld world;

    public EconomyTests() => world = new(start: World.Noon); // no ranking ends while they play

    /// <summary>
    /// The world goes first, since its server may still use a data file in the folder.
    /// </summary>
    public void Dispose()
    {
        world.Dispose();
        folder.Dispose();
    }

    /// <summary>
    /// The index picks from the game's list of stakes. Index 0 comes to 100 chips in the tests that
    /// count on it, but to 1000 for a scratch card; -1 lies outside the list on purpose.
    /// </summary>
    static SFSObject Stake(int index = 0) => new SFSObject().PutInt("configIndex", 1).PutInt("betIndex", index).PutInt("t", 0);

    /// <summary>
    /// Adds a list with a single bet to the usual stake, as the dice game expects it. Option and
    /// count go in unchecked, so that a test can also send impossible ones.
    /// </summary>
    static SFSObject Chip(int option, int count) =>
        Stake().PutArray("b", new SFSArray().AddObject(new SFSObject().PutInt("bi", 0).PutInt("bo", option).PutInt("c", count)));

    /// <summary>Starts a server with other numbers.</summary>
    void Change(string numbers)
    {
        var file = folder.File("economy.json");
        File.WriteAllText(file, numbers);
        // The old world ends before the new one is built. If the server refuses the numbers, the
        // constructor throws and the field keeps the disposed world, which Dispose then disposes
        // once more; ServerWorld has to bear that.
        world.Dispose();
        world = new(options: new ServerOptions { EconomyFile = file, Log = log.Add });
    }

    [Fact]
    public void What_is_sold_serves_only_who_bought_it()
    {
        // Goes into the JSON below twice, for the animated emojis and for the profile viewers.
        const string prices = """[{ "buys": "1 day EMOJI_GIF", "money": 1 }]""";
        // With two dollar signs only doubled braces insert a value, and single ones stay JSON. The
        // standard emojis have no price and so are free to use, and the empty welcome list keeps a
        // new player from being given what should be bought.
        Change($$"""
            { "Shop": { "features": [
                { "kind": "EMOJI_GIF", "places": [], "prices": {{prices}} },
                { "kind": "EMOJI_STANDARD", "places": [], "prices": [] },
                { "kind": "WHO_VIEW", "places": [], "prices": {{prices}} }] },
              "Belongings": { "welcome": [] } }
            """);
        var eve = world.SignIn();
        eve.Ask(CREATE_DYNAMIC_PRIVATE_GAME, new SFSObject().PutText("groupId", "private_1_500"));
        Assert.Null(eve.Player.Room);

        eve.SitDown("public_1_100");
        // The order matters: the free emoji goes first and the priced one second. If the second
        // were served too, it would be the last one heard.
        foreach (var emoji in new[] { "smile", "animated_joy" }) eve.Ask(ServerGameCmds.SEND_EMOJI, new SFSObject().PutText("bundleName", emoji));
        eve.Ask(GET_USER_PROFILE_VIEWERS, new SFSObject().PutInt("page", 1));

        // The last emoji heard is still the first one sent, and null means that the question for
        // viewers got no such answer at all.
        Assert.Equal(("smile", null), (eve.Last(ServerGameCmds.SEND_EMOJI).Text("bundleName"), eve.Last(GET_USER_PROFILE_VIEWERS)));
    }

    [Fact]
    public void Who_brought_a_friend_that_leaves_for_good_has_the_reward_without_the_name()
    {
        // Without this the code would be refused until enough games are played, and eve has played
        // none.
        world.Server.Get<Codes>().Change(numbers => numbers with { GamesFirst = 0 });
        Visitor ada = world.SignIn(), eve = world.SignIn("eve");
        var chips = ada.Player.Profile.Chips;
        eve.Ask(GENERIC_REDEEM_CODE, new SFSObject().PutText("code", Codes.CodeOf(ada.Player)));
        Assert.Contains(ada.Rewards, IsForFriend);

        eve.Ask(DELETE_USER, new SFSObject().PutText("r", "00001"));

        // The reward names the friend, so it may not go on waiting once the friend is deleted.
        // That the chips have grown shows that it was paid out and not just dropped.
        Assert.DoesNotContain(ada.Rewards, IsForFriend);
        Assert.True(ada.Player.Profile.Chips > chips);

        static bool IsForFriend(SFSObject reward) => reward.Int("type2") == (int)INVITE_CODE;
    }

    [Fact]
    public void A_scratch_card_pays_what_it_promises_to_the_last_chip()
    {
        // The factor 2.3 is chosen for its rounding: as a double, 2.3 * 100 is 229.99999999999997,
        // so cutting off the fraction would promise 229 and not 230.
        Change("""{ "ScratchCards": { "fields": 2, "cards": [{ "type": "GOLD_SCRATCHER", "price": 100, "pays": [2.3] }] } }""");
        var card = world.SignIn().Ask(GET_SCRATCH_N_WIN_CONFIG).Array("scratchCards").Objects.Single();
        Assert.Equal(230, card.Array("items").Objects.Single().Array("productItems").Objects.Single().Long("value2"));
    }

    [Fact]
    public void A_cherry_pays_on_every_reel()
    {
        const int cherry = 1;
        var ada = world.SignIn();
        // The answer to a spin gives places on this strip, not symbols, so the strip is needed to
        // look up what a reel shows.
        var strip = ada.Ask(GET_SLOT_MACHINE_CONFIG).Array("slots")!.IntLists.First();
        // ToList makes the 100 spins happen once. Left lazy, the query would spin again for each
        // of the two checks below.
        var spins = Enumerable.Range(0, 100).Select(_ => ada.Ask(RUN_SLOT_MACHINE, Stake()))
            .Where(spin => spin.Ints("itemsIndexes")!.Any(place => strip[place] == cherry)).ToList();

        // Assert.All passes on an empty list, so this makes sure that there was something to
        // check.
        Assert.NotEmpty(spins);
        Assert.All(spins, spin => Assert.True(spin.Float("m") >= 1));
    }

    /// <summary>
    /// The rows give the command, its ranking, the share of the stakes that should come back, and
    /// the multiple of the stake from which a prize counts as large. With 0, as for the flight,
    /// every play counts as large.
    /// </summary>
    [Theory]
    [InlineData(RUN_SLOT_MACHINE, LEADERBOARD_TYPES.SLOT_MACHINE, 0.95, 50)]
    [InlineData(RUN_PLINKO, LEADERBOARD_TYPES.PLINKO, 0.97, 10)]
    [InlineData(RUN_SCRATCH_N_WIN, LEADERBOARD_TYPES.SCRATCH_N_WIN, 0.9, 50)]
    [InlineData(RUN_DICE, LEADERBOARD_TYPES.DICE, 0.95, 1.9)] // fair dice, with the odds of an even sum rounded down
    [InlineData(RUN_AVIATOR, LEADERBOARD_TYPES.AVIATOR, 0.97, 0)]
    public void In_the_long_run_a_game_pays_back_what_the_house_edge_leaves_with_its_large_prizes_and_ranks_its_players(
        string command, LEADERBOARD_TYPES board, double back, double largePrize)
    {
        const int plays = 4000;
        var ada = world.SignIn();
        // Enough for the dearest case, 4000 plays at 1000 chips, even if nothing came back. The
        // balance is noted after this, so the gift doesn't count as profit.
        ada.Player.Earn(chips: 100_000_000);
        var before = ada.Player.Profile.Chips;
        var (stake, largeWins, mostRanked) = (command == RUN_SCRATCH_N_WIN ? 1000 : 100, 0, 0L);

        for (var i = 0; i < plays; i++)
        {
            // Dice needs a bet on an option, while the other games do with a plain stake.
            var play = ada.Ask(command, command == RUN_DICE ? Chip(option: 0, count: 1).PutInt("dt", 1) : Stake());
            if (play.Long("r") >= largePrize * stake) largeWins++;
            if (command == RUN_AVIATOR) Leave(ada, atMultiple: 1.5);
            var profit = ada.Player.Profile.Chips - before;
            // The ranking is asked just when the profit passes its highest mark so far, which
            // saves thousands of questions. It then has to show that profit to the chip.
            if (profit > mostRanked) Assert.Equal(profit, mostRanked = Ranked(ada, board));
            // Drops the messages of this play, which would otherwise pile up over 4000 rounds.
            ada.Heard.Clear();
        }

        // The balance shows wins less stakes, so the stakes are added back. Example: 4000 plays at
        // 100 stake 400,000; a balance 20,000 lower means that 380,000 were won, a share of 0.95.
        var won = ada.Player.Profile.Chips - before + plays * stake;
        // Luck still moves the result after 4000 plays, hence the wide margin of 0.2 on both
        // sides.
        Assert.InRange(won / (double)(plays * stake), back - 0.2, back + 0.2);
        Assert.True(largeWins >= 5, $"The large prize came {largeWins} times in {plays} plays");
        Assert.NotEqual(0, mostRanked);
        // At the end the ranking follows the present profit and not the peak. Somebody who was 900
        // ahead and is now 300 behind stands at 0, not at 900 or -300.
        Assert.Equal(Math.Max(0, ada.Player.Profile.Chips - before), Ranked(ada, board));
    }

    /// <summary>
    /// The answer comes under another command than the question, so Ask is told which one to wait
    /// for. The result is the visitor's own entry, not the list of the others.
    /// </summary>
    static long Ranked(Visitor visitor, LEADERBOARD_TYPES board) =>
        visitor.Ask(GET_LEADER_BOARD, new SFSObject().PutInt("type", (int)board), SET_LEADER_BOARD).Object("my").Long("chip");

    [Theory]
    [InlineData(LEADERBOARD_TYPES.HORSE_RACE)]
    [InlineData(LEADERBOARD_TYPES.FOOTBALL_BETS_ALL_TIME)]
    public void A_bet_that_is_decided_later_counts_in_the_ranking_less_what_was_staked(LEADERBOARD_TYPES board)
    {
        const double generous = -5; // one win is enough for a profit
        world.Server.Get<HorseRaces>().Change(numbers => numbers with { HouseEdge = generous });
        world.Server.Get<Football>().Change(numbers => numbers with { HouseEdge = generous });
        var ada = world.SignIn();
        var before = Wealth();
        if (board == LEADERBOARD_TYPES.HORSE_RACE) ada.Ask(HORSE_RACE_JOIN_ROOM);

        // Bets until one win makes up for all stakes so far. While there is no profit the ranking
        // must stay at 0, also when an earlier bet has already been lost.
        for (var bets = 0; Wealth() <= before; bets++)
        {
            Assert.True(bets < 100, "No bet has won");
            Assert.Equal(0, Ranked(ada, board));
            if (board == LEADERBOARD_TYPES.HORSE_RACE) ada.Ask(HORSE_RACE_MAKE_BET, new SFSObject().PutInt("horseId", 1));
            else
            {
                // Matches whose time for bets is over are still in the list, so the first open one
                // is taken, anew for each bet.
                var match = ada.Ask(GET_FOOTBALL_BETS_CONFIG).Array("footballBets").Objects
                    .First(match => match.Long("betRemainingTime") > 0);
                ada.Ask(MAKE_FOOTBALL_BET, Stake().PutInt("matchId", match.Int("id")).PutInt("betType", 1));
            }
            world.Step(board == LEADERBOARD_TYPES.HORSE_RACE ? 60 : 4000); // also a delayed match is over then
        }

        // The ranking holds the profit after all the stakes, those of the lost bets included, and
        // not the whole prize.
        Assert.Equal(Wealth() - before, Ranked(ada, board));

        // What football pays or gives back waits as a reward until it is collected, so the balance
        // alone would miss it. Other waiting rewards are left out, as they have nothing to do with
        // the bets.
        long Wealth() => ada.Player.Profile.Chips + ada.Rewards
            .Where(reward => (REWARD_CLAIM_TYPES)reward.Int("type2") is FOOTBALL_BETS_REWARD or FOOTBALL_BETS_REFUND)
            .Sum(reward => reward.Array("rewards").Objects.First().Long("value2"));
    }

    /// <summary>
    /// Solves multiple = 1 + 0.03 * t² for the seconds to wait: for 1.5 that is the root of 0.5 /
    /// 0.03, about 4.08. The clock is read after the step, so that the time sent is the moment of
    /// leaving. A flight that ended earlier is simply lost.
    /// </summary>
    void Leave(Visitor visitor, double atMultiple)
    {
        world.Step(Math.Sqrt((atMultiple - 1) / 0.03));
        visitor.Ask(EXIT_AVIATOR, new SFSObject().PutLong("et", world.Server.Clock.EpochMs));
    }

    [Fact]
    public void The_stake_of_a_flight_that_nobody_left_is_lost_and_no_restart_gives_it_back()
    {
        world.SignIn().Ask(RUN_AVIATOR, Stake());
        world.Step(3600);
        // An open stake is what a later start could give back, so after the flight none may be
        // left.
        Assert.Empty(world.Server.Get<Stakes>().Open);
    }

    [Fact]
    public void A_player_who_is_cut_off_in_a_flight_finds_the_stake_again()
    {
        var ada = world.SignIn();
        var flight = ada.Ask(RUN_AVIATOR, Stake());
        Assert.True(flight.Long("d") > 500);

        // The maintenance starts at once, while the flight is still under way. The hour that
        // follows is longer than the flight, so the stake would be gone if it were treated as an
        // ordinary loss.
        world.Server.Operator.StartMaintenance(TimeSpan.Zero);
        world.Step(3600);

        // Single also fails if the stake were given back twice.
        var refund = world.SignIn().Rewards.Single(reward => reward.Int("type2") == (int)REWARD_CLAIM_TYPES.MAINTENANCE_GIVEBACK);
        Assert.Equal(100, refund.Array("rewards").Objects.Single().Long("value2"));
    }

    [Fact]
    public void A_player_who_takes_off_again_before_the_answer_comes_pays_for_one_flight()
    {
        var ada = world.SignIn();
        // Send doesn't wait for an answer as Ask does, so both requests are on their way before
        // the world moves on.
        foreach (var _ in new[] { 1, 2 }) ada.Client.Send(new SFSRequest.Extension(RUN_AVIATOR, Stake()));
        world.Step();
        var flights = ada.Heard.Where(e => Equals(e["cmd"], RUN_AVIATOR)).Select(e => e.Get<SFSObject>("params").Float("m"));
        Assert.DoesNotContain(1, flights);

        var refund = ada.Rewards.Single(reward => reward.Int("type2") == (int)MAINTENANCE_GIVEBACK);
        // Both stakes of 100 were taken from the 500,000, and one of them waits as a reward, so in
        // the end one flight is paid for.
        Assert.Equal((500_000 - 200, 100), (ada.Player.Profile.Chips, refund.Array("rewards").Objects.Single().Long("value2")));
    }

    /// <summary>
    /// The chest and the way to pay matter for the lucky chest rows and stay at their defaults
    /// elsewhere.
    /// </summary>
    [Theory]
    [InlineData(CLAIM_DAILY_REWARD)]
    [InlineData(CLAIM_LUCKY_CHEST, ChestTypes.LUCKY_CHEST, ChestOpenType.TARVO_MONEY)]
    [InlineData(CLAIM_LUCKY_CHEST, ChestTypes.HIDDEN_CHEST, ChestOpenType.FREE)]
    [InlineData(GENERIC_REDEEM_CODE)]
    [InlineData(CLAIM_FORTUNE_WHEEL)]
    [InlineData(CLAIM_REWARD)]
    [InlineData(REWARDED_VIDEO_SERIES_REQUEST)]
    public void Asking_again_pays_nothing_more(string command, ChestTypes chest = default, ChestOpenType payment = default)
    {
        var ada = world.SignIn();
        // A wheel must have been turned before there is a prize to claim.
        if (command == CLAIM_FORTUNE_WHEEL) ada.Ask(RUN_FORTUNE_WHEEL);
        if (command == CLAIM_REWARD)
        {
            // Three new friends complete a mission, and its reward waits.
            foreach (var friend in new[] { "eve", "can", "ece" }) world.SignIn(friend).Befriend(ada);
        }
        // One request carries the fields of all these commands, and the tested one picks out its
        // own. The ids 1 to 50 are meant to cover the reward that waits, whichever number it has.
        var asked = new SFSObject().PutBool("isRewardedVideoWatched", false).PutText("code", "MERHABA")
            .PutInt("ty", (int)chest).PutInt("ot", (int)payment).PutInts("rewardIds", [.. Enumerable.Range(1, 50)]);

        ada.Ask(command, asked);
        var (chips, money) = (ada.Player.Profile.Chips, ada.Player.Profile.Money);
        // Makes sure that the first request did pay, or the comparison below would prove nothing.
        // The wheel is left out, since its prize need not be chips.
        Assert.True(command == CLAIM_FORTUNE_WHEEL || chips > 500_000);
        for (var i = 0; i < 5; i++) ada.Ask(command, asked);

        // Money is compared as well, so a repeated request may neither pay nor charge anything.
        Assert.Equal((chips, money), (ada.Player.Profile.Chips, ada.Player.Profile.Money));
    }

    [Fact]
    public void Rewards_that_nobody_collects_keep_no_player_out()
    {
        const int count = 4000;
        var visitor = world.SignIn();
        var player = visitor.Player;
        visitor.Quit();
        // The long text makes the rewards bulky: 4000 times 300 letters are 1.2 million, too much
        // to overlook if the sign-in had to carry them all.
        var details = new SFSObject().PutText("mission", new('m', 300));
        for (var i = 0; i < count; i++)
            world.Server.Get<Rewards>().Add(player, REWARD_CLAIM_TYPES.MISSION, [new(PRODUCT_TYPES.CHIP, 1)], details);

        var back = world.SignIn();

        // Part of the rewards may already be in the balance and part may still wait, so only the
        // sum is checked: 500,000 + 25,000 + 4000 = 529,000.
        var waiting = back.Rewards.Sum(reward => reward.Array("rewards").Objects.First().Long("value2"));
        Assert.Equal(500_000 + 25_000 + count, back.Player.Profile.Chips + waiting);
    }

    [Fact]
    public void A_new_day_brings_new_missions_and_the_next_reward_to_whoever_is_there()
    {
        var ada = world.SignIn();
        // Today's reward is taken first, so that a claimable one later can only be that of the
        // next day.
        ada.Ask(CLAIM_DAILY_REWARD, new SFSObject());
        var before = ada.Last(SET_ACCOUNT_DATA).Array("achievements").Objects.Select(mission => mission.Int("id")).ToList();
        Assert.False(Daily().Bool("isClaimable"));

        // A day and two seconds, while ada stays signed in: the news has to reach her without a
        // new sign-in.
        world.Step(86_402);
        world.Step();

        // The index counts from 0, so 1 is the second reward of the series.
        Assert.True(Daily() is var reward && reward.Bool("isClaimable") && reward.Int("loyaltyIndex") == 1);
        Assert.DoesNotContain(ada.Last(ADD_MISSION_RESPONSE).Int("id"), before);

        // Reads the variable anew at every call, so the same check works before and after
        // midnight.
        SFSObject Daily() => ada.Client.MySelf.Variable("rewards").Value.AsObject.Object("daily_reward")!;
    }

    /// <summary>
    /// The rows hit the least stake exactly, miss it by one, and meet it in the wrong game.
    /// </summary>
    [Theory]
    [InlineData(GAME_TYPES.OKEY_101, 500, true)]
    [InlineData(GAME_TYPES.OKEY_101, 499, false)]
    [InlineData(GAME_TYPES.SPADES, 500, false)]
    public void A_mission_may_ask_for_one_game_and_a_least_stake(GAME_TYPES game, int stake, bool counts)
    {
        var mission = new Mission(MissionType.PlayGame, Target: 1, [Product.Parse("7 CHIP")], Least: 500, Game: GAME_TYPES.OKEY_101);
        // With this as the sole mission, a mission reward can't come from anything else.
        world.Server.Get<Missions>().Change(numbers => numbers with { Beginner = [mission], Daily = [] });
        var ada = world.SignIn();

        world.Server.Get<Missions>().Report(ada.Player, MissionType.PlayGame, stake, game);
        world.Step();

        Assert.Equal(counts, ada.Rewards.Any(reward => reward.Int("type2") == (int)REWARD_CLAIM_TYPES.MISSION));
    }

    [Theory]
    [InlineData(MissionType.SpinFortuneWheel)]
    [InlineData(MissionType.SpinSpecialWheel)]
    public void A_mission_may_ask_for_chips_from_a_wheel(MissionType wheel)
    {
        Slice[] prizes = [new(Product.Parse("500 CHIP"), Percent: 100)];
        // Progress by amount counts the chips won and not the turns, so one prize of 500 reaches
        // the target of 500. Counted by turns it would stand at 1.
        var mission = new Mission(wheel, Target: 500, [Product.Parse("7 CHIP")], MissionProgressType.Amount);
        world.Server.Get<FortuneWheel>().Change(numbers => numbers with { Free = prizes, Special = prizes });
        world.Server.Get<Missions>().Change(numbers => numbers with { Beginner = [mission], Daily = [] });
        var ada = world.SignIn();

        // Both wheels turn in both cases, the free one with its claim and then the special one.
        // The mission has to take its chips from the wheel it names.
        foreach (var command in (string[])[RUN_FORTUNE_WHEEL, CLAIM_FORTUNE_WHEEL, RUN_FORTUNE_WHEEL_IAP]) ada.Ask(command);

        Assert.Contains(ada.Rewards, reward => reward.Int("type2") == (int)REWARD_CLAIM_TYPES.MISSION);
    }

    [Theory]
    [InlineData("beginner", "daily", 1)]
    [InlineData("daily", "beginner", 0)]
    public void A_finished_mission_is_not_paid_again_when_others_come_before_it_or_it_was_away(string list, string other, int id)
    {
        // Has no braces, so that an id can be put in front of it for the third start.
        const string played = """ "kind": "PlayGame", "target": 1, "rewards": ["7 CHIP"] """;
        const string won = """{ "id": 50, "kind": "WinGame", "target": 1, "rewards": ["7 CHIP"] }""";

        // Nobody collects the rewards, so the counts add up over the starts: 1 for the game
        // played, 2 with the game won, and still 2 when the first mission comes back in second
        // place. Its id there, 1 for a beginner and 0 for a daily mission, is the one under which
        // the server remembers it from the time without ids.
        Assert.Equal(1, Play($"{{ {played} }}")); // from before there were ids
        Assert.Equal(2, Play(won));
        Assert.Equal(2, Play($"{won}, {{ \"id\": {id}, {played} }}"));

        int Play(string missions)
        {
            var options = new ServerOptions { DataFile = folder.File("server.db"), EconomyFile = folder.File("economy.json") };
            File.WriteAllText(options.EconomyFile, $$"""{ "Missions": { "{{list}}": [{{missions}}], "{{other}}": [] } }""");
            world.Dispose();
            // Starts at the same noon each time with the same data file, so no new day comes
            // between that would renew the daily missions.
            world = new(options: options, start: World.Noon);
            var ada = world.SignIn();
            // Reports both kinds at every start, so a mission that was forgotten as finished would
            // be paid again here.
            foreach (var kind in new[] { MissionType.PlayGame, MissionType.WinGame }) world.Server.Get<Missions>().Report(ada.Player, kind);
            world.Step();
            return ada.Rewards.Count(reward => reward.Int("type2") == (int)MISSION);
        }
    }

    [Fact]
    public void A_race_that_is_still_run_when_the_game_ends_pays_and_counts_at_the_next_start()
    {
        var options = new ServerOptions { DataFile = folder.File("server.db") };
        Restart();
        var ada = world.SignIn();
        ada.Ask(HORSE_RACE_JOIN_ROOM);
        // A bet on each of the six horses makes sure of a win and costs 6 * 100 = 600.
        for (var horse = 1; horse <= 6; horse++) ada.Ask(HORSE_RACE_MAKE_BET, new SFSObject().PutInt("horseId", horse));
        world.Until(() => ada.Last(HORSE_RACE_STARTING) != null, [ada]);
        // The prize is already announced when the race starts, so it is known here before it is
        // paid.
        var prize = ada.Last(HORSE_RACE_STARTING).Array("playersReward").Objects
            .Single(reward => reward.Text("dbId") == $"{ada.Player.Id}").Long("reward");
        // The race is still run: the stakes are gone, but neither the prize nor the mission counts
        // yet.
        AssertHas(ada, chips: 500_000 - 600, missions: 0);

        Restart();
        AssertHas(world.SignIn(), chips: 500_000 - 600 + prize, missions: 1);
        // The second restart shows that the race was settled for good at the first and is not paid
        // again.
        Restart();
        AssertHas(world.SignIn(), chips: 500_000 - 600 + prize, missions: 1);

        void Restart()
        {
            world.Dispose();
            world = new(options: options);
            // The change lives in the running server and not in a file, so it is made again after
            // every start.
            world.Server.Get<Missions>().Change(numbers => numbers with
            {
                Beginner = [new Mission(MissionType.WinHorseRace, Target: 1, [Product.Parse("7 CHIP")])],
                Daily = [],
            });
        }

        static void AssertHas(Visitor visitor, long chips, int missions) => Assert.Equal(
            (chips, missions), (visitor.Player.Profile.Chips, visitor.Rewards.Count(reward => reward.Int("type2") == (int)MISSION)));
    }

    /// <summary>
    /// Both answers are refusals, and the code tells them apart: before seven days only the games
    /// are missing, after them the time is up.
    /// </summary>
    [Theory]
    [InlineData(6.9, REDEEM_INVITE_CODE_RESULTS.NOT_ENOUGH_COMPLETED_GAME)]
    [InlineData(7.1, REDEEM_INVITE_CODE_RESULTS.INSTALL_DAY_EXPIRED)]
    public void A_friends_code_counts_only_in_a_players_first_week(double days, REDEEM_INVITE_CODE_RESULTS result)
    {
        var (ada, eve) = (world.SignIn("ada"), world.SignIn("eve"));
        var code = $"REF{eve.Player.Id}";
        // Both are away while the days pass, so the time counts from the first sign-in and not
        // from time spent in the game.
        ada.Quit();
        eve.Quit();
        world.Step(days * 86_400);
        var answer = world.SignIn("ada").Ask(GENERIC_REDEEM_CODE, new SFSObject().PutText("code", code));

        Assert.Equal(result, (REDEEM_INVITE_CODE_RESULTS)answer.Int("resultCode"));
    }

    [Fact]
    public void Experience_beyond_a_level_counts_for_the_next()
    {
        var (player, levels) = (world.SignIn().Player, world.Server.Get<Levels>());
        levels.Change(numbers => numbers with { PerLevel = 100, Won = 30 });

        // Four wins at 30 make 120. Level 1 takes 100 of them, and the other 20 stay for level 2.
        for (var game = 0; game < 4; game++) levels.FinishedGame(player, hasWon: true);

        Assert.Equal((2, 20), (player.Profile.Level, player.Profile.Experience));
    }

    [Fact]
    public void A_level_takes_more_than_the_one_before_but_the_one_that_runs_takes_what_it_did_when_it_began()
    {
        var (ada, levels) = (world.SignIn(), world.Server.Get<Levels>());
        (ada.Player.Profile.Level, ada.Player.Profile.Experience) = (10, 190); // from a time when all levels took 200

        levels.FinishedGame(ada.Player, hasWon: true);
        // A win gives 50 here: 190 + 50 = 240, less the 200 that level 10 still takes, leaves 40.
        // Level 11 then asks for 11 * 200 = 2200.
        Assert.Equal((11, 40, 11 * 200), Progress());

        levels.Change(numbers => numbers with { PerLevel = 100 });
        levels.FinishedGame(ada.Player, hasWon: true);
        // By the new numbers level 11 would take 1100, but it had begun, so it keeps its 2200 and
        // just grows from 40 to 90.
        Assert.Equal((11, 90, 11 * 200), Progress());

        (int, long, long) Progress()
        {
            // The client learns of its progress through a variable, which needs a step of the
            // world to arrive.
            world.Step();
            var progress = ada.Client.MySelf.Variable("level_experience").Value.AsObject;
            return (ada.Player.Profile.Level, progress.Long("current_experience"), progress.Long("required_experience"));
        }
    }

    [Fact]
    public void A_client_that_lies_gets_nothing()
    {
        var ada = world.SignIn();
        // Moves on minute by minute, for two hours at most, until a match is being played. First
        // stops at the first hit, so no time passes after it and the match is still on.
        var match = Enumerable.Range(0, 120).Select(_ => PlayingMatchAMinuteLater()).First(match => match != null);
        Assert.Equal((int)MinigameResultcode.ConfigUpdated,
            ada.Ask(MAKE_FOOTBALL_BET, Stake().PutInt("matchId", match.Int("id")).PutInt("betType", 1)).Short("resultCode"));
        // Leaves 50 of the 500,000 chips, which also shows that the refused football bet cost
        // nothing.
        ada.Player.Pay(chips: 499_950);

        Assert.Equal(1, ada.Ask(RUN_SLOT_MACHINE, Stake()).Short("resultCode")); // a stake of 100 with 50 chips
        Assert.Equal(1, ada.Ask(RUN_SLOT_MACHINE, Stake(-1)).Short("resultCode"));
        // A negative count would turn the stake into a gift if it were simply subtracted.
        Assert.Equal(1, ada.Ask(RUN_DICE, Chip(option: 0, count: -5)).Short("resultCode"));
        Assert.Equal(1, ada.Ask(RUN_DICE, Chip(option: 99, count: 1)).Short("resultCode"));
        Assert.False(Buys(PRODUCT_TYPES.REMOVE_ADS, -1));
        Assert.False(Buys(PRODUCT_TYPES.CHIP, 0));
        ada.Ask(START_KNOCKOUT, new SFSObject().PutInt("betAmountIndex", 0));
        ada.Ask(UPDATE_AVATAR, new SFSObject().PutInt("avatarId", 30)); // not rented
        // No wheel was turned before, so there is nothing to claim.
        ada.Ask(CLAIM_FORTUNE_WHEEL, new SFSObject().PutBool("isShared", true));

        // Covers the requests above whose answers were not looked at: no chips or money have
        // moved, and the photo is still the default one.
        Assert.Equal((50, 500, "RESOURCE_Avatars/Default"), (ada.Player.Profile.Chips, ada.Player.Profile.Money, ada.Player.Profile.Photo));

        SFSObject? PlayingMatchAMinuteLater()
        {
            world.Step(60);
            return ada.Ask(GET_FOOTBALL_BETS_CONFIG).Array("footballBets").Objects
                .FirstOrDefault(match => match.Int("matchState") == (int)MATCH_STATE.PLAYING);
        }

        bool Buys(PRODUCT_TYPES kind, int index) =>
            ada.Ask(EXCHANGE_PRODUCT, new SFSObject().PutInt("type", (int)kind).PutInt("index", index)).Bool("isSuccess");
    }

    [Fact]
    public void An_own_file_changes_single_numbers()
    {
        // Numbers that the file leaves out keep their defaults: the daily reward is still 5000 and
        // gains 1000 for level 1. A list is replaced as a whole, so 7 is the one stake left.
        Change("""{ "DailyReward": { "perLevel": 1000 }, "Plinko": { "stakes": [7] } }""");
        var ada = world.SignIn();

        ada.Ask(CLAIM_DAILY_REWARD, new SFSObject());
        Assert.Equal(500_000 + 5000 + 1000, ada.Player.Profile.Chips);
        Assert.Equal([7L], ada.Ask(PLINKO_CONFIG_REQUEST).Longs("betAmounts"));
    }

    [Fact]
    public void Our_own_numbers_pass_the_checks_too()
    {
        using var numbers = new StreamReader(typeof(EconomyFile).Assembly.GetManifestResourceStream("Economy.json")!);
        // There is nothing to assert: the test fails if the server refuses its built-in numbers
        // when they come as an own file.
        Change(numbers.ReadToEnd());
    }

    /// <summary>
    /// The line breaks within the JSON are part of the cases, as they put the mistake on the line
    /// that the message must name. Lists count from 0 in the messages but lines from 1. The cases
    /// run from broken JSON over unknown names to values that can be read but make no sense, alone
    /// or together with others.
    /// </summary>
    [Theory]
    [InlineData("no JSON", "line 1: ")]
    [InlineData("{\n  \"Plinko\": { \"stakes\": [7, }\n}", "line 2: ")]
    [InlineData("""{ "Plinko": { "stakes": [7] }, "Plinko": { "bigWin": 5 } }""", "Duplicate property 'Plinko'")]
    [InlineData("{\n  \"Chests\": {},\n  \"Plinco\": {}\n}", "line 3: \"Plinco\" is no section")]
    [InlineData("{\n  // ours\n  \"Plinko\": { \"stakes\": \"many\" }\n}", "line 3: \"Plinko.stakes\" is unknown, or")]
    [InlineData("{ \"Plinko\": {\n \"stakez\": [7] } }", "line 2: \"Plinko.stakez\" is unknown, or")]
    [InlineData("""{ "Plinko": null }""", "line 1: \"Plinko\" needs its numbers")]
    [InlineData("{ \"Plinko\": { \"stakes\": [\n 5,\n -7 ] } }", "line 3: \"Plinko.stakes[1]\" can't be less than nothing")]
    [InlineData("{ \"Plinko\": {\n \"houseEdge\": 0.9 } }", "line 2: \"Plinko.houseEdge\" can't be 0.9 with these prizes")]
    [InlineData("""{ "Dice": { "houseEdge": 1 } }""", "\"Dice.houseEdge\" must be less than 1")]
    [InlineData("""{ "HorseRaces": { "houseEdge": 1.5 } }""", "\"HorseRaces.houseEdge\" must be less than 1")]
    [InlineData("{ \"SlotMachine\": {\n \"strip\": [] } }", "line 2: \"SlotMachine.strip\" needs an item")]
    [InlineData("{ \"Chests\": {\n \"prizes\": [] } }", "line 2: \"Chests.prizes\" needs a prize that can come")]
    [InlineData("{ \"Chests\": { \"prizes\": [{ \"chance\": 1,\n \"products\": [\"5 CHIPS\"] }] } }",
        "line 2: \"Chests.prizes[0].products[0]\" is \"5 CHIPS\", which is no product")]
    [InlineData("{ \"FortuneWheel\": { \"every\": \"01:00:00\",\n \"free\": [{ \"prize\": \"1 CHIP\", \"percent\": 0 }] } }",
        "line 2: \"FortuneWheel.free\" needs a prize that can come")]
    [InlineData("{ \"Plinko\": { \"stakes\": [\n 5,\n 1000000000000 ] } }", "line 3: \"Plinko.stakes[1]\" is too large")]
    [InlineData("""{ "Plinko": { "slots": [1e30] } }""", "\"Plinko.slots[0]\" is too large")]
    [InlineData("""{ "Videos": { "reward": "9000000000000000000 CHIP" } }""", "\"Videos.reward\" is too large")]
    [InlineData("""{ "Belongings": { "welcome": ["100000 days WHO_VIEW"] } }""", "\"Belongings.welcome[0]\" is too large")]
    [InlineData("""{ "Themes": { "seasons": [{ "bundle": "winter", "month": 1, "day": 15, "length": "10000000.00:00:00" }] } }""",
        "\"Themes.seasons[0].length\" is too large")]
    [InlineData("""{ "Football": { "ahead": 2000000000 } }""", "\"Football.ahead\" can't be more than 100")]
    [InlineData("""{ "Avatars": { "free": 2000000000 } }""", "\"Avatars.free\" and \"rented\" must be less than 100 together")]
    [InlineData("""{ "ScratchCards": { "fields": 13 } }""", "\"ScratchCards.fields\" is more than a card can fill")]
    [InlineData("""{ "ChipGifts": { "gift": "2 TARVO_MONEY" } }""", "\"ChipGifts.gift\" can only be chips")]
    [InlineData("""{ "Videos": { "length": "00:01:00" } }""", "\"Videos.length\" can't be more than the 10 seconds")]
    [InlineData("""{ "HorseRaces": { "pause": "00:00:00" } }""", "\"HorseRaces.pause\" can't be less than the 3 seconds")]
    [InlineData("""{ "Gifts": { "gifts": [{ "name": "tea", "price": "1 MEGAPHONE" }] } }""", "\"Gifts.gifts[0].price\" can only be chips or money")]
    [InlineData("""{ "Knockout": { "game": "OKEY_51" } }""", "\"Knockout.game\" has no tables")]
    [InlineData("""{ "Knockout": { "lives": 0 } }""", "\"Knockout.lives\" must be at least 1")]
    [InlineData("""{ "Knockout": { "bets": [] } }""", "\"Knockout.bets\" needs a bet")]
    [InlineData("""{ "ScratchCards": { "cards": [] } }""", "\"ScratchCards.cards\" needs a card")]
    [InlineData("{ \"Missions\": { \"daily\": [\n"
        + "{ \"id\": 7, \"kind\": \"PlaySlot\", \"target\": 1, \"rewards\": [] },\n{ \"id\": 7, \"kind\": \"WinGame\", \"target\": 1, \"rewards\": [] }] } }",
        "line 3: \"Missions.daily[1]\" (WinGame) has the id 7 of daily[0] (PlaySlot)")]
    [InlineData("{ \"Missions\": { \"beginner\": [\n"
        + "{ \"kind\": \"PlaySlot\", \"target\": 1, \"rewards\": [] }, { \"id\": 7, \"kind\": \"WinGame\", \"target\": 1, \"rewards\": [] }] } }",
        "line 2: \"Missions.beginner[0]\" needs an \"id\"")]
    [InlineData("""{ "Levels": { "forVideo": 1000001 } }""", "\"Levels.forVideo\" can't be more than 1000000")]
    [InlineData("""{ "Levels": { "perLevel": 5 } }""", "\"Levels.perLevel\" must be more than a game gives")]
    public void A_server_does_not_start_with_a_mistake_in_its_own_file_and_says_where_it_is(string numbers, string expected)
    {
        // Throws wants exactly this type, so an error of the JSON reader or an overflow that slips
        // through unchanged fails the test.
        var e = Assert.Throws<InvalidDataException>(() => Change(numbers));

        Assert.Contains(expected, e.Message);
    }

    [Fact]
    public void An_own_file_in_another_encoding_is_refused_and_not_garbled()
    {
        var file = folder.File("economy.json");
        // In Latin-1 the Ç becomes the single byte C7, which in UTF-8 must be followed by a
        // continuation byte. Here a plain "a" follows, so the file can't be read as UTF-8.
        File.WriteAllText(file, """{ "Football": { "clubs": ["Çamlık", "Gümüşova"] } }""", Encoding.Latin1);

        var e = Assert.Throws<InvalidDataException>(() => new GameServer(new() { EconomyFile = file }));

        Assert.Contains("UTF-8", e.Message);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(7, 7)]
    public void No_team_of_computer_players_is_empty_whatever_its_size(int size, int teams)
    {
        Change($$"""{ "TeamRegister": { "computersInTeam": {{size}} } }""");
        var register = world.Server.Get<TeamRegister>();

        Assert.Equal(teams, register.All.Count);
        // Every team needs a leader among its own members, which an empty team could not have.
        // With size 0 there are no teams, and this passes without checking any.
        Assert.All(register.All, team => Assert.Contains(register.Members(team), team.IsLedBy));
        world.SignIn();
        // Lets the server run for a while with a player present, so that anything that stumbles
        // over the unusual sizes gets its chance to do so.
        world.Wait(120);
    }

    [Fact]
    public void A_player_who_has_begun_something_goes_on_when_there_are_fewer_prizes()
    {
        var options = new ServerOptions { DataFile = folder.File("server.db"), EconomyFile = folder.File("economy.json") };
        world.Dispose();
        File.WriteAllText(options.EconomyFile, """
            { "FortuneWheel": { "free": [{ "prize": "1 CHIP", "percent": 0 }, { "prize": "2 CHIP", "percent": 100 }] } }
            """);
        world = new(seed: 2, options, World.Noon);
        var ada = world.SignIn();
        // The prize at 0 percent can't come, so the wheel surely stops at index 1, a place that
        // the shorter list after the restart no longer has.
        Assert.Equal(1, ada.Ask(RUN_FORTUNE_WHEEL).Int("fortuneWheelIndex"));
        Assert.Equal(1, ada.Ask(ENDLESS_OPPORTUNITY_CHAIN).Int("s"));
        // Index 2 is likewise beyond the single bet that the next file leaves.
        ada.Ask(START_KNOCKOUT, new SFSObject().PutInt("betAmountIndex", 2));
        File.WriteAllText(options.EconomyFile, """
            {
                "FortuneWheel": { "free": [{ "prize": "7 CHIP", "percent": 100 }] },
                "OpportunityChain": { "steps": [{ "for": "Free", "rewards": ["7 CHIP"] }] },
                "Knockout": { "bets": [7] }
            }
            """);

        world.Dispose();
        // The same data file brings back the begun wheel, chain and knockout, now against lists
        // with one item each.
        world = new(seed: 2, options, World.Noon);
        ada = world.SignIn();
        var chips = ada.Player.Profile.Chips;
        ada.Ask(RUN_FORTUNE_WHEEL);
        ada.Ask(CLAIM_FORTUNE_WHEEL, new SFSObject().PutBool("isShared", false));
        ada.Ask(ENDLESS_OPPORTUNITY_CHAIN);

        // One 7 is from the wheel and the other from the chain: both fall back on what the new
        // file still offers.
        Assert.Equal(chips + 7 + 7, ada.Player.Profile.Chips);
        // The knockout goes on with the one bet left, 7, and its reward is eight times that, 56.
        Assert.Equal(7 * 8, ada.Client.MySelf.Variable("knockout").Value.AsObject.Long("reward_amount"));
    }
}
