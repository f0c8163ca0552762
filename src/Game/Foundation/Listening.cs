namespace Tarvo.Game.Foundation;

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

    public bool IsActive => leave != null;

    /// <summary>Hears after all who listen already.</summary>
    public void To<T>(IListenable<T> channel, Action<T> listener)
    {
        channel.AddListener(listener);
        leave += () => channel.RemoveListener(listener);
    }

    /// <summary>For models that must be up to date before any screen hears the same.</summary>
    public void First<T>(IListenable<T> channel, Action<T> listener)
    {
        channel.AddListenerToFirst(listener);
        leave += () => channel.RemoveListener(listener);
    }

    public void Dispose()
    {
        leave?.Invoke();
        leave = null;
    }
}
