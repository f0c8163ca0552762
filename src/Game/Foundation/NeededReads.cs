namespace Tarvo.Game.Foundation;

/// <summary>Reads what a message makes no sense without: a missing value throws, and the message costs only itself.</summary>
public static class NeededReads
{
    public static int[] NeededInts(this SFSObject o, string key) => o.Ints(key) ?? throw Missing(key);
    public static long[] NeededLongs(this SFSObject o, string key) => o.Longs(key) ?? throw Missing(key);
    public static string[] NeededTexts(this SFSObject o, string key) => o.Texts(key) ?? throw Missing(key);
    public static SFSArray NeededArray(this SFSObject o, string key) => o.Array(key) ?? throw Missing(key);
    public static SFSObject NeededObject(this SFSObject o, string key) => o.Object(key) ?? throw Missing(key);

    /// <summary>A model for each object of an array: <c>o.Objects("scores", score => new PlayerScore(score))</c>.</summary>
    public static M[] Objects<M>(this SFSObject o, string key, Func<SFSObject, M> read) => SFSUtils.GetArray(o.NeededArray(key), read);

    static KeyNotFoundException Missing(string key) => new($"The message has no \"{key}\"");
}
