namespace Gorvash.Sim;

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
