using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Gorvash.Lockstep;

/// A box when it has extents, otherwise a circle.
[StructLayout(LayoutKind.Sequential, Pack = 1)]
public struct Shape2D
{
    public FP Radius;

    /// Half the width and half the height.
    public FPVector2 Extents;

    /// From the owner's position to the centre; it turns with the owner.
    public FPVector2 Offset;

    public readonly bool IsBox => Extents != default;

    /// No point of the shape is farther from its owner's position than this, along either axis.
    internal readonly FP Reach
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get => Radius + Extents.X + Extents.Y + FPMath.Abs(Offset.X) + FPMath.Abs(Offset.Y);
    }

    public static Shape2D Circle(FP radius) => new() { Radius = radius };
    public static Shape2D Box(FPVector2 extents, FPVector2 offset = default) => new() { Extents = extents, Offset = offset };
}
