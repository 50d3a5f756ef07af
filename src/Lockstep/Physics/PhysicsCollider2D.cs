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
        if (frame.IsVerified && frame.Physics.Layers.IndexOf(Layer) < 0)
            Log.Error($"The collider of {entity} is on the unknown layer '{Layer}', so nothing will meet it. Use one of the layer table.");
        frame.Physics.ForgetColliders();
    }

    readonly void IOnRemoved.OnRemoved(Frame frame, EntityRef entity) => frame.Physics.ForgetColliders();
}
