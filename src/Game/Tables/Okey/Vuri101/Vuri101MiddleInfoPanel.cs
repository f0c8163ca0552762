namespace Tarvo.Game.Tables.Okey.Vuri101;

/// <summary>The round, and that each opening must beat the one before.</summary>
public sealed class Vuri101MiddleInfoPanel : View
{
    Label roundText = null!;

    /// <param name="roundCount">0 in a game that is played to a score.</param>
    public void UpdatePanel(int roundIndex, int roundCount) => roundText.Words =
        roundCount < 1 ? T("HUD.ROUND", roundIndex)
        : roundIndex > roundCount ? T("VURI101_MIDDLE_PANEL.EXTRA_ROUND")
        : T("VURI101_MIDDLE_PANEL.ROUND_INFO", roundIndex, roundCount);

    protected override Part[] Build() =>
    [
        Column(
            roundText = Label("", 26, align: TextAlign.Center),
            Note(T("VURI101.MIDDLE_INFO_PANEL.MODE_INCREMENTAL"), 22, TextAlign.Center)).Centered(),
    ];
}
