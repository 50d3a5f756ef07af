using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Gorvash.Economy;

/// <summary>
/// A client whose address changes tells the relay's transport so, and proves it by the moment at which it has connected. A rival can
/// guess that. So the greeting with the ticket, which nobody else has seen, goes behind that packet again.
/// </summary>
public static class MovedLine
{
    /// <summary>Of LiteNetLib's packet. Its first byte holds the kind in five bits.</summary>
    const int Kind = 15, Size = 15, NumberAt = 11;

    public static bool IsToldBy(ReadOnlySpan<byte> packet) => packet.Length >= Size && (packet[0] & 0x1F) == Kind;

    /// <summary>By which the relay knows the line.</summary>
    public static int NumberIn(ReadOnlySpan<byte> packet) => BinaryPrimitives.ReadInt32LittleEndian(packet[NumberAt..]);

    public static byte[] Prove(ReadOnlySpan<byte> packet, byte[] greeting) => [.. packet, .. greeting];

    /// <summary>What the transport is to read of it: all of its own packet, or too little to be believed, so that it tells the sender.</summary>
    public static int Check(ReadOnlySpan<byte> packet, byte[]? greeting) =>
        greeting is not null && CryptographicOperations.FixedTimeEquals(packet[Size..], greeting) ? Size : Size - 1;
}
