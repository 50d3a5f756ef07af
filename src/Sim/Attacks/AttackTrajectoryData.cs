namespace Gorvash.Sim;

/// How an attack starts out and moves.
[AssetKind(113)]
public abstract class AttackTrajectoryData : Asset
{
    /// Puts the attack at its start, aimed at a target.
    public abstract void OnCreate(Frame frame, EntityRef attackEntity, EntityRef source, FPVector2 initialPosition, EntityRef target);

    /// Puts the attack at its start, facing a direction of any length.
    public virtual void OnCreate(Frame frame, EntityRef attackEntity, EntityRef source, FPVector2 initialPosition, FPVector2 direction) =>
        frame.GetOrAdd<Transform2D>(attackEntity) = new() { Position = initialPosition, Rotation = direction.Heading };

    public abstract void Move(Frame frame, EntityRef attackEntity);

    protected static FPVector2 PositionOf(Frame frame, EntityRef entity) => AttackCreationHelpers.GetTargetPosition(frame, entity);

    protected static void MoveAhead(Frame frame, ref Transform2D transform, FP speed) =>
        transform.Position += transform.Up * frame.DeltaTime * speed;
}

/// The straight trajectory of a projectile attack.
[FrameData(593)]
public partial struct AttackTrajectoryInfo : IComponent
{
    /// Entity aimed at, if any.
    public EntityRef Target;
    /// Speed along the trajectory.
    public FP Velocity;
}
