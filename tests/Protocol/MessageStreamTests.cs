/*
 * Checks the binary protocol byte by byte, through a MessageStream on one end of a network in
 * memory. Where exact or broken packets matter, the tests use the bare transport on the other end,
 * and for the round trip they put a second MessageStream there. The first tests pin the bytes of a
 * message and of each type of value, the next ones the ways in which a packet may be packed. The
 * last ones send broken and oversized packets, which have to end the connection with a Fault, with
 * little memory used and no exception.
 */
using System.IO.Compression;
using Tarvo.Protocol;

namespace Tarvo.Tests.Protocol;

public class MessageStreamTests
{
    static readonly byte[] secret = [.. Enumerable.Range(0, 32).Select(i => (byte)i)];

    /// <summary>
    /// The fixed seed makes each run change the same bytes in the same order, so a failure can be
    /// repeated.
    /// </summary>
    readonly Random random = new(5);
    readonly MessageStream client;
    ITransport server = null!;

    public MessageStreamTests()
    {
        // The callback hands over the server's end when the client dials. Each later Dial replaces
        // it, so the field is the peer of the newest connection.
        var network = new MemoryNetwork(transport => server = transport, random);
        client = new MessageStream(network.Dial("", 0));
    }

    [Fact]
    public void The_first_message_has_exactly_these_bytes()
    {
        client.Send(WireTarget.Platform, WireAction.Handshake, new SFSObject().PutText("api", "1.7.0").PutText("cl", "tarvo"));

        var bytes = new byte[100];
        // After the header byte 80 come the length in two bytes, 002d or 45, and then an object,
        // 12, with 0003 entries. The keys keep the order in which they were put.
        Assert.Equal(
            "80002d120003000163020000016103000000017012000200036170690800" + "05312e372e300002636c080005746172766f",
            Convert.ToHexStringLower(bytes, 0, server.Receive(bytes)));
    }

    /// <summary>
    /// A row gives the type's number, then the value with its highest byte first. A text counts its
    /// bytes in UTF-8 and not its letters: the eight signs of the example with ş and ♠ take 000e,
    /// 14 bytes. Lists count their elements in two bytes, but the list of bytes does so in four.
    /// </summary>
    public static TheoryData<string, SFSValue> Values => new()
    {
        { "00", SFSValue.Null },
        { "01 01", SFSValue.Of(true) },
        { "02 c8", SFSValue.Of((byte)200) },
        { "03 fffe", SFSValue.Of((short)-2) },
        { "04 80000000", SFSValue.Of(int.MinValue) },
        { "05 7fffffffffffffff", SFSValue.Of(long.MaxValue) },
        { "06 3f000000", SFSValue.Of(0.5f) },
        { "07 bfb999999999999a", SFSValue.Of(-0.1) },
        { "08 000e 49c59fc4b16b20e299a0f09f82a1", SFSValue.Of(SFSType.Text, "Işık ♠🂡") },
        { "09 0002 0100", SFSValue.Of(SFSType.Bools, new[] { true, false }) },
        { "0a 00000002 01ff", SFSValue.Of(SFSType.Bytes, new byte[] { 1, 255 }) },
        { "0b 0002 ffff 0100", SFSValue.Of(SFSType.Shorts, new short[] { -1, 256 }) },
        { "0c 0002 00000001 fffeee90", SFSValue.Of(SFSType.Ints, new[] { 1, -70_000 }) },
        { "0d 0001 0000010000000000", SFSValue.Of(SFSType.Longs, new[] { 1L << 40 }) },
        { "0e 0002 3fc00000 c0000000", SFSValue.Of(SFSType.Floats, new[] { 1.5f, -2 }) },
        { "0f 0001 7e37e43c8800759c", SFSValue.Of(SFSType.Doubles, new[] { 1e300 }) },
        { "10 0002 0000 0002 c4b1", SFSValue.Of(SFSType.Texts, new[] { "", "ı" }) },
        { "11 0002 04 00000001 12 0000", SFSValue.Of(SFSType.Array, new SFSArray().AddInt(1).AddObject(new())) },
        { "12 0001 0002 c59f 04 00000003", SFSValue.Of(SFSType.Object, new SFSObject().PutInt("ş", 3)) },
    };

