/*
 * Keeps keyed values in one array, of which the first Size slots are in use, and finds them by a
 * linear search. The typed getters go through the indexer to an SFSValue, which checks the type;
 * the typed setters wrap their argument in an SFSValue and end in Put. ValueReader fills an object
 * in one go through the internal constructor, and FromBinary and ToBinary turn bytes into an
 * object and back.
 */
using System.Text;

namespace Tarvo.Protocol;

/// <summary>
/// Typed values by key: what every message carries. Keys keep the order in which they were put.
/// A plain read gives zero or none for a missing key and throws <see cref="InvalidCastException"/> for another type.
/// </summary>
public sealed class SFSObject
{
    (string Key, SFSValue Value)[] entries;

    public SFSObject() => entries = [];

    /// <summary>Takes over what was read from the wire. Of a key that comes twice only the first counts.</summary>
    internal SFSObject((string, SFSValue)[] entries)
    {
        // The array is kept and not copied, so the caller must not write to it afterwards. A
        // repeated key counts twice in Size and shows twice in Keys.
        this.entries = entries;
        Size = entries.Length;
    }

    public int Size { get; private set; }
    public IReadOnlyList<string> Keys => [.. Entries.ToArray().Select(entry => entry.Key)];
    /// <summary>
    /// A missing key gives the default value, whose type is Null. The getters below therefore can't
    /// tell it from a stored null, but Has can.
    /// </summary>
    public SFSValue this[string key] => Find(key) is >= 0 and var i ? entries[i].Value : default;

    /// <summary>
    /// A view without a copy. When Put has to grow the array, a span taken earlier still shows the
    /// old one.
    /// </summary>
    internal ReadOnlySpan<(string Key, SFSValue Value)> Entries => entries.AsSpan(0, Size);

    public bool Has(string key) => Find(key) >= 0;
    /// <summary>
    /// True for a missing key too.
    /// </summary>
    public bool IsNull(string key) => this[key].Type == SFSType.Null;
    public SFSType TypeOf(string key) => this[key].Type;

    public bool Bool(string key) => this[key].AsBool;
    public byte Byte(string key) => this[key].AsByte;
    public short Short(string key) => this[key].AsShort;
    public int Int(string key) => this[key].AsInt;
    public long Long(string key) => this[key].AsLong;
    public float Float(string key) => this[key].AsFloat;
    public double Double(string key) => this[key].AsDouble;
    public string? Text(string key) => this[key].AsText;
    public SFSArray? Array(string key) => this[key].AsArray;
    public SFSObject? Object(string key) => this[key].AsObject;
    /// <summary>
    /// From here on the getters return clones that the caller may change, while Array and Object
    /// above hand out the stored instance itself.
    /// </summary>
    public bool[]? Bools(string key) => this[key].Copy<bool>(SFSType.Bools);
    public byte[]? Bytes(string key) => this[key].Copy<byte>(SFSType.Bytes);
    public short[]? Shorts(string key) => this[key].Copy<short>(SFSType.Shorts);
    public int[]? Ints(string key) => this[key].Copy<int>(SFSType.Ints);
    public long[]? Longs(string key) => this[key].Copy<long>(SFSType.Longs);
    public float[]? Floats(string key) => this[key].Copy<float>(SFSType.Floats);
    public double[]? Doubles(string key) => this[key].Copy<double>(SFSType.Doubles);
    public string[]? Texts(string key) => this[key].Copy<string>(SFSType.Texts);

    /// <summary>
    /// A key put again keeps its place and only changes its value. Returns this object, so that
    /// calls can be chained.
    /// </summary>
    public SFSObject Put(string key, SFSValue value)
    {
        ArgumentNullException.ThrowIfNull(key);
        var i = Find(key);
        if (i < 0)
        {
            // The new entry goes to the old Size, the first free slot. An object that starts empty
            // grows to 4, 8, 16 slots; one read with 3 entries grows to 6.
            i = Size++;
            if (i == entries.Length) System.Array.Resize(ref entries, Math.Max(4, i * 2));
        }
        entries[i] = (key, value);
        return this;
    }

    public SFSObject PutNull(string key) => Put(key, SFSValue.Null);
    public SFSObject PutBool(string key, bool value) => Put(key, SFSValue.Of(value));
    public SFSObject PutByte(string key, byte value) => Put(key, SFSValue.Of(value));
    public SFSObject PutShort(string key, short value) => Put(key, SFSValue.Of(value));
    public SFSObject PutInt(string key, int value) => Put(key, SFSValue.Of(value));
    public SFSObject PutLong(string key, long value) => Put(key, SFSValue.Of(value));
    public SFSObject PutFloat(string key, float value) => Put(key, SFSValue.Of(value));
    public SFSObject PutDouble(string key, double value) => Put(key, SFSValue.Of(value));
    /// <summary>
    /// Here and below, a null is stored as a Null value: the key stays, and both Has and IsNull say
    /// true.
    /// </summary>
    public SFSObject PutText(string key, string? value) => Put(key, SFSValue.Of(SFSType.Text, value));
    public SFSObject PutArray(string key, SFSArray? value) => Put(key, SFSValue.Of(SFSType.Array, value));
    public SFSObject PutObject(string key, SFSObject? value) => Put(key, SFSValue.Of(SFSType.Object, value));
    /// <summary>
    /// The array is stored by reference, so a later change by the caller shows in this object.
    /// </summary>
    public SFSObject PutBools(string key, bool[]? value) => Put(key, SFSValue.Of(SFSType.Bools, value));
    public SFSObject PutBytes(string key, byte[]? value) => Put(key, SFSValue.Of(SFSType.Bytes, value));
    public SFSObject PutShorts(string key, short[]? value) => Put(key, SFSValue.Of(SFSType.Shorts, value));
    public SFSObject PutInts(string key, int[]? value) => Put(key, SFSValue.Of(SFSType.Ints, value));
    public SFSObject PutLongs(string key, long[]? value) => Put(key, SFSValue.Of(SFSType.Longs, value));
    public SFSObject PutFloats(string key, float[]? value) => Put(key, SFSValue.Of(SFSType.Floats, value));
    public SFSObject PutDoubles(string key, double[]? value) => Put(key, SFSValue.Of(SFSType.Doubles, value));
    public SFSObject PutTexts(string key, string[]? value) => Put(key, SFSValue.Of(SFSType.Texts, value));

    /// <summary>The object as it would travel, for whoever wants to keep it.</summary>
    public byte[] ToBinary()
    {
        var writer = new ValueWriter();
        writer.Write(this);
        return writer.Written.ToArray();
    }

    /// <summary>
    /// Throws InvalidDataException unless the bytes are exactly one object with nothing behind it.
    /// </summary>
    public static SFSObject FromBinary(ReadOnlySpan<byte> bytes) => new ValueReader(bytes, new KeyCache()).Message();

    /// <summary>For logs: readable, with passwords, tokens, device ids and the like masked.</summary>
    public override string ToString() => Dump.Write(new StringBuilder(), SFSValue.Of(SFSType.Object, this)).ToString();

    /// <summary>
    /// Compares keys exactly, case included, and from the front, which is why the first of two
    /// equal keys wins.
    /// </summary>
    int Find(string key)
    {
        // Stops at Size because the spare slots behind it have null keys, which a lookup for null
        // would match.
        for (var i = 0; i < Size; i++)
        {
            if (entries[i].Key == key) return i;
        }
        return -1;
    }
}
