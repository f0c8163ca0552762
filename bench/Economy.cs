using Tarvo.Game.MiniGames.Bets;
using Tarvo.Harness;
using Tarvo.Harness.Steps;
using Tarvo.LocalServer.Tables;
using Tarvo.Protocol;
using Tarvo.Protocol.Names;
using Tarvo.Rules;
using static Tarvo.Protocol.Names.ServerZoneCmds;

namespace Tarvo.Bench;

/// <summary>What prices and prizes lead to, beside what they should: run it after a change of "Economy.json".</summary>
public sealed class Economy : IMeasurement
{
    const int Lives = 24, Days = 14, Nights = 160, GamesForPot = 20;

    /// <summary>Of an automatic run, from one spin to the next.</summary>
    const double SecondsOfSpin = 2.7;

    static readonly MiniGameTypes[] miniGames =
    [
        MiniGameTypes.SLOT_MACHINE, MiniGameTypes.SCRATCH_AND_WIN, MiniGameTypes.FOOTBALL_BETS, MiniGameTypes.PLINKO,
        MiniGameTypes.AVIATOR, MiniGameTypes.LUCKY_DICE, MiniGameTypes.HORSE_RACE,
    ];

    public void Run(Report report)
    {
        var lives = new[] { false, true }.SelectMany(spendsGems => Live(report, spendsGems)).ToList();
        var missions = lives.SelectMany(life => life.Missions).ToList();
        var dayOfMissions = missions.Average(day => day.Sum(ChipsOf));
        report.Add("missions-of-a-day", dayOfMissions, "chips");
        foreach (var press in lives.SelectMany(life => life.Presses).GroupBy(press => press.On, press => press.Chips))
            Judge(report, $"free-press-{press.Key}", press.Average(), "chips", 0, dayOfMissions);

        var stakes = miniGames.AsParallel().ToDictionary(game => game, ProposedStake);
        foreach (var (game, stake) in stakes) Judge(report, $"stake-{game}", stake, "chips", 250, 1000);

        var nights = Seeds.Run(Nights, SpinAllNight);
        var slots = missions.SelectMany(day => day).First(mission => mission.Int("type") == (int)MissionType.PlaySlot);
        var staked = slots.Long("target") * stakes[MiniGameTypes.SLOT_MACHINE];
        Judge(report, "slots-mission-costs", staked * nights.Average(night => night.LostShare), "chips", 0, ChipsOf(slots));
        Judge(report, "slots-night-gains", nights.Average(night => night.Gain), "chips", double.NegativeInfinity, 0);

        var tables = Seeds.Run(Lives, PlayForPots).SelectMany(games => games);
        foreach (var games in tables.GroupBy(game => (game.Game, game.Bet), game => game.HasPot ? 100.0 : 0))
            Judge(report, $"pot-{games.Key.Game}-{games.Key.Bet}", games.Average(), "% of games", 0, 10);
    }

    static void Judge(Report report, string figure, double value, string unit, double least, double most)
    {
        var aim = double.IsFinite(least) ? $"{least:0} to {most:0}" : $"at most {most:0}";
        var verdict = value >= least && value <= most ? "good" : "WRONG";
        report.Add(figure.ToLowerInvariant(), Math.Round(value, 1), $"{unit} ({verdict}: {aim})");
    }

    static List<Newcomer> Live(Report report, bool spendsGems)
    {
        var lives = Seeds.Run(Lives, seed =>
        {
            using var guest = new Guest(seed);
            var newcomer = new Newcomer(guest, spendsGems);
            for (var day = 0; day < Days; day++) newcomer.SpendDay();
            return newcomer;
        });
        var way = spendsGems ? "spending-gems" : "saving-gems";
        Judge(report, $"first-day-{way}", lives.Average(life => life.Evenings[0]), "chips", 700_000, 1_300_000);
        Judge(report, $"two-weeks-{way}", lives.Average(life => life.Evenings[^1]), "chips", 2_000_000, 4_000_000);
        return lives;
    }

    static long ChipsOf(SFSObject mission) => mission.Array("rewards")!.Objects
        .Where(reward => reward.Int("productType") == (int)PRODUCT_TYPES.CHIP).Sum(reward => reward.Long("value2"));

    /// <summary>On the real screen, to somebody new.</summary>
    static long ProposedStake(MiniGameTypes game)
    {
        using var world = new World();
        return world.Player.OpensMiniGame(game).Waits(1).All<BaseBetController>().First().CurrentBetAmount;
    }

    /// <summary>Ten hours of automatic slots at the lowest stake, with the levels that they bring.</summary>
    static (double Gain, double LostShare) SpinAllNight(int seed)
    {
        using var guest = new Guest(seed);
        guest.ClaimRewards();
        var before = guest.Chips;
        var stake = guest.Ask(GET_SLOT_MACHINE_CONFIG)!.Longs("betAmounts")![0];
        var spins = (int)(10 * 3600 / SecondsOfSpin);
        for (var spin = 0; spin < spins; spin++) guest.Ask(RUN_SLOT_MACHINE, new SFSObject().PutInt("configIndex", 1), SecondsOfSpin);
        var lost = before - guest.Chips;
        guest.ClaimRewards();
        return (guest.Chips - before, lost / (double)(spins * stake));
    }

    /// <summary>Short games, and long ones where the stakes are higher.</summary>
    static List<(GAME_TYPES Game, int Bet, bool HasPot)> PlayForPots(int seed)
    {
        using var guest = new Guest(seed);
        guest.Server.Operator.Set(guest.Player, chips: 1_000_000_000);
        return
        [
            .. from game in TableGames.All
               from bet in TableGroup.Bets[1..3]
               from _ in Enumerable.Range(0, GamesForPot)
               select (game, bet, guest.Play(game, bet).PotWinners.Count > 0),
        ];
    }
}