    [Theory]
    [MemberData(nameof(Values))]
    public void Each_type_has_exactly_these_bytes(string bytes, SFSValue value)
    {
        var message = new SFSObject().Put("", value);
        // The value needs an object around it: 12 for the object, 0001 for one entry and 0000 for
        // the length of its empty key. The spaces in a row are only for reading.
        var expected = Convert.FromHexString("1200010000" + bytes.Replace(" ", ""));

        Assert.Equal(expected, message.ToBinary());
        // Reads the bytes back as well and compares the printed forms, so that writing and reading
        // can't both be wrong in the same way unnoticed.
        Assert.Equal($"{message}", $"{SFSObject.FromBinary(expected)}");
    }

    /// <summary>The same message, packed by other programs than ours.</summary>
    [Theory]
    [InlineData("its length in four bytes", "88 0000002d 120003000163020100016103000d000170120003000163080005656d70747900017012000000017204ffffffff")]
    [InlineData("a short string as a long one", "80 002f 120003000163020100016103000d0001701200030001631400000005656d70747900017012000000017204ffffffff")]
    [InlineData("compressed", "a0 002d 789c13626066604c666264604c6466e065602c10020b7030b0a6e616945482051818188b58fe030100743f090b")]
    [InlineData("encrypted", "c0 0030 7e31cac36e8eee22c49b6483b41f9e3c4caded7d0057159fd2dba5df70f2d84d15ef47cca8a142ca92e2271dc7c2c64a")]
    [InlineData(
        "compressed, then encrypted",
        "e0 0030 862bcfc2062a29f65861e1ee169fe8f9cdac257ae25019263db7ad0e318581c1300a2bea92c23d173167a82ac663d4ec")]
    public void A_packet_may_come(string how, string packet)
    {
        var bytes = Convert.FromHexString(packet.Replace(" ", ""));
        // The bit in the header tells whether a key is needed. It has to be set before TryReceive,
        // since a packet that is encrypted is refused without one.
        if ((bytes[0] & Wire.Encrypted) != 0) client.Encrypt(secret);
        server.Send(bytes);

        Assert.True(client.TryReceive(out var message), $"{how}: {client.Fault}");

        Assert.Equal((WireTarget.Extension, WireAction.Extension), (message.Target, message.Action));
        // Each of the packets holds the same call, whatever its wrapping, so one expectation
        // serves them all. The ffffffff in the first two is the -1 for "r".
        Assert.Equal(("empty", 0, -1), (message.Parameters.Text("c"), message.Parameters.Object("p")!.Size, message.Parameters.Int("r")));
    }

    /// <summary>
    /// The four cases are plain, compressed, encrypted, and both at once. With int.MaxValue nothing
    /// is long enough to be compressed; with 50 this message is.
    /// </summary>
    [Theory]
    [InlineData(false, int.MaxValue)]
    [InlineData(false, 50)]
    [InlineData(true, int.MaxValue)]
    [InlineData(true, 50)]
    public void Every_type_arrives_as_it_was_sent(bool encrypted, int compressAbove)
    {
        // The long text is 40,000 letters of two bytes each. Its 80,000 bytes are more than the
        // 65,535 that a length of two bytes can tell, so both the text and the packet need their
        // long forms.
        var sent = new SFSObject()
            .PutNull("null").PutBool("bool", true).PutByte("byte", 200).PutShort("short", -2)
            .PutInt("int", int.MinValue).PutLong("long", long.MaxValue)
            .PutFloat("float", 0.1f).PutDouble("double", -0.1).PutText("text", "Şiir ♠ 🂡").PutText("long text", new string('ğ', 40_000))
            .PutBools("bools", [true, false]).PutBytes("bytes", [1, 255]).PutShorts("shorts", [-1, 256])
            .PutInts("ints", [1, -70_000]).PutLongs("longs", [1L << 40])
            .PutFloats("floats", [1.5f, -2]).PutDoubles("doubles", [1e300]).PutTexts("texts", ["", "ı"])
            .PutArray("array", new SFSArray().AddInt(1).AddText("two").AddObject(new SFSObject().PutInt("three", 3)));
        var receiver = new MessageStream(server);
        client.CompressAbove = compressAbove;
        // Both ends need the higher limit, as the message is longer than 80,000 bytes before it is
        // compressed.
        client.Limit = receiver.Limit = 200_000;
        if (encrypted)
        {
            client.Encrypt(secret);
            receiver.Encrypt(secret);
        }

        client.Send(WireTarget.Extension, WireAction.Extension, sent);

        Assert.True(receiver.TryReceive(out var message), receiver.Fault);
        Assert.Equal(sent.Keys, message.Parameters.Keys);
        Assert.Equal(sent.ToString(), message.Parameters.ToString());
        // The printed form shows values without their types, so a float that came back as a double
        // could look the same.
        Assert.Equal(SFSType.Floats, message.Parameters.TypeOf("floats"));
        Assert.Equal(SFSType.Byte, message.Parameters.TypeOf("byte"));
    }

