namespace Tarvo.Engine;

/// <summary>State of a class, one for each engine: what would be a static field if there were only one game in a process.</summary>
public sealed class EngineLocal<T>(Func<T> create) where T : class
{
    readonly int slot = EngineLocals.NextSlot();

    /// <summary>The state in <see cref="GameEngine.Current"/>, made when it is first asked for.</summary>
    public T Value => (T)GameEngine.Current.Locals.Get(slot, create);
}

sealed class EngineLocals
{
    static int slots;
    readonly Lock making = new();
    object?[] values = [];

    public static int NextSlot() => Interlocked.Increment(ref slots) - 1;

    public object Get(int slot, Func<object> create)
    {
        var known = values;
        return slot < known.Length && known[slot] is { } value ? value : Make(slot, create);
    }

    object Make(int slot, Func<object> create)
    {
        lock (making)
        {
            if (slot < values.Length && values[slot] is { } value) return value;
            value = create();
            // Creating the state may have created others, and with them a new array: it is read only now.
            var grown = new object?[Math.Max(values.Length, Math.Max(slot + 1, slots))];
            values.CopyTo(grown, 0);
            grown[slot] ??= value;
            values = grown;
            return grown[slot]!;
        }
    }
}
