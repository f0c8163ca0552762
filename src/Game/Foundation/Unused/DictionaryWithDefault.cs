namespace Tarvo.Game.Foundation.Unused;

/// <summary>A map that gives a default for a key that it doesn't hold.</summary>
public class DictionaryWithDefault<K, V>(V defaultValue) : Dictionary<K, V> where K : notnull
{
    public V DefaultValue { private get; set; } = defaultValue;

    public new V this[K key]
    {
        get => TryGetValue(key, out var value) ? value : DefaultValue;
        set => base[key] = value;
    }
}
