namespace Tarvo.Game.Foundation;

/// <summary>What can be listened to: the server's messages, the player's requests and the events of models.</summary>
public interface IListenable<out T>
{
    /// <summary>Appends a method group; the same one twice counts once.</summary>
    void AddListener(Action<T> listener);

    /// <summary>For models that must be up to date before any screen hears the same.</summary>
    void AddListenerToFirst(Action<T> listener);
    void RemoveListener(Action<T> listener);
}
