/*
 * Turns the bytes of one payload into an SFSObject, front to back in a single pass. Message starts
 * it, and Object, Array and Value call each other for nested content. Every read ends in Take,
 * which cuts bytes off the front of the shared rest, so the order of the calls is the order on the
 * wire. Count checks an announced number of elements against rest, owed and elements before its
 * caller allocates. A reader is used up after one message.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;
using System.Text;

namespace Tarvo.Protocol;

/// <summary>
/// Reads one payload. Nothing in it is believed: a count that the bytes left can't hold, a depth above the limit,
/// too many elements or bytes throw <see cref="InvalidDataException"/> before anything is allocated for them.
/// </summary>
ref struct ValueReader(ReadOnlySpan<byte> payload, KeyCache keys)
{
    ReadOnlySpan<byte> rest = payload;

    /// <summary>The fewest bytes that the arrays and objects around this place need for their remaining elements.</summary>
    int owed;

    /// <summary>
    /// Runs over the whole payload and is never lowered, so many small arrays reach the limit just
    /// as one large array does.
    /// </summary>
    int elements;

    public SFSObject Message()
    {
        if (Byte() != (byte)SFSType.Object) throw new InvalidDataException("The payload is not a keyed object");
        // The outermost object is level 1.
        var message = Object(1);
        if (rest.Length > 0) throw new InvalidDataException($"{rest.Length} bytes follow the message");
        return message;
    }

    SFSObject Object(int depth)
    {
        // Two bytes for the length of the key and one for the type of the value: an empty key with
        // a null.
        const int smallest = 3;
        var entries = new (string, SFSValue)[Count(smallest)];
        // Added only after Count, which would otherwise hold these same bytes against the entries
        // it is checking.
        owed += entries.Length * smallest;
        for (var i = 0; i < entries.Length; i++)
        {
            // Lowered before the entry is read, since its own bytes are now being used. Otherwise
            // a last entry holding an empty array would be refused, with 0 bytes left and 3 still
            // owed.
            owed -= smallest;
            entries[i] = (keys.Get(Take(Short())), Value(depth));
        }
        return new SFSObject(entries);
    }

    SFSArray Array(int depth)
    {
        // One byte is enough for an element, as a null is only its type.
        var count = Count(smallestElement: 1);
        var values = new List<SFSValue>(count);
        owed += count;
        for (var i = 0; i < count; i++)
        {
            owed--;
            values.Add(Value(depth));
        }
        return new SFSArray(values);
    }

    SFSValue Value(int depth)
    {
        // The limit on depth is tested before the recursion, because a stack overflow would end
        // the process. Lengths of four bytes are signed, and Take refuses negative ones. Long
        // texts get the type Text, so callers meet one type for strings.
        var type = (SFSType)Byte();
        return type switch
        {
            SFSType.Null => SFSValue.Null,
            SFSType.Bool => SFSValue.Of(Byte() != 0),
            SFSType.Byte => SFSValue.Of(Byte()),
            SFSType.Short => SFSValue.Of((short)Short()),
            SFSType.Int => SFSValue.Of(BinaryPrimitives.ReadInt32BigEndian(Take(4))),
            SFSType.Long => SFSValue.Of(BinaryPrimitives.ReadInt64BigEndian(Take(8))),
            SFSType.Float => SFSValue.Of(BinaryPrimitives.ReadSingleBigEndian(Take(4))),
            SFSType.Double => SFSValue.Of(BinaryPrimitives.ReadDoubleBigEndian(Take(8))),
            SFSType.Text => SFSValue.Of(SFSType.Text, Text(Take(Short()))),
            SFSType.LongText => SFSValue.Of(SFSType.Text, Text(Take(BinaryPrimitives.ReadInt32BigEndian(Take(4))))),
            SFSType.Bytes => SFSValue.Of(type, Take(BinaryPrimitives.ReadInt32BigEndian(Take(4))).ToArray()),
            SFSType.Bools => SFSValue.Of(type, Bools()),
            SFSType.Shorts => SFSValue.Of(type, Numbers<short>(2, BinaryPrimitives.ReverseEndianness)),
            SFSType.Ints => SFSValue.Of(type, Numbers<int>(4, BinaryPrimitives.ReverseEndianness)),
            SFSType.Longs => SFSValue.Of(type, Numbers<long>(8, BinaryPrimitives.ReverseEndianness)),
            SFSType.Floats => SFSValue.Of(type, Floats()),
            SFSType.Doubles => SFSValue.Of(type, Doubles()),
            SFSType.Texts => SFSValue.Of(type, Texts()),
            SFSType.Array or SFSType.Object when depth == Wire.MaxDepth => throw new InvalidDataException("Nested too deep"),
            SFSType.Array => SFSValue.Of(type, Array(depth + 1)),
            SFSType.Object => SFSValue.Of(type, Object(depth + 1)),
            _ => throw new InvalidDataException($"No value has the type {(byte)type}"),
        };
    }

    /// <summary>
    /// Fits the span overloads of ReverseEndianness, which swap a whole array in one call.
    /// </summary>
    delegate void Reverse<T>(ReadOnlySpan<T> from, Span<T> to);

    T[] Numbers<T>(int size, Reverse<T> reverse) where T : unmanaged
    {
        var numbers = new T[Count(size)];
        var bytes = Take(numbers.Length * size);
        // The wire is big-endian: a little-endian machine swaps the bytes of each number, another
        // one copies them as they are.
        if (BitConverter.IsLittleEndian) reverse(MemoryMarshal.Cast<byte, T>(bytes), numbers);
        else bytes.CopyTo(MemoryMarshal.AsBytes(numbers.AsSpan()));
        return numbers;
    }

    bool[] Bools()
    {
        // Any byte other than 0 is true.
        var bools = new bool[Count(1)];
        for (var i = 0; i < bools.Length; i++) bools[i] = Byte() != 0;
        return bools;
    }

    float[] Floats()
    {
        // ReverseEndianness has no overload for float or double, so these are read one by one.
        var floats = new float[Count(4)];
        for (var i = 0; i < floats.Length; i++) floats[i] = BinaryPrimitives.ReadSingleBigEndian(Take(4));
        return floats;
    }

    double[] Doubles()
    {
        var doubles = new double[Count(8)];
        for (var i = 0; i < doubles.Length; i++) doubles[i] = BinaryPrimitives.ReadDoubleBigEndian(Take(8));
        return doubles;
    }

    string[] Texts()
    {
        // Two bytes is the smallest text, a length of 0. The real lengths are checked one at a
        // time by Take.
        var texts = new string[Count(2)];
        for (var i = 0; i < texts.Length; i++) texts[i] = Text(Take(Short()));
        return texts;
    }

    /// <summary>A number of elements that the bytes left can hold.</summary>
    int Count(int smallestElement)
    {
        var count = Short();
        // Bytes owed to later siblings don't count as free. With 4 bytes left and 3 owed to one
        // more entry, an array of one int needs 4 but has 1, and is refused. The product can't
        // overflow: 65535 times 8 at most.
        if (count * smallestElement > rest.Length - owed) throw new InvalidDataException($"{count} elements don't fit into {rest.Length} bytes");
        if ((elements += count) > Wire.MostElements) throw new InvalidDataException("Too many elements");
        return count;
    }

    /// <summary>
    /// Unsigned, so lengths and counts reach 65535; Value casts to short, where 65535 becomes -1.
    /// </summary>
    int Short() => BinaryPrimitives.ReadUInt16BigEndian(Take(2));

    byte Byte() => Take(1)[0];

    ReadOnlySpan<byte> Take(int size)
    {
        // As uint, a negative size becomes huge, -1 being 4294967295, so one comparison refuses
        // both negative and too large sizes.
        if ((uint)size > (uint)rest.Length) throw new InvalidDataException($"{size} bytes are announced, {rest.Length} are there");
        var taken = rest[..size];
        rest = rest[size..];
        return taken;
    }

    /// <summary>Other clients may cut a text within a letter, and servers pass it on: what is no UTF-8 shows as "�".</summary>
    internal static string Text(ReadOnlySpan<byte> bytes) => Encoding.UTF8.GetString(bytes);
}
