using System.Net.Sockets;

namespace Tarvo.Protocol;

/// <summary>A connection over a TCP socket that never blocks and needs no thread.</summary>
public sealed class TcpTransport : ITransport
{
    readonly Socket socket;
    readonly Task connecting;
    byte[] waiting = [];
    int waitingFrom, waitingTo;
    bool closed;

    TcpTransport(string host, int port)
    {
        socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
        Prepare();
        connecting = socket.ConnectAsync(host, port);
    }

    /// <summary>The server's end of a connection that it has accepted.</summary>
    public TcpTransport(Socket accepted)
    {
        socket = accepted;
        Prepare();
        connecting = Task.CompletedTask;
    }

    public static ITransport Dial(string host, int port) => new TcpTransport(host, port);

    public string? Error { get; private set; }
    public int Waiting => waitingTo - waitingFrom;

    public TransportState State
    {
        get
        {
            if (closed) return TransportState.Closed;
            if (!connecting.IsCompleted) return TransportState.Connecting;
            if (connecting.IsCompletedSuccessfully) return TransportState.Open;
            End(connecting.Exception?.InnerException?.Message ?? "The connection was given up");
            return TransportState.Closed;
        }
    }

    public int Receive(Span<byte> buffer)
    {
        if (State != TransportState.Open) return 0;
        Flush();
        socket.Blocking = false;
        var received = socket.Receive(buffer, SocketFlags.None, out var error);
        if (error == SocketError.WouldBlock) return 0;
        if (error != SocketError.Success) End(new SocketException((int)error).Message);
        else if (received == 0) End(null);
        return received;
    }

    public void Send(ReadOnlySpan<byte> bytes)
    {
        if (closed) return;
        if (waitingTo + bytes.Length > waiting.Length)
        {
            var roomier = new byte[(Waiting + bytes.Length) * 2];
            waiting.AsSpan(waitingFrom, Waiting).CopyTo(roomier);
            (waiting, waitingFrom, waitingTo) = (roomier, 0, Waiting);
        }
        bytes.CopyTo(waiting.AsSpan(waitingTo));
        waitingTo += bytes.Length;
        if (State == TransportState.Open) Flush();
    }

    public void Close()
    {
        if (State == TransportState.Open)
        {
            Flush();
            // Bytes left unread would turn the end into a reset, and the other side could lose our last words.
            Span<byte> unread = stackalloc byte[4096];
            for (var i = 0; i < 64 && Receive(unread) > 0; i++) { }
        }
        End(null);
    }

    public void Dispose() => Close();

    // A pulled cable sends no close: after some silence the system asks, and without an answer the connection ends.
    void Prepare()
    {
        socket.NoDelay = true;
        socket.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.KeepAlive, true);
        try
        {
            socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveTime, 15);
            socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveInterval, 5);
            socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveRetryCount, 3);
        }
        catch (SocketException)
        {
            // An older Windows asks at its own times.
        }
        // While sent bytes are unconfirmed, the system doesn't ask but repeats the bytes, on Linux for a quarter of an hour.
        const int userTimeout = 18;
        if (OperatingSystem.IsLinux()) socket.SetRawSocketOption((int)SocketOptionLevel.Tcp, userTimeout, BitConverter.GetBytes(30_000));
    }

    void Flush()
    {
        if (Waiting == 0) return;
        socket.Blocking = false;
        var sent = socket.Send(waiting.AsSpan(waitingFrom, Waiting), SocketFlags.None, out var error);
        waitingFrom += sent;
        // A broken connection shows in the next Receive, after what has arrived before.
        if (Waiting == 0 || error is not (SocketError.Success or SocketError.WouldBlock)) waitingFrom = waitingTo = 0;
    }

    void End(string? error)
    {
        if (closed) return;
        closed = true;
        Error = error;
        socket.Dispose();
    }
}
