/*
 * Starts test servers at chosen moments and checks that days, weeks, seasons and pauses come out
 * right after the clock was put back and where summer time changes the length of a day. The tests
 * with a data file run several worlds one after another on it, and each world is disposed before
 * the next one opens the file, so the later world meets what was saved under another time. Other
 * tests step one world over midnight and read its countdowns through Ranking and SecondsLeft.
 * Refusals tries the things that have a daily pause and names those that were denied.
 */
using System.Globalization;
using Tarvo.LocalServer;
using Tarvo.LocalServer.Economy;
using Tarvo.LocalServer.Lobby;
using Tarvo.LocalServer.Teams;
using Tarvo.Protocol;
using static Tarvo.Protocol.Names.ServerZoneCmds;

namespace Tarvo.Tests.LocalServer;

/// <summary>A computer's clock can stand years ahead until somebody sets it right.</summary>
public sealed class ClockTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so no case sees the data file of another.
    /// </summary>
    readonly TempFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void After_the_clock_stood_ahead_nothing_waits_for_that_time()
    {
        var options = new ServerOptions { DataFile = folder.File("server.db") };
        using (var ahead = new ServerWorld(options: options, start: World.Start.AddYears(5)))
        {
            // The friendship is saved in the file. Refusals needs it in both worlds, because ada
            // sends chips to eve there.
            ahead.SignIn("eve").Befriend(ahead.SignIn());
            // Uses everything up five years ahead. It also proves that nothing is refused without
            // a change of the clock, so a refusal below can only come from the saved times.
            Assert.Equal("", Refusals(ahead));
        }

        using var corrected = new ServerWorld(options: options);
        Assert.Equal("", Refusals(corrected));
    }

    [Fact]
    public void A_clock_that_is_put_back_over_midnight_pays_no_second_daily_bonus()
    {
        var options = new ServerOptions { DataFile = folder.File("server.db") };
        // The runs are at 00:30, then 23:30 the evening before, then 01:00 and at last 00:30 a day
        // later. The spread makes an array at once, so each world has closed the file before the
        // next opens it.
        long[] chips = [.. new[] { 0.5, -0.5, 1, 24.5 }.Select(hoursAfterMidnight =>
        {
            using var world = new ServerWorld(options: options, start: World.Noon.AddHours(12 + hoursAfterMidnight));
            var ada = world.SignIn();
            ada.Ask(CLAIM_DAILY_REWARD);
            return ada.Player.Profile.Chips;
        })];

        // The first claim is paid. Going back to the old day and returning to the same new day
        // must both leave the chips alone, and only the next real day pays again.
        Assert.Equal((chips[0], chips[0], true), (chips[1], chips[2], chips[3] > chips[0]));
    }

    [Fact]
    public void A_clock_that_is_put_back_over_midnight_pays_the_prizes_of_a_ranking_once()
    {
        var options = new ServerOptions { DataFile = folder.File("server.db") };
        // Select is lazy: the four worlds run one by one while the assertion reads the counts.
        var prizes = new[] { -0.5, 0.5, -0.5, 0.5 }.Select(hoursAfterMidnight =>
        {
            using var world = new ServerWorld(options: options, start: World.Noon.AddHours(12 + hoursAfterMidnight));
            var ada = world.SignIn();
            // A win this large puts ada among the winners of the day, so a prize is due as soon as
            // that day is over.
            world.Server.Get<Leaderboards>().Won(ada.Player, LEADERBOARD_TYPES.DAILY, 1_000_000_000);
            return ada.Rewards.Count(reward => reward.Int("type2") == (int)REWARD_CLAIM_TYPES.LEADERBOARD);
        });

        // At 23:30 the day still runs, so there is no prize. At 00:30 there is one, and nobody
        // claims it. It is still the only one after the clock goes back and passes the same
        // midnight again.
        Assert.Equal([0, 1, 1, 1], prizes);
    }

    [Fact]
    public void A_clock_that_is_put_back_over_midnight_brings_no_mission_back()
    {
        var options = new ServerOptions { DataFile = folder.File("server.db") };
        // With a target of one and one mission a day, a single report completes all that a day
        // offers. Each further reward would therefore mean that a mission was handed out anew.
        var daily = new Mission(MissionType.PlayGame, Target: 1, [Product.Parse("7 CHIP")]);
        var rewards = new[] { -0.5, 0.5, -0.5, 0.5 }.Select(hoursAfterMidnight =>
        {
            using var world = new ServerWorld(options: options, start: World.Noon.AddHours(12 + hoursAfterMidnight));
            world.Server.Get<Missions>().Change(numbers => numbers with { Beginner = [], Daily = [daily], PerDay = 1 });
            var ada = world.SignIn();
            world.Server.Get<Missions>().Report(ada.Player, MissionType.PlayGame);
            world.Step();
            return ada.Rewards.Count(reward => reward.Int("type2") == (int)REWARD_CLAIM_TYPES.MISSION);
        });

        // Rewards stay unclaimed and add up: one from the old day and one from the new. Both days
        // then come again, but their missions are already done, so the count stays at two.
        Assert.Equal([1, 2, 2, 2], rewards);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(5 * 365 * 24)]
    public void After_the_clock_stood_ahead_a_ticket_is_still_good_and_a_chat_in_order(int hours)
    {
        // Three hours later it is 01:00 on Monday, so the shorter case already crosses into
        // another day and week. The longer one is five years ahead.
        var sunday = new DateTimeOffset(2030, 1, 13, 22, 0, 0, TimeSpan.Zero);
        var options = new ServerOptions { DataFile = folder.File("server.db") };
        using (var ahead = new ServerWorld(options: options, start: sunday.AddHours(hours)))
        {
            var ada = ahead.SignIn();
            ada.BuyTicket();
            ada.Ask(TEAM_CREATE_REQUEST, new SFSObject().PutText("n", "Turna"));
            ada.Ask(TEAM_MESSAGE_REQUEST, new SFSObject().PutText("m", "First"));
        }

        using var corrected = new ServerWorld(options: options, start: sunday);
        var again = corrected.SignIn();
        again.Ask(TEAM_MESSAGE_REQUEST, new SFSObject().PutText("m", "Second"));

        var hasTicket = again.Client.MySelf.Variable(UserVariableNames.KNOCKOUT) != null;
        var chat = again.Ask(TEAM_LOAD_CHAT_REQUEST, answer: TEAM_LOAD_CHAT_RESPONSE).Array("m").Objects;
        // Rows are sorted by their own time "d". "Second" is written at an earlier clock time than
        // "First" and must still get the larger value, or the chat would show them the wrong way
        // round.
        Assert.Equal((true, "Second"), (hasTicket, chat.OrderBy(row => row.Long("d")).Last().Text("m")));
    }

    [Fact]
    public void After_the_clock_stood_ahead_a_lost_ticket_makes_room_for_a_new_one_and_letters_have_their_answers()
    {
        var options = new ServerOptions { DataFile = folder.File("server.db") };
        using (var ahead = new ServerWorld(options: options, start: World.Start.AddHours(5)))
        {
            // With a single life, leaving one running game is enough to lose the ticket, which the
            // zero health below confirms.
            ahead.Server.Get<Knockout>().Change(numbers => numbers with { Lives = 1 });
            var ada = ahead.SignIn();
            ada.Ask(USER_FEEDBACK, new SFSObject().PutInt("subjectInt", 11).PutText("mail", "ada@example.org").PutText("message", "Hello"));
            ada.BuyTicket();
            ada.Ask(JOIN_KNOCKOUT_QUEUE);
            ahead.Until(() => ada.Player.Room is { IsPlaying: true }, []);
            ada.Ask(CUSTOM_LEAVE_ROOM, new SFSObject().PutBool("isPlaying", true));
            Assert.Equal(0, Ticket(ada)!.Int("health_count"));
        }

        using var corrected = new ServerWorld(options: options);
        // SignIn without a name brings back the same account as in the world before, whatever the
        // variable is called.
        var eve = corrected.SignIn();
        Assert.Null(Ticket(eve));
        Assert.Single(corrected.Server.Get<Support>().Answers(eve.Player));

        static SFSObject? Ticket(Visitor visitor) => visitor.Client.MySelf.Variable("knockout")?.Value.AsObject;
    }

    [Fact]
    public void A_season_ends_at_the_same_time_before_and_after_summer_time_begins()
    {
        var options = new ServerOptions { TimeZone = TimeZoneInfo.FindSystemTimeZoneById("Europe/Berlin") };
        // Summer time began in Berlin on 29 March 2020, between the two days. Distinct leaves one
        // value only if both servers give the same end to the millisecond; adding the offset of
        // the current day would make them an hour apart.
        Assert.Single(new[] { 28, 30 }.Select(EndSeenOn).Distinct());

        long EndSeenOn(int day)
        {
            using var world = new ServerWorld(options: options, start: new(2020, 3, day, 12, 0, 0, TimeSpan.Zero));
            world.Server.Get<Themes>().Change(numbers => numbers with { Seasons = [new("winter", 3, 20, TimeSpan.FromDays(31))] });
            return world.SignIn().Last(SET_GAME_SETTINGS)!.Object("clientTheme").Long("endDate");
        }
    }

    [Fact]
    public void A_day_begins_at_midnight_where_the_server_stands()
    {
        // In UTC it is 20:50 here. After the 15 minutes it is 00:05 in the server's zone, with
        // almost 24 hours to go, while a day counted in UTC would have less than three hours left.
        using var izmir = new World(start: new(2030, 1, 1, 23, 50, 0, TimeSpan.FromHours(3)));
        var ada = izmir.Player.InLobby().OpensRewards().Collects(REWARD_CLAIM_TYPES.LOYALTY_BONUS);
        ada.Presses("LoyaltyBonus/COLLECT").SitsThroughClaim().EscapesToLobby().OpensMissions();

        ada.Idles(TimeSpan.FromMinutes(15));

        Assert.Contains(ada.Texts, text => text.StartsWith("New missions in 23:"));
        ada.Presses("Missions/Close").OpensRewards().Collects(REWARD_CLAIM_TYPES.LOYALTY_BONUS).WaitsToRead("6,200");
    }

    [Theory]
    [InlineData("Europe/Istanbul", "2020-03-29", 24)]
    [InlineData("Europe/Berlin", "2020-03-29", 23)]
    [InlineData("Europe/Berlin", "2020-10-25", 25)]
    [InlineData("America/Havana", "2020-03-08", 23)] // it begins at one o'clock
    [InlineData("America/Havana", "2020-11-01", 25)] // it has two midnights
    [InlineData("Asia/Beirut", "2020-10-24", 25)] // at its end the clocks go back from midnight
    public void Countdowns_to_midnight_are_right_also_when_summer_time_begins_or_ends(string place, string date, int hours)
    {
        var zone = TimeZoneInfo.FindSystemTimeZoneById(place);
        // One minute before the day begins. The offset is taken for that evening, since the one of
        // the day itself may differ.
        var evening = DateTime.Parse(date, CultureInfo.InvariantCulture).AddMinutes(-1);
        using var world = new ServerWorld(options: new() { TimeZone = zone }, start: new(evening, zone.GetUtcOffset(evening)));
        var eve = world.SignIn("eve");

        world.Step(120);
        // The first step ends one minute into the day, so a day of 23 hours has 82,740 seconds
        // left. The tolerance covers the time that signing in and asking take.
        Assert.Equal(hours * 3600 - 60, SecondsLeft(world, LEADERBOARD_TYPES.DAILY), tolerance: 5);

        // Signing in brings SET_GAME_SETTINGS too, so what eve has heard so far must go before the
        // messages of a new day are counted. The rankings are asked for by another visitor.
        eve.Heard.Clear();
        // Ends one minute before the next midnight. In Havana in November this passes the second
        // midnight of the same day, which must not count as a new day.
        world.Step(hours * 3600 - 120);
        Assert.DoesNotContain(eve.Heard, IsNewDay);
        world.Step(120);
        var yesterday = DateTimeOffset.FromUnixTimeMilliseconds(Ranking(world, LEADERBOARD_TYPES.DAILY).Long("lastLeaderBoardDate"));
        Assert.Equal(date, FormattableString.Invariant($"{TimeZoneInfo.ConvertTime(yesterday, zone):yyyy-MM-dd}"));
        world.Step(2 * 3600);
        Assert.Single(eve.Heard, IsNewDay);
        // The following day has 24 hours again, of which two hours and one minute are gone.
        Assert.Equal(22 * 3600 - 60, SecondsLeft(world, LEADERBOARD_TYPES.DAILY), tolerance: 5);

        static bool IsNewDay(SFSEvent e) => Equals(e["cmd"], SET_GAME_SETTINGS);
    }

    [Fact]
    public void Weeks_begin_on_monday_where_the_server_stands()
    {
        var sunday = new DateTimeOffset(2030, 1, 13, 23, 59, 0, TimeSpan.FromHours(3));
        using var world = new ServerWorld(start: sunday);
        Assert.Equal(60, SecondsLeft(world, LEADERBOARD_TYPES.WEEKLY), tolerance: 5);
        world.Step(70);
        // Ten seconds into Monday, a full week less those ten seconds remains.
        Assert.Equal(7 * 86_400 - 10, SecondsLeft(world, LEADERBOARD_TYPES.WEEKLY), tolerance: 5);
    }

    static double SecondsLeft(ServerWorld world, LEADERBOARD_TYPES board) => Ranking(world, board).Long("remainingTime") / 1000d;

    static SFSObject Ranking(ServerWorld world, LEADERBOARD_TYPES board) =>
        world.SignIn().Ask(GET_LEADER_BOARD, new SFSObject().PutInt("type", (int)board), SET_LEADER_BOARD)!;

    /// <summary>What a player can't do on the first visit of a day. Afterwards all of it has its pause.</summary>
    static string Refusals(ServerWorld world)
    {
        // The order matters: ada must have joined a team before she can ask it for help. Each try
        // is carried out while the array is built, and a denied one does not stop the rest.
        Visitor ada = world.SignIn(), eve = world.SignIn("eve");
        var team = world.Server.Get<TeamRegister>().All.First(team => !team.IsPrivate);
        (string Name, bool IsDone)[] tries =
        [
            ("daily bonus", Gains(CLAIM_DAILY_REWARD)),
            ("wheel", ada.Ask(RUN_FORTUNE_WHEEL) != null),
            ("hidden chest", ada.Ask(CLAIM_LUCKY_CHEST,
                new SFSObject().PutInt("ty", (int)ChestTypes.HIDDEN_CHEST).PutInt("ot", (int)ChestOpenType.FREE)) != null),
            ("video", Gains(REWARDED_VIDEO_SERIES_REQUEST)),
            ("chips for a friend", ada.Ask(SEND_CHIP, new SFSObject().PutInt("tid", eve.Player.Id)) == null && eve.Rewards.Any()),
            ("football", ada.Ask(GET_FOOTBALL_BETS_CONFIG).Array("footballBets").Objects.Count(IsSoon) > 5),
            ("team", ada.Ask(TEAM_JOIN_REQUEST, new SFSObject().PutInt("t", team.Id), answer: TEAM_JOIN_RESPONSE).Int("r") == 0),
            ("name of the own team", Renames()),
            ("help from the team", ada.Ask(TEAM_CREATE_AID_REQUEST, answer: TEAM_CREATE_AID_RESPONSE).Int("r") == 0),
        ];
        // Clears up for the next call on the same file. If eve kept her rewards, the gift of chips
        // would seem to arrive even when it was refused, and ada could not join a team while still
        // in one.
        ada.Ask(CLAIM_FORTUNE_WHEEL);
        ada.Ask(TEAM_LEAVE_REQUEST);
        eve.Ask(CLAIM_REWARD, new SFSObject().PutInts("rewardIds", [.. eve.Rewards.Select(reward => reward.Int("id"))]));
        return string.Join(", ", tries.Where(it => !it.IsDone).Select(it => it.Name));

        bool Renames()
        {
            var can = world.SignIn("can");
            can.Ask(TEAM_CREATE_REQUEST, new SFSObject().PutText("n", "Turna"));
            // The day number makes the new name differ between two runs at different dates, so
            // each is a real change.
            var name = new SFSObject().PutText("n", $"Turna {world.Server.Clock.Day}");
            return can.Ask(TEAM_EDIT_REQUEST, name, answer: TEAM_EDIT_RESPONSE).Int("r") == (int)EDIT_TEAM_RESULT.SUCCESS;
        }

        bool Gains(string command)
        {
            // Judged by the balance, because a refused claim leaves the chips as they were.
            var before = ada.Player.Profile.Chips;
            ada.Ask(command);
            return ada.Player.Profile.Chips > before;
        }
    }

    /// <summary>
    /// Milliseconds, both ends excluded. Matches saved under a clock years ahead would be far
    /// beyond one day.
    /// </summary>
    static bool IsSoon(SFSObject match) => match.Long("betRemainingTime") is > 0 and < ServerClock.DayMs;
}
