using System.Security.Cryptography;
using System.Text;

namespace Gorvash.Economy;

/// The digest that travels beside a call's parameters.
public static class RequestSignature
{
    public static string Sign(string data, string secret) => Md5(data + secret);

    public static bool Check(string data, string secret, string signature) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(Sign(data, secret)), Encoding.UTF8.GetBytes(signature));

    /// 32 lower-case hexadecimal digits over the UTF-8 bytes; also the checksum of the game-data document.
    public static string Md5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
