using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Gorvash.Lockstep;

/// <summary>A box when it has extents, otherwise a circle.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
public struct Shape2D
{
    public FP Radius;

    /// <summary>Half the width and half the height.</summary>
    public FPVector2 Extents;

    /// <summary>From the owner's position to the centre; it turns with the owner.</summary>
    public FPVector2 Offset;

    public readonly bool IsBox => Extents != default;

    /// <summary>No point of the shape is farther from its owner's position than this, along either axis.</summary>
    internal readonly FP Reach
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get => Radius + Extents.X + Extents.Y + FPMath.Abs(Offset.X) + FPMath.Abs(Offset.Y);
    }

    public static Shape2D Circle(FP radius) => new() { Radius = radius };
    public static Shape2D Box(FPVector2 extents, FPVector2 offset = default) => new() { Extents = extents, Offset = offset };
}
