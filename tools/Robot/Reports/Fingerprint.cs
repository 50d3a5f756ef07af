using System.Security.Cryptography;
using System.Text;

namespace Gorvash.Robot;

/// <summary>Stands for all that happened in a run. Two runs with the same one went the same way to the letter.</summary>
sealed class Fingerprint : IDisposable
{
    readonly IncrementalHash _hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);

    public void Add(string what) => _hash.AppendData(Encoding.UTF8.GetBytes(what + "\n"));

    public override string ToString() => Convert.ToHexStringLower(_hash.GetCurrentHash())[..16];

    public void Dispose() => _hash.Dispose();
}
