namespace Gorvash.Sim;

/// <summary>Places an enemy's attacks at its target, once that is within range.</summary>
public sealed class TargetAttackGeneratorPositionCalculatorData : AttackGeneratorPositionCalculatorData
{
    /// <summary>The largest distance from the enemy at which an attack lands.</summary>
    public FP Reach;

    public override bool HasPlace(Frame frame, EntityRef referenceEntity, FP spawnMaxRange)
    {
        if (!frame.TryGet<Transform2D>(referenceEntity, out var own) || !AlteredStatesHelper.CheckCanAttack(frame, referenceEntity))
            return false;

        return frame.TryGet<Transform2D>(Enemy.GetTarget(frame, own.Value.Position), out var target)
            && FPVector2.DistanceSquared(own.Value.Position, target.Value.Position) <= spawnMaxRange * spawnMaxRange;
    }

    public override FPVector2 CalculateSpawnPosition(Frame frame, EntityRef referenceEntity, FP spawnMaxRange)
    {
        var position = frame.Get<Transform2D>(referenceEntity).Position;
        return position + FPVector2.ClampMagnitude(Enemy.GetTargetPosition(frame, position) - position, Reach);
    }
}
