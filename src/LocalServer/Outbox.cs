namespace Tarvo.LocalServer;

/// <summary>Keeps back what the server says until what it confirms is saved.</summary>
sealed class Outbox
{
    // No packet stands for the end of the connection.
    Queue<(ITransport Transport, byte[]? Packet)> held = new();
    bool isHolding;

    public void Hold() => isHolding = true;

    public void Release()
    {
        isHolding = false;
        while (held.TryDequeue(out var next)) Post(next.Transport, next.Packet);
    }

    /// <summary>Drops the messages that wait. Connections that were to end still do.</summary>
    public void Withdraw() => held = new(held.Where(next => next.Packet == null));

    /// <summary>The same connection, with its bytes and its end going through here.</summary>
    public ITransport Carry(ITransport transport) => new HeldTransport(this, transport);

    void Post(ITransport transport, byte[]? packet)
    {
        if (isHolding) held.Enqueue((transport, packet));
        else if (packet == null) transport.Close();
        else transport.Send(packet);
    }

    sealed class HeldTransport(Outbox outbox, ITransport transport) : ITransport
    {
        bool isClosed;

        public TransportState State => isClosed ? TransportState.Closed : transport.State;
        public string? Error => transport.Error;
        public int Waiting => transport.Waiting;

        public int Receive(Span<byte> buffer) => isClosed ? 0 : transport.Receive(buffer);

        public void Send(ReadOnlySpan<byte> bytes) => outbox.Post(transport, bytes.ToArray());

        public void Close()
        {
            isClosed = true;
            outbox.Post(transport, null);
        }

        public void Dispose() => Close();
    }
}
