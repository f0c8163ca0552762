namespace Tarvo.Game.Tables.Screens;

partial class GameHUD
{
    public sealed record Args(GAME_TYPES GameType, GAME_STATUSES GameStatus);
}
