namespace Gorvash.Sim;

/// <summary>How an attack starts out and moves.</summary>
[AssetKind(113)]
public abstract class AttackTrajectoryData : Asset
{
    /// <summary>Puts the attack at its start, aimed at a target.</summary>
    public abstract void OnCreate(Frame frame, EntityRef attackEntity, EntityRef source, FPVector2 initialPosition, EntityRef target);

    /// <summary>Puts the attack at its start, facing a direction of any length.</summary>
    public virtual void OnCreate(Frame frame, EntityRef attackEntity, EntityRef source, FPVector2 initialPosition, FPVector2 direction) =>
        frame.GetOrAdd<Transform2D>(attackEntity) = new() { Position = initialPosition, Rotation = direction.Heading };

    public abstract void Move(Frame frame, EntityRef attackEntity);

    protected static FPVector2 PositionOf(Frame frame, EntityRef entity) => AttackCreationHelpers.GetTargetPosition(frame, entity);

    protected static void MoveAhead(Frame frame, ref Transform2D transform, FP speed) =>
        transform.Position += transform.Up * frame.DeltaTime * speed;
}

/// <summary>The straight trajectory of a projectile attack.</summary>
[FrameData(593)]
public partial struct AttackTrajectoryInfo : IComponent
{
    /// <summary>Entity aimed at, if any.</summary>
    public EntityRef Target;
    /// <summary>Speed along the trajectory.</summary>
    public FP Velocity;
}

/// <summary>Keeps the attack in place. It faces in the direction from its source to the target.</summary>
public sealed class NoMovementAttackTrajectoryData : AttackTrajectoryData
{
    public override void OnCreate(Frame frame, EntityRef attackEntity, EntityRef source, FPVector2 initialPosition, EntityRef target) =>
        OnCreate(frame, attackEntity, source, initialPosition, PositionOf(frame, target) - PositionOf(frame, source));

    public override void Move(Frame frame, EntityRef attackEntity) { }
}

/// <summary>Moves the attack in a straight line, towards the place where the target stood at the start.</summary>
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

/// <summary>A second name for `LinealAttackTrajectoryData`, which assets may use.</summary>
public sealed class TargetForwardLinealAttackTrajectoryData : LinealAttackTrajectoryData;

/// <summary>
/// Makes the attack follow its target: the farther away the target is, the more the attack
/// accelerates towards it. Once the target is gone, the attack flies straight ahead at full speed.
/// </summary>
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

/// <summary>The steering state of a guided (homing) projectile.</summary>
[FrameData(797)]
public partial struct GuidedAttackTrajectoryInfo : IComponent
{
    /// <summary>The entity that the projectile follows.</summary>
    public EntityRef Target;
    /// <summary>Acceleration towards the target, per unit of distance to it.</summary>
    public FP Acceleration;
    public FP MaxSpeed;
    /// <summary>Current velocity.</summary>
    public FPVector2 MovementVector;
}
