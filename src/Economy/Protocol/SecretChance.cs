using System.Security.Cryptography;

#pragma warning disable RS0030 // Here is where it comes from.

namespace Gorvash.Economy;

/// <summary>
/// Chance that nobody can foresee, for keys, sessions and tickets; any thread may ask it. Each program has one source of chance and
/// hands it on, so that a tool can put a seeded `Random` in its place and have everything happen again.
/// </summary>
public sealed class SecretChance : Random
{
    /// <summary>Far finer than any draw needs.</summary>
    const double Steps = 1L << 53;

    public override int Next() => RandomNumberGenerator.GetInt32(int.MaxValue);

    public override void NextBytes(byte[] buffer) => NextBytes(buffer.AsSpan());

    public override void NextBytes(Span<byte> buffer) => RandomNumberGenerator.Fill(buffer);

    /// <summary>All other draws are made of this.</summary>
    protected override double Sample()
    {
        Span<byte> bytes = stackalloc byte[sizeof(ulong)];
        NextBytes(bytes);
        return (BitConverter.ToUInt64(bytes) >> 11) / Steps;
    }
}

public static class Draws
{
    /// <summary>So many lower-case hex digits.</summary>
    public static string NextHex(this Random chance, int digits)
    {
        var bytes = new byte[digits / 2];
        chance.NextBytes(bytes);
        return Convert.ToHexStringLower(bytes);
    }
}
