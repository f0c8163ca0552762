using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Tarvo.Game.Foundation.Configs;

/// <summary>
/// What whoever builds or runs the game decides: a default inside the program, overlaid by the file "tarvo.json" beside it
/// and, for the two keys, by the environment. Each part is read by its <see cref="ScriptableSingletonRuntime{T}"/>.
/// </summary>
public sealed class Configuration
{
    static readonly EngineLocal<Configuration> state = new(() => new());

    static readonly JsonDocumentOptions withComments = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };
    static readonly JsonSerializerOptions options = new(JsonSerializerDefaults.Web)
    {
        Converters = { new JsonStringEnumConverter(), new ColorConverter() },
    };

    readonly JsonObject parts;
    readonly bool namesServer;
    bool isRead;

    Configuration()
    {
        using var builtIn = typeof(Configuration).Assembly.GetManifestResourceStream("Configuration.json")!;
        parts = JsonNode.Parse(builtIn, documentOptions: withComments)!.AsObject();
        var own = OwnFile();
        namesServer = own["GameConfigs"] is JsonObject configs && configs["serverUrl"] != null;
        Overlay(parts, own);
        TakeKey("loginKey", "TARVO_LOGIN_KEY");
        TakeKey("vcKey", "TARVO_VC_KEY");
    }

    /// <summary>Whether the file beside the program names a game server. If not, the program starts one.</summary>
    public static bool NamesServer => state.Value.namesServer;

    /// <summary>Whom the server that the program starts lets in.</summary>
    public static (string Zone, string LoginKey) Clients
    {
        get
        {
            var configs = state.Value.parts["GameConfigs"]!;
            return ((string)configs["zone"]!, (string)configs["loginKey"]!);
        }
    }

    /// <summary>Takes the addresses of the server that the program started, before anybody reads them.</summary>
    /// <param name="web">The address of its web pages, with the last "/".</param>
    public static void UseServer(string host, int tcpPort, int wsPort, string web)
    {
        if (state.Value.isRead)
            throw new InvalidOperationException("The addresses of the server come too late: the configuration was read");
        Overlay(state.Value.parts, new()
        {
            ["web"] = web,
            ["GameConfigs"] = new JsonObject { ["serverUrl"] = host, ["tcpPort"] = tcpPort, ["wsPort"] = wsPort },
        });
    }

    /// <summary>Takes a key for the voice relay unless one is set, and gives the one that holds.</summary>
    public static string UseVoiceKey(string key)
    {
        var configs = state.Value.parts["GameConfigs"]!;
        if ((string?)configs["vcKey"] is { Length: > 0 } set) return set;
        configs["vcKey"] = key;
        return key;
    }

    /// <summary>One part of the configuration; without an entry, a part of defaults.</summary>
    internal static T Read<T>(string name) where T : new()
    {
        var configuration = state.Value;
        configuration.isRead = true;
        if (configuration.parts[name] is not JsonObject part) return new();
        var json = part.ToJsonString().Replace("{web}", (string?)configuration.parts["web"]);
        return JsonSerializer.Deserialize<T>(json, options)!;
    }

    static JsonObject OwnFile()
    {
        var file = Path.Combine(AppContext.BaseDirectory, "tarvo.json");
        try
        {
            if (!File.Exists(file)) return [];
            return JsonNode.Parse(File.ReadAllBytes(file), documentOptions: withComments) as JsonObject
                ?? throw new JsonException("It holds no object");
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            GameEngine.Current.Log.Error($"{file} is left out, for it can't be read: {e.Message}");
            return [];
        }
    }

    static void Overlay(JsonObject below, JsonObject above)
    {
        foreach (var (name, value) in above)
        {
            if (value is JsonObject inner && below[name] is JsonObject outer) Overlay(outer, inner);
            else below[name] = value?.DeepClone();
        }
    }

    void TakeKey(string name, string variable)
    {
        if (Environment.GetEnvironmentVariable(variable) is { Length: > 0 } key) parts["GameConfigs"]![name] = key;
    }
}
