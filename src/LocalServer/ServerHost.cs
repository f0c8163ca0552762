using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Tarvo.LocalServer;

/// <summary>Runs a server on real ports, with one thread that sleeps until there is something to do.</summary>
public sealed class ServerHost : IDisposable
{
    public const int UsualGamePort = 9933, UsualWebPort = 8090;

    /// <summary>Seconds between two steps. When the computer sleeps, twice as much passes at most in the games.</summary>
    const double LongestRest = 1;

    readonly IPAddress address;
    readonly Socket games, web, bell;
    readonly List<(Socket Socket, TcpTransport Transport)> connections = [];
    readonly ConcurrentQueue<Action<GameServer>> posted = new();
    readonly Thread thread;
    volatile bool isEnding;

    /// <summary>
    /// Has the ports at once. The server itself is made when the first visitor comes, or something is posted.
    /// Port 0 takes any free one.
    /// </summary>
    /// <param name="make">Makes the server, on its thread; by default one of these options.</param>
    public ServerHost(ServerOptions options, int gamePort = 0, int webPort = 0, Func<ServerOptions, GameServer>? make = null)
    {
        var listening = IPAddress.Parse(options.Address);
        address = listening.Equals(IPAddress.Any) || listening.Equals(IPAddress.IPv6Any) ? OwnAddress(listening.AddressFamily) : listening;
        games = Listen(listening, gamePort);
        try
        {
            web = Listen(listening, webPort);
        }
        catch (SocketException)
        {
            games.Dispose();
            throw;
        }
        bell = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        bell.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        bell.Connect(bell.LocalEndPoint!);
        options = options with
        {
            Address = $"{address}",
            IsReachable = !IPAddress.IsLoopback(listening),
            GamePort = GamePort,
            WebAddress = options.PublicWebAddress ?? WebAddress,
        };
        thread = new Thread(() => Run(make ?? (it => new GameServer(it)), options)) { Name = "Game server", IsBackground = true };
        thread.Start();
    }

    public int GamePort => ((IPEndPoint)games.LocalEndPoint!).Port;

    /// <summary>The start of its web pages.</summary>
    public string WebAddress => $"http://{new IPEndPoint(address, ((IPEndPoint)web.LocalEndPoint!).Port)}/";

    /// <summary>Runs on the server's thread, where alone the server may be touched.</summary>
    public void Post(Action<GameServer> action)
    {
        posted.Enqueue(action);
        bell.Send([1]);
    }

    /// <summary>Ends the server after what was posted, and what clients have sent, before.</summary>
    public void Dispose()
    {
        isEnding = true;
        bell.Send([1]);
        thread.Join();
        games.Dispose();
        web.Dispose();
        bell.Dispose();
    }

    void Run(Func<ServerOptions, GameServer> make, ServerOptions options)
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture; // clients know numbers in one form only
        Socket.Select(new List<Socket> { games, web, bell }, null, null, Timeout.InfiniteTimeSpan);
        if (isEnding && posted.IsEmpty) return;
        using var server = make(options with { Start = DateTimeOffset.UtcNow, TimeZone = TimeZoneInfo.Local });
        var clock = Stopwatch.StartNew();
        while (!isEnding || !posted.IsEmpty)
        {
            Sleep(server);
            while (posted.TryDequeue(out var action)) server.Guard(() => action(server));
            // On some systems the time of a sleeping computer is in here, on others it isn't.
            var seconds = Math.Min(clock.Elapsed.TotalSeconds, 2 * LongestRest);
            clock.Restart();
            server.Step(seconds);
            server.CatchUp(DateTimeOffset.UtcNow);
        }
        server.Step(0); // it may have been saving when clients spoke last, as a closing window does
    }

    void Sleep(GameServer server)
    {
        connections.RemoveAll(connection => connection.Transport.State == TransportState.Closed);
        List<Socket> readable = [games, web, bell, .. connections.Select(connection => connection.Socket)];
        List<Socket> writable =
        [
            .. connections.Where(connection => connection.Transport.Waiting > 0).Select(connection => connection.Socket),
        ];
        Socket.Select(readable, writable, null, TimeSpan.FromSeconds(Math.Min(server.Clock.UntilNext, LongestRest)));

        if (readable.Contains(bell)) bell.Receive(new byte[16]);
        if (readable.Contains(games)) Accept(games, server.Accept);
        if (readable.Contains(web)) Accept(web, (transport, _) => server.Web.Accept(transport));
    }

    void Accept(Socket listener, Action<ITransport, IPAddress> accept)
    {
        try
        {
            var socket = listener.Accept();
            var address = ((IPEndPoint)socket.RemoteEndPoint!).Address;
            var transport = new TcpTransport(socket);
            connections.Add((socket, transport));
            accept(transport, address);
        }
        catch (SocketException) { } // the visitor has gone again
    }

    /// <summary>Where others find this computer when it listens on all its addresses: rather the one that leads out of its network.</summary>
    static IPAddress OwnAddress(AddressFamily family) =>
    (
        from card in NetworkInterface.GetAllNetworkInterfaces()
        where card.OperationalStatus == OperationalStatus.Up
        let addresses = card.GetIPProperties()
        orderby addresses.GatewayAddresses.Count == 0
        from unicast in addresses.UnicastAddresses
        select unicast.Address
    ).FirstOrDefault(
        address => address.AddressFamily == family && !IPAddress.IsLoopback(address) && !address.IsIPv6LinkLocal,
        family == AddressFamily.InterNetwork ? IPAddress.Loopback : IPAddress.IPv6Loopback);

    static Socket Listen(IPAddress address, int port)
    {
        var listener = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp);
        listener.Bind(new IPEndPoint(address, port));
        listener.Listen();
        return listener;
    }
}
