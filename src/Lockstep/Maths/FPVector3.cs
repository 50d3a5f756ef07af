/*
 * A plain value of three fixed-point coordinates with component-wise arithmetic, which
 * `FPVectorConverter` stores in JSON as an array of three numbers.
 */
using System.Runtime.InteropServices;
using Newtonsoft.Json;

namespace Gorvash.Lockstep;

/// <summary>A point or direction in space; X and Y are those of the arena's plane.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
[JsonConverter(typeof(FPVectorConverter))]
public struct FPVector3(FP x, FP y, FP z) : IEquatable<FPVector3>
{
    /// <summary>
    /// The fields lie back to back in this order, so `Layout` finds no padding when it adds up
    /// their sizes. Reordering them would change the bytes of a stored vector.
    /// </summary>
    public FP X = x;
    public FP Y = y;
    public FP Z = z;

    public static FPVector3 Zero => default;

    public readonly FPVector2 XY => new(X, Y);

    public readonly bool Equals(FPVector3 other) => this == other;
    public override readonly bool Equals(object? obj) => obj is FPVector3 other && this == other;
    /// <summary>
    /// Combines the same three coordinates that `==` compares, so equal vectors get equal hashes.
    /// </summary>
    public override readonly int GetHashCode() => XY.GetHashCode() * 31 + Z.GetHashCode();
    public override readonly string ToString() => $"({X}, {Y}, {Z})";

    public static FPVector3 operator +(FPVector3 a, FPVector3 b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);
    public static FPVector3 operator -(FPVector3 a, FPVector3 b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);
    public static FPVector3 operator *(FPVector3 a, FP factor) => new(a.X * factor, a.Y * factor, a.Z * factor);
    public static bool operator ==(FPVector3 a, FPVector3 b) => a.X == b.X && a.Y == b.Y && a.Z == b.Z;
    public static bool operator !=(FPVector3 a, FPVector3 b) => !(a == b);
}
