using Tarvo.Game.MiniGames.Plinko.Board;

namespace Tarvo.Game.MiniGames.Plinko.Screens;

static class PlinkoControls
{
    public const float Width = 300, Gap = 20;

    /// <summary>The column beside a board: what the screen adds, the stakes, and the button.</summary>
    public static ColumnLayout Beside(SpecialPlinkoTab tab, Part head, Component playButton) =>
        Column(head, tab.BetController.Named("Bet").Grow(), playButton.Sized(height: 150)).Gaps(Gap).Sized(Width, PlinkoBoard.Height);
}
