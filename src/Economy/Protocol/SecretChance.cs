using System.Security.Cryptography;

#pragma warning disable RS0030 // This class is the source of secure random numbers, so it may use the banned API.

namespace Gorvash.Economy;

/// <summary>
/// Random numbers that nobody can predict, for keys, sessions and tickets. Any thread may use them. Each program has one source of random
/// numbers and passes it on, so that a tool can replace it with a seeded `Random` and make everything repeatable.
/// </summary>
public sealed class SecretChance : Random
{
    /// <summary>The number of values that `Sample` can return. More wouldn't fit into a double.</summary>
    const double Steps = 1L << 53;

    public override int Next() => RandomNumberGenerator.GetInt32(int.MaxValue);

    public override void NextBytes(byte[] buffer) => NextBytes(buffer.AsSpan());

    public override void NextBytes(Span<byte> buffer) => RandomNumberGenerator.Fill(buffer);

    /// <summary>Returns a number from 0 to below 1, from which `Random` derives all that isn't overridden here.</summary>
    protected override double Sample()
    {
        Span<byte> bytes = stackalloc byte[sizeof(ulong)];
        NextBytes(bytes);
        return (BitConverter.ToUInt64(bytes) >> 11) / Steps;
    }
}

public static class Draws
{
    /// <summary>Returns that many random hexadecimal digits, in lower case. The number must be even.</summary>
    public static string NextHex(this Random chance, int digits)
    {
        var bytes = new byte[digits / 2];
        chance.NextBytes(bytes);
        return Convert.ToHexStringLower(bytes);
    }
}
