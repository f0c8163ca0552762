using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Hud;

public static class TableSides
{
    /// <summary>Whose each column of the scores is: one seat, or two partners.</summary>
    public static List<List<PlayerActor>> Sides(this TurnBasedGame game) =>
        [.. Enumerable.Range(1, ScoreController.Instance.ScoreCount).Select(game.GetWinnersByPlayerId).Where(side => side.Count > 0)];
}
