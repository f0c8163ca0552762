/*
 * Turns the groups of tiles in a move's parameters into integer arrays, and rejects a missing or
 * wrongly typed value with an IllegalMoveException.
 */
using Tarvo.Protocol;

namespace Tarvo.Rules.Okey;

static class OkeyRequests
{
    /// <summary>Groups of tiles as a client sends them.</summary>
    public static IReadOnlyList<int[]> NeedGroups(this SFSObject request, string key)
    {
        var isThere = request.TypeOf(key) == SFSType.Array && request.Array(key)!.All(value => value.Type == SFSType.Ints);
        if (!isThere) throw new IllegalMoveException($"The move needs \"{key}\"");
        return [.. request.Array(key)!.IntLists];
    }
}
