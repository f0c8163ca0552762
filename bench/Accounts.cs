using System.Diagnostics;
using Tarvo.Harness;
using Tarvo.LocalServer;
using Tarvo.Protocol;
using Tarvo.Protocol.Names;
using Tarvo.Rules;
using static Tarvo.Protocol.Names.ServerZoneCmds;

namespace Tarvo.Bench;

/// <summary>A server with as many accounts as come together in a year. One in twenty has played this week.</summary>
public sealed class Accounts : IMeasurement
{
    const int Count = 100_000, OnceInRecent = 20, Visitors = 1000, Games = 10;

    public void Run(Report report)
    {
        var folder = Directory.CreateTempSubdirectory("tarvo-bench");
        try
        {
            var options = new ServerOptions { DataFile = Path.Combine(folder.FullName, "server.db") };
            Fill(options);
            report.Add("file", new FileInfo(options.DataFile).Length / 1e6, "MB");
            Measure(report, options);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>Lets two people play, the first of them long ago, and gives everybody else one of their accounts with other chips.</summary>
    static void Fill(ServerOptions options)
    {
        Play("once", World.Noon.AddDays(-40), _ => { });
        Play("now", World.Noon, recent =>
        {
            var database = recent.Server.Storage.Database;
            database.Run("CREATE TEMP TABLE copies (id INTEGER PRIMARY KEY, original INTEGER)");
            database.Run("""
                WITH RECURSIVE number(id) AS (SELECT 1 UNION ALL SELECT id + 1 FROM number LIMIT $1)
                INSERT INTO copies SELECT $3 + id, CASE WHEN id % $2 = 0 THEN $3 ELSE $3 - 1 END FROM number
                """, Count, OnceInRecent, recent.Player.Id);
            database.Run("""
                INSERT INTO players SELECT id, 0 FROM copies;
                INSERT INTO state SELECT id, kind,
                    CASE kind WHEN 'Profile' THEN json_set(json, '$.Chips', 1 + abs(random()) % 10000000) ELSE json END
                    FROM copies CROSS JOIN state WHERE owner = original;
                """);
        });

        void Play(string device, DateTimeOffset day, Action<Guest> finish)
        {
            using var world = new World(players: 0, options: options, start: day);
            using var guest = new Guest(world, device);
            for (var game = 0; game < Games; game++) guest.Play(GAME_TYPES.SOLO);
            finish(guest);
        }
    }

    static void Measure(Report report, ServerOptions options)
    {
        var before = Memory();
        var clock = Stopwatch.StartNew();
        using var world = new World(players: 0, options: options, start: World.Noon.AddHours(3));
        using var guest = new Guest(world, "now");
        report.Add("sign-in-after-restart", clock.Elapsed.TotalSeconds, "s");
        report.Add("memory", Memory() - before, "MB");

        foreach (var board in new[] { LEADERBOARD_TYPES.RICHY, LEADERBOARD_TYPES.WEEKLY })
            Time($"ranking-{board}".ToLowerInvariant(), GET_LEADER_BOARD, new SFSObject().PutInt("type", (int)board).PutInt("pageSize", 50));
        Time("profile", GET_USER_PROFILE, new SFSObject().PutInt("dbId", guest.Player.Id));

        clock.Restart();
        new Guest(world, "somebody").Ask(DELETE_USER, new SFSObject().PutText("r", "00001"));
        report.Add("deletion", clock.Elapsed.TotalMilliseconds, "ms");

        clock.Restart();
        world.Server.Operator.Run("news feed Tonight: Double cups");
        world.Step();
        report.Add("news", clock.Elapsed.TotalMilliseconds, "ms");

        before = Memory();
        for (var number = 0; number < Visitors; number++) new Guest(world, $"visitor {number}").SignOut();
        report.Add($"memory-of-{Visitors}-visitors", Memory() - before, "MB");
        for (var minute = 0; minute < 90; minute++) guest.Wait(60);
        report.Add("memory-when-they-have-left", Memory() - before, "MB");

        void Time(string figure, string command, SFSObject parameters) => report.Time(figure, () => guest.Ask(command, parameters), times: 20);
    }

    static double Memory() => GC.GetTotalMemory(forceFullCollection: true) / 1e6;
}