    [Fact]
    public void A_text_that_another_client_cut_within_a_letter_costs_only_that_letter()
    {
        // The byte c5 begins a letter of two bytes, but 41 and 61 can't continue it. Each c5
        // becomes one replacement sign, and the A or a after it is kept, in the value as in the
        // key.
        server.Send(Convert.FromHexString("800018" + "120001" + "000170" + "120002" + "000161" + "08000341c541" + "0002c561" + "0101"));

        Assert.True(client.TryReceive(out var message), client.Fault);

        Assert.Equal("""{a: "A�A", �a: True}""", $"{message.Parameters}");
    }

    /// <summary>
    /// Each row breaks one rule and keeps the rest valid, so the stated length has to fit the
    /// payload. In the lists in lists, 30 lists claim 07d0, 2000 elements each, over 2100 bytes.
    /// Each claim alone could be true, together they make 60,000, so the elements must be counted
    /// over the whole message. The length 0894 is 6 + 30 * 3 + 2100 = 2196.
    /// </summary>
    public static TheoryData<string, string> BrokenPackets => new()
    {
        { "no binary packet", "00 0003 120000" },
        { "an unknown header bit", "81 0003 120000" },
        { "longer than agreed", "88 7fffffff 12" },
        { "a length that is negative as a number", "88 ffffffff 12" },
        { "encrypted without a key", "c0 0010 00000000000000000000000000000000" },
        { "compressed rubbish", "a0 0004 01020304" },
        { "compressed with a dictionary that nobody has", "a0 0008 7820010203040506" },
        { "not an object", "80 0002 0401" },
        { "an empty payload", "80 0000" },
        { "more entries than bytes", "80 0006 12 ffff 0001 61" },
        {
            "lists in lists that all count the same bytes",
            "80 0894 12 0001 0001 61" + string.Concat(Enumerable.Repeat("1107d0", 30)) + new string('0', 2 * 2100)
        },
        { "more numbers than bytes", "80 000b 12 0001 0001 61 0c ffff 0000" },
        { "more bytes than bytes", "80 000b 12 0001 0001 61 0a 7fffffff" },
        { "a negative number of bytes", "80 000b 12 0001 0001 61 0a ffffffff" },
        { "a string cut off", "80 000a 12 0001 0001 61 08 0005 41" },
        { "an unknown type", "80 0007 12 0001 0001 61 13" },
        { "bytes after the end", "80 0004 12 0000 00" },
        { "a target of the wrong type", "80 0008 12 0001 0001 63 01 01" },
        { "nested too deep", "80 0067 12 0001 0001 61" + string.Concat(Enumerable.Repeat("110001", 32)) + "00" },
    };

    [Theory]
    [MemberData(nameof(BrokenPackets))]
    public void A_broken_packet_ends_the_connection_at_no_cost(string what, string packet)
    {
        server.Send(Convert.FromHexString(packet.Replace(" ", "")));
        // Taken after the packet is built and sent, so that mainly the receiving is measured. The
        // count is kept per thread, which works because TryReceive does its work on the caller's.
        var before = GC.GetAllocatedBytesForCurrentThread();

        Assert.False(client.TryReceive(out _));

        Assert.True(client.Fault != null, $"{what} was accepted");
        Assert.Equal(TransportState.Closed, client.Transport.State);
        // A reader that trusted a count such as 7fffffff and made room for it in advance would go
        // far beyond this.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100_000);
    }

