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
}

static class HookFinder
{
    static readonly ConcurrentDictionary<Type, Hooks> known = new();

    public static Hooks Of(Type component) => known.GetOrAdd(component, Find);

    static Hooks Find(Type component)
    {
        var found = Hooks.None;
        foreach (var hook in Enum.GetValues<Hooks>())
            if (hook != Hooks.None && IsOverridden(component, hook.ToString())) found |= hook;
        return found;
    }

    static bool IsOverridden(Type component, string hook)
    {
        var method = component.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly);
        return method?.GetBaseDefinition().DeclaringType == typeof(Component)
            || component.BaseType is { } parent && parent != typeof(Component) && IsOverridden(parent, hook);
    }
}

/// <summary>The components that want one hook in each frame. They may come and go while it runs.</summary>
sealed class HookList(Hooks hook)
{
    Component[] items = new Component[64];

    public int Count { get; private set; }

    public void Add(Component component)
    {
        if ((component.Hooks & hook) == 0 || (component.Listed & hook) != 0) return;
        component.Listed |= hook;
        if (Count == items.Length) Array.Resize(ref items, Count * 2);
        items[Count++] = component;
    }

    /// <summary>Calls all, in the order in which they came. Those that come meanwhile wait for the next time; those that left are dropped here.</summary>
    public void Run()
    {
        int kept = 0, end = Count;
        for (int i = 0; i < end; i++)
        {
            var component = items[i];
            if (!component.IsRunning)
            {
                component.Listed &= ~hook;
                continue;
            }
            items[kept++] = component;
            component.Call(hook);
        }
        if (kept == end) return;
        Array.Copy(items, end, items, kept, Count - end);
        Array.Clear(items, Count - (end - kept), end - kept);
        Count -= end - kept;
    }
}
