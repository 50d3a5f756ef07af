using System.Security.Cryptography;
using System.Text;

namespace Gorvash.Server;

static class Secrets
{
    /// <summary>Returns the hash that is stored in place of a secret. So nobody who reads the database can sign in as a player.</summary>
    public static string Digest(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    /// <summary>The same key and purpose always give the same secret, and nobody can guess it without the key.</summary>
    public static string Derive(string key, string purpose) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes(purpose)));
}