    [Fact]
    public void A_small_packet_that_unpacks_to_gigabytes_is_refused_early()
    {
        var bomb = new MemoryStream();
        // The stream has to be closed before the length is read, since only then are the last
        // compressed bytes written. 50 << 20 are 52,428,800 zeros.
        using (var zlib = new ZLibStream(bomb, CompressionLevel.SmallestSize, leaveOpen: true)) zlib.Write(new byte[50 << 20]);
        // The packet itself must be small enough to pass, or it could be refused for its size
        // before anything is unpacked.
        Assert.InRange(bomb.Length, 0, Wire.FirstLimit);
        server.Send([Wire.Binary | Wire.Compressed, (byte)(bomb.Length >> 8), (byte)bomb.Length, .. bomb.ToArray()]);
        var before = GC.GetAllocatedBytesForCurrentThread();

        Assert.False(client.TryReceive(out _));

        Assert.NotNull(client.Fault);
        // 2 << 20 are 2,097,152 bytes, a small part of the 50 MiB, so unpacking must have stopped
        // on the way.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 2 << 20);
    }

    [Fact]
    public void A_small_packet_of_countless_empty_lists_is_refused()
    {
        const int lists = 20;
        // One list of 65,535 empty lists: three bytes for its own type and count, and three for
        // each element, 196,608 in all. Every third byte is the type, and the zeros between are
        // the counts of the empty ones.
        var list = new byte[3 + ushort.MaxValue * 3];
        for (var i = 0; i < list.Length; i += 3) list[i] = (byte)SFSType.Array;
        // Only the first count is overwritten, with ffff for 65,535. This has to match the length
        // of the array above.
        list[1] = list[2] = 255;
        var packed = new MemoryStream();
        using (var zlib = new ZLibStream(packed, CompressionLevel.SmallestSize, leaveOpen: true))
        {
            zlib.Write([(byte)SFSType.Object, 0, 1, 0, 0, (byte)SFSType.Array, 0, lists]);
            for (var i = 0; i < lists; i++) zlib.Write(list);
        }
        // With the usual limit the nearly four million unpacked bytes could be refused for their
        // size. Here the number of elements, over 1.3 million, has to be the reason, which is why
        // the exact Fault is compared.
        client.Limit = Wire.LargestLimit;
        server.Send([Wire.Binary | Wire.Compressed, (byte)(packed.Length >> 8), (byte)packed.Length, .. packed.ToArray()]);

        Assert.False(client.TryReceive(out _));

        Assert.Equal("Too many elements", client.Fault);
    }

    [Fact]
    public void Whatever_bytes_come_nothing_escapes()
    {
        client.Send(WireTarget.Extension, WireAction.Extension, new SFSObject()
            .PutInts("a", [1, 2, 3])
            .PutText("b", "text")
            .PutArray("c", new SFSArray().AddNull()));
        var good = new byte[200];
        good = good[..server.Receive(good)];
        // Replaces the callback as well, so that from here on the field server follows this
        // network's connections.
        var network = new MemoryNetwork(transport => server = transport, random) { Jitter = 0.001 };

        for (var round = 0; round < 3000; round++)
        {
            var packet = (byte[])good.Clone();
            // The three places may coincide and a new byte may equal the old one, so a packet can
            // stay valid. The test therefore doesn't ask whether it was accepted, only that
            // nothing throws.
            for (var i = 0; i < 3; i++) packet[random.Next(packet.Length)] = (byte)random.Next(256);
            using var victim = new MessageStream(network.Dial("", 0));
            server.Send(packet);
            // Closing from this end lets a round finish even when the packet was good. The step of
            // a second is far longer than the jitter, so the packet and the end have both arrived
            // before reading starts.
            server.Close();
            network.Step(1);

            while (victim.TryReceive(out _)) { }

            Assert.Equal(TransportState.Closed, victim.Transport.State);
        }
    }
}
