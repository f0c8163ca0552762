namespace Tarvo.Game.Foundation;

public static class SFSUtils
{
    /// <summary>
    /// The read of <see cref="TolerantReads"/> for a type that the caller names.
    /// A type that no message can hold, such as an enumeration, gives the default.
    /// </summary>
    public static M TryToGetOrDefault<M>(SFSObject? sfsobj, string variableKey, M defaultVal)
    {
        // For a number or a bool the compiler keeps one of these lines and boxes nothing.
        if (typeof(M) == typeof(bool)) return (M)(object)sfsobj.Bool(variableKey, (bool)(object)defaultVal!);
        if (typeof(M) == typeof(byte)) return (M)(object)sfsobj.Byte(variableKey, (byte)(object)defaultVal!);
        if (typeof(M) == typeof(short)) return (M)(object)sfsobj.Short(variableKey, (short)(object)defaultVal!);
        if (typeof(M) == typeof(int)) return (M)(object)sfsobj.Int(variableKey, (int)(object)defaultVal!);
        if (typeof(M) == typeof(long)) return (M)(object)sfsobj.Long(variableKey, (long)(object)defaultVal!);
        if (typeof(M) == typeof(float)) return (M)(object)sfsobj.Float(variableKey, (float)(object)defaultVal!);
        if (typeof(M) == typeof(double)) return (M)(object)sfsobj.Double(variableKey, (double)(object)defaultVal!);
        if (typeof(M) == typeof(string)) return (M)(object)sfsobj.Text(variableKey, (string?)(object?)defaultVal)!;
        if (typeof(M) == typeof(bool[])) return (M)(object)sfsobj.Bools(variableKey, (bool[]?)(object?)defaultVal)!;
        if (typeof(M) == typeof(byte[])) return (M)(object)sfsobj.Bytes(variableKey, (byte[]?)(object?)defaultVal)!;
        if (typeof(M) == typeof(short[])) return (M)(object)sfsobj.Shorts(variableKey, (short[]?)(object?)defaultVal)!;
        if (typeof(M) == typeof(int[])) return (M)(object)sfsobj.Ints(variableKey, (int[]?)(object?)defaultVal)!;
        if (typeof(M) == typeof(long[])) return (M)(object)sfsobj.Longs(variableKey, (long[]?)(object?)defaultVal)!;
        if (typeof(M) == typeof(float[])) return (M)(object)sfsobj.Floats(variableKey, (float[]?)(object?)defaultVal)!;
        if (typeof(M) == typeof(double[])) return (M)(object)sfsobj.Doubles(variableKey, (double[]?)(object?)defaultVal)!;
        if (typeof(M) == typeof(string[])) return (M)(object)sfsobj.Texts(variableKey, (string[]?)(object?)defaultVal)!;
        if (typeof(M) == typeof(SFSArray)) return (M)(object)sfsobj.Array(variableKey, (SFSArray?)(object?)defaultVal)!;
        if (typeof(M) == typeof(SFSObject)) return (M)(object)sfsobj.Object(variableKey, (SFSObject?)(object?)defaultVal)!;
        return defaultVal;
    }

    /// <summary>A model for each object of the array. What is no object throws.</summary>
    public static M[] GetArray<M>(SFSArray sfsArray, Func<SFSObject, M> del) => [.. sfsArray.Objects.Select(del)];

    public static SFSArray GetSFSArray(List<List<int>> ids)
    {
        var array = new SFSArray();
        foreach (var inner in ids) array.AddInts([.. inner]);
        return array;
    }

    public static List<List<int>> GetTwoDimensionalIntList(SFSArray sfsArray) =>
        [.. sfsArray.Select(value => value.Copy<int>(SFSType.Ints)!.ToList())];
}
