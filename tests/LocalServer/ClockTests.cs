using Tarvo.LocalServer;
using Tarvo.LocalServer.Teams;
using Tarvo.Protocol;
using static Tarvo.Protocol.Names.ServerZoneCmds;

namespace Tarvo.Tests.LocalServer;

/// <summary>A computer's clock can stand years ahead until somebody sets it right.</summary>
public sealed class ClockTests : IDisposable
{
    readonly TempFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void After_the_clock_stood_ahead_nothing_waits_for_that_time()
    {
        var options = new ServerOptions { DataFile = folder.File("server.db") };
        using (var ahead = new ServerWorld(options: options, start: World.Start.AddYears(5)))
        {
            ahead.SignIn("eve").Befriend(ahead.SignIn());
            Assert.Equal("", Refusals(ahead));
        }

        using var corrected = new ServerWorld(options: options);
        Assert.Equal("", Refusals(corrected));
    }

    [Fact]
    public void A_day_begins_at_midnight_where_the_server_stands()
    {
        using var istanbul = new World(start: new(2030, 1, 1, 23, 50, 0, TimeSpan.FromHours(3)));
        var ada = istanbul.Player.InLobby().OpensRewards().Collects(REWARD_CLAIM_TYPES.LOYALTY_BONUS);
        ada.Presses("LoyaltyBonus/COLLECT").SitsThroughClaim();

        ada.Idles(TimeSpan.FromMinutes(15)).Collects(REWARD_CLAIM_TYPES.LOYALTY_BONUS).WaitsToRead("7.700");
    }

    [Theory]
    [InlineData(8)] // Tuesday
    [InlineData(12)] // Saturday
    public void Weeks_begin_on_monday_and_one_that_began_on_a_thursday_is_paid_once_and_keeps_its_tickets(int january)
    {
        var options = new ServerOptions { DataFile = folder.File("server.db") };
        var today = new DateTimeOffset(2030, 1, january, 12, 0, 0, TimeSpan.FromHours(3));
        using (var before = new ServerWorld(options: options, start: today))
        {
            var (ada, week) = (before.SignIn().Player.Id, before.Server.Clock.Day / 7);
            Store("Leaderboards.Winnings", $$"""{ "Chips": { "WEEKLY": { "{{week}}": 99000000 } }, "Paid": { "WEEKLY": {{week - 1}} } }""");
            Store("Knockout.Ticket", $$"""{ "Tournament": {{week}}, "Stage": 2, "Lives": 3 }""");

            void Store(string kind, string json) =>
                before.Server.Store.Database.Run("INSERT INTO state (owner, kind, json) VALUES ($1, $2, $3)", ada, kind, json);
        }

        using var world = new ServerWorld(options: options, start: today);
        Assert.Equal(2, world.SignIn().Client.MySelf.Variable("knockout").Value.AsObject.Int("knockout_index"));
        world.Step((new DateTimeOffset(2030, 1, 14, 0, 0, 1, today.Offset) - today).TotalSeconds);
        Assert.Equal(1, PrizesOfWeeks());
        var ranking = world.SignIn().Ask(
            GET_LEADER_BOARD, new SFSObject().PutInt("type", (int)LEADERBOARD_TYPES.WEEKLY), SET_LEADER_BOARD);
        Assert.Equal(7, ranking.Long("remainingTime") / (double)ServerClock.DayMs, tolerance: 0.001);
        world.Step(7 * 86_400);
        Assert.Equal(1, PrizesOfWeeks());

        int PrizesOfWeeks() => world.SignIn().Rewards.Count(reward => reward.Int("type2") == (int)REWARD_CLAIM_TYPES.LEADERBOARD
            && reward.Object("details").Int("type") == (int)LEADERBOARD_TYPES.WEEKLY);
    }

    /// <summary>What a player can't do on the first visit of a day. Afterwards all of it has its pause.</summary>
    static string Refusals(ServerWorld world)
    {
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
            ("help from the team", ada.Ask(TEAM_CREATE_AID_REQUEST, answer: TEAM_CREATE_AID_RESPONSE).Int("r") == 0),
        ];
        ada.Ask(CLAIM_FORTUNE_WHEEL);
        ada.Ask(TEAM_LEAVE_REQUEST);
        eve.Ask(CLAIM_REWARD, new SFSObject().PutInts("rewardIds", [.. eve.Rewards.Select(reward => reward.Int("id"))]));
        return string.Join(", ", tries.Where(it => !it.IsDone).Select(it => it.Name));

        bool Gains(string command)
        {
            var before = ada.Player.Profile.Chips;
            ada.Ask(command);
            return ada.Player.Profile.Chips > before;
        }
    }

    static bool IsSoon(SFSObject match) => match.Long("betRemainingTime") is > 0 and < ServerClock.DayMs;
}
