using Tarvo.Game.Tables.Hud;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Screens;

/// <summary>A row for each round and a column for each side, with the totals and the game's target below.</summary>
public sealed class ScoreBoardTab : View
{
    const float IndexWidth = 190, RowHeight = 60;

    static readonly VectorSprite stripe = Plates.Flat(Palette.Glass.WithAlpha(0.3f), 16);

    RowLayout heads = null!, totals = null!;
    ColumnLayout rounds = null!;
    Label target = null!;

    protected override Part[] Build() =>
    [
        Column(
            heads = Row(),
            Scroll(rounds = Column().Named("Rounds")).Grow(),
            totals = Row().Named("Totals").Sized(height: 88).On(Plates.BestRow),
            target = Note("", 24, TextAlign.Center)).Gaps(16).Fill(),
    ];

    protected override void OnEnable()
    {
        Listen(ScoreController.OnScoreUpdated, UpdateScores);
        Listen(TableChannels.OnStartNewRound, UpdateScores);
        if (GameManager.CurrentGame is not { } game) return;
        Listen<Action>(update => game.OnPlayersUpdate += update, update => game.OnPlayersUpdate -= update, UpdateScores);
        UpdateScores();
    }

    static RowLayout Heading(Label text) => Row(text).Gaps(0, new Padding(28, 0, 0, 0)).Sized(IndexWidth);

    static ColumnLayout Head(List<PlayerActor> side) => Column(
        Row(new SideFaces(side, 84)).Centered(),
        Column([.. side.Select(seat => Label(seat.ShownName, 24, align: TextAlign.Center).Cuttable())])
    ).Gaps(6, new Padding(10, 0, 10, 0)).Grow();

    static RowLayout Round(RoundScore[] scores, int number)
    {
        var row = Row([Heading(Note(T("GAME_SCORE_BOARD_TOUR", number), 24)), .. scores.Select(score => Cell(score, 30, Palette.Text))]);
        return number % 2 == 1 ? row.Sized(height: RowHeight).On(stripe) : row.Sized(height: RowHeight);
    }

    static RowLayout Cell(RoundScore score, float size, Color color) => Row(
        Title(Counter.Text(score.Score), size, color).Named("Score"),
        GameManager.CurrentGame switch
        {
            { GameMode: GAME_TYPES.SPADES } => Note(T("SCOREBOARD.BAGS", score.SpadesBags)),
            { MainGameType: MAIN_GAME_TYPES.PISTI } => Note(T("SCOREBOARD.PISTI", score.PistiCounter)),
            _ => null,
        }).Gaps(16).Centered().Grow();

    void UpdateScores()
    {
        if (GameManager.CurrentGame is not { Config: var config } game) return;
        var (scores, sides) = (ScoreController.Instance, game.Sides());
        heads.Refill([Space(0).Sized(IndexWidth), .. sides.Select(Head)]);
        rounds.Refill(scores.RoundScores.Select((round, index) => Round(round, index + 1)));
        var sums = sides.Zip(scores.TotalScores, (side, total) => Cell(total, 40, side[0].Color.Color));
        totals.Refill([Heading(Title(T("SCOREBOARD.TOTAL"), 30)), .. sums]);
        target.Words = config.GameFinishType == GAME_FINISH_TYPE.ROUND
            ? T("SCOREBOARD.ENDS_BY_ROUNDS", config.RoundCount)
            : T("SCOREBOARD.ENDS_BY_SCORE", config.FinishMax, Counter.Text(config.FinishMin));
    }
}
