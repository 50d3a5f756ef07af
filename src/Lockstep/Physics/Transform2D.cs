using System.Runtime.InteropServices;

namespace Gorvash.Lockstep;

/// Where an entity stands and which way it faces.
[StructLayout(LayoutKind.Sequential, Pack = 1)]
public struct Transform2D : IComponent, IOnAdded, IOnRemoved
{
    public FPVector2 Position;

    /// Radians from the up vector to the facing, counter-clockwise positive.
    public FP Rotation;

    /// The facing.
    public readonly FPVector2 Up => FPVector2.FromHeading(Rotation);

    readonly void IOnAdded.OnAdded(Frame frame, EntityRef entity) => ForgetCollider(frame, entity);
    readonly void IOnRemoved.OnRemoved(Frame frame, EntityRef entity) => ForgetCollider(frame, entity);

    static void ForgetCollider(Frame frame, EntityRef entity)
    {
        if (frame.Has<PhysicsCollider2D>(entity)) frame.Physics.ForgetColliders();
    }
}
