using Tarvo.Protocol;

namespace Tarvo.Harness;

/// <summary>
/// Connections inside the process, on a simulated clock: the same seed gives the same session.
/// Each connection can be delayed, broken, cut inside a packet or closed with a reason.
/// </summary>
/// <param name="accept">Gets the server's end of every new connection.</param>
public sealed class MemoryNetwork(Action<ITransport> accept, Random random)
{
    readonly List<MemoryLink> links = [];

    /// <summary>Seconds since the start.</summary>
    public double Now { get; private set; }

    /// <summary>Seconds that bytes travel in one direction.</summary>
    public double Delay { get; set; }

    /// <summary>Up to so many seconds more; bytes then also arrive in pieces, as they do on a real network.</summary>
    public double Jitter { get; set; }

    public double LongestRoundTrip => 2 * (Delay + Jitter);

    /// <summary>While set, new connections fail.</summary>
    public bool IsDown { get; set; }

    /// <summary>The connections that stand, oldest first.</summary>
    public IReadOnlyList<MemoryLink> Links => links;

    /// <summary>Raised with the end of a connection that is about to send.</summary>
    public event Action<ITransport>? Sending;

    public void Step(double seconds) => Now += seconds;

    public ITransport Dial(string host, int port)
    {
        var link = new MemoryLink(this);
        if (IsDown)
        {
            link.Drop("Nobody answers");
            return link.Client;
        }
        links.Add(link);
        accept(link.Server);
        return link.Client;
    }

    internal double NextDelay() => Delay + (Jitter > 0 ? random.NextDouble() * Jitter : 0);
    internal int NextPiece(int length) => Jitter > 0 ? random.Next(1, length + 1) : length;
    internal void OnSending(ITransport end) => Sending?.Invoke(end);
    internal void Remove(MemoryLink link) => links.Remove(link);
}

/// <summary>One connection of a <see cref="MemoryNetwork"/> with its two ends.</summary>
public sealed class MemoryLink
{
    readonly MemoryNetwork network;
    readonly End client, server;
    bool cutsNext, losesNext;

    internal MemoryLink(MemoryNetwork network)
    {
        this.network = network;
        client = new End(this);
        server = new End(this);
        (client.Other, server.Other) = (server, client);
    }

    public ITransport Client => client;
    public ITransport Server => server;

    /// <summary>Breaks the connection at once; what was on its way is lost.</summary>
    public void Drop(string error = "The connection broke")
    {
        client.Finish(error);
        server.Finish(error);
    }

    /// <summary>The next packet, of either side, arrives by half; then the connection ends.</summary>
    public void Cut() => cutsNext = true;

    /// <summary>The client's next packet never arrives, and the connection goes on: so it looks when the server doesn't answer.</summary>
    public void LoseNext() => losesNext = true;

    /// <summary>While set, nothing that the client sends arrives, and the connection seems to stand.</summary>
    public bool LosesRequests { get; set; }

    /// <summary>While set, nothing that the server sends arrives, and the connection seems to stand.</summary>
    public bool LosesAnswers { get; set; }

    /// <summary>The server says why and closes.</summary>
    public void Close(WireDisconnect reason)
    {
        new MessageStream(server).Send(WireTarget.Platform, WireAction.Disconnected, new SFSObject().PutByte("dr", (byte)reason));
        server.Close();
    }

    sealed class End(MemoryLink link) : ITransport
    {
        // An empty piece is the end of the connection.
        readonly Queue<(double At, byte[] Bytes)> arriving = new();
        int takenOfFirst;
        double lastArrival;

        public End Other = null!;

        public TransportState State { get; private set; } = TransportState.Open;
        public string? Error { get; private set; }
        public int Waiting => 0;

        public int Receive(Span<byte> buffer)
        {
            var filled = 0;
            while (filled < buffer.Length && arriving.TryPeek(out var next) && next.At <= link.network.Now)
            {
                if (next.Bytes.Length == 0)
                {
                    Finish(null);
                    break;
                }
                var piece = next.Bytes.AsSpan(takenOfFirst);
                piece = piece[..Math.Min(piece.Length, buffer.Length - filled)];
                piece.CopyTo(buffer[filled..]);
                filled += piece.Length;
                takenOfFirst += piece.Length;
                if (takenOfFirst < next.Bytes.Length) break;
                takenOfFirst = 0;
                arriving.Dequeue();
            }
            return filled;
        }

        public void Send(ReadOnlySpan<byte> bytes)
        {
            if (State == TransportState.Closed) return;
            link.network.OnSending(this);
            if (this == link.client ? link.LosesRequests : link.LosesAnswers) return;
            if (link.losesNext && this == link.client)
            {
                link.losesNext = false;
                return;
            }
            var isCut = link.cutsNext;
            if (isCut) bytes = bytes[..(bytes.Length / 2)];
            while (bytes.Length > 0)
            {
                var piece = link.network.NextPiece(bytes.Length);
                Other.Arrives(bytes[..piece].ToArray());
                bytes = bytes[piece..];
            }
            if (isCut) Close();
        }

        public void Close()
        {
            if (State == TransportState.Closed) return;
            Other.Arrives([]);
            Finish(null);
        }

        public void Dispose() => Close();

        public void Finish(string? error)
        {
            if (State == TransportState.Closed) return;
            State = TransportState.Closed;
            Error = error;
            arriving.Clear();
            link.network.Remove(link);
        }

        void Arrives(byte[] bytes)
        {
            if (State == TransportState.Closed) return;
            lastArrival = Math.Max(lastArrival, link.network.Now + link.network.NextDelay());
            arriving.Enqueue((lastArrival, bytes));
        }
    }
}
