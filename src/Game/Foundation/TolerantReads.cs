using System.Diagnostics.CodeAnalysis;

namespace Tarvo.Game.Foundation;

/// <summary>
/// Reads with a default: <c>o.Int("level", orElse: 1)</c>. A missing key, a null and a value of another type give the default,
/// the last mostly with an entry in the log. The reads without a default, of <see cref="SFSObject"/> itself, throw for another type.
/// </summary>
public static class TolerantReads
{
    const int MostShown = 100;

    public static bool Bool(this SFSObject? o, string key, bool orElse) =>
        Finds(o, key, SFSType.Bool, out var value) ? value.AsBool : orElse;
    public static byte Byte(this SFSObject? o, string key, byte orElse) =>
        Finds(o, key, SFSType.Byte, out var value) ? value.AsByte : orElse;
    public static short Short(this SFSObject? o, string key, short orElse) =>
        Finds(o, key, SFSType.Short, out var value) ? value.AsShort : orElse;
    public static int Int(this SFSObject? o, string key, int orElse) => Finds(o, key, SFSType.Int, out var value) ? value.AsInt : orElse;

    /// <summary>A value that only a newer server knows gives the default too.</summary>
    public static T Known<T>(this SFSObject? o, string key, T orElse) where T : struct, Enum =>
        Finds(o, key, SFSType.Int, out var value) && Enum.ToObject(typeof(T), value.AsInt) is T known && Enum.IsDefined(known)
            ? known : orElse;

    /// <summary>How many things are shown one by one, such as lives. Without a limit, a wrong number would bring the game to a halt.</summary>
    public static int Count(this SFSObject? o, string key) => Math.Clamp(o.Int(key, 0), 0, MostShown);

    public static double Double(this SFSObject? o, string key, double orElse) =>
        Finds(o, key, SFSType.Double, out var value) ? value.AsDouble : orElse;

    /// <summary>Also takes an int, and a double, which it rounds to the nearest whole number.</summary>
    public static long Long(this SFSObject? o, string key, long orElse)
    {
        var value = o?[key] ?? default;
        switch (value.Type)
        {
            case SFSType.Int: return value.AsInt;
            case SFSType.Long: return value.AsLong;
            case SFSType.Double when Math.Round(value.AsDouble) is >= long.MinValue and < long.MaxValue and var whole: return (long)whole;
            case SFSType.Double:
                Report(key, value, SFSType.Long);
                return orElse;
            default: return orElse;
        }
    }

    /// <summary>Also takes a double.</summary>
    public static float Float(this SFSObject? o, string key, float orElse)
    {
        var value = o?[key] ?? default;
        return value.Type switch
        {
            SFSType.Float => value.AsFloat,
            SFSType.Double => (float)value.AsDouble,
            _ => orElse,
        };
    }

    [return: NotNullIfNotNull(nameof(orElse))]
    public static string? Text(this SFSObject? o, string key, string? orElse) =>
        Finds(o, key, SFSType.Text, out var value) ? value.AsText : orElse;

    /// <summary>The name under which the game knows pictures and sounds. A path is none.</summary>
    public static string? BundleName(this SFSObject? o, string key) => o.Text(key, "") is var name && IsBundleName(name) ? name : null;
    public static string[] BundleNames(this SFSObject? o, string key) => [.. o.Texts(key, []).Where(IsBundleName)];

    [return: NotNullIfNotNull(nameof(orElse))]
    public static SFSArray? Array(this SFSObject? o, string key, SFSArray? orElse) =>
        Finds(o, key, SFSType.Array, out var value) ? value.AsArray : orElse;

    [return: NotNullIfNotNull(nameof(orElse))]
    public static SFSObject? Object(this SFSObject? o, string key, SFSObject? orElse) =>
        Finds(o, key, SFSType.Object, out var value) ? value.AsObject : orElse;

    [return: NotNullIfNotNull(nameof(orElse))]
    public static bool[]? Bools(this SFSObject? o, string key, bool[]? orElse) => Many(o, key, SFSType.Bools, orElse);

    [return: NotNullIfNotNull(nameof(orElse))]
    public static byte[]? Bytes(this SFSObject? o, string key, byte[]? orElse) => Many(o, key, SFSType.Bytes, orElse);

    [return: NotNullIfNotNull(nameof(orElse))]
    public static short[]? Shorts(this SFSObject? o, string key, short[]? orElse) => Many(o, key, SFSType.Shorts, orElse);

    [return: NotNullIfNotNull(nameof(orElse))]
    public static int[]? Ints(this SFSObject? o, string key, int[]? orElse) => Many(o, key, SFSType.Ints, orElse);

    [return: NotNullIfNotNull(nameof(orElse))]
    public static long[]? Longs(this SFSObject? o, string key, long[]? orElse) => Many(o, key, SFSType.Longs, orElse);

    [return: NotNullIfNotNull(nameof(orElse))]
    public static float[]? Floats(this SFSObject? o, string key, float[]? orElse) => Many(o, key, SFSType.Floats, orElse);

    [return: NotNullIfNotNull(nameof(orElse))]
    public static double[]? Doubles(this SFSObject? o, string key, double[]? orElse) => Many(o, key, SFSType.Doubles, orElse);

    [return: NotNullIfNotNull(nameof(orElse))]
    public static string[]? Texts(this SFSObject? o, string key, string[]? orElse) => Many(o, key, SFSType.Texts, orElse);

    /// <summary>A model for each object of an array; none without the array.</summary>
    public static M[] ObjectsIfAny<M>(this SFSObject o, string key, Func<SFSObject, M> read) =>
        o.Array(key) is { } array ? SFSUtils.GetArray(array, read) : [];

    /// <summary>The model for an object. One that is missing or can't be read is as if the server had not spoken of it.</summary>
    public static M Part<M>(this SFSObject o, string key, Func<SFSObject, M> read)
    {
        try
        {
            return read(o.Object(key, new()));
        }
        catch (Exception e)
        {
            GameEngine.Current.Log.Error($"\"{key}\" can't be read");
            GameEngine.Current.Log.Exception(e);
            return read(new());
        }
    }

    /// <summary>A model for each object that can be read. One that can't is logged and costs only itself.</summary>
    public static List<M> ReadableObjects<M>(this SFSObject o, string key, Func<SFSObject, M> read)
    {
        var models = new List<M>();
        foreach (var element in o.Array(key, new SFSArray()))
        {
            try
            {
                models.Add(read(element.AsObject ?? throw new InvalidCastException($"An element of \"{key}\" is null, not an object")));
            }
            catch (Exception e)
            {
                GameEngine.Current.Log.Exception(e);
            }
        }
        return models;
    }

    static bool IsBundleName(string name) => name != "" && name.AsSpan().IndexOfAny('/', '\\', ':') < 0 && !name.Contains("..");

    static T[]? Many<T>(SFSObject? o, string key, SFSType type, T[]? orElse) =>
        Finds(o, key, type, out var value) ? value.Copy<T>(type) : orElse;

    static bool Finds(SFSObject? o, string key, SFSType type, out SFSValue value)
    {
        value = o?[key] ?? default;
        if (value.Type == type || (value.Type == SFSType.LongText && type == SFSType.Text)) return true;
        if (value.Type != SFSType.Null) Report(key, value, type);
        return false;
    }

    static void Report(string key, SFSValue value, SFSType wanted) =>
        GameEngine.Current.Log.Exception(new InvalidCastException($"\"{key}\" is {value.Type}, not {wanted}"));
}
