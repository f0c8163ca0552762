using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Tarvo.LocalServer;

/// <summary>Runs a server on real ports, with one thread that sleeps until there is something to do.</summary>
public sealed class ServerHost : IDisposable
{
    readonly GameServer server;
    readonly Socket games, web, bell;
    readonly List<(Socket Socket, TcpTransport Transport)> connections = [];
    readonly ConcurrentQueue<Action> posted = new();
    readonly Thread thread;
    volatile bool isEnding;

    /// <summary>Starts at once. Port 0 takes any free one.</summary>
    public ServerHost(ServerOptions options, int gamePort = 0, int webPort = 0)
    {
        var address = IPAddress.Parse(options.Address);
        games = Listen(address, gamePort);
        web = Listen(address, webPort);
        bell = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        bell.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        bell.Connect(bell.LocalEndPoint!);
        server = new GameServer(options with { WebAddress = $"http://{options.Address}:{WebPort}/" });
        thread = new Thread(Run) { Name = "Game server", IsBackground = true };
        thread.Start();
    }

    public int GamePort => ((IPEndPoint)games.LocalEndPoint!).Port;
    public int WebPort => ((IPEndPoint)web.LocalEndPoint!).Port;

    /// <summary>Runs on the server's thread, where alone the server may be touched.</summary>
    public void Post(Action<GameServer> action)
    {
        posted.Enqueue(() => action(server));
        bell.Send([1]);
    }

    public void Dispose()
    {
        isEnding = true;
        bell.Send([1]);
        thread.Join();
        server.Dispose();
        games.Dispose();
        web.Dispose();
        bell.Dispose();
    }

    void Run()
    {
        var clock = Stopwatch.StartNew();
        while (!isEnding)
        {
            Sleep();
            while (posted.TryDequeue(out var action)) server.Guard(action);
            var seconds = clock.Elapsed.TotalSeconds;
            clock.Restart();
            server.Step(seconds);
        }
    }

    void Sleep()
    {
        connections.RemoveAll(connection => connection.Transport.State == TransportState.Closed);
        List<Socket> readable = [games, web, bell, .. connections.Select(connection => connection.Socket)];
        List<Socket> writable = [.. connections.Where(connection => connection.Transport.Waiting > 0).Select(connection => connection.Socket)];
        Socket.Select(readable, writable, null, TimeSpan.FromSeconds(Math.Min(server.Clock.UntilNext, 60)));

        if (readable.Contains(bell)) bell.Receive(new byte[16]);
        if (readable.Contains(games)) Accept(games, server.Accept);
        if (readable.Contains(web)) Accept(web, server.Web.Accept);
    }

    void Accept(Socket listener, Action<ITransport> accept)
    {
        try
        {
            var socket = listener.Accept();
            var transport = new TcpTransport(socket);
            connections.Add((socket, transport));
            accept(transport);
        }
        catch (SocketException) { } // the visitor has gone again
    }

    static Socket Listen(IPAddress address, int port)
    {
        var listener = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp);
        listener.Bind(new IPEndPoint(address, port));
        listener.Listen();
        return listener;
    }
}
