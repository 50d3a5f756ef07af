namespace Gorvash.Sim;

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
