using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Messages.Pisti;

namespace Tarvo.Game.Tables.Hud;

/// <summary>The scores of the running game: a row for each round, a column for each seat or pair of partners.</summary>
public sealed class ScoreController
{
    /// <summary>A message of the table changed the scores. It carries the finished rounds.</summary>
    public static readonly Channel<IReadOnlyList<RoundScore[]>> OnScoreUpdated = new("internal-scoreupdated");

    static readonly EngineLocal<ScoreController> instance = new(() => new());

    readonly Listening listening = new();
    RoundScore[][] finishedRounds = [];
    RoundScore[]? currentRoundScore;
    bool isRoundContinue;

    public static ScoreController Instance => instance.Value;

    public int ScoreCount => GameManager.CurrentGame is { } game ? game.PlayerCount / (game.IsPaired ? 2 : 1) : 0;
    public int RoundCount => GameManager.CurrentGame?.Config.RoundCount ?? 0;

    /// <summary>The number of the round in play or about to start.</summary>
    public int RoundIndex => finishedRounds.Length + 1;

    public RoundScore[] CurrentRoundScore => currentRoundScore ??= new RoundScore[ScoreCount];

    /// <summary>None before the first round has ended.</summary>
    public RoundScore[]? LastFinishedRound => finishedRounds.LastOrDefault();

    /// <summary>The finished rounds, and after them the one in play.</summary>
    public List<RoundScore[]> RoundScores =>
        isRoundContinue || finishedRounds.Length == 0 ? [.. finishedRounds, CurrentRoundScore] : [.. finishedRounds];

    public RoundScore[] TotalScores => RoundScores.Aggregate(new RoundScore[ScoreCount], (totals, round) =>
        [.. totals.Select((total, column) => total + round.ElementAtOrDefault(column))]);

    /// <summary>Starts with an empty sheet and follows the table's messages.</summary>
    public void Enable()
    {
        Disable();
        listening.To(TableChannels.OnFinishRound, OnFinishRound);
        // From now on other players may have the seats, so the scores of the last game are removed.
        listening.To(TableChannels.OnPrepareGameRoom, _ => Replace([], null));
        listening.To(TableChannels.OnStartNewGame, _ => Replace([], null));
        listening.To(TableChannels.OnStartNewRound, OnStartNewRound);
        listening.To(TableChannels.OnSyncGameState, OnSyncGameState);
        // The game reads the new score when it hears the same message.
        listening.First(PistiChannels.OnCollectCards, OnCollectCards);
    }

    public void Disable()
    {
        listening.Dispose();
        (isRoundContinue, finishedRounds, currentRoundScore) = (false, [], null);
    }

    void OnStartNewRound(StartNewRoundViewModel e)
    {
        (isRoundContinue, currentRoundScore) = (true, null);
        OnScoreUpdated.Execute(finishedRounds);
    }

    void OnFinishRound(BaseOfFinishRoundViewModel e)
    {
        if (e.Scores.Length < ScoreCount) return;
        isRoundContinue = false;
        Replace([.. finishedRounds, [.. e.Scores.Take(ScoreCount).Select(score => score.CurrentRoundScore)]], null);
    }

    void OnSyncGameState(BaseOfSyncGameStateViewModel e)
    {
        if (ScoreCount == 0 || e.PlayerStates.Length < ScoreCount) return;
        var columns = e.PlayerStates[..ScoreCount];
        var rounds = Enumerable.Range(0, columns.Min(column => column.Scores.Length));
        isRoundContinue = !e.IsRoundOver;
        Replace(
            [.. rounds.Select(round => columns.Select(column => column.Scores[round]).ToArray())],
            [.. columns.Select(column => column.CurrentRoundScore)]);
    }

    void OnCollectCards(CollectCardsViewModel e)
    {
        if (e.WinnerPlayerId < 1 || ScoreCount < 2) return;
        CurrentRoundScore[(e.WinnerPlayerId + 1) % 2] = new(e.TotalScore, e.TotalPisti);
        OnScoreUpdated.Execute(finishedRounds);
    }

    void Replace(RoundScore[][] finished, RoundScore[]? current)
    {
        (finishedRounds, currentRoundScore) = (finished, current);
        OnScoreUpdated.Execute(finishedRounds);
    }
}
