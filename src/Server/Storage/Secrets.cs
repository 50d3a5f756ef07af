using System.Security.Cryptography;
using System.Text;

namespace Gorvash.Server;

static class Secrets
{
    /// What is stored in place of anything that would let its reader sign in as a player.
    public static string Digest(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    /// The same for the same two, and not to be guessed without the key.
    public static string Derive(string key, string purpose) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes(purpose)));
}
