namespace Tarvo.Game.Tables;

/// <summary>The screen around a table.</summary>
public static class GameHUD
{
    public sealed record Args(GAME_TYPES GameType, GAME_STATUSES GameStatus);
}
