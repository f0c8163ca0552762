using Tarvo.Game.Lobby.GameTiles;

namespace Tarvo.Harness.Steps;

/// <summary>The way into a lesson. Inside one, <see cref="TutorialSteps"/> go on.</summary>
public static class LessonSteps
{
    extension(TestPlayer player)
    {
        /// <summary>Opens the lesson as "How to play" does, and waits for its first text.</summary>
        public TestPlayer BeginsLesson(GAME_TYPES game) =>
            player.InLobby().Do(() => MainMenuGamePlayBtn.PlayTutorial(game)).WaitsForTutorial();
    }
}
