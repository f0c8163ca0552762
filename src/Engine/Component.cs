using System.Diagnostics.CodeAnalysis;
using Tarvo.Engine.UI;

namespace Tarvo.Engine;

/// <summary>
/// A piece of behaviour on a scene object. The hooks are empty here, and only overridden ones cost anything.
/// Hooks may activate, deactivate or destroy anything, their own object included.
/// </summary>
public abstract class Component
{
    bool isAwake, hasStarted, leftMeanwhile;
    List<Routine>? routines;
    Dictionary<object, Action>? endings;

    /// <summary>The object that this belongs to. There is none before the component is added.</summary>
    public SceneObject Object { get; private set; } = null!;

    /// <summary>The game that this is part of.</summary>
    public GameEngine Engine => Object.Engine;

    /// <summary>Where the object is.</summary>
    public UIRect Rect => Object.Rect;

    /// <summary>Whether it is out of the scene for good; see <see cref="ComponentExtensions.IsAlive(Component?)"/>.</summary>
    public bool IsDestroyed { get; private set; }

    /// <summary>A component that is not enabled gets no updates and no input.</summary>
    public bool Enabled
    {
        get;
        set
        {
            if (Change(ref field, value)) Settle();
        }
    } = true;

    internal Hooks Hooks { get; private set; }
    internal Hooks Listed { get; set; }

    /// <summary>Between the enable hook and the disable hook.</summary>
    internal bool IsRunning { get; private set; }

    /// <summary>Once, as it is added to an object, active or not. Children that it makes here wake together with it.</summary>
    protected virtual void OnAttach() { }
    /// <summary>Once, when the object is active for the first time. Parents wake before their children.</summary>
    protected virtual void OnWake() { }
    /// <summary>Each time it becomes active, within the call that makes it so.</summary>
    protected virtual void OnEnable() { }
    /// <summary>Once, in the frame, before the first update.</summary>
    protected virtual void OnStart() { }
    /// <summary>Any number of times in a frame, once for each fixed step of game time.</summary>
    protected virtual void OnFixedUpdate() { }
    /// <summary>In each frame.</summary>
    protected virtual void OnUpdate() { }
    /// <summary>After all updates, routines and tweens of the frame.</summary>
    protected virtual void OnLateUpdate() { }
    /// <summary>Each time it stops being active, also before it is destroyed.</summary>
    protected virtual void OnDisable() { }
    /// <summary>Only for components that were awake.</summary>
    protected virtual void OnDestroy() { }
    /// <summary>The object got or lost a child, or their order changed.</summary>
    protected virtual void OnChildrenChanged() { }
    /// <summary>The rectangle has another size.</summary>
    protected virtual void OnRectChanged() { }
    /// <summary>The window got or lost the player's attention.</summary>
    protected virtual void OnFocus(bool hasFocus) { }
    /// <summary>The window was put away or came back.</summary>
    protected virtual void OnPause(bool isPaused) { }
    /// <summary>The game ends. Nothing is disabled yet.</summary>
    protected virtual void OnQuit() { }

