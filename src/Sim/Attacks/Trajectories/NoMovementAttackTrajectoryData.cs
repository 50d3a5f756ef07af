namespace Gorvash.Sim;

/// Stays where it is put, turned the way from its source to the target.
public sealed class NoMovementAttackTrajectoryData : AttackTrajectoryData
{
    public override void OnCreate(Frame frame, EntityRef attackEntity, EntityRef source, FPVector2 initialPosition, EntityRef target) =>
        OnCreate(frame, attackEntity, source, initialPosition, PositionOf(frame, target) - PositionOf(frame, source));

    public override void Move(Frame frame, EntityRef attackEntity) { }
}
