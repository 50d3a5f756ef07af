namespace Gorvash.Sim;

/// <summary>An area that stays, and hits each entity inside at most once per `AreaCooldown`.</summary>
public sealed class AuraAttackData : AttackData
{
    /// <summary>Applies altered states before the damage, unlike other attacks, so that their effects already count for this hit.</summary>
    public override void OnApplyHit(
        Frame frame, EntityRef attackEntity, ref Attack attack, FPVector2 direction, EntityRef source, EntityRef target)
    {
        ref var aura = ref frame.Get<AuraEffectCooldown>(attackEntity);
        if (frame.Resolve(aura.CooldownByEntities).TryGet(target, out var wait) && wait.Value > 0) return;

        if (ShouldApplyHitEffects(frame, target, attackEntity))
        {
            OnApplyAlteredStates(frame, attack, source, target);
            OnApplyDamage(frame, source, attackEntity, attack, direction, target);
            OnApplyStatEffects(frame, attackEntity, attack, source, target);
            OnApplyStatusStatEffects(frame, attackEntity, attack, source, target);
        }

        if (frame.Exists(attackEntity)) frame.Ensure(ref aura.CooldownByEntities).Set(target, attack.AreaCooldown);
        AnnounceHit(frame, attackEntity, source, target);
    }

    /// <summary>Creates the dictionary of cooldowns, or clears it if the aura is set up again.</summary>
    protected override void OnCreateInternal(Frame frame, EntityRef attackEntity, EntityRef source) =>
        frame.Ensure(ref frame.GetOrAdd<AuraEffectCooldown>(attackEntity).CooldownByEntities).Clear();

    protected override void OnUpdateInternal(Frame frame, EntityRef attackEntity, ref Attack attack)
    {
        if (!frame.TryGet<AuraEffectCooldown>(attackEntity, out var aura) || !aura.Value.CooldownByEntities.IsAllocated)
        {
            Log.Error("Aura attack fail to load dictionary");
            return;
        }

        foreach (var entry in frame.Resolve(aura.Value.CooldownByEntities)) entry.Value -= frame.DeltaTime;

        var overlaps = GetOverlaps(frame, attack.GetShape(), attackEntity, ref attack);
        ApplyHits(frame, attackEntity, ref attack, overlaps.Targets);
        if (overlaps.ShouldBeDestroyed) OnDisable(frame, attackEntity, disabledByImpact: true);
    }
}

/// <summary>Per-entity hit cooldowns of an aura or area attack.</summary>
[FrameData(599)]
public partial struct AuraEffectCooldown : IComponent
{
    /// <summary>Time left before each entity can be hit again.</summary>
    public FrameDictionary<EntityRef, FP> CooldownByEntities;
}
