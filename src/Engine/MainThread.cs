namespace Tarvo.Engine;

/// <summary>Actions that wait for the next frame. While a frame runs, "await" comes back here.</summary>
sealed class MainThread(EngineLog log) : SynchronizationContext
{
    readonly Lock access = new();
    List<(SendOrPostCallback Action, object? State)> waiting = [], running = [];

    /// <summary>Told, on any thread, when an action waits.</summary>
    public Action? Posted { get; set; }

    public override void Post(SendOrPostCallback action, object? state)
    {
        lock (access) waiting.Add((action, state));
        Posted?.Invoke();
    }

    public override void Send(SendOrPostCallback action, object? state)
    {
        if (Current == this)
        {
            action(state);
            return;
        }
        var done = new TaskCompletionSource();
        Post(_ =>
        {
            try
            {
                action(state);
                done.SetResult();
            }
            catch (Exception e)
            {
                done.SetException(e);
            }
        }, null);
        done.Task.GetAwaiter().GetResult();
    }

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>Runs what waits now. What these actions post waits for the next frame.</summary>
    public void Run()
    {
        lock (access) (waiting, running) = (running, waiting);
        foreach (var (action, state) in running)
        {
            try
            {
                action(state);
            }
            catch (Exception e)
            {
                log.Exception(e);
            }
        }
        running.Clear();
    }
}
