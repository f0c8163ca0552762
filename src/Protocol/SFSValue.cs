namespace Tarvo.Protocol;

/// <summary>One typed value of a keyed object or an array.</summary>
public readonly struct SFSValue
{
    readonly long bits;
    readonly object? reference;

    public readonly SFSType Type;

    SFSValue(SFSType type, long bits, object? reference = null)
    {
        Type = type;
        this.bits = bits;
        this.reference = reference;
    }

    public static SFSValue Null => default;
    public static SFSValue Of(bool value) => new(SFSType.Bool, value ? 1 : 0);
    public static SFSValue Of(byte value) => new(SFSType.Byte, value);
    public static SFSValue Of(short value) => new(SFSType.Short, value);
    public static SFSValue Of(int value) => new(SFSType.Int, value);
    public static SFSValue Of(long value) => new(SFSType.Long, value);
    public static SFSValue Of(float value) => new(SFSType.Float, BitConverter.SingleToInt32Bits(value));
    public static SFSValue Of(double value) => new(SFSType.Double, BitConverter.DoubleToInt64Bits(value));

    /// <summary>A string, an array of one type, an <see cref="SFSArray"/> or an <see cref="SFSObject"/>.</summary>
    public static SFSValue Of(SFSType type, object? value) => value == null ? Null : new SFSValue(type, 0, value);

    public bool AsBool => Is(SFSType.Bool) && bits != 0;
    public byte AsByte => Is(SFSType.Byte) ? (byte)bits : default;
    public short AsShort => Is(SFSType.Short) ? (short)bits : default;
    public int AsInt => Is(SFSType.Int) ? (int)bits : default;
    public long AsLong => Is(SFSType.Long) ? bits : default;
    public float AsFloat => Is(SFSType.Float) ? BitConverter.Int32BitsToSingle((int)bits) : default;
    public double AsDouble => Is(SFSType.Double) ? BitConverter.Int64BitsToDouble(bits) : default;
    public string? AsText => Type == SFSType.LongText || Is(SFSType.Text) ? (string?)reference : null;
    public SFSArray? AsArray => As<SFSArray>(SFSType.Array);
    public SFSObject? AsObject => As<SFSObject>(SFSType.Object);

    /// <summary>A copy, so that a reader may sort or change what it was given.</summary>
    public T[]? Copy<T>(SFSType type) => (T[]?)As<T[]>(type)?.Clone();

    internal ReadOnlySpan<T> Elements<T>() => (T[]?)reference;

    /// <summary>What the value holds, boxed; for dumps and conversions.</summary>
    public object? Boxed => Type switch
    {
        SFSType.Null => null,
        SFSType.Bool => AsBool,
        SFSType.Byte => AsByte,
        SFSType.Short => AsShort,
        SFSType.Int => AsInt,
        SFSType.Long => AsLong,
        SFSType.Float => AsFloat,
        SFSType.Double => AsDouble,
        _ => reference,
    };

    T? As<T>(SFSType type) where T : class => Is(type) ? (T?)reference : null;

    // A null stands for "none" of every type.
    bool Is(SFSType type)
    {
        if (Type == type) return true;
        if (Type == SFSType.Null) return false;
        throw new InvalidCastException($"The value is {Type}, not {type}");
    }
}
