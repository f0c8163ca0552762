using System.Collections.Concurrent;

namespace Tarvo.Game.Foundation;

/// <summary>The road from other threads to the main thread.</summary>
public sealed class MainThreadDispatcher : SingletonMonobehaviour<MainThreadDispatcher>
{
    readonly ConcurrentQueue<Action> executionQueue = [];

    /// <summary>Runs the action in the next frame, or in this one if it comes from an action that runs now. Any thread may call.</summary>
    public static void Enqueue(Action action)
    {
        if (Instance.IsAlive()) Instance.executionQueue.Enqueue(action);
        else GameEngine.Current.Log.Error("No MainThreadDispatcher takes the action: add one to the scene before the game ends");
    }

    /// <summary>An action that fails ends this frame's work; the others keep their order and run in the next.</summary>
    protected override void OnUpdate()
    {
        while (executionQueue.TryDequeue(out var action)) action();
    }
}
