/*
 * Turns a typed line into a request for the server: the first word is the command, the rest a JSON
 * object of parameters. Parse splits and checks the line, then ReadObject, Read and ReadArray call
 * each other to convert nested JSON into the protocol's values. Bad JSON surfaces as a
 * JsonException, which the caller has to catch.
 */
using System.Text.Json;
using Tarvo.Game.Server.Connection;
using Tarvo.Game.Server.Requests;
using Tarvo.Protocol;

namespace Tarvo.Talk;

/// <summary>A request as somebody types it: quickplay {"groupId": "public_1_100"}</summary>
sealed class TypedRequest : AbstractSFSZoneRequest
{
    readonly SFSObject parameters;

    TypedRequest(string command, SFSObject parameters) : base(command) => this.parameters = parameters;

    public override SFSObject Params => parameters;
    /// <summary>
    /// Looked up at each reading, so it follows the room joined last, not the one at the time of
    /// typing.
    /// </summary>
    public override SFSRoom? Room => ConnectionManager.LastJoinedRoom;

    /// <exception cref="JsonException">What follows the command is no object.</exception>
    public static TypedRequest Parse(string line)
    {
        // Splits at the first space only, since the JSON may contain more. A command alone gets an
        // empty object.
        var words = line.Split(' ', 2, StringSplitOptions.TrimEntries);
        // Freed when Parse returns, so the values have to be converted before that and no
        // JsonElement kept.
        using var json = JsonDocument.Parse(words.Length == 2 ? words[1] : "{}");
        return json.RootElement.ValueKind == JsonValueKind.Object
            ? new(words[0], ReadObject(json.RootElement))
            : throw new JsonException("The parameters are no object");
    }

    static SFSObject ReadObject(JsonElement json)
    {
        var o = new SFSObject();
        foreach (var entry in json.EnumerateObject()) o.Put(entry.Name, Read(entry.Value));
        return o;
    }

    /// <summary>
    /// Numbers take the first type that holds them: 3 becomes an int, 3000000000 a long and 1.5 a
    /// double. Null becomes SFSValue.Null.
    /// </summary>
    static SFSValue Read(JsonElement json) => json.ValueKind switch
    {
        JsonValueKind.True or JsonValueKind.False => SFSValue.Of(json.GetBoolean()),
        JsonValueKind.String => SFSValue.Of(SFSType.Text, json.GetString()),
        JsonValueKind.Number when json.TryGetInt32(out var number) => SFSValue.Of(number),
        JsonValueKind.Number when json.TryGetInt64(out var number) => SFSValue.Of(number),
        JsonValueKind.Number => SFSValue.Of(json.GetDouble()),
        JsonValueKind.Object => SFSValue.Of(SFSType.Object, ReadObject(json)),
        JsonValueKind.Array => ReadArray(json),
        _ => SFSValue.Null,
    };

    // Numbers travel as an array of their own type, everything else as values.
    static SFSValue ReadArray(JsonElement json)
    {
        // One element that is no 32-bit integer sends the whole array the other way: [1, 2]
        // travels as Ints, [1, 2.5] as values. An empty array passes the test too and becomes Ints
        // without elements.
        if (json.EnumerateArray().All(one => one.ValueKind == JsonValueKind.Number && one.TryGetInt32(out _)))
        {
            return SFSValue.Of(SFSType.Ints, json.EnumerateArray().Select(one => one.GetInt32()).ToArray());
        }
        var array = new SFSArray();
        foreach (var one in json.EnumerateArray()) array.Add(Read(one));
        return SFSValue.Of(SFSType.Array, array);
    }
}
