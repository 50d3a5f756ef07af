using System.Runtime.InteropServices;

namespace Gorvash.Lockstep;

/// <summary>Makes an entity with a transform visible to queries and an obstacle to bodies.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
public struct PhysicsCollider2D : IComponent, IOnAdded, IOnRemoved
{
    public Shape2D Shape;

    /// <summary>Queries notice a change of layer in the next tick at the latest.</summary>
    public PhysicsLayer Layer;

    /// <summary>A trigger stops nothing. It reports the colliders that enter it, whatever their layer.</summary>
    public bool IsTrigger;

    readonly void IOnAdded.OnAdded(Frame frame, EntityRef entity)
    {
        if (frame.IsVerified && frame.Physics.Layers.Problem(Layer) is { } problem)
            Log.Error($"Nothing will meet the collider of {entity}. {problem}");
        frame.Physics.ForgetColliders();
    }

    readonly void IOnRemoved.OnRemoved(Frame frame, EntityRef entity) => frame.Physics.ForgetColliders();
}
