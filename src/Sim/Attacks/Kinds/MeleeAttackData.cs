namespace Gorvash.Sim;

/// <summary>A swing that lasts one tick. It hits everything ahead of the attack's position, as far as its source's range.</summary>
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

/// <summary>A round blast of one tick.</summary>
public class AreaMeleeAttackData : AttackData
{
    protected override void OnUpdateInternal(Frame frame, EntityRef attackEntity, ref Attack attack)
    {
        ApplyHits(frame, attackEntity, ref attack, GetOverlaps(frame, attack.GetShape(), attackEntity, ref attack).Targets);
        OnDisable(frame, attackEntity, disabledByImpact: false);
    }
}

/// <summary>A blast that gives only altered states, and goes off even when its source is gone.</summary>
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

/// <summary>A blast that is shown before it goes off, so that heroes can step out of it. Goes off even if its source is gone.</summary>
public sealed class FusedAttackData : AttackData
{
    /// <summary>Seconds until the blast goes off.</summary>
    public FP Fuse;

    /// <summary>Whether the source stands still until the blast goes off.</summary>
    public bool HoldsSource;

    public override bool CheckIfDisableBecauseNoSource(Frame frame, in Attack attack) => false;

    protected override void OnCreateInternal(Frame frame, EntityRef attackEntity, EntityRef source)
    {
        frame.Get<Attack>(attackEntity).StartLifetime(Fuse);
        if (HoldsSource && frame.TryGet<Movement>(source, out var movement)) movement.Value.Stop(Fuse);
    }

    protected override void OnUpdateInternal(Frame frame, EntityRef attackEntity, ref Attack attack)
    {
        if (!attack.TTLtimer.HasFinished) return;

        ApplyHits(frame, attackEntity, ref attack, GetOverlaps(frame, attack.GetShape(), attackEntity, ref attack).Targets);
        OnDisable(frame, attackEntity, disabledByImpact: false);
    }
}
