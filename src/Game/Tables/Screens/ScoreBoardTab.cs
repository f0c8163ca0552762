using Tarvo.Game.Tables.Hud;
using Tarvo.Game.Tables.Messages;

namespace Tarvo.Game.Tables.Screens;

/// <summary>A row for each round and a column for each side, with the totals below and the game's target beside them.</summary>
public sealed partial class ScoreBoardTab : View
{
    protected override void OnEnable()
    {
        Listen(ScoreController.OnScoreUpdated, UpdateScores);
        if (GameManager.CurrentGame is not { } game) return;
        Listen<Action>(update => game.OnPlayersUpdate += update, update => game.OnPlayersUpdate -= update, UpdateScores);
        UpdateScores();
    }

    /// <summary>What a game counts beside its points.</summary>
    static Words? AsideOf(RoundScore score) => GameManager.CurrentGame switch
    {
        { GameMode: GAME_TYPES.SPADES } => T("SCOREBOARD.BAGS", score.SpadesBags),
        { MainGameType: MAIN_GAME_TYPES.PISTI } => T("SCOREBOARD.PISTI", score.PistiCounter),
        _ => default(Words?),
    };

    void UpdateScores()
    {
        if (GameManager.CurrentGame is not { Config: var config } game) return;
        var (scores, sides) = (ScoreController.Instance, game.Sides());
        heads.Refill([Space(0).Sized(IndexWidth), .. sides.Select(Head)]);
        var played = scores.RoundScores;
        rounds.Refill(Enumerable.Range(1, Math.Max(Lines, played.Count))
            .Select(number => number <= played.Count ? Round(played[number - 1], number) : Ruled(number)));
        totals.Refill([Heading(Title(T("SCOREBOARD.TOTAL"), 32, ink)), .. sides.Zip(scores.TotalScores, Total)]);
        ShowGame(game.GameMode);
        target.Words = config.GameFinishType == GAME_FINISH_TYPE.ROUND
            ? T("SCOREBOARD.ENDS_BY_ROUNDS", config.RoundCount)
            : T("SCOREBOARD.ENDS_BY_SCORE", config.FinishMax, Counter.Text(config.FinishMin));
    }
}
