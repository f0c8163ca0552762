using Tarvo.Rules;

namespace Tarvo.Bench;

/// <summary>
/// Whole card games between computer players: one is quick, and a hundred thousand of all kinds end without a refused move.
/// </summary>
public sealed class Batak : IMeasurement
{
    const int Games = 100_000;

    static readonly (GAME_TYPES Type, int Target)[] Kinds =
    [
        (GAME_TYPES.SOLO, 200),
        (GAME_TYPES.BIDDING, 51),
        (GAME_TYPES.PAIRED, 51),
        (GAME_TYPES.DISCARD, 51),
        (GAME_TYPES.GAME358, 20),
        (GAME_TYPES.SPADES, 300),
    ];

    public void Run(Report report)
    {
        foreach (var (type, target) in Kinds)
        {
            var seed = 0;
            report.Time($"{type}-{target}".ToLowerInvariant(), () => Play(type, target, seed++));
        }
        var moves = 0L;
        Parallel.For(0, Games, game =>
        {
            var (type, target) = Kinds[game % Kinds.Length];
            Interlocked.Add(ref moves, Play(type, target, game));
        });
        report.Add("clean-games", Games, "games");
        report.Add("moves-in-a-game", moves / (double)Games, "moves");
    }

    /// <summary>Plays a game to its end; a refused move throws.</summary>
    static int Play(GAME_TYPES type, int target, int seed)
    {
        var game = TableGames.Create(type, new TableRules { FinishMax = target, FinishMin = -target }, new Random(seed));
        game.Start();
        for (var moves = 0; ; moves++)
        {
            if (game.IsFinished) return moves;
            if (game.SeatToMove == 0) game.StartRound();
            game.Play(game.ComputerMove());
        }
    }
}
