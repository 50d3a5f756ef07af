namespace Gorvash.Sim;

/// A projectile. Of those it touches in one tick it hits only the first.
public abstract class RangedAttackData : AttackData
{
    protected override void OnUpdateInternal(Frame frame, EntityRef attackEntity, ref Attack attack)
    {
        MoveAttack(frame, attackEntity);
        var overlaps = GetOverlaps(frame, attack.GetShape(), attackEntity, ref attack);
        if (!overlaps.Targets.IsEmpty) ApplyHits(frame, attackEntity, ref attack, overlaps.Targets[..1]);
        else if (overlaps.ShouldBeDestroyed) frame.Events.AttackImpactStatic(attackEntity);

        if (overlaps.ShouldBeDestroyed) OnDisable(frame, attackEntity, disabledByImpact: true);
    }
}

/// A hero's projectile.
public sealed class PlayerRangedAttackData : RangedAttackData;
