using System.Security.Cryptography;
using System.Text;

namespace Gorvash.Robot;

/// <summary>A hash of everything that happened in a run. Two runs with the same fingerprint were exactly alike.</summary>
sealed class Fingerprint : IDisposable
{
    readonly IncrementalHash _hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);

    public void Add(string what) => _hash.AppendData(Encoding.UTF8.GetBytes(what + "\n"));

    public override string ToString() => Convert.ToHexStringLower(_hash.GetCurrentHash())[..16];

    public void Dispose() => _hash.Dispose();
}
