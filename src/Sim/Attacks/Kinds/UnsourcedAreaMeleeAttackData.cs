namespace Gorvash.Sim;

/// A blast that gives only altered states, and goes off even when its source is gone.
public sealed class UnsourcedAreaMeleeAttackData : AreaMeleeAttackData
{
    public override void OnApplyHit(
        Frame frame, EntityRef attackEntity, ref Attack attack, FPVector2 direction, EntityRef source, EntityRef target)
    {
        if (ShouldApplyHitEffects(frame, target, attackEntity)) OnApplyAlteredStates(frame, attack, source, target);
        AnnounceHit(frame, attackEntity, source, target);
    }

    public override bool CheckIfDisableBecauseNoSource(Frame frame, in Attack attack) => false;
}
