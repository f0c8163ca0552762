namespace Tarvo.Game.Tutorials;

public static class GameTypeAndTutorial
{
    /// <summary>The lesson about a game: the one with the game's name. None when there is none.</summary>
    public static TUTORIAL_TYPES? GetTutorial(this GAME_TYPES game) =>
        Enum.TryParse<TUTORIAL_TYPES>(Enum.GetName(game), out var tutorial) ? tutorial : null;
}
