/*
 * Turns an SFSObject tree into the big-endian bytes of one payload. Writing recurses: an object or
 * array puts down its type code and a 16-bit count, then hands its values on, and a container
 * among them comes back one level deeper. All bytes go through Take, which moves the shared length
 * on, so they land in the order of the calls. Call Clear before each message and read Written
 * after it; a write that throws leaves its partial bytes counted until the next Clear.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;
using System.Text;

namespace Tarvo.Protocol;

/// <summary>Writes typed values into a buffer that it keeps for the next message.</summary>
sealed class ValueWriter
{
    byte[] buffer = new byte[512];
    int length;

    /// <summary>
    /// A view of the live buffer, not a copy: use it up before the next Clear and Write, which put
    /// other bytes in the same place.
    /// </summary>
    public ReadOnlySpan<byte> Written => buffer.AsSpan(0, length);

    public void Clear() => length = 0;

    /// <summary>
    /// The outermost object is depth 1, so 32 levels pass and the 33rd throws.
    /// </summary>
    public void Write(SFSObject map, int depth = 1)
    {
        if (depth > Wire.MaxDepth) throw new ArgumentException($"A message holds objects nested deeper than {Wire.MaxDepth}");
        Byte((byte)SFSType.Object);
        Count(map.Size);
        foreach (var (key, value) in map.Entries)
        {
            ShortText(key);
            // The depth stays as it is here, because the overload for values adds one when it
            // meets a container.
            Write(value, depth);
        }
    }

    void Write(SFSArray array, int depth)
    {
        if (depth > Wire.MaxDepth) throw new ArgumentException($"A message holds arrays nested deeper than {Wire.MaxDepth}");
        Byte((byte)SFSType.Array);
        Count(array.Size);
        foreach (var value in array) Write(value, depth);
    }

    void Write(SFSValue value, int depth)
    {
        // These write their own type code, so they must leave before the shared one below. For
        // strings the size decides the code, whichever of the two the value carries.
        switch (value.Type)
        {
            case SFSType.Object: Write(value.AsObject!, depth + 1); return;
            case SFSType.Array: Write(value.AsArray!, depth + 1); return;
            case SFSType.Text or SFSType.LongText: Text(value.AsText!); return;
        }

        Byte((byte)value.Type);
        switch (value.Type)
        {
            case SFSType.Null: break;
            case SFSType.Bool: Byte(value.AsBool ? (byte)1 : (byte)0); break;
            case SFSType.Byte: Byte(value.AsByte); break;
            case SFSType.Short: BinaryPrimitives.WriteInt16BigEndian(Take(2), value.AsShort); break;
            case SFSType.Int: BinaryPrimitives.WriteInt32BigEndian(Take(4), value.AsInt); break;
            case SFSType.Long: BinaryPrimitives.WriteInt64BigEndian(Take(8), value.AsLong); break;
            case SFSType.Float: BinaryPrimitives.WriteSingleBigEndian(Take(4), value.AsFloat); break;
            case SFSType.Double: BinaryPrimitives.WriteDoubleBigEndian(Take(8), value.AsDouble); break;
            case SFSType.Bytes:
                var bytes = value.Elements<byte>();
                // A byte array has a 4-byte length, unlike the 2-byte count of the other arrays,
                // so it may hold more than 65,535 elements.
                BinaryPrimitives.WriteInt32BigEndian(Take(4), bytes.Length);
                bytes.CopyTo(Take(bytes.Length));
                break;
            case SFSType.Bools:
                var bools = value.Elements<bool>();
                Count(bools.Length);
                MemoryMarshal.AsBytes(bools).CopyTo(Take(bools.Length));
                break;
            case SFSType.Shorts: Numbers(value.Elements<short>(), BinaryPrimitives.ReverseEndianness); break;
            case SFSType.Ints: Numbers(value.Elements<int>(), BinaryPrimitives.ReverseEndianness); break;
            case SFSType.Longs: Numbers(value.Elements<long>(), BinaryPrimitives.ReverseEndianness); break;
            case SFSType.Floats:
                // ReverseEndianness takes spans of integers only. The cast keeps the bits and the
                // element size.
                Numbers(MemoryMarshal.Cast<float, int>(value.Elements<float>()), BinaryPrimitives.ReverseEndianness);
                break;
            case SFSType.Doubles:
                Numbers(MemoryMarshal.Cast<double, long>(value.Elements<double>()), BinaryPrimitives.ReverseEndianness);
                break;
            case SFSType.Texts:
                var texts = value.Elements<string>();
                Count(texts.Length);
                foreach (var text in texts) ShortText(text);
                break;
            default: throw new ArgumentException($"A value has no type of the wire: {value.Type}");
        }
    }

    delegate void Reverse<T>(ReadOnlySpan<T> from, Span<T> to);

    void Numbers<T>(ReadOnlySpan<T> numbers, Reverse<T> reverse) where T : unmanaged
    {
        Count(numbers.Length);
        // The count is in elements but the room in bytes: three ints take 2 + 12.
        var bytes = Take(MemoryMarshal.AsBytes(numbers).Length);
        // Swaps while it copies; on a big-endian machine the memory already has the order of the
        // wire.
        if (BitConverter.IsLittleEndian) reverse(numbers, MemoryMarshal.Cast<byte, T>(bytes));
        else MemoryMarshal.AsBytes(numbers).CopyTo(bytes);
    }

    void Text(string text)
    {
        // The limit is in bytes, not characters: 32,767 still go out as Text, 32,768 as LongText.
        var size = Encoding.UTF8.GetByteCount(text);
        if (size <= Wire.MaxText)
        {
            Byte((byte)SFSType.Text);
            BinaryPrimitives.WriteUInt16BigEndian(Take(2), (ushort)size);
        }
        else
        {
            Byte((byte)SFSType.LongText);
            BinaryPrimitives.WriteInt32BigEndian(Take(4), size);
        }
        Encoding.UTF8.GetBytes(text, Take(size));
    }

    /// <summary>
    /// For keys and the elements of Texts, which have no type code of their own. More than 65,535
    /// bytes throw in Count.
    /// </summary>
    void ShortText(string text)
    {
        var size = Encoding.UTF8.GetByteCount(text);
        Count(size);
        Encoding.UTF8.GetBytes(text, Take(size));
    }

    void Count(int count)
    {
        // The cast alone would keep the low 16 bits: 65,536 would go out as 0 and the reader would
        // lose its place.
        if (count > ushort.MaxValue) throw new ArgumentException($"{count} elements or bytes are too many for one value");
        BinaryPrimitives.WriteUInt16BigEndian(Take(2), (ushort)count);
    }

    void Byte(byte value) => Take(1)[0] = value;

    /// <summary>
    /// Fill the whole span before the next Take, which may replace the array. Reused room still
    /// holds old bytes.
    /// </summary>
    Span<byte> Take(int size)
    {
        var start = length;
        length += size;
        // Doubling keeps resizes rare; the maximum serves one large value: 500 used and 2,000
        // asked give 2,500, not 1,024.
        if (length > buffer.Length) Array.Resize(ref buffer, Math.Max(length, buffer.Length * 2));
        return buffer.AsSpan(start, size);
    }
}
