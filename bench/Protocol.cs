/*
 * Measures how many messages a second a MessageStream can read when its transport costs almost
 * nothing. Measure sends one message through the stream, Loop keeps the bytes, and Read then
 * receives that same message over and over.
 */
using System.Diagnostics;
using Tarvo.Protocol;

namespace Tarvo.Bench;

/// <summary>How fast one core reads a card being played, and a user's variables, from the bytes of a connection.</summary>
public sealed class Protocol : IMeasurement
{
    public void Run(Report report)
    {
        Measure(report, "card", WireTarget.Extension, new SFSObject()
            .PutText("c", "playcard")
            .PutObject("p", new SFSObject().PutInt("playerId", 2).PutInt("cardId", 37).PutInt("movementIndex", 18)));
        SFSVariable[] variables = [new("coin", 500_000.0), new("level", 20), new("name", "Ada")];
        Measure(report, "variables", WireTarget.Platform, new SFSObject()
            .PutInt("u", 12)
            .PutArray("vl", Records.WriteVariables(variables)));
    }

    static void Measure(Report report, string figure, WireTarget target, SFSObject parameters)
    {
        var connection = new Loop();
        var stream = new MessageStream(connection);
        // Has to come before any reading: with nothing sent, Receive would divide by a length of
        // zero.
        stream.Send(target, WireAction.Extension, parameters);

        Report.Warm(() => Read(stream, 10_000));
        const int count = 3_000_000;
        var clock = Stopwatch.StartNew();
        Read(stream, count);
        // In millions: 3,000,000 messages in 1.5 seconds give 2.
        report.Add(figure, count / clock.Elapsed.TotalSeconds / 1e6, "million messages a second");
    }

    static void Read(MessageStream stream, int count)
    {
        for (var i = 0; i < count; i++)
        {
            // A failed read ends the measurement, so a broken message can't pass as a fast one.
            if (!stream.TryReceive(out _)) throw new InvalidOperationException(stream.Fault);
        }
    }

    /// <summary>Gives back what was sent, without end.</summary>
    sealed class Loop : ITransport
    {
        byte[] sent = [];
        int next;

        public TransportState State => TransportState.Open;
        public string? Error => null;
        public int Waiting => 0;

        /// <summary>
        /// Copied, because a span can't be kept in a field. A later message would replace this one.
        /// </summary>
        public void Send(ReadOnlySpan<byte> bytes) => sent = bytes.ToArray();

        /// <summary>
        /// Stops at the end of the message even if the buffer has room, then starts over. With 50
        /// bytes sent and a buffer of 32, the calls return 32, 18 and 32 again.
        /// </summary>
        public int Receive(Span<byte> buffer)
        {
            var part = sent.AsSpan(next);
            if (part.Length > buffer.Length) part = part[..buffer.Length];
            part.CopyTo(buffer);
            next = (next + part.Length) % sent.Length;
            return part.Length;
        }

        public void Close() { }
        public void Dispose() { }
    }
}
