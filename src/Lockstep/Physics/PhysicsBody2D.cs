using System.Runtime.InteropServices;

namespace Gorvash.Lockstep;

/// <summary>Lets forces and impulses move an entity. Contacts neither bounce nor spin it.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
public struct PhysicsBody2D : IComponent
{
    public FPVector2 Velocity;
    public FP AngularVelocity;

    /// <summary>The sum of the forces since the last step.</summary>
    public FPVector2 Force;

    /// <summary>Zero counts as one.</summary>
    public FP Mass;

    /// <summary>The share of its velocity that it loses per second.</summary>
    public FP Drag;

    /// <summary>A kinematic body is moved by the rules alone: it pushes others, and nothing pushes it.</summary>
    public bool IsKinematic;

    /// <summary>Moves in steps so short that it can't pass through a wall.</summary>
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
