namespace Tarvo.Rules;

/// <summary>What a table has agreed on: when its game ends, and what wins its pot.</summary>
public sealed record TableRules
{
    public GAME_FINISH_TYPE FinishType { get; init; }

    /// <summary>A total that reaches this ends the game.</summary>
    public int FinishMax { get; init; } = int.MaxValue;

    /// <summary>A total that falls to this ends the game too.</summary>
    public int FinishMin { get; init; } = int.MinValue;

    public int RoundCount { get; init; }

    /// <summary>Tricks in one round that win the pot; in Okey, finishes with an okey. By default nobody can.</summary>
    public int PotTrickCount { get; init; } = int.MaxValue;

    public bool OnlyGameWinnerWinsPot { get; init; }

    public bool EndsGame(int round, IEnumerable<int> totals) => FinishType == GAME_FINISH_TYPE.ROUND
        ? round >= RoundCount
        : totals.Any(total => total >= FinishMax || total <= FinishMin);
}
