using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Newtonsoft.Json;

namespace Gorvash.Lockstep;

/// <summary>A point or direction in the arena's plane. Coordinates are meant to stay within ±32768.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
[JsonConverter(typeof(FPVectorConverter))]
public struct FPVector2(FP x, FP y) : IEquatable<FPVector2>
{
    public FP X = x;
    public FP Y = y;

    public static FPVector2 Zero => default;
    public static FPVector2 One => new(1, 1);
    public static FPVector2 Up => new(0, 1);
    public static FPVector2 Down => new(0, -1);
    public static FPVector2 Right => new(1, 0);
    public static FPVector2 Left => new(-1, 0);

    public readonly FP SqrMagnitude => X * X + Y * Y;

    /// <summary>The length of the vector. It is computed from unrounded squares, so that it is accurate for short vectors too.</summary>
    public readonly FP Magnitude => FP.FromRaw(FPMath.WholeSqrt((ulong)(X.Raw * X.Raw) + (ulong)(Y.Raw * Y.Raw)));

    /// <summary>Returns whether `Magnitude` is less than a length, without computing a square root.</summary>
    public readonly bool IsShorterThan(FP length) =>
        length > 0 && (ulong)(X.Raw * X.Raw) + (ulong)(Y.Raw * Y.Raw) < (ulong)(length.Raw * length.Raw);

    /// <summary>The zero vector stays zero.</summary>
    public readonly FPVector2 Normalized => Magnitude is { Raw: > 0 } length ? this / length : default;

    /// <summary>
    /// The rotation of an entity that faces in this direction: the signed angle from `Up` in radians, positive counter-clockwise.
    /// </summary>
    public readonly FP Heading => FPMath.Atan2(-X, Y);

    /// <summary>This vector, rotated by 90° counter-clockwise.</summary>
    public readonly FPVector2 Perpendicular => new(-Y, X);

    /// <summary>Returns the direction in which an entity with this rotation faces.</summary>
    public static FPVector2 FromHeading(FP rotation) => new(-FPMath.Sin(rotation), FPMath.Cos(rotation));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static FP Dot(FPVector2 a, FPVector2 b) => a.X * b.X + a.Y * b.Y;

    /// <summary>Positive when b lies counter-clockwise of a.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static FP Cross(FPVector2 a, FPVector2 b) => a.X * b.Y - a.Y * b.X;

    public static FP Distance(FPVector2 a, FPVector2 b) => (a - b).Magnitude;
    public static FP DistanceSquared(FPVector2 a, FPVector2 b) => (a - b).SqrMagnitude;

    /// <summary>Returns the angle between two vectors in radians, from 0 to π. It is 0 if either vector is zero.</summary>
    public static FP Radians(FPVector2 a, FPVector2 b) =>
        a.SqrMagnitude == 0 || b.SqrMagnitude == 0 ? 0 : FPMath.Acos(Dot(a.Normalized, b.Normalized));

    /// <summary>Returns the angle between two vectors in degrees, from 0 to 180. It is 0 if either vector is zero.</summary>
    public static FP Angle(FPVector2 a, FPVector2 b) => Radians(a, b) * FP.Rad2Deg;

    /// <summary>Counter-clockwise.</summary>
    public static FPVector2 Rotate(FPVector2 vector, FP radians)
    {
        if (radians == 0) return vector;
        FP sin = FPMath.Sin(radians), cos = FPMath.Cos(radians);
        return new(vector.X * cos - vector.Y * sin, vector.X * sin + vector.Y * cos);
    }

    /// <summary>Interpolates from a to b. `t` is clamped to [0, 1].</summary>
    public static FPVector2 Lerp(FPVector2 a, FPVector2 b, FP t) => a + (b - a) * FPMath.Clamp01(t);

    public static FPVector2 ClampMagnitude(FPVector2 vector, FP max) => vector.SqrMagnitude > max * max ? vector.Normalized * max : vector;

    public static FPVector2 MoveTowards(FPVector2 from, FPVector2 to, FP step) =>
        Distance(from, to) <= step ? to : from + (to - from).Normalized * step;

    public readonly bool Equals(FPVector2 other) => this == other;
    public override readonly bool Equals(object? obj) => obj is FPVector2 other && this == other;
    public override readonly int GetHashCode() => (17 * 31 + X.GetHashCode()) * 31 + Y.GetHashCode();
    public override readonly string ToString() => $"({X}, {Y})";

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static FPVector2 operator +(FPVector2 a, FPVector2 b) => new(a.X + b.X, a.Y + b.Y);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static FPVector2 operator -(FPVector2 a, FPVector2 b) => new(a.X - b.X, a.Y - b.Y);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static FPVector2 operator *(FPVector2 a, FP factor) => new(a.X * factor, a.Y * factor);

    public static FPVector2 operator *(FP factor, FPVector2 a) => a * factor;
    public static FPVector2 operator /(FPVector2 a, FP divisor) => new(a.X / divisor, a.Y / divisor);
    public static FPVector2 operator -(FPVector2 a) => new(-a.X, -a.Y);
    public static bool operator ==(FPVector2 a, FPVector2 b) => a.X == b.X && a.Y == b.Y;
    public static bool operator !=(FPVector2 a, FPVector2 b) => !(a == b);
}
