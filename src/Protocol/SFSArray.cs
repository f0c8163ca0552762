/*
 * Holds the ordered, typed values from which messages and records are built. Writers chain the Add
 * methods, which wrap a value with its type and append it; readers go by index or enumerate.
 * SFSArrays turns whole sequences into such an array in one step.
 */
using System.Collections;

namespace Tarvo.Protocol;

/// <summary>Typed values in order. Reads follow the rules of <see cref="SFSObject"/>.</summary>
public sealed class SFSArray : IEnumerable<SFSValue>
{
    readonly List<SFSValue> values;

    /// <summary>
    /// Together with the enumerator this lets callers write "array ?? []" to treat a missing array
    /// as an empty one.
    /// </summary>
    public SFSArray() => values = [];
    /// <summary>
    /// Takes over the given list without copying it, so the caller must not go on changing it.
    /// </summary>
    internal SFSArray(List<SFSValue> values) => this.values = values;

    public int Size => values.Count;
    /// <summary>
    /// An index outside the array throws ArgumentOutOfRangeException. That is an ArgumentException,
    /// so SFSClient skips a message whose record is too short instead of failing.
    /// </summary>
    public SFSValue this[int index] => values[index];

    /// <summary>The elements as keyed objects; an element of another type throws.</summary>
    public IEnumerable<SFSObject> Objects =>
        values.Select(value => value.AsObject ?? throw new InvalidCastException("An element is null, not an object"));

    public SFSArray Add(SFSValue value)
    {
        values.Add(value);
        return this;
    }

    public SFSArray AddNull() => Add(SFSValue.Null);
    public SFSArray AddBool(bool value) => Add(SFSValue.Of(value));
    public SFSArray AddByte(byte value) => Add(SFSValue.Of(value));
    public SFSArray AddShort(short value) => Add(SFSValue.Of(value));
    public SFSArray AddInt(int value) => Add(SFSValue.Of(value));
    public SFSArray AddText(string? value) => Add(SFSValue.Of(SFSType.Text, value));
    public SFSArray AddInts(int[]? value) => Add(SFSValue.Of(SFSType.Ints, value));
    public SFSArray AddArray(SFSArray? value) => Add(SFSValue.Of(SFSType.Array, value));
    public SFSArray AddObject(SFSObject? value) => Add(SFSValue.Of(SFSType.Object, value));

    /// <summary>The elements as lists of numbers; an element of another type throws.</summary>
    public IEnumerable<int[]> IntLists =>
        values.Select(value => value.Copy<int>(SFSType.Ints)
            ?? throw new InvalidCastException("An element is null, not a list of numbers"));

    public IEnumerator<SFSValue> GetEnumerator() => values.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

public static class SFSArrays
{
    public static SFSArray ToSFSArray(this IEnumerable<SFSObject> objects) => Of(objects, SFSType.Object);
    public static SFSArray ToSFSArray(this IEnumerable<SFSArray> arrays) => Of(arrays, SFSType.Array);
    /// <summary>
    /// Each list is cloned, so later changes to the caller's numbers don't reach the array. A null
    /// list throws here.
    /// </summary>
    public static SFSArray ToSFSArray(this IEnumerable<int[]> lists) => Of(lists.Select(list => (int[])list.Clone()), SFSType.Ints);

    /// <summary>
    /// The spread runs through the sequence at once, so errors in a lazy source surface here and
    /// not when the array is read.
    /// </summary>
    static SFSArray Of(IEnumerable<object> elements, SFSType type) => new([.. elements.Select(element => SFSValue.Of(type, element))]);
}
