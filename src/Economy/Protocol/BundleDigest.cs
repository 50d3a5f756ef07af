using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Gorvash.Economy;

/// What the game data says of a bundle's archive, so that a client can tell it from any other.
public static class BundleDigest
{
    /// The first half of its SHA-256.
    public static UInt128 Hash(ReadOnlySpan<byte> archive) => BinaryPrimitives.ReadUInt128BigEndian(SHA256.HashData(archive));

    /// The CRC-32 that archives use.
    public static uint Crc(ReadOnlySpan<byte> archive)
    {
        var crc = uint.MaxValue;
        foreach (var next in archive)
        {
            crc ^= next;
            for (var bit = 0; bit < 8; bit++) crc = (crc >> 1) ^ (crc & 1) * 0xEDB88320;
        }
        return ~crc;
    }
}
