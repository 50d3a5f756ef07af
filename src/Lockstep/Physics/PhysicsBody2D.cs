using System.Runtime.InteropServices;

namespace Gorvash.Lockstep;

/// Lets forces and impulses move an entity. Contacts neither bounce nor spin it.
[StructLayout(LayoutKind.Sequential, Pack = 1)]
public struct PhysicsBody2D : IComponent
{
    public FPVector2 Velocity;
    public FP AngularVelocity;

    /// The sum of the forces since the last step.
    public FPVector2 Force;

    /// Zero counts as one.
    public FP Mass;

    /// The share of its velocity that it loses per second.
    public FP Drag;

    /// A kinematic body is moved by the rules alone: it pushes others, and nothing pushes it.
    public bool IsKinematic;

    /// Moves in steps so short that it can't pass through a wall.
    public bool UseContinuousCollisionDetection;

    internal readonly FP Weight => Mass > 0 ? Mass : 1;

    public void AddForce(FPVector2 force)
    {
        if (!IsKinematic) Force += force;
    }

    public void AddLinearImpulse(FPVector2 impulse)
    {
        if (!IsKinematic) Velocity += impulse / Weight;
    }
}
