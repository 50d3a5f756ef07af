using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Gorvash.Economy;

/// <summary>Constants that client and server have to agree on.</summary>
public static class Protocol
{
    public const int Version = 2;

    /// <summary>
    /// A header with a random id that stays the same when a call is repeated, so that the server carries the call out only once.
    /// </summary>
    public const string CallIdHeader = "X-Call-Id";

    /// <summary>
    /// The secret with which both sides sign, unless their settings name another one. A server that others can reach should have its own.
    /// </summary>
    public const string DefaultSecret = "hollow-vessel-with-a-light-inside";
}

/// <summary>Signs the parameters of a call, and checks such signatures.</summary>
public static class RequestSignature
{
    public static string Sign(string data, string secret) => Md5(data + secret);

    public static bool Check(string data, string secret, string signature) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(Sign(data, secret)), Encoding.UTF8.GetBytes(signature));

    /// <summary>
    /// Returns the MD5 of a text in UTF-8, as 32 lower-case hexadecimal digits. The game-data document has it as its checksum.
    /// </summary>
    public static string Md5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}

/// <summary>
/// Hashes of a bundle's archive. The game data contains them, so that a client can tell the right archive from any other.
/// </summary>
public static class BundleDigest
{
    /// <summary>Returns the first half of the archive's SHA-256.</summary>
    public static UInt128 Hash(ReadOnlySpan<byte> archive) => BinaryPrimitives.ReadUInt128BigEndian(SHA256.HashData(archive));

    /// <summary>Returns the archive's CRC-32, in the variant that archives use.</summary>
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
