namespace Gorvash.Sim;

/// The straight trajectory of a projectile attack.
[FrameData(593)]
public partial struct AttackTrajectoryInfo : IComponent
{
    /// Entity aimed at, if any.
    public EntityRef Target;
    /// Speed along the trajectory.
    public FP Velocity;
}
