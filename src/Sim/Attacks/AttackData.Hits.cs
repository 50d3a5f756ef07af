namespace Gorvash.Sim;

/// <summary>What a hit does to its target.</summary>
public abstract partial class AttackData
{
    public virtual void OnApplyHit(
        Frame frame, EntityRef attackEntity, ref Attack attack, FPVector2 direction, EntityRef source, EntityRef target)
    {
        if (ShouldApplyHitEffects(frame, target, attackEntity))
        {
            OnApplyDamage(frame, source, attackEntity, attack, direction, target);
            OnApplyStatEffects(frame, attackEntity, attack, source, target);
            OnApplyStatusStatEffects(frame, attackEntity, attack, source, target);
            OnApplyAlteredStates(frame, attack, source, target);
        }

        AnnounceHit(frame, attackEntity, source, target);
    }

    /// <summary>
    /// Returns false if a shield or invincibility absorbs the hit. Each call
    /// uses up one of the target's shield charges, even if it is invincible.
    /// </summary>
    public static bool ShouldApplyHitEffects(Frame frame, EntityRef target, EntityRef attackEntity) =>
        !IsTargetShielded(frame, target, attackEntity) && !IsTargetInvincible(frame, target);

    public static void OnApplyDamage(
        Frame frame, EntityRef source, EntityRef attackEntity, in Attack attack, FPVector2 direction, EntityRef target)
    {
        if (attack.Damage <= 0) return;

        var lost = AttackHelpers.CalculateDamageReductionByPenetration(frame, attackEntity, attack.Damage, attack.PenetrationDiminish);
        var damage = FPMath.Max(1, attack.Damage - lost);
        damage = AttackHelpers.CalculateDamageModifiedByDistance(frame, source, damage, attack.TTLPercentage);
        damage = AttackHelpers.CalculateDamageModifiedByDefense(frame, target, damage);
        damage = AttackHelpers.CalculateDamageModifiedByMultiplierStat(frame, target, damage);

        AttackHelpers.TryApplyLifeSteal(frame, attack, target, damage);
        StatusStatsHelper.OnAttack(frame, attackEntity, damage, attack.Source, target);
        if (frame.Exists(target)) PhysicsHelper.ApplyRecoil(frame, source, target, direction, attack.Recoil);
    }

    /// <summary>Hits each target that still exists: reactions to one hit may destroy a later target, or the attack itself.</summary>
    protected void ApplyHits(Frame frame, EntityRef attackEntity, ref Attack attack, ReadOnlySpan<AttackTarget> targets)
    {
        foreach (var (target, direction) in targets)
            if (frame.Exists(target) && frame.Exists(attackEntity))
                OnApplyHit(frame, attackEntity, ref attack, direction, attack.Source, target);
    }

    protected static void OnApplyStatEffects(Frame frame, EntityRef attackEntity, in Attack attack, EntityRef source, EntityRef target)
    {
        foreach (var effect in frame.Resolve(attack.StatEffects)) StatEffectsHelper.OnApply(frame, attackEntity, source, target, effect);
    }

    protected static void OnApplyStatusStatEffects(
        Frame frame, EntityRef attackEntity, in Attack attack, EntityRef source, EntityRef target)
    {
        foreach (var effect in frame.Resolve(attack.StatusStatEffects))
            StatusStatEffectsHelper.OnApply(frame, attackEntity, source, target, effect);
    }

    protected static void OnApplyAlteredStates(Frame frame, in Attack attack, EntityRef source, EntityRef target) =>
        AlteredStatesHelper.Apply(frame, attack.Creator, source, target, frame.Snapshot(attack.AlteredStates));

    /// <summary>Raises the signal and event of a hit, also if a shield or invincibility absorbed it.</summary>
    protected static void AnnounceHit(Frame frame, EntityRef attackEntity, EntityRef source, EntityRef target)
    {
        frame.Signals.OnAttackHitEntity(attackEntity, source, target);
        frame.Events.AttackImpact(attackEntity, target);
    }

    static bool IsTargetShielded(Frame frame, EntityRef target, EntityRef attackEntity)
    {
        if (!ShieldHelpers.HasShield(frame, target)) return false;

        ShieldHelpers.RemoveOne(frame, target);
        frame.Signals.OnShieldedAttack(target, attackEntity);
        frame.Events.AttackStoppedByShield(target, attackEntity);
        return true;
    }

    static bool IsTargetInvincible(Frame frame, EntityRef target) =>
        frame.TryGet<Invincibility>(target, out var invincibility) && invincibility.Value.IsActive;
}
