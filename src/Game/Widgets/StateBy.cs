using System.Collections;

namespace Tarvo.Game.Widgets;

/// <summary>What is shown in one state.</summary>
public sealed record ItemsBy<T>(T State, IReadOnlyList<SceneObject?> Items)
{
    public void Set(bool isActive)
    {
        foreach (var item in Items) item?.SetActive(isActive);
    }
}

/// <summary>
/// Shows groups of objects by the value of an enumeration: <c>new() { { Look.Locked, padlock, price }, { Look.Open, play } }</c>.
/// None is shown until a state is set.
/// </summary>
public sealed class StateBy<T> : IEnumerable<ItemsBy<T>> where T : struct, Enum
{
    readonly List<ItemsBy<T>> states = [];
    T state;
    int intState;

    public IReadOnlyList<ItemsBy<T>> States => states;

    /// <summary>Selects the groups by their tag, and shows them anew even when the state stays the same.</summary>
    public T State
    {
        get => state;
        set
        {
            (state, intState) = (value, Convert.ToInt32(value));
            HideAll();
            foreach (var group in states)
                if (group.State.Equals(value)) group.Set(true);
        }
    }

    /// <summary>Selects a group by its position. A negative number hides all and leaves <see cref="State"/> as it was.</summary>
    public int IntState
    {
        get => intState;
        set
        {
            ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(value, Enum.GetValues<T>().Length);
            if (value >= states.Count) return;
            intState = value;
            HideAll();
            if (value < 0) return;
            state = (T)Enum.ToObject(typeof(T), value);
            states[value].Set(true);
        }
    }

    public void Add(T tag, params Part[] items)
    {
        states.Add(new(tag, Array.ConvertAll(items, item => item.Object)));
        states[^1].Set(false);
    }

    public void DeactivateAllStatesExcept(T except)
    {
        foreach (var group in states)
            if (!group.State.Equals(except)) group.Set(false);
    }

    /// <summary>All objects on top of each other, for a layout. Each keeps its own place in the group.</summary>
    public OpacityGroup Stack() => Group([.. states.SelectMany(group => group.Items).Distinct().Select(item => (Part)item)]);

    public IEnumerator<ItemsBy<T>> GetEnumerator() => states.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    void HideAll()
    {
        foreach (var group in states) group.Set(false);
    }
}
