/*
 * Arithmetic of a peg triangle in which each row has one peg more than the row above.
 */
namespace Tarvo.Game.MiniGames.Plinko.Board;

public static class PegBoardUtils
{
    /// <summary>The pegs of the first so many rows.</summary>
    public static int CalculatePegCount(int startPegCount, int row) => startPegCount * row + row * (row - 1) / 2;

    public static int CalculateRowCountFromLastRowPegCount(int startPegCount, int lastRowPegCount) => lastRowPegCount - startPegCount + 1;

    /// <summary>
    /// For 3 pegs, 12 rows and 540 by 420: min(540 / 13, 420 / 11), about 38.2.
    /// </summary>
    public static float CalculateSpacing(int startPegCount, int rowCount, Vector2 area) =>
        Math.Min(area.X / (startPegCount + rowCount - 2), area.Y / (rowCount - 1));
}
