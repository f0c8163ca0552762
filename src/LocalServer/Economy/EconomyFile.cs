using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.RegularExpressions;

namespace Tarvo.LocalServer.Economy;

/// <summary>
/// The numbers of the economy: prices, prizes, chances and times. They stand in "Economy.json", with a section for each feature.
/// Whoever runs the server may change single ones in a file of the same form beside the program.
/// </summary>
public sealed partial class EconomyFile : Feature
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

    /// <summary>Reads what the operator has changed, and lets its features try it.</summary>
    /// <exception cref="InvalidDataException">Nobody could play with it. The message says which line is wrong.</exception>
    internal void ReadChanges()
    {
        var file = Server.Options.EconomyFile;
        if (!File.Exists(file)) return;
        var (text, section) = ("", "");
        try
        {
            text = File.ReadAllText(file, new UTF8Encoding(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true));
            var wanted = Read(text);
            changed = (JsonObject)own.DeepClone();
            Merge(wanted, changed);
            foreach (var (name, numbers) in wanted)
            {
                section = name;
                Refuse(numbers, Negative(), "can't be less than nothing");
                Refuse(numbers, TooLarge(), "is too large");
                var feature = Server.Features.FirstOrDefault(feature => feature.GetType().Name == name) as IHasNumbers;
                (feature ?? throw new EconomyMistake("is no section of Economy.json")).Check();
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new InvalidDataException($"{file} can't be read: {e.Message}", e);
        }
        catch (DecoderFallbackException e)
        {
            throw new InvalidDataException($"{file} isn't written in UTF-8: save it with that encoding", e);
        }
        catch (JsonException e) when (section == "")
        {
            var what = e.LineNumber is { } line
                ? $", line {line + 1}: A comma, bracket or quotation mark is missing or too many, here or just before"
                : $": {e.Message}";
            throw new InvalidDataException(file + what, e);
        }
        catch (JsonException e)
        {
            var path = section + e.Path?[1..];
            var what = e is EconomyMistake ? e.Message : "is unknown, or not written as in Economy.json";
            throw new InvalidDataException($"{file}, line {JsonLines.Find(text, path)}: \"{path}\" {what}", e);
        }
    }

    /// <summary>A section as a record.</summary>
    internal T Read<T>(string section) =>
        (changed ?? own)[section].Deserialize<T>(options) ?? throw new EconomyMistake("needs its numbers");

    static JsonObject ReadOwn()
    {
        using var file = new StreamReader(typeof(EconomyFile).Assembly.GetManifestResourceStream("Economy.json")!);
        return Read(file.ReadToEnd());
    }

    static JsonObject Read(string json) =>
        JsonNode.Parse(json, documentOptions: syntax) as JsonObject ?? throw new JsonException("It is not an object");

    static void Merge(JsonObject from, JsonObject into)
    {
        foreach (var (key, value) in from)
        {
            if (value is JsonObject inner && into[key] is JsonObject known) Merge(inner, known);
            else into[key] = value?.DeepClone();
        }
    }

    static void Refuse(JsonNode? section, Regex values, string what)
    {
        if (Values(section).FirstOrDefault(value => values.IsMatch(value.ToJsonString())) is { } wrong)
            throw new EconomyMistake(what, wrong.GetPath()[section!.GetPath().Length..]);
    }

    static IEnumerable<JsonValue> Values(JsonNode? node) => node switch
    {
        JsonObject map => map.SelectMany(entry => Values(entry.Value)),
        JsonArray list => list.SelectMany(Values),
        JsonValue value => [value],
        _ => [],
    };

    /// <summary>A number, time or product.</summary>
    [GeneratedRegex("""^"?-\d""")]
    private static partial Regex Negative();

    /// <summary>
    /// Of more than twelve digits, or 99,999 days: clients get balances as doubles, which count exactly up to fifteen digits,
    /// and ends of times as dates.
    /// </summary>
    [GeneratedRegex("""^"?(\d{13}|\d{6,}(\.\d+:| day| hour)|[\d.]+[eE]\+?\d\d)""")]
    private static partial Regex TooLarge();
}
