using Tarvo.Protocol;

namespace Tarvo.Harness;

/// <summary>Stands between a client and the server, and can change or keep back each message.</summary>
public sealed class MessageFilter : ITransport
{
    readonly ITransport server, client;
    readonly MessageStream clientEnd, serverEnd;
    readonly Func<WireMessage, WireMessage?> toClient, toServer;

    /// <param name="server">The client's end of the connection.</param>
    /// <param name="toClient">Like <paramref name="toServer"/>, gets the messages of one direction, and returns none to keep one back.</param>
    public MessageFilter(ITransport server, Func<WireMessage, WireMessage?> toClient, Func<WireMessage, WireMessage?> toServer)
    {
        (this.server, this.toClient, this.toServer) = (server, toClient, toServer);
        serverEnd = new(server) { Limit = Wire.LargestLimit };
        MessageStream? end = null;
        client = new MemoryNetwork(transport => end = new(transport) { Limit = Wire.LargestLimit }, new Random(1)).Dial("", 0);
        clientEnd = end!;
    }

    public TransportState State => server.State;
    public string? Error => server.Error;
    public int Waiting => server.Waiting;

    public void Close() => server.Close();
    public void Dispose() => server.Dispose();

    /// <summary>Sends the server something by itself.</summary>
    public void Send(WireMessage message) => serverEnd.Send(message.Target, message.Action, message.Parameters);

    public void Send(ReadOnlySpan<byte> bytes)
    {
        client.Send(bytes);
        Pass(clientEnd, toServer, serverEnd);
    }

    public int Receive(Span<byte> buffer)
    {
        Pass(serverEnd, toClient, clientEnd);
        return client.Receive(buffer);
    }

    static void Pass(MessageStream from, Func<WireMessage, WireMessage?> change, MessageStream to)
    {
        while (from.TryReceive(out var message))
            if (change(message) is { } changed) to.Send(changed.Target, changed.Action, changed.Parameters);
    }
}
