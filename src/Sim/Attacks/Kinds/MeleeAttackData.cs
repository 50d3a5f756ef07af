namespace Gorvash.Sim;

/// A swing of one tick, from the attack's position forward to its source's range.
public sealed class MeleeAttackData : AttackData
{
    protected override void OnUpdateInternal(Frame frame, EntityRef attackEntity, ref Attack attack)
    {
        var size = StatsHelper.GetCurrentSizeForMeleeAttack(frame, attack.Source);
        var halfLength = size.Y / 2;
        var swing = Shape2D.Box(new(size.X, halfLength), offset: new(0, halfLength));
        ApplyHits(frame, attackEntity, ref attack, GetOverlaps(frame, swing, attackEntity, ref attack).Targets);
        OnDisable(frame, attackEntity, disabledByImpact: false);
    }
}
