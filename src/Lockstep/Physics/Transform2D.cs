using System.Runtime.InteropServices;

namespace Gorvash.Lockstep;

/// <summary>Where an entity stands and which way it faces.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
public struct Transform2D : IComponent, IOnAdded, IOnRemoved
{
    public FPVector2 Position;

    /// <summary>Radians from the up vector to the facing, counter-clockwise positive.</summary>
    public FP Rotation;

    /// <summary>The direction in which the entity faces.</summary>
    public readonly FPVector2 Up => FPVector2.FromHeading(Rotation);

    readonly void IOnAdded.OnAdded(Frame frame, EntityRef entity) => ForgetCollider(frame, entity);
    readonly void IOnRemoved.OnRemoved(Frame frame, EntityRef entity) => ForgetCollider(frame, entity);

    static void ForgetCollider(Frame frame, EntityRef entity)
    {
        if (frame.Has<PhysicsCollider2D>(entity)) frame.Physics.ForgetColliders();
    }
}
