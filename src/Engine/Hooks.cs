/*
 * Finds by reflection which hooks a component class overrides, and keeps the answer per class as
 * bits. A HookList takes in only components with its bit and calls the hook on those still
 * running. The bits in Listed say which lists hold a component, so they must change together with
 * the lists.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Tarvo.Engine;

/// <summary>The hooks of a component. What a class does not override is never called.</summary>
[Flags]
enum Hooks
{
    None = 0,
    OnWake = 1,
    OnEnable = 1 << 1,
    OnStart = 1 << 2,
    OnFixedUpdate = 1 << 3,
    OnUpdate = 1 << 4,
    OnLateUpdate = 1 << 5,
    OnDisable = 1 << 6,
    OnDestroy = 1 << 7,
    OnChildrenChanged = 1 << 8,
    OnRectChanged = 1 << 9,
    OnFocus = 1 << 10,
    OnPause = 1 << 11,
    OnQuit = 1 << 12,
    OnAttach = 1 << 13,
}

static class HookFinder
{
    static readonly ConcurrentDictionary<Type, Hooks> known = new();

    public static Hooks Of(Type component) => known.GetOrAdd(component, Find);

    static Hooks Find(Type component)
    {
        var found = Hooks.None;
        // The lookup goes by text, so each name in the enum must equal that of its method.
        foreach (var hook in Enum.GetValues<Hooks>())
            if (hook != Hooks.None && IsOverridden(component, hook.ToString())) found |= hook;
        return found;
    }

    static bool IsOverridden(Type component, string hook)
    {
        var method = component.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly);
        // A method that hides the hook with "new" is its own base definition, so the search goes
        // on in the parent class and ends before Component.
        return method?.GetBaseDefinition().DeclaringType == typeof(Component)
            || component.BaseType is { } parent && parent != typeof(Component) && IsOverridden(parent, hook);
    }
}

/// <summary>The running components that want one hook in each frame.</summary>
sealed class HookList(Hooks hook) : FrameList<Component>
{
    public void Add(Component component)
    {
        if ((component.Hooks & hook) == 0 || (component.Listed & hook) != 0) return;
        component.Listed |= hook;
        Append(component);
    }

    public void Run() => VisitAll();

    protected override bool Visit(Component component)
    {
        // With its bit cleared, a component that stopped running can be added again later.
        if (component.IsRunning) component.Call(hook);
        else component.Listed &= ~hook;
        return (component.Listed & hook) != 0;
    }
}
