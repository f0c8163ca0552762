using System.Text;
using Tarvo.LocalServer;

namespace Tarvo.App;

/// <summary>What the command line says.</summary>
public sealed record Options
{
    public const string Help = """
        Tarvo: Turkish card and tile games.

          --data FOLDER       keep the account, the settings and the own server's players in this folder
          --server HOST:PORT  play on that server instead of starting one
          --web ADDRESS       that server's web pages, when they aren't at http://HOST:8090/
          --test-network      offer sign-in, linking and invitations through a made-up social network
          --help              show this text
          LINK                an invite or action link; a game that already runs on that folder takes it over

        Two windows meet on one computer: start the first as usual, and the second with
          --data ANOTHER_FOLDER --server 127.0.0.1:9933
        """;

    public string DataFolder { get; init; } = Path.GetDirectoryName(ServerOptions.OwnDataFile)!;
    public (string Host, int Port)? Server { get; init; }

    /// <summary>With the last "/".</summary>
    public string? Web { get; init; }
    public string? Link { get; init; }
    public bool UsesTestNetwork { get; init; }
    public bool WantsHelp { get; init; }

    /// <exception cref="FormatException">Names the argument that is wrong.</exception>
    public static Options Parse(ReadOnlySpan<string> args) => Read(args) switch
    {
        { Web: { } web, Server: null } => throw new FormatException($"\"--web {web}\" needs the --server whose pages these are."),
        var options => options,
    };

    static Options Read(ReadOnlySpan<string> args) => args switch
    {
        [] => new(),
        ["--help" or "-h", .. var rest] => Read(rest) with { WantsHelp = true },
        ["--data", { Length: > 0 } folder, .. var rest] => Read(rest) with { DataFolder = FindFolder(folder) },
        ["--server", var address, .. var rest] => Read(rest) with { Server = ParseServer(address) },
        ["--web", var address, .. var rest] => Read(rest) with { Web = ParseWeb(address) },
        ["--test-network", .. var rest] => Read(rest) with { UsesTestNetwork = true },
        [var link, .. var rest] when link.Contains("://") => Read(rest) with { Link = ParseLink(link) },
        [var unknown, ..] => throw new FormatException($"\"{unknown}\" is unknown or lacks its value."),
    };

    /// <summary>The folder itself where a link to it is named, so that a second start knows it again.</summary>
    static string FindFolder(string name)
    {
        var folder = new DirectoryInfo(name);
        return folder.Exists && folder.ResolveLinkTarget(returnFinalTarget: true) is { } target ? target.FullName : folder.FullName;
    }

    static (string, int) ParseServer(string address) =>
        Uri.TryCreate($"tcp://{address}", UriKind.Absolute, out var uri) && uri is { Port: > 0, PathAndQuery: "/" }
            ? (uri.DnsSafeHost, uri.Port)
            : throw new FormatException($"\"{address}\" is not HOST:PORT.");

    static string ParseLink(string link) =>
        Encoding.UTF8.GetByteCount(link) <= LinkHandover.LongestLink ? link : throw new FormatException("The link is too long.");

    static string ParseWeb(string address) => Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https"
        ? uri.AbsoluteUri.TrimEnd('/') + "/"
        : throw new FormatException($"\"{address}\" is no http or https address.");
}
