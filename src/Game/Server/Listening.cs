namespace Tarvo.Game.Server;

/// <summary>
/// What a model or a screen listens to, to be left all at once:
/// <code>
/// readonly Listening listening = new();
/// listening.First(ChestChannels.OnClaimLuckyChest, chest => LuckyChest = chest);
/// public void Dispose() => listening.Dispose();
/// </code>
/// </summary>
public sealed class Listening : IDisposable
{
    Action? leave;

    /// <summary>Hears after all who listen already.</summary>
    public void To<T>(Channel<T> channel, Action<T> listener)
    {
        channel.AddListener(listener);
        leave += () => channel.RemoveListener(listener);
    }

    /// <summary>For models that must be up to date before any screen hears the same message.</summary>
    public void First<T>(Channel<T> channel, Action<T> listener)
    {
        channel.AddListenerToFirst(listener);
        leave += () => channel.RemoveListener(listener);
    }

    /// <summary>Hears what the player asks of the server.</summary>
    public void To<T>(Echo<T> requests, Action<T> listener) where T : AbstractSFSZoneRequest
    {
        requests.AddListener(listener);
        leave += () => requests.RemoveListener(listener);
    }

    public void First<T>(Echo<T> requests, Action<T> listener) where T : AbstractSFSZoneRequest
    {
        requests.AddListenerToFirst(listener);
        leave += () => requests.RemoveListener(listener);
    }

    public void Dispose()
    {
        leave?.Invoke();
        leave = null;
    }
}
