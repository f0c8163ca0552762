using System.Text;

namespace Tarvo.Protocol;

/// <summary>The few keys that a connection speaks, so that reading a message makes no new strings for them.</summary>
sealed class KeyCache
{
    const int Slots = 256;

    readonly string?[] known = new string?[Slots];

    public string Get(ReadOnlySpan<byte> key)
    {
        if (key.Length is 0 or > 32) return ValueReader.Text(key);

        var slot = key.Length;
        foreach (var letter in key) slot = slot * 31 + letter;
        ref var cached = ref known[slot & (Slots - 1)];
        return cached != null && Ascii.Equals(key, cached) ? cached : cached = ValueReader.Text(key);
    }
}
