using System.Numerics;

namespace Gorvash.Lockstep;

/// <summary>Functions of fixed-point numbers. Angles are in radians.</summary>
public static class FPMath
{
    public static FP Abs(FP value) => value.Raw < 0 ? -value : value;
    public static FP Min(FP a, FP b) => a < b ? a : b;
    public static FP Max(FP a, FP b) => a > b ? a : b;
    public static FP Clamp(FP value, FP min, FP max) => value < min ? min : value > max ? max : value;
    public static FP Clamp01(FP value) => Clamp(value, 0, 1);

    /// <summary>Zero counts as positive.</summary>
    public static FP Sign(FP value) => value.Raw < 0 ? -1 : 1;

    public static FP Floor(FP value) => FP.FromRaw(value.Raw & -FP.RawOne);
    public static FP Ceiling(FP value) => Floor(FP.FromRaw(value.Raw + FP.RawOne - 1));

    public static int CeilToInt(FP value) => Ceiling(value).AsInt;

    /// <summary>Interpolates from a to b. `t` is clamped to [0, 1].</summary>
    public static FP Lerp(FP a, FP b, FP t) => a + (b - a) * Clamp01(t);

    /// <summary>Rounded down; zero for a negative number.</summary>
    public static FP Sqrt(FP value) => value.Raw switch
    {
        <= 0 => 0,
        < 1L << 48 => FP.FromRaw(WholeSqrt((ulong)value.Raw << FP.FractionBits)),
        _ => FP.FromRaw(WholeSqrt((ulong)value.Raw) << (FP.FractionBits / 2)),
    };

    public static FP Sin(FP angle)
    {
        var sine = FPTables.Sine(Phase(angle));
        return FP.FromRaw(angle.Raw < 0 ? -sine : sine);
    }

    public static FP Cos(FP angle) => FP.FromRaw(FPTables.Sine(Phase(angle) + (1u << 30)));

    /// <summary>The argument is clamped to [-1, 1].</summary>
    public static FP Asin(FP value) => Atan2(value, OtherLeg(value));

    /// <summary>The argument is clamped to [-1, 1].</summary>
    public static FP Acos(FP value) => Atan2(OtherLeg(value), value);

    /// <summary>The angle of (x, y) from the x axis, in (-π, π]; zero for the origin.</summary>
    public static FP Atan2(FP y, FP x)
    {
        long rise = Abs(y).Raw, run = Abs(x).Raw;
        if (rise == 0) return x < 0 ? FP.Pi : 0;

        var angle = rise <= run ? FPTables.Arctangent(rise, run) : FP.HalfPi.Raw - FPTables.Arctangent(run, rise);
        if (x < 0) angle = FP.Pi.Raw - angle;
        return FP.FromRaw(y < 0 && angle != FP.Pi.Raw ? -angle : angle);
    }

    /// <summary>Returns the equivalent angle in (-π, π].</summary>
    public static FP WrapAngle(FP angle)
    {
        angle %= FP.TwoPi;
        return angle > FP.Pi ? angle - FP.TwoPi : angle <= -FP.Pi ? angle + FP.TwoPi : angle;
    }

    /// <summary>The largest whole number whose square is at most n.</summary>
    internal static long WholeSqrt(ulong n)
    {
        if (n == 0) return 0;

        // The table gives eight correct bits, and each of Newton's steps doubles their number. Its result is never below the root.
        var shift = BitOperations.LeadingZeroCount(n) & ~1;
        var root = (ulong)FPTables.RootSeeds[(n << shift) >> 54] << 16 >> (shift / 2);
        root = (root + n / root) / 2;
        root = Math.Min((root + n / root) / 2, uint.MaxValue);
        while (root * root > n) root--;
        return (long)root;
    }

    /// <summary>Returns the absolute value of an angle in units of which 2³² make a full turn.</summary>
    static uint Phase(FP angle) => (uint)(((ulong)Abs(angle).Raw % (ulong)FP.TwoPi.Raw << 32) / (ulong)FP.TwoPi.Raw);

    static FP OtherLeg(FP leg) => Abs(leg) >= 1 ? 0 : FP.FromRaw(WholeSqrt((ulong)(FP.RawOne * FP.RawOne - leg.Raw * leg.Raw)));
}
