namespace Tarvo.Game.Foundation;

/// <summary>
/// A manager of which a game has one. It is found in the scene or made when it is first asked for, and outlives scenes.
/// A class that overrides <see cref="OnWake"/> or <see cref="OnQuit"/> calls these here first.
/// </summary>
public abstract class SingletonMonobehaviour<T> : Component where T : SingletonMonobehaviour<T>, new()
{
    sealed class State
    {
        public readonly Lock Finding = new();
        public T? Instance;
        public bool IsQuitting;
    }

    static readonly EngineLocal<State> state = new(() => new());

    /// <summary>Once the game ends, this may be a destroyed one: nothing new is made then.</summary>
    public static T Instance
    {
        get
        {
            var known = state.Value;
            lock (known.Finding)
            {
                if (!known.Instance.IsAlive() && !known.IsQuitting) known.Instance = Find() ?? Make();
                return known.Instance!;
            }
        }
    }

    /// <summary>For <c>Instance.Touch()</c>: makes the instance before it is needed.</summary>
    public void Touch() { }

    protected override void OnWake()
    {
        var known = state.Value;
        if (!known.Instance.IsAlive())
        {
            known.Instance = (T)this;
            Object.KeepAcrossScenes();
        }
        else if (known.Instance != this)
        {
            Engine.Log.Exception(new InvalidOperationException($"Instance of {typeof(T).Name}  already exists, removing "));
            Destroy();
        }
    }

    protected override void OnQuit() => state.Value.IsQuitting = true;

    static T? Find() => GameEngine.Current.Root.InChildren<T>();

    static T Make()
    {
        var engine = GameEngine.Current;
        var made = engine.Create(typeof(T).Name, engine.Root);
        made.KeepAcrossScenes();
        return made.Add<T>();
    }
}