    /// <summary>Takes this component off its object.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        MarkDestroyed();
        Leave();
        Settle();
        Tell(Hooks.OnDestroy);
        Object.Forget(this);
        Object.LooksDifferent();
    }

    /// <summary>
    /// Runs the steps up to their first wait, and the rest in the coming frames. The routine ends with its object's activity.
    /// </summary>
    public Routine StartRoutine(IEnumerator<Wait> steps, string? name = null)
    {
        var routine = new Routine(this, steps, name);
        if (IsDestroyed || !Object.ActiveInHierarchy)
        {
            Engine.Log.Error($"Routine {name ?? steps.GetType().Name} can't start: {Object.Name} is not active");
            routine.Stop();
            return routine;
        }
        (routines ??= []).Add(routine);
        Engine.Routines.Start(routine);
        return routine;
    }

    /// <summary>Stops a routine of this component; none or another's is left alone.</summary>
    public void StopRoutine(Routine? routine)
    {
        if (routine?.Owner == this) routine.Stop();
    }

    /// <summary>Stops all routines of this component that were started under the name.</summary>
    public void StopRoutine(string name)
    {
        for (var i = (routines?.Count ?? 0) - 1; i >= 0; i--)
            if (i < routines!.Count && routines[i].Name == name) routines[i].Stop();
    }

    /// <summary>Stops all routines of this component.</summary>
    public void StopAllRoutines()
    {
        while (routines is [.., var last]) last.Stop();
    }

    /// <summary>
    /// Calls an action when this is next disabled or destroyed, for example to end a subscription.
    /// An earlier action that waits under an equal key is called now.
    /// </summary>
    public void EndOnDisable(object key, Action end)
    {
        if ((endings ??= []).Remove(key, out var former)) former();
        endings[key] = end;
    }

    /// <summary>Gives a field another value and has the next frame drawn with it. False when it had that value already.</summary>
    protected bool Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return false;
        field = value;
        if (Object.IsAlive()) LooksDifferent();
        return true;
    }

    /// <summary>Any graphic on or below its object may show what a component holds.</summary>
    internal virtual void LooksDifferent() => Object.LooksDifferent();

    internal void Forget(Routine routine) => routines?.Remove(routine);

    internal void AttachTo(SceneObject target)
    {
        if (Object != null) throw new InvalidOperationException($"{GetType().Name} already belongs to {Object.Name}");
        Object = target;
        Hooks = HookFinder.Of(GetType());
    }

    internal void Wake()
    {
        if (isAwake || IsDestroyed || !Object.ActiveInHierarchy) return;
        isAwake = true;
        Call(Hooks.OnWake);
    }

    /// <summary>
    /// Notes that the object left the scene or its activity, so that the disable hook comes even if it is active again by then.
    /// </summary>
    internal void Leave()
    {
        leftMeanwhile = IsRunning;
        StopAllRoutines();
    }

    /// <summary>Calls the disable or enable hook that is due, if one is.</summary>
    internal void Settle()
    {
        if (IsRunning && (leftMeanwhile || !ShouldRun))
        {
            IsRunning = leftMeanwhile = false;
            RunEndings();
            Call(Hooks.OnDisable);
        }
        if (IsDestroyed) RunEndings();
        if (IsRunning || !ShouldRun) return;
        IsRunning = true;
        if (hasStarted) Engine.JoinFrame(this);
        else Engine.StartLater(this);
        Call(Hooks.OnEnable);
    }

    void RunEndings()
    {
        if (endings is not { } due) return;
        endings = null;
        foreach (var end in due.Values) end();
    }

    bool ShouldRun => Enabled && isAwake && !IsDestroyed && Object.ActiveInHierarchy;

    internal void Start()
    {
        if (hasStarted || !IsRunning) return;
        hasStarted = true;
        Call(Hooks.OnStart);
        if (IsRunning) Engine.JoinFrame(this);
    }

    internal void MarkDestroyed() => IsDestroyed = true;

    /// <summary>Calls a hook unless the component never woke.</summary>
    internal void Tell(Hooks hook)
    {
        if (isAwake) Call(hook);
    }

    /// <summary>Calls one hook. What it throws is logged and ends only this call.</summary>
    internal void Call(Hooks hook)
    {
        if ((Hooks & hook) == 0) return;
        try
        {
            switch (hook)
            {
                case Hooks.OnUpdate: OnUpdate(); break;
                case Hooks.OnLateUpdate: OnLateUpdate(); break;
                case Hooks.OnFixedUpdate: OnFixedUpdate(); break;
                case Hooks.OnAttach: OnAttach(); break;
                case Hooks.OnWake: OnWake(); break;
                case Hooks.OnEnable: OnEnable(); break;
                case Hooks.OnStart: OnStart(); break;
                case Hooks.OnDisable: OnDisable(); break;
                case Hooks.OnDestroy: OnDestroy(); break;
                case Hooks.OnChildrenChanged: OnChildrenChanged(); break;
                case Hooks.OnRectChanged: OnRectChanged(); break;
                case Hooks.OnFocus: OnFocus(Engine.HasFocus); break;
                case Hooks.OnPause: OnPause(Engine.IsPaused); break;
                case Hooks.OnQuit: OnQuit(); break;
            }
        }
        catch (Exception e)
        {
            Engine.Log.Exception(e);
        }
    }
}

/// <summary>Questions that may be asked of null, too.</summary>
public static class ComponentExtensions
{
    /// <summary>False for null and for what was destroyed.</summary>
    public static bool IsAlive([NotNullWhen(true)] this Component? component) => component is { IsDestroyed: false };

    /// <summary>False for null and for what was destroyed.</summary>
    public static bool IsAlive([NotNullWhen(true)] this SceneObject? target) => target is { IsDestroyed: false };
}
