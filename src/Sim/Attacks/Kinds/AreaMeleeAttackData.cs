namespace Gorvash.Sim;

/// A round blast of one tick.
public class AreaMeleeAttackData : AttackData
{
    protected override void OnUpdateInternal(Frame frame, EntityRef attackEntity, ref Attack attack)
    {
        ApplyHits(frame, attackEntity, ref attack, GetOverlaps(frame, attack.GetShape(), attackEntity, ref attack).Targets);
        OnDisable(frame, attackEntity, disabledByImpact: false);
    }
}
