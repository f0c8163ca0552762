using System.Diagnostics.CodeAnalysis;

namespace Tarvo.Engine.Drawing;

/// <summary>
/// Things that are costly to make, kept as long as they are in use.
/// Once more than the limit was asked for, what nobody asked for since the last time goes.
/// </summary>
sealed class Kept<TKey, TValue>(long limit) : IKept where TKey : notnull where TValue : IDisposable
{
    Dictionary<TKey, (TValue Value, long Weight)> used = [], unused = [];
    long weight;

    public bool TryGet(TKey key, [MaybeNullWhen(false)] out TValue value)
    {
        if (!used.TryGetValue(key, out var entry))
        {
            if (!unused.Remove(key, out entry))
            {
                value = default;
                return false;
            }
            Put(key, entry);
        }
        value = entry.Value;
        return true;
    }

    public TValue Add(TKey key, TValue value, long weight = 1)
    {
        Put(key, (value, weight));
        return value;
    }

    /// <summary>To be called between frames, when nothing that was got is still being drawn.</summary>
    /// <param name="scale">Of the limit.</param>
    public void Trim(float scale = 1)
    {
        if (weight <= limit * scale) return;
        Clear(unused);
        (used, unused) = (unused, used);
        weight = 0;
    }

    /// <summary>From now on, all things count as unused until somebody asks for them again.</summary>
    public void StartAnew()
    {
        foreach (var (key, entry) in used) unused[key] = entry;
        used.Clear();
        weight = 0;
    }

    public void DropUnused() => Clear(unused);

    public void Dispose()
    {
        Clear(used);
        Clear(unused);
    }

    void Put(TKey key, (TValue Value, long Weight) entry)
    {
        used[key] = entry;
        weight += entry.Weight;
    }

    static void Clear(Dictionary<TKey, (TValue Value, long Weight)> entries)
    {
        foreach (var (value, _) in entries.Values) value.Dispose();
        entries.Clear();
    }
}

/// <summary>A <see cref="Kept{TKey, TValue}"/>, whatever it keeps.</summary>
interface IKept : IDisposable
{
    void StartAnew();

    void DropUnused();
}
