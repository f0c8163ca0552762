using Tarvo.LocalServer;
using Tarvo.LocalServer.Teams;
using Tarvo.Protocol;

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
        using (var ahead = new ServerWorld(options: options, years: 5))
        {
            ahead.SignIn("eve").Befriend(ahead.SignIn());
            Assert.Equal("", Refusals(ahead));
        }

        using var corrected = new ServerWorld(options: options);
        Assert.Equal("", Refusals(corrected));
    }

    /// <summary>What a player can't do on the first visit of a day. Afterwards all of it has its pause.</summary>
    static string Refusals(ServerWorld world)
    {
        Visitor ada = world.SignIn(), eve = world.SignIn("eve");
        var team = world.Server.Get<TeamRegister>().All.First(team => !team.IsPrivate);
        (string Name, bool IsDone)[] tries =
        [
            ("daily bonus", Gains("claim_daily_reward")),
            ("wheel", ada.Ask("run_fortune_wheel") != null),
            ("hidden chest", ada.Ask("lucky_chest", new SFSObject().PutInt("ty", 1).PutInt("ot", 2)) != null),
            ("video", Gains("srvs")),
            ("chips for a friend", ada.Ask("sendchip", new SFSObject().PutInt("tid", eve.Player.Id)) == null && eve.Rewards.Any()),
            ("football", ada.Ask("get_football_matches").Array("footballBets").Objects.Count(IsSoon) > 5),
            ("team", ada.Ask("ctj", new SFSObject().PutInt("t", team.Id), answer: "stj").Int("r") == 0),
            ("help from the team", ada.Ask("ctca", answer: "stca").Int("r") == 0),
        ];
        ada.Ask("claim_fortune_wheel");
        ada.Ask("ctl");
        eve.Ask("claim_reward", new SFSObject().PutInts("rewardIds", [.. eve.Rewards.Select(reward => reward.Int("id"))]));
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
