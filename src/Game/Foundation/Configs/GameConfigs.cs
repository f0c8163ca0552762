using System.Diagnostics.CodeAnalysis;
using System.Text.Json.Serialization;

namespace Tarvo.Game.Foundation.Configs;

/// <summary>How this build finds its servers, stores and services. After the sign-in the server changes what can be set here.</summary>
[ScriptablePath("Resources", "GameConfigs")]
public sealed class GameConfigs : ScriptableSingletonRuntime<GameConfigs>
{
    [JsonInclude, JsonPropertyName("addressableUrl")]
    string addressableUrl = "";

    [JsonInclude]
    int AddressableDataVersion { get; init; }

    public string AppVersion { get; init; } = "";
    public bool IsSFSDebuging { get; init; }

    /// <summary>The game server, unless the answer to the status call, or the last one known, names another.</summary>
    public string ServerUrl { get; init; } = "";
    public int TcpPort { get; init; } = 9933;

    /// <summary>Both, as another window takes them on its command line.</summary>
    public string ServerAddress => $"{(ServerUrl.Contains(':') ? $"[{ServerUrl}]" : ServerUrl)}:{TcpPort}";

    public int WsPort { get; init; } = 8888;
    public bool UseEncryption { get; init; }
    public string Zone { get; init; } = "";

    /// <summary>A secret of the build that goes into the password of the sign-in.</summary>
    public string LoginKey { get; init; } = "";

    public STORES Store { get; init; }
    public string StoreAsKey => Store.ToString().ToLowerInvariant();
    public TARVO_APP TarvoApp { get; init; }
    public bool IsOfflineActive { get; init; }
    public bool IsAutoGuestLoginActive { get; init; }
    public string FacebookAppId { get; init; } = "";

    /// <summary>Frames a second while the battery is saved.</summary>
    public int MinFrameRate { get; set; }
    public int MaxFrameRate { get; set; }

    /// <summary>As it stands before the titles on the legal pages.</summary>
    public string CompanyName { get; init; } = "";
    public string PrivacyURL { get; set; } = "";
    public string TermOfUseURL { get; set; } = "";

    /// <summary>The game's page in its store.</summary>
    public string AppUrl { get; set; } = "";

    /// <summary>The page that our own server has for the game can only say that there is no store.</summary>
    public bool HasStore => AppUrl != "" && AppUrl != ServerPages.Start + "game";

    /// <summary>How the server itself names the start of its web pages; empty where it doesn't say.</summary>
    public string NamedWebAddress { get; set; } = "";

    public AttributionBuildConfigs AttributionBuildConfig { get; init; } = new();

    public string VcServer { get; init; } = "";
    public string VcDomain { get; init; } = "";
    public string VcIssuer { get; init; } = "";

    /// <summary>A secret of the build that signs the player's ticket for the voice chat.</summary>
    public string VcKey { get; init; } = "";

    public string GoogleWebClientId { get; set; } = "";

    /// <summary>Where the pictures are that the server names; it ends with "/".</summary>
    public string BaseAssetUrl { get; set; } = "";

    /// <summary>Where the asset bundles of this build's version are. Setting it to nothing keeps the former address.</summary>
    public static string AddressableUrl
    {
        get
        {
            var (url, version) = (Instance.addressableUrl, Instance.AddressableDataVersion);
            if (version < 1) return url;
            return new Uri(new Uri(url.EndsWith('/') ? url : url + "/"), $"v{version}").ToString();
        }
        set
        {
            if (!string.IsNullOrEmpty(value)) Instance.addressableUrl = value;
        }
    }

    /// <summary>The address of a picture that the server names, either whole or below <see cref="BaseAssetUrl"/>.</summary>
    [return: NotNullIfNotNull(nameof(url))]
    public static string? CombineBaseUrl(string? url)
    {
        if (string.IsNullOrEmpty(url) || url.EndsWith(".bundle", StringComparison.Ordinal)) return url;
        // "/img/a.png" is an absolute address too, of a file: the scheme decides.
        var isWhole = Uri.TryCreate(url, UriKind.Absolute, out var uri)
            && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);
        return isWhole ? url : Instance.BaseAssetUrl + url;
    }

    /// <summary>Tokens of the service that tells where players come from.</summary>
    public record AttributionCredentials
    {
        public string AppToken { get; init; } = "";
        public string GameFinish { get; init; } = "";
        public string LevelUp { get; init; } = "";
        public string LevelUp5 { get; init; } = "";
        public string LevelUp10 { get; init; } = "";
        public string LevelUp15 { get; init; } = "";
        public string LevelUp20 { get; init; } = "";
        public string LevelUp25 { get; init; } = "";
        public string LevelUp40 { get; init; } = "";

        [JsonIgnore]
        public Dictionary<int, string> LevelUpThresholds => new()
        {
            [5] = LevelUp5,
            [10] = LevelUp10,
            [15] = LevelUp15,
            [20] = LevelUp20,
            [25] = LevelUp25,
            [40] = LevelUp40,
        };
    }

    public sealed record AttributionBuildConfigs : AttributionCredentials
    {
        public AttributionBuildConfigs() { }
        public AttributionBuildConfigs(AttributionCredentials credentials) : base(credentials) { }

        /// <summary>0 to try things out, 1 for real players.</summary>
        public int Environment { get; init; } = 1;

        /// <summary>From 1, everything, to 7, nothing.</summary>
        public int LogLevel { get; init; } = 5;
    }
}
