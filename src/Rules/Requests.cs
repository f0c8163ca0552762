using Tarvo.Protocol;

namespace Tarvo.Rules;

/// <summary>Reads what a client asks for. A value that is missing or of another type makes the move illegal, not zero.</summary>
public static class Requests
{
    public static int NeedInt(this SFSObject request, string key) => Need(request, key, SFSType.Int).AsInt;
    public static bool NeedBool(this SFSObject request, string key) => Need(request, key, SFSType.Bool).AsBool;
    public static int[] NeedInts(this SFSObject request, string key) => Need(request, key, SFSType.Ints).Copy<int>(SFSType.Ints)!;
    public static SFSObject[] NeedObjects(this SFSObject request, string key) => [.. NeedArrayOf(request, key, SFSType.Object).Objects];

    /// <summary>Groups of tiles.</summary>
    public static int[][] NeedGroups(this SFSObject request, string key) => [.. NeedArrayOf(request, key, SFSType.Ints).IntLists];

    static SFSArray NeedArrayOf(SFSObject request, string key, SFSType element)
    {
        var array = Need(request, key, SFSType.Array).AsArray!;
        return array.All(value => value.Type == element) ? array : throw Missing(key);
    }

    static SFSValue Need(SFSObject request, string key, SFSType type) =>
        request.TypeOf(key) == type ? request[key] : throw Missing(key);

    static IllegalMoveException Missing(string key) => new($"The move needs \"{key}\"");
}
