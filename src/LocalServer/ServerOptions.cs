using System.Net;

namespace Tarvo.LocalServer;

/// <summary>What a server is made of. The defaults make one that forgets everything when it ends.</summary>
public sealed record ServerOptions
{
    /// <summary>Where clients find this server.</summary>
    public string Address { get; init; } = "127.0.0.1";
    public int GamePort { get; init; }

    /// <summary>Both together.</summary>
    public string GameAddress => $"{new IPEndPoint(IPAddress.Parse(Address), GamePort)}";

    /// <summary>Whether other computers can connect.</summary>
    public bool IsReachable { get; init; }

    /// <summary>The start of its web pages, for links, with the last "/".</summary>
    public string WebAddress { get; init; } = "http://127.0.0.1/";

    /// <summary>
    /// Takes the place of <see cref="WebAddress"/> where players elsewhere don't reach this computer at its own address: behind a router
    /// or in a container.
    /// </summary>
    public string? PublicWebAddress { get; init; }

    /// <summary>What players elsewhere write on the game's command line.</summary>
    public string JoinArguments
    {
        get
        {
            var web = new Uri(WebAddress);
            var server = new UriBuilder("tcp", web.Host, GamePort).Uri.Authority;
            var isUsual = web == new UriBuilder("http", web.Host, ServerHost.UsualWebPort).Uri;
            return isUsual ? $"--server {server}" : $"--server {server} --web {web}";
        }
    }

    /// <summary>Clients must name the same zone and know the same key. Neither is a secret: they tell our clients from strangers.</summary>
    public string Zone { get; init; } = "local";
    public string LoginKey { get; init; } = "local-only";

    /// <summary>What clients sign their voice tokens with. Without one there is no voice chat.</summary>
    public string VoiceKey { get; init; } = "";

    /// <summary>
    /// Asks clients to encrypt. They fetch the key over HTTPS, so a proxy with a certificate must stand before the web port.
    /// </summary>
    public bool IsEncrypted { get; init; }

    /// <summary>The SQLite file with the players' state; none keeps it in memory.</summary>
    public string? DataFile { get; init; }

    /// <summary>Whether nobody but a server of ours can have written that file, whatever is in it now.</summary>
    public bool IsOwnDataFile { get; init; }

    /// <summary>
    /// When the file can't be had, the server keeps everything in memory and tells the players, instead of failing to start.
    /// </summary>
    public bool RunsWithoutDataFile { get; init; }

    /// <summary>What players are told when there is no file because the saved game can't be read.</summary>
    public DataTrouble DataTrouble { get; init; }

    /// <summary>The players' file of whoever uses this computer.</summary>
    public static string OwnDataFile => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "Tarvo", "server.db");

    /// <summary>Numbers that take the place of those in "Economy.json"; the file doesn't have to be there.</summary>
    public string EconomyFile { get; init; } = Path.Combine(AppContext.BaseDirectory, "economy.json");

    /// <summary>The pictures and files of "assets/", which everybody may read.</summary>
    public string AssetsFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "assets");

    /// <summary>The random source: the same seed and the same moves give the same session.</summary>
    public Random Random { get; init; } = new SecretRandom();

    /// <summary>The time at which the server's clock starts.</summary>
    public DateTimeOffset Start { get; init; } = DateTimeOffset.UtcNow;

    /// <summary>Where the server stands: its days begin at midnight there. By default without summer time, by the offset of the start.</summary>
    public TimeZoneInfo TimeZone
    {
        get => field ?? TimeZoneInfo.CreateCustomTimeZone("start", Start.Offset, null, null);
        init;
    }

    /// <summary>
    /// Asks another sign-in service whose access token this is: the user there, or none. It gets the kind of account and the token.
    /// Without it only guests can sign in, because nobody here could check the others.
    /// </summary>
    public Func<LOGIN_TYPES, string, ServiceUser?> Vouch { get; init; } = (_, _) => null;

    /// <summary>
    /// Offers the aviator also where other computers can connect. A client is told how long a flight lasts, so a changed one always wins.
    /// </summary>
    public bool TrustsAviatorClients { get; init; }

    /// <summary>Lets computer players greet, send emoji and gifts, and look on at the tables.</summary>
    public bool HasTableCompany { get; init; }

    public int MaxPlayers { get; init; } = 500;

    /// <summary>New guests from one address. Whole dormitories and mobile networks can have a single one.</summary>
    public int GuestsPerHour { get; init; } = 30;

    /// <summary>Gets a line for everything that an operator should know.</summary>
    public Action<string> Log { get; init; } = _ => { };

    /// <summary>Gets those of these lines that tell of nothing wrong; by default <see cref="Log"/> does.</summary>
    public Action<string> Note { get => field ?? Log; init; }
}

/// <summary>What a sign-in service tells of a player.</summary>
/// <param name="Photo">As clients know pictures.</param>
public sealed record ServiceUser(string Id, string Name = "", string Photo = "");
