namespace Tarvo.Game.Foundation;

/// <summary>A channel whose model type is only known at run time.</summary>
public interface ICommand
{
    Type GetGenericObjType { get; }
    void Execute(object? data);
    void AddListener(object action);
    void RemoveListener(object action);
}

/// <summary>
/// An event: listeners in order, each at most once, none able to stop the others.
/// Listeners are equal by receiver and method, so subscribe with method groups: a new lambda can't be removed.
/// </summary>
public class CmdAttribute<T> : ICommand, IListenable<T>
{
    readonly List<Action<T>?> listeners = [];

    public IReadOnlyList<Action<T>?> Listeners => listeners;

    public bool IsListenerRegistered(Action<T>? listener) => listeners.Contains(listener);

    public void AddListener(Action<T>? listener)
    {
        if (!IsListenerRegistered(listener)) listeners.Add(listener);
    }

    /// <summary>For models that must be up to date before any screen hears of the event.</summary>
    public void AddListenerToFirst(Action<T>? listener)
    {
        if (!IsListenerRegistered(listener)) listeners.Insert(0, listener);
    }

    public void AddListeners(IEnumerable<Action<T>?> more)
    {
        foreach (var listener in more) AddListener(listener);
    }

    public virtual void RemoveListener(Action<T>? listener) => listeners.Remove(listener);

    public void RemoveAllListeners() => listeners.Clear();

    /// <summary>
    /// Calls the listeners of this moment in order. One that is removed before its turn is left out,
    /// one that is added waits for the next time.
    /// </summary>
    public void Execute(T data)
    {
        foreach (var listener in listeners.ToArray())
        {
            if (!IsListenerRegistered(listener)) continue;
            if (listener == null)
            {
                RemoveListener(null);
                continue;
            }
            try
            {
                TriggerListener(listener, data);
            }
            catch (Exception e)
            {
                GameEngine.Current.Log.Exception(e);
            }
        }
    }

    /// <summary>Where a derived channel decides who hears.</summary>
    protected virtual void TriggerListener(Action<T> listener, T data) => listener(data);

    public Type GetGenericObjType => typeof(T);

    void ICommand.Execute(object? data)
    {
        if (data is T || (data == null && default(T) == null)) Execute((T)data!);
        else throw new ArgumentException($"data must be {typeof(T).FullName}");
    }

    void ICommand.AddListener(object action) => AddListener(Typed(action));
    void ICommand.RemoveListener(object action) => RemoveListener(Typed(action));

    static Action<T> Typed(object action) =>
        action as Action<T> ?? throw new ArgumentException($"action must be {typeof(T).FullName}");
}
