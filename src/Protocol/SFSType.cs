namespace Tarvo.Protocol;

/// <summary>The types of values and their codes on the wire.</summary>
public enum SFSType : byte
{
    Null = 0,
    Bool = 1,
    Byte = 2,
    Short = 3,
    Int = 4,
    Long = 5,
    Float = 6,
    Double = 7,
    Text = 8,
    Bools = 9,
    Bytes = 10,
    Shorts = 11,
    Ints = 12,
    Longs = 13,
    Floats = 14,
    Doubles = 15,
    Texts = 16,
    Array = 17,
    Object = 18,

    /// <summary>A string too long for <see cref="Text"/>. It reads back as one.</summary>
    LongText = 20,
}
