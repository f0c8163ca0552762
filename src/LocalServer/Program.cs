using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Tarvo.LocalServer;

const string Help = """
    The game's server on its own.

      --address 0.0.0.0          let other computers in; without it, only this one can join
      --port 9933                for the game
      --web-port 8090            for its web pages
      --public-web ADDRESS       where others find those, behind a router or in a container: http://HOST:8090/
      --data FILE                keep the players in this file
      --guests-per-hour 30       new players from one address
      --aviator on               offer other computers the flight mini-game, which a changed client always wins
      --zone local               the name that clients must give when they sign in
      --seed NUMBER              deal the same cards as the last time with that number
    """;

LetRunInBackground();
var options = new ServerOptions
{
    DataFile = ServerOptions.OwnDataFile,
    IsOwnDataFile = true,
    HasTableCompany = true,
    Log = text => Tell($"{DateTime.Now:yyyy-MM-dd HH:mm} {text}"),
};
// The game reads its keys there too.
if (Environment.GetEnvironmentVariable("TARVO_LOGIN_KEY") is { Length: > 0 } key) options = options with { LoginKey = key };
if (Environment.GetEnvironmentVariable("TARVO_VC_KEY") is { } voiceKey) options = options with { VoiceKey = voiceKey };
int gamePort = ServerHost.UsualGamePort, webPort = ServerHost.UsualWebPort;
for (var i = 0; i < args.Length; i += 2)
{
    var value = args.ElementAtOrDefault(i + 1) ?? "";
    switch (args[i])
    {
        case "--port" when ushort.TryParse(value, out var port): gamePort = port; break;
        case "--web-port" when ushort.TryParse(value, out var port): webPort = port; break;
        case "--address" when IPAddress.TryParse(value, out _): options = options with { Address = value }; break;
        case "--public-web" when Uri.TryCreate(value, UriKind.Absolute, out var web) && web.Scheme is "http" or "https":
            options = options with { PublicWebAddress = web.AbsoluteUri.TrimEnd('/') + "/" };
            break;
        case "--zone" when value != "": options = options with { Zone = value }; break;
        case "--data" when value != "": options = options with { DataFile = value, IsOwnDataFile = false }; break;
        case "--aviator" when value == "on": options = options with { TrustsAviatorClients = true }; break;
        case "--guests-per-hour" when int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out var guests):
            options = options with { GuestsPerHour = guests };
            break;
        case "--seed" when int.TryParse(value, CultureInfo.InvariantCulture, out var seed):
            options = options with { Random = new Random(seed) };
            break;
        case "--help" or "-h":
            Tell(Help);
            return 0;
        default:
            return Fail(Help);
    }
}

// Only a server that ends by itself writes its journal into the players' file, which somebody may then copy.
var end = new TaskCompletionSource();
using var stop = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
try
{
    using var host = new ServerHost(options, gamePort, webPort, Open);
    host.Post(server => options.Log($"""
        Games on {server.Options.GameAddress}, web on {host.WebAddress}, players in {options.DataFile}
        {Prices(options.EconomyFile)}
        {WayIn(server.Options)}
        Type "help" for what you can do to the players, or "quit".
        """));
    _ = Task.Run(() => Obey(host));
    end.Task.Wait();
    return 0;
}
catch (SocketException e)
{
    var remedy = e.SocketErrorCode == SocketError.AddressAlreadyInUse ? ". Close the game, or the other server, that runs here" : "";
    return Fail($"{options.Address} with the ports {gamePort} and {webPort} can't be used: {e.Message}{remedy}");
}

void End(PosixSignalContext signal)
{
    signal.Cancel = true;
    end.TrySetResult();
}

// When nobody types, it runs until it is stopped.
void Obey(ServerHost host)
{
    while (ReadLine() is { } line)
    {
        if (line == "quit") end.TrySetResult();
        else host.Post(server => Tell(server.Operator.Run(line)));
    }
}

static string Prices(string file) =>
    File.Exists(file) ? $"Prices and prizes as {file} changes them" : $"Usual prices and prizes; to change some, write {file}";

// A game that is started as usual, also beside the server, plays on a server of its own.
static string WayIn(ServerOptions options) => !options.IsReachable
    ? "Only this computer can join. To let others in, start with --address 0.0.0.0"
    : $"{(options.PublicWebAddress == null ? "Everybody, on this computer too, starts" : "Others start")} the game with {options.JoinArguments}";

// A shell stops a background program that reads or writes on the terminal. The server goes on without the terminal instead.
// To ignore these signals isn't enough: .NET takes that back when the program is continued. All later threads inherit the block.
static void LetRunInBackground()
{
    const int terminalInput = 21, terminalOutput = 22; // SIGTTIN, SIGTTOU
    if (OperatingSystem.IsWindows()) return;
    var signals = new int[32]; // a sigset_t is shorter on a Mac, and begins in the same way
    signals[0] = 1 << (terminalInput - 1) | 1 << (terminalOutput - 1);
    pthread_sigmask(OperatingSystem.IsMacOS() ? 1 : 0, signals, 0); // SIG_BLOCK

    [DllImport("libc")]
    static extern int pthread_sigmask(int how, int[] signals, nint old);
}

// The server outlives its terminal, and a full disk to which its lines go.
static void Tell(string text)
{
    try
    {
        Console.WriteLine(text);
    }
    catch (IOException) { }
}

static string? ReadLine()
{
    try
    {
        return Console.ReadLine();
    }
    catch (Exception e) when (e is IOException or UnauthorizedAccessException)
    {
        return null;
    }
}

static GameServer Open(ServerOptions options)
{
    try
    {
        return new GameServer(options);
    }
    catch (Exception e) when (e is IOException or InvalidDataException)
    {
        Environment.Exit(Fail(e.Message));
        throw;
    }
}

static int Fail(string text)
{
    Console.Error.WriteLine(text);
    return 1;
}
