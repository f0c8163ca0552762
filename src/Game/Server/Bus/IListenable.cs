namespace Tarvo.Game.Server.Bus;

/// <summary>What is heard on the bus: messages of the server (<see cref="Channel{T}"/>) and requests of the player (<see cref="Echo{T}"/>).</summary>
public interface IListenable<out T>
{
    /// <summary>Appends a method group; the same one twice counts once.</summary>
    void AddListener(Action<T> listener);

    /// <summary>For models that must be up to date before any screen hears the same.</summary>
    void AddListenerToFirst(Action<T> listener);
    void RemoveListener(Action<T> listener);
}
