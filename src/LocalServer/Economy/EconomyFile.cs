using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Tarvo.LocalServer.Economy;

/// <summary>
/// The numbers of the economy: prices, prizes, chances and times. They stand in "Economy.json", with a section for each feature.
/// Whoever runs the server may change single ones in a file of the same form beside the program.
/// </summary>
public sealed class EconomyFile : Feature
{
    static readonly JsonSerializerOptions options = new(JsonSerializerDefaults.Web)
    {
        AllowTrailingCommas = true,
        Converters = { new JsonStringEnumConverter() },
        ReadCommentHandling = JsonCommentHandling.Skip,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    static readonly JsonDocumentOptions syntax = new()
    {
        AllowDuplicateProperties = false,
        AllowTrailingCommas = true,
        CommentHandling = JsonCommentHandling.Skip,
    };

    readonly JsonObject own = ReadOwn();
    JsonObject? changed;

    protected internal override void Start()
    {
        var file = Server.Options.EconomyFile;
        if (!File.Exists(file)) return;
        try
        {
            using var stream = File.OpenRead(file);
            var wanted = Read(stream);
            foreach (var (section, _) in wanted)
                if (!own.ContainsKey(section)) Server.Options.Log($"\"{section}\" in {file} changes nothing, for there is no such section");
            changed = (JsonObject)own.DeepClone();
            Merge(wanted, changed);
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            changed = null;
            Server.Options.Log($"{file} can't be read, so the usual numbers count: {e.Message}");
        }
    }

    /// <summary>A section as a record. Of a changed one with a mistake in it nothing counts.</summary>
    internal T Read<T>(string section)
    {
        try
        {
            if (changed?[section] is { } wanted) return wanted.Deserialize<T>(options)!;
        }
        catch (JsonException e)
        {
            Server.Options.Log($"\"{section}\" in {Server.Options.EconomyFile} has a mistake, so the usual numbers count: {e.Message}");
        }
        return own[section].Deserialize<T>(options) ?? throw new InvalidOperationException($"Economy.json has no \"{section}\"");
    }

    static JsonObject ReadOwn()
    {
        using var file = typeof(EconomyFile).Assembly.GetManifestResourceStream("Economy.json")!;
        return Read(file);
    }

    static JsonObject Read(Stream json) =>
        JsonNode.Parse(json, documentOptions: syntax) as JsonObject ?? throw new JsonException("It is not an object");

    static void Merge(JsonObject from, JsonObject into)
    {
        foreach (var (key, value) in from)
        {
            if (value is JsonObject inner && into[key] is JsonObject known) Merge(inner, known);
            else into[key] = value?.DeepClone();
        }
    }
}
