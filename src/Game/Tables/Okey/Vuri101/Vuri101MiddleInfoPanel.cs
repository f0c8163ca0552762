namespace Tarvo.Game.Tables.Okey.Vuri101;

/// <summary>Shows the round, the rule that each opening must beat the one before, and the toggle for large groups.</summary>
public sealed class Vuri101MiddleInfoPanel : View
{
    Label roundText = null!;

    public Vuri101ExpandPanel ExpandPanel { get; } = new();

    /// <param name="roundCount">0 in a game that is played to a score.</param>
    public void UpdatePanel(int roundIndex, int roundCount) => roundText.Words =
        roundCount < 1 ? T("HUD.ROUND", roundIndex)
        : roundIndex > roundCount ? T("VURI101_MIDDLE_PANEL.EXTRA_ROUND")
        : T("VURI101_MIDDLE_PANEL.ROUND_INFO", roundIndex, roundCount);

    protected override Part[] Build() =>
    [
        Row(
            Column(
                roundText = Title("", 30, align: TextAlign.Center),
                Note(T("VURI101.MIDDLE_INFO_PANEL.MODE_INCREMENTAL"), 22, TextAlign.Center)).Gaps(4).Grow(),
            // The words stay where they are while the toggle is hidden.
            Group(ExpandPanel.Fill().Animated(new FadeIn())).Sized(76, 76)).Gaps(16, new Padding(24, 0, 24, 0)).On(Plates.Glass),
    ];
}
