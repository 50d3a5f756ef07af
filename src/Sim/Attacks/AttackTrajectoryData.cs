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

/// Stays where it is put, turned the way from its source to the target.
public sealed class NoMovementAttackTrajectoryData : AttackTrajectoryData
{
    public override void OnCreate(Frame frame, EntityRef attackEntity, EntityRef source, FPVector2 initialPosition, EntityRef target) =>
        OnCreate(frame, attackEntity, source, initialPosition, PositionOf(frame, target) - PositionOf(frame, source));

    public override void Move(Frame frame, EntityRef attackEntity) { }
}

/// Straight ahead, towards where the target stood.
public class LinealAttackTrajectoryData : AttackTrajectoryData
{
    public override void OnCreate(Frame frame, EntityRef attackEntity, EntityRef source, FPVector2 initialPosition, EntityRef target) =>
        OnCreate(frame, attackEntity, source, initialPosition, PositionOf(frame, target) - initialPosition);

    public override void Move(Frame frame, EntityRef attackEntity)
    {
        if (frame.TryGet<AttackTrajectoryInfo>(attackEntity, out var info))
            MoveAhead(frame, ref frame.Get<Transform2D>(attackEntity), info.Value.Velocity);
    }
}

/// Another name that assets may use for the straight flight.
public sealed class TargetForwardLinealAttackTrajectoryData : LinealAttackTrajectoryData;

/// Drawn towards its target as by a spring; straight ahead at full speed once the target is gone.
public sealed class GuidedAttackTrajectoryData : AttackTrajectoryData
{
    public override void OnCreate(Frame frame, EntityRef attackEntity, EntityRef source, FPVector2 initialPosition, EntityRef target)
    {
        var from = frame.TryGet<Transform2D>(source, out var transform) ? transform.Value : default;
        OnCreate(frame, attackEntity, source, initialPosition, frame.Exists(target) ? PositionOf(frame, target) - from.Position : from.Up);
    }

    public override void Move(Frame frame, EntityRef attackEntity)
    {
        if (!frame.TryGet<GuidedAttackTrajectoryInfo>(attackEntity, out var found)) return;

        ref var info = ref found.Value;
        ref var transform = ref frame.Get<Transform2D>(attackEntity);
        if (!frame.Exists(info.Target))
        {
            MoveAhead(frame, ref transform, info.MaxSpeed);
            return;
        }

        var toTarget = PositionOf(frame, info.Target) - transform.Position;
        info.MovementVector = FPVector2.ClampMagnitude(info.MovementVector + toTarget * info.Acceleration * frame.DeltaTime, info.MaxSpeed);
        transform.Position += info.MovementVector * frame.DeltaTime;
        transform.Rotation = toTarget.Heading;
    }
}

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
