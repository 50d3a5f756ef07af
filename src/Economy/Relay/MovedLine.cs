using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Gorvash.Economy;

/// <summary>
/// Protects connections from being taken over when a client's address changes. The client reports the change to the relay's
/// transport, and proves who it is by the time at which it connected. Another player can guess that time. So the client also appends
/// its greeting, whose ticket nobody else has seen.
/// </summary>
public static class MovedLine
{
    /// <summary>
    /// The layout of the packet in which LiteNetLib reports a new address. The lower five bits of its first byte are its kind.
    /// </summary>
    const int Kind = 15, Size = 15, NumberAt = 11;

    public static bool IsToldBy(ReadOnlySpan<byte> packet) => packet.Length >= Size && (packet[0] & 0x1F) == Kind;

    /// <summary>Returns the id by which the relay knows the connection.</summary>
    public static int NumberIn(ReadOnlySpan<byte> packet) => BinaryPrimitives.ReadInt32LittleEndian(packet[NumberAt..]);

    public static byte[] Prove(ReadOnlySpan<byte> packet, byte[] greeting) => [.. packet, .. greeting];

    /// <summary>
    /// Returns how many bytes the transport should read. With the right greeting, that is its whole packet. Otherwise it is one byte less,
    /// so that the transport refuses the packet and tells the sender.
    /// </summary>
    public static int Check(ReadOnlySpan<byte> packet, byte[]? greeting) =>
        greeting is not null && CryptographicOperations.FixedTimeEquals(packet[Size..], greeting) ? Size : Size - 1;
}
