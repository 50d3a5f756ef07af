using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Gorvash.Economy;

/// <summary>What client and server have agreed on.</summary>
public static class Protocol
{
    public const int Version = 2;

    /// <summary>Carries a random id that is the same on every try of a call, so that the server acts once however often it is asked.</summary>
    public const string CallIdHeader = "X-Call-Id";

    /// <summary>What both sides sign with unless their settings say otherwise. A server that others can reach should have its own.</summary>
    public const string DefaultSecret = "hollow-vessel-with-a-light-inside";
}

/// <summary>The digest that travels beside a call's parameters.</summary>
public static class RequestSignature
{
    public static string Sign(string data, string secret) => Md5(data + secret);

    public static bool Check(string data, string secret, string signature) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(Sign(data, secret)), Encoding.UTF8.GetBytes(signature));

    /// <summary>32 lower-case hexadecimal digits over the UTF-8 bytes; also the checksum of the game-data document.</summary>
    public static string Md5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}

/// <summary>What the game data says of a bundle's archive, so that a client can tell it from any other.</summary>
public static class BundleDigest
{
    /// <summary>The first half of its SHA-256.</summary>
    public static UInt128 Hash(ReadOnlySpan<byte> archive) => BinaryPrimitives.ReadUInt128BigEndian(SHA256.HashData(archive));

    /// <summary>The CRC-32 that archives use.</summary>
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
