namespace Tarvo.Game.Foundation.Utils;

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

/// <summary>A queue that lets go of its oldest elements when it is full.</summary>
public class FixedSizedQueue<T>(int limit) : Queue<T>(limit)
{
    public int Limit { get; set; } = limit;

    public new void Enqueue(T item)
    {
        while (Count >= Limit) Dequeue();
        base.Enqueue(item);
    }
}

public readonly record struct MaxMinValue(float Max, float Min)
{
    public float GetValue(float value) => value > Max ? Max : value < Min ? Min : value;
    public bool DoesValueInsideMaxAndMinValue(float value) => Min <= value && value <= Max;
    public float GetRandomValue() => Min + GameEngine.Current.Random.NextSingle() * (Max - Min);

    /// <summary>A whole number; the largest is left out.</summary>
    public int GetRandomIntValue() => GameEngine.Current.Random.Next((int)Min, (int)Max);

    public override string ToString() => $"Max:{Max},Min{Min}";
}
