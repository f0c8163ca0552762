namespace Tarvo.Game.MiniGames;

/// <summary>What shows the outcome of a play: the reels, the plane, the falling chips.</summary>
public abstract class BaseMiniGameWithState : View
{
    public event Action? OnGameComplete;

    protected void CompleteGame() => OnGameComplete?.Invoke();
}
