namespace Tarvo.Protocol;

public enum TransportState { Connecting, Open, Closed }

/// <summary>The bytes of one connection, both ways. Nothing here blocks or calls back: its owner asks again in its next turn.</summary>
public interface ITransport : IDisposable
{
    TransportState State { get; }

    /// <summary>What was wrong when the connection failed or broke; none after an orderly end.</summary>
    string? Error { get; }

    /// <summary>Bytes that were sent and that the network has not taken yet.</summary>
    int Waiting { get; }

    /// <summary>
    /// Takes what has arrived, as far as it fits; 0 when there is nothing now. What came before the end is still read after it.
    /// </summary>
    int Receive(Span<byte> buffer);

    /// <summary>Takes everything, also while connecting; what the network can't take yet goes out in later turns.</summary>
    void Send(ReadOnlySpan<byte> bytes);

    /// <summary>Ends the connection after what was sent.</summary>
    void Close();
}

/// <summary>Begins a connection. It answers at once; success or failure shows in the state.</summary>
public delegate ITransport Dial(string host, int port);
