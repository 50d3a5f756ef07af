using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Newtonsoft.Json;

namespace Gorvash.Lockstep;

/// <summary>
/// A fixed-point number with 16 fraction bits. Products are rounded down and quotients towards zero, on every processor alike.
/// Integers convert implicitly. Write other constants as `FP.Ratio(3, 10)`, or keep an `FP.Parse("0.3")` in a static field.
/// </summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
[JsonConverter(typeof(FPConverter))]
public struct FP : IEquatable<FP>, IComparable<FP>
{
    public const int FractionBits = 16;
    public const long RawOne = 1L << FractionBits;

    public long Raw;

    public static FP Zero => default;
    public static FP One => FromRaw(RawOne);
    public static FP Half => FromRaw(RawOne / 2);

    /// <summary>The smallest number above zero.</summary>
    public static FP Epsilon => FromRaw(1);

    /// <summary>For comparing only: arithmetic on it overflows.</summary>
    public static FP MaxValue => FromRaw(long.MaxValue);
    public static FP MinValue => FromRaw(long.MinValue);

    /// <summary>Just below 32768: the largest number that can safely be squared.</summary>
    public static FP UsableMax => FromRaw(int.MaxValue);

    public static FP Pi => FromRaw(205887);
    public static FP TwoPi => FromRaw(411774);
    public static FP HalfPi => FromRaw(102944);
    public static FP Rad2Deg => FromRaw(3754936);
    public static FP Deg2Rad => FromRaw(1143);

    /// <summary>The whole part, rounded down.</summary>
    public readonly int AsInt => (int)(Raw >> FractionBits);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static FP FromRaw(long raw) => new() { Raw = raw };

    /// <summary>The number nearest to a fraction, the same that `Parse` gives for its decimal form.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static FP Ratio(int numerator, int denominator)
    {
        var twice = ((long)numerator << (FractionBits + 1)) / denominator;
        return FromRaw((twice + (twice < 0 ? -1 : 1)) / 2);
    }

    /// <summary>The number nearest to a decimal text such as "-1.25" or "5e-3".</summary>
    public static FP Parse(ReadOnlySpan<char> text) =>
        TryParse(text, out var value) ? value : throw new FormatException($"'{text}' is not a number that fits. Write one like -1.25.");

    public static bool TryParse(ReadOnlySpan<char> text, out FP value) => FPText.TryParse(text, out value.Raw);

    /// <summary>The shortest decimal text that parses back to this very number.</summary>
    public override readonly string ToString() => FPText.Format(Raw);

    public readonly bool Equals(FP other) => Raw == other.Raw;
    public override readonly bool Equals(object? obj) => obj is FP other && Equals(other);
    public override readonly int GetHashCode() => (int)Raw ^ (int)(Raw >> 32);
    public readonly int CompareTo(FP other) => Raw.CompareTo(other.Raw);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static implicit operator FP(int value) => FromRaw((long)value << FractionBits);

    public static explicit operator int(FP value) => value.AsInt;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static FP operator +(FP a, FP b) => FromRaw(a.Raw + b.Raw);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static FP operator -(FP a, FP b) => FromRaw(a.Raw - b.Raw);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static FP operator -(FP a) => FromRaw(-a.Raw);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static FP operator *(FP a, FP b) => FromRaw((a.Raw * b.Raw) >> FractionBits);

    /// <summary>A raw divisor of -1 is handled separately, because dividing the smallest `long` by -1 throws an exception.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static FP operator /(FP a, FP b) => FromRaw(b.Raw == -1 ? -(a.Raw << FractionBits) : (a.Raw << FractionBits) / b.Raw);

    public static FP operator %(FP a, FP b) => FromRaw(b.Raw == -1 ? 0 : a.Raw % b.Raw);

    public static bool operator ==(FP a, FP b) => a.Raw == b.Raw;
    public static bool operator !=(FP a, FP b) => a.Raw != b.Raw;
    public static bool operator <(FP a, FP b) => a.Raw < b.Raw;
    public static bool operator >(FP a, FP b) => a.Raw > b.Raw;
    public static bool operator <=(FP a, FP b) => a.Raw <= b.Raw;
    public static bool operator >=(FP a, FP b) => a.Raw >= b.Raw;
}
