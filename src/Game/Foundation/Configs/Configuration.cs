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
    static readonly EngineLocal<Configuration> state = new(() => new(Path.Combine(AppContext.BaseDirectory, "tarvo.json")));

    static readonly JsonDocumentOptions syntax = new()
    {
        CommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        AllowDuplicateProperties = false,
    };
    static readonly JsonSerializerOptions options = new(JsonSerializerDefaults.Web)
    {
        Converters = { new JsonStringEnumConverter(), new ColorConverter(), new WebAddressConverter() },
        RespectNullableAnnotations = true,
    };

    readonly string file;
    readonly JsonObject builtIn, own;

    /// <summary>What the program finds out as it starts. It counts before both files.</summary>
    readonly JsonObject found = new() { ["GameConfigs"] = new JsonObject() };
    bool isRead;

    /// <param name="file">Of whoever runs the game. It may be missing, and hold as little as a single value.</param>
    public Configuration(string file)
    {
        this.file = file;
        using var usual = typeof(Configuration).Assembly.GetManifestResourceStream("Configuration.json")!;
        builtIn = JsonNode.Parse(usual, documentOptions: syntax)!.AsObject();
        own = ReadOwn();
        // A server has its web pages beside it, unless the file says where they are.
        if (own["web"] == null && ServerOf(own) is { } host
            && Uri.TryCreate(new UriBuilder($"{builtIn["web"]}") { Host = host }.ToString(), UriKind.Absolute, out var web))
            found["web"] = web.AbsoluteUri;
        TakeKey("loginKey", "TARVO_LOGIN_KEY");
        TakeKey("vcKey", "TARVO_VC_KEY");
    }

    /// <summary>Whether the file beside the program names a game server. If not, the program starts one.</summary>
    public static bool NamesServer => ServerOf(state.Value.own) != null;

    /// <summary>The zone and the login key of the clients that the program's own server lets in.</summary>
    public static (string Zone, string LoginKey) Clients
    {
        get
        {
            var configs = state.Value.All()["GameConfigs"]!;
            return ($"{configs["zone"]}", $"{configs["loginKey"]}");
        }
    }

    /// <summary>Takes the addresses of the server that the program started, before anybody reads them.</summary>
    /// <param name="web">The address of its web pages, with the last "/".</param>
    public static void UseServer(string host, int port, string web)
    {
        if (state.Value.isRead)
            throw new InvalidOperationException("The addresses of the server come too late: the configuration was read");
        Overlay(state.Value.found, new()
        {
            ["web"] = web,
            ["GameConfigs"] = new JsonObject { ["serverUrl"] = host, ["tcpPort"] = port, ["wsPort"] = new Uri(web).Port },
        });
    }

    /// <summary>The key of the voice chat, which the clients and their server share. Empty where there is no voice chat.</summary>
    public static string VoiceKey
    {
        get => $"{state.Value.All()["GameConfigs"]!["vcKey"]}";
        set => state.Value.found["GameConfigs"]!["vcKey"] = value;
    }

    internal static T Read<T>(string name) where T : new() => state.Value.Part<T>(name);

    /// <summary>One part of the configuration; without an entry, a part of defaults.</summary>
    public T Part<T>(string name) where T : new()
    {
        isRead = true;
        try
        {
            return Part<T>(name, All());
        }
        catch (Exception e) when (e is JsonException or FormatException)
        {
            GameEngine.Current.Log.Error($"\"{name}\" in {file} has a mistake, so the usual values count: {e.Message}");
            return Part<T>(name, All(withOwn: false));
        }
    }

    static T Part<T>(string name, JsonObject all) where T : new() => all[name] is JsonObject part
        ? JsonSerializer.Deserialize<T>(part.ToJsonString().Replace("{web}", $"{all["web"]}"), options)!
        : new();

    static string? ServerOf(JsonObject file) => (file["GameConfigs"] as JsonObject)?["serverUrl"]?.ToString();

    JsonObject All(bool withOwn = true)
    {
        var all = (JsonObject)builtIn.DeepClone();
        if (withOwn) Overlay(all, own);
        Overlay(all, found);
        return all;
    }

    JsonObject ReadOwn()
    {
        try
        {
            if (!File.Exists(file)) return [];
            var read = JsonNode.Parse(File.ReadAllText(file), documentOptions: syntax) as JsonObject
                ?? throw new JsonException("It holds no object");
            // Tried out here, so that the game and the program's own server, which reads single values, both take the file or neither.
            Part<GameConfigs>("GameConfigs", read);
            read["web"].Deserialize<Uri>(options);
            return read;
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
            if (below[name] is not JsonObject outer) below[name] = value?.DeepClone();
            else if (value is JsonObject inner) Overlay(outer, inner);
        }
    }

    void TakeKey(string name, string variable)
    {
        if (Environment.GetEnvironmentVariable(variable) is { Length: > 0 } key) found["GameConfigs"]![name] = key;
    }
}
