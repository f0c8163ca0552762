using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Tarvo.LocalServer;

/// <summary>
/// An unpredictable random source. Players see long rows of what was drawn, as in the paths of the horses; from the
/// numbers of an ordinary source they could work out the cards of the next deal.
/// </summary>
sealed class SecretRandom : Random
{
    protected override double Sample()
    {
        Span<byte> bytes = stackalloc byte[sizeof(ulong)];
        RandomNumberGenerator.Fill(bytes);
        return (BinaryPrimitives.ReadUInt64LittleEndian(bytes) >> 11) * (1.0 / (1UL << 53)); // as fine as a double below 1 can be
    }
}
