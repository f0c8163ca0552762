namespace Tarvo.Game.Foundation.Unused;

/// <summary>The road from other threads to the main thread.</summary>
public static class MainThreadDispatcher
{
    /// <summary>Runs the action in the next frame, after those that came before it.</summary>
    public static void Enqueue(Action action) => GameEngine.Current.Post(action);
}
