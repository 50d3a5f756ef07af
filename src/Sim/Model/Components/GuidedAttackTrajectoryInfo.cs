namespace Gorvash.Sim;

/// The steering state of a guided (homing) projectile.
[FrameData(797)]
public partial struct GuidedAttackTrajectoryInfo : IComponent
{
    /// Entity homed on.
    public EntityRef Target;
    /// Turning acceleration.
    public FP Acceleration;
    public FP MaxSpeed;
    /// Current velocity.
    public FPVector2 MovementVector;
}
