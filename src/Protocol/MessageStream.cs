/*
 * Turns messages into packets with a flag byte and a length, and packets back into messages. Send
 * writes an envelope, compresses it if it is large and then encrypts it; TryRead undoes this in
 * reverse order. TryReceive feeds TryRead from one buffer, in which MakeRoom keeps space for the
 * next bytes. Both ends must call Encrypt at the same point between packets, because a packet
 * whose encryption flag doesn't match the cipher is a fault.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Security.Cryptography;

namespace Tarvo.Protocol;

public readonly record struct WireMessage(WireTarget Target, WireAction Action, SFSObject Parameters);

/// <summary>
/// The messages of one connection, for both ends. It is the one door for bytes from outside:
/// a packet that breaks a rule ends the connection, costs no memory and throws nothing.
/// </summary>
public sealed class MessageStream(ITransport transport) : IDisposable
{
    readonly ValueWriter writer = new();
    readonly KeyCache keys = new();
    byte[] received = new byte[1024];
    /// <summary>
    /// The unread bytes lie from start up to, but not including, end.
    /// </summary>
    int start, end;
    /// <summary>
    /// Null until Encrypt is called; from then on it decides for both directions that packets are
    /// encrypted.
    /// </summary>
    Aes? cipher;

    /// <summary>The largest payload either side may send.</summary>
    public int Limit { get; set; } = Wire.FirstLimit;

    /// <summary>Larger payloads go out compressed.</summary>
    public int CompressAbove { get; set; } = int.MaxValue;

    public ITransport Transport => transport;

    /// <summary>What the other side has cost so far: each packet as it came or unpacked, whichever is more.</summary>
    public long BytesRead { get; private set; }

    /// <summary>The rule that the other side broke.</summary>
    public string? Fault { get; private set; }

    /// <summary>From now on both sides encrypt. The 32 bytes are the key and the initial vector.</summary>
    public void Encrypt(byte[] secret)
    {
        cipher = Aes.Create();
        cipher.Key = secret[..Wire.KeyBytes];
        cipher.IV = secret[Wire.KeyBytes..];
    }

    public void Send(WireTarget target, WireAction action, SFSObject parameters)
    {
        writer.Clear();
        writer.Write(new SFSObject().PutByte("c", (byte)target).PutShort("a", (short)action).PutObject("p", parameters));
        var payload = writer.Written;
        // Inflate refuses anything that unpacks to more than this, so the other end could not read
        // it under the same limit. The cast to long keeps the product from overflowing.
        if (payload.Length > (long)Limit * Wire.InflateFactor)
            throw new ArgumentException($"A message of {payload.Length} bytes is too large");
        var header = Wire.Binary;
        if (payload.Length > CompressAbove)
        {
            // Compression has to come before encryption, since encrypted bytes hardly shrink.
            payload = Deflate(payload);
            header |= Wire.Compressed;
        }
        if (cipher != null)
        {
            payload = cipher.EncryptCbc(payload, cipher.IV);
            header |= Wire.Encrypted;
        }
        // Tested on the final size, because padding adds up to a full block: 32 bytes become 48
        // when encrypted.
        if (payload.Length > Limit) throw new ArgumentException($"A message of {payload.Length} bytes is above the limit of {Limit}");

        // Room for the longest header, one flag byte and four of length. A payload of 65535 bytes
        // still takes the short header of 3, one of 65536 takes 5; the slice that is sent leaves
        // out unused bytes.
        Span<byte> packet = new byte[payload.Length + 5];
        var headerSize = 3;
        if (payload.Length > ushort.MaxValue)
        {
            header |= Wire.LongLength;
            headerSize = 5;
            BinaryPrimitives.WriteInt32BigEndian(packet[1..], payload.Length);
        }
        else BinaryPrimitives.WriteUInt16BigEndian(packet[1..], (ushort)payload.Length);
        packet[0] = header;
        payload.CopyTo(packet[headerSize..]);
        transport.Send(packet[..(headerSize + payload.Length)]);
    }

    /// <summary>The next message that has arrived whole.</summary>
    public bool TryReceive(out WireMessage message)
    {
        message = default;
        if (Fault != null) return false;
        try
        {
            // Reads the buffer before the transport, as one Receive may have brought several
            // packets. Each call gives one message, so callers repeat it until it returns false.
            while (!TryRead(out message))
            {
                // Needed before each Receive: with no space left, its 0 would look as if nothing
                // had arrived.
                MakeRoom();
                var count = transport.Receive(received.AsSpan(end));
                if (count == 0) return false;
                end += count;
            }
            return true;
        }
        catch (Exception e) when (e is IOException or InvalidDataException or InvalidCastException or CryptographicException)
        {
            Fault = e.Message;
            // This can leave start and end beyond the empty array. It does no harm because the
            // Fault test above keeps later calls from reading it.
            received = [];
            transport.Close();
            return false;
        }
    }

    public void Dispose()
    {
        transport.Dispose();
        cipher?.Dispose();
    }

    /// <summary>
    /// Until a packet is complete this returns false without moving start, so the next try begins
    /// at the same header.
    /// </summary>
    bool TryRead(out WireMessage message)
    {
        message = default;
        var bytes = received.AsSpan(start, end - start);
        if (bytes.Length < 3) return false;

        var header = bytes[0];
        var isLong = (header & Wire.LongLength) != 0;
        // With the three known flags masked out, exactly Wire.Binary must remain; an unknown flag
        // is refused.
        if ((header & ~(Wire.Encrypted | Wire.Compressed | Wire.LongLength)) != Wire.Binary)
        {
            throw new InvalidDataException($"No packet begins with {header:x2}");
        }
        var isEncrypted = (header & Wire.Encrypted) != 0;
        if (isEncrypted != (cipher != null)) throw new InvalidDataException("Encryption is not as agreed");
        if (isLong && bytes.Length < 5) return false;

        var headerSize = isLong ? 5 : 3;
        // Read unsigned, so that a set top bit gives a huge length instead of a negative one. The
        // limit is tested before waiting for the payload: an oversized packet fails by its header
        // alone.
        var length = isLong ? BinaryPrimitives.ReadUInt32BigEndian(bytes[1..]) : BinaryPrimitives.ReadUInt16BigEndian(bytes[1..]);
        if (length > Limit) throw new InvalidDataException($"A packet of {length} bytes is above the limit of {Limit}");
        if (bytes.Length < headerSize + length) return false;

        ReadOnlySpan<byte> payload = bytes.Slice(headerSize, (int)length);
        start += headerSize + payload.Length;
        if (cipher != null) payload = cipher.DecryptCbc(payload, cipher.IV);
        if ((header & Wire.Compressed) != 0) payload = Inflate(payload);

        // A packet of 100 bytes that unpacks to 900 counts as 900, an encrypted one of 48 that
        // holds 40 counts as 48. Header bytes are left out.
        BytesRead += Math.Max(length, payload.Length);
        var envelope = new ValueReader(payload, keys).Message();
        message = new WireMessage((WireTarget)envelope.Byte("c"), (WireAction)envelope.Short("a"), envelope.Object("p") ?? new SFSObject());
        return true;
    }

    // Grows only by what has really come, whatever length a packet announces.
    void MakeRoom()
    {
        if (start == end) start = end = 0;
        if (end < received.Length) return;
        // The buffer is full here. With start at 1000 of 1024, the last 24 bytes move to the
        // front; it doubles only when nothing at the front has been used up.
        if (start > 0)
        {
            received.AsSpan(start, end - start).CopyTo(received);
            (start, end) = (0, end - start);
        }
        else Array.Resize(ref received, received.Length * 2);
    }

    static ReadOnlySpan<byte> Deflate(ReadOnlySpan<byte> payload)
    {
        var result = new MemoryStream();
        // The stream must be disposed before the result is read, as its last bytes are written
        // only then; leaveOpen keeps the result usable.
        using (var zlib = new ZLibStream(result, CompressionLevel.Fastest, leaveOpen: true)) zlib.Write(payload);
        return result.GetBuffer().AsSpan(0, (int)result.Length);
    }

    ReadOnlySpan<byte> Inflate(ReadOnlySpan<byte> payload)
    {
        using var zlib = new ZLibStream(new MemoryStream(payload.ToArray()), CompressionMode.Decompress);
        var result = new byte[Math.Max(256, payload.Length * 2)];
        var length = 0;
        while (zlib.Read(result, length, result.Length - length) is > 0 and var count)
        {
            length += count;
            // Tested after each read, so a small packet that unpacks to very much is stopped on
            // the way.
            if (length > Limit * Wire.InflateFactor) throw new InvalidDataException("A compressed packet holds too much");
            // A full buffer would make the next Read return 0 and cut the content short.
            if (length == result.Length) Array.Resize(ref result, length * 2);
        }
        return result.AsSpan(0, length);
    }
}
