namespace Tarvo.Game.Tables.Okey.Vuri101;

/// <summary>What the rack is worth against the two thresholds; after the opening, what it would cost.</summary>
public sealed class Vuri101ScorePanel : View
{
    ColumnLayout beforeOpening = null!, afterOpening = null!;
    Label groupScore = null!, pairScore = null!, punishment = null!, borders = null!;

    /// <param name="punishmentScore">None before the opening.</param>
    public void SetBoardGroupsScore(int runSetScore, int runSetBorderScore, int pairSetScore, int pairBorderScore, int? punishmentScore)
    {
        beforeOpening.Object.SetActive(punishmentScore == null);
        afterOpening.Object.SetActive(punishmentScore != null);
        groupScore.Words = Score(runSetScore, runSetBorderScore);
        pairScore.Words = Score(pairSetScore, pairBorderScore);
        punishment.Words = T("OKEY.HUD.BOARD_SCORE_AFTER_OPEN_HAND", punishmentScore ?? 0);
        borders.Words = T("VURI101_CELL.PAIR_SCORE_INFO", runSetBorderScore, pairBorderScore);
    }

    protected override Part[] Build() =>
    [
        Panel(Plates.Glass,
            beforeOpening = Column(
                Line("OKEY.SORT.RUN_SET", groupScore = Title("", 32)),
                Line("OKEY.SORT.PAIR", pairScore = Title("", 32))).Gaps(4).Fill(28, 20, 28, 20),
            afterOpening = Column(
                punishment = Title("", 30, align: TextAlign.Center),
                borders = Note("", 22, TextAlign.Center)).Gaps(4).Centered().Fill(12, 0, 12).Hidden()).Fill(),
    ];

    static RowLayout Line(string key, Label score) => Row(Label(T(key), 26, color: Palette.SecondText).Grow(), score).Grow();

    static Words Score(int score, int border) =>
        T(score >= border ? "OKEY.HUD.BOARD_SCORE_OPENABLE" : "OKEY.HUD.BOARD_SCORE", score, border);
}
