using System.Numerics;
using System.Runtime.InteropServices;

namespace Gorvash.Lockstep;

/// <summary>
/// Random numbers from a permuted congruential generator. A copy returns the same numbers as the original, so always draw from
/// the original, through a `ref`.
/// </summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
public struct RNGSession
{
    ulong _state;

    public RNGSession(int seed)
    {
        // Scrambled, so that neighbouring seeds have nothing in common.
        _state = (uint)seed + 0x9E3779B97F4A7C15;
        _state = (_state ^ (_state >> 30)) * 0xBF58476D1CE4E5B9;
        _state = (_state ^ (_state >> 27)) * 0x94D049BB133111EB;
        _state ^= _state >> 31;
    }

    /// <summary>In [0, 1).</summary>
    public FP Next() => FP.FromRaw(Draw() >> (32 - FP.FractionBits));

    /// <summary>In [min, max). Reversed bounds are swapped; equal ones are returned without a draw.</summary>
    public int Next(int minInclusive, int maxExclusive) => (int)Between(minInclusive, maxExclusive, 0);

    /// <summary>In [min, max). Reversed bounds are swapped; equal ones are returned without a draw.</summary>
    public FP Next(FP minInclusive, FP maxExclusive) => FP.FromRaw(Between(minInclusive.Raw, maxExclusive.Raw, 0));

    public int NextInclusive(int min, int max) => (int)Between(min, max, 1);
    public FP NextInclusive(FP min, FP max) => FP.FromRaw(Between(min.Raw, max.Raw, 1));

    public override readonly string ToString() => $"{_state:x16}";

    /// <summary>
    /// Draws exactly one random number, or none if the bounds are equal. So the number of draws never depends on their results.
    /// </summary>
    long Between(long a, long b, uint extra)
    {
        if (a == b) return a;
        var low = Math.Min(a, b);
        var width = (ulong)(Math.Max(a, b) - low) + extra;
        return low + (long)Math.BigMul((ulong)Draw() << 32, width, out _);
    }

    uint Draw()
    {
        var old = _state;
        _state = old * 6364136223846793005 + 1442695040888963407;
        return BitOperations.RotateRight((uint)(((old >> 18) ^ old) >> 27), (int)(old >> 59));
    }
}
