using Tarvo.Game.Tables.Messages;

namespace Tarvo.Game.Tables.Hud;

/// <summary>The scores of the running game: a row for each round, a column for each seat or pair of partners.</summary>
public sealed class ScoreController
{
    /// <summary>A message of the table changed the scores. It carries the finished rounds.</summary>
    public static readonly Channel<IReadOnlyList<RoundScore[]>> OnScoreUpdated = new("internal-scoreupdated");

    static readonly EngineLocal<ScoreController> instance = new(() => new());

    readonly List<RoundScore[]> finishedRounds = [];
    RoundScore[]? currentRoundScore;

    public static ScoreController Instance => instance.Value;

    public int ScoreCount => 4;
    public int RoundCount => 0;

    /// <summary>The number of the round in play or about to start.</summary>
    public int RoundIndex => finishedRounds.Count + 1;

    public RoundScore[] CurrentRoundScore => currentRoundScore ??= new RoundScore[ScoreCount];
    public RoundScore[]? LastFinishedRound => finishedRounds.LastOrDefault();
    public List<RoundScore[]> RoundScores => [.. finishedRounds, CurrentRoundScore];
    public RoundScore[] TotalScores => CurrentRoundScore;

    public void ResetCurrentScore() => currentRoundScore = null;
}
