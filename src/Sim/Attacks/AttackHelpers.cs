namespace Gorvash.Sim;

/// Configurations from a fighter's stats, and the steps from an attack's damage to the damage taken.
public static class AttackHelpers
{
    public static AttackConfiguration GetAutoAttackConfigurationFromEntityStats(Frame frame, EntityRef source, bool isMelee)
    {
        var configuration = new AttackConfiguration
        {
            IsMelee = isMelee,
            Damage = Stat(EStatType.AutoAttackDamage),
            DamageModifierByDistance = Stat(EStatType.AutoAttackDamageModifierByDistance),
            Recoil = Stat(EStatType.AutoAttackRecoil),
            Penetration = (short)Stat(EStatType.AutoAttackPenetration).AsInt,
            PenetrationDiminish = Stat(EStatType.AutoAttackPenetrationDiminish),
            AreaCooldown = Stat(EStatType.AutoAttackCooldown),
            LifeSteal = Stat(EStatType.AutoAttackLifeSteal),
            Extents = isMelee
                ? StatsHelper.GetCurrentSizeForMeleeAttack(frame, source)
                : StatsHelper.GetCurrentSizeForRangedOrAuraAttack(frame, source),
        };

        if (frame.TryGet<CharacterAttackEffects>(source, out var effects))
        {
            configuration.StatModifiers = frame.Snapshot(effects.Value.StatEffects);
            configuration.StatusStatModifiers = frame.Snapshot(effects.Value.StatusStatEffects);
        }

        if (frame.TryGet<CharacterTechniques>(source, out var techniques)
            && frame.TryGet<AutoTechnique>(techniques.Value.BasicTechnique, out var technique))
        {
            configuration.AttackTypes = technique.Value.GetAttackTypes(frame);
            configuration.AlteredStates = technique.Value.GetAlteredStates(frame);
        }

        return configuration;

        FP Stat(EStatType type) => StatsHelper.GetCurrentValueWithModifiers(frame, source, type);
    }

    /// False when the entity is no attack.
    public static bool GetAutoAttackConfigurationFromAttack(Frame frame, EntityRef attackEntity, out AttackConfiguration configuration)
    {
        configuration = new();
        if (!frame.TryGet<Attack>(attackEntity, out var found)) return false;

        ref var attack = ref found.Value;
        configuration = new()
        {
            Damage = attack.Damage,
            DamageModifierByDistance = attack.DamageModifierByDistance,
            Recoil = attack.Recoil,
            Penetration = attack.Penetration,
            PenetrationDiminish = attack.PenetrationDiminish,
            Extents = attack.Extents,
            AreaCooldown = attack.AreaCooldown,
            LifeSteal = attack.LifeSteal,
            StatModifiers = frame.Snapshot(attack.StatEffects),
            StatusStatModifiers = frame.Snapshot(attack.StatusStatEffects),
            AttackTypes = frame.Snapshot(attack.AttackTypes),
            AlteredStates = frame.Snapshot(attack.AlteredStates),
        };
        return true;
    }

    /// The damage lost by piercing earlier targets. The count is multiplied in first, so that the result is rounded once.
    public static FP CalculateDamageReductionByPenetration(Frame frame, EntityRef attackEntity, FP damage, FP penetrationDiminish) =>
        frame.TryGet<Statistics>(attackEntity, out var statistics)
            ? damage * statistics.Value.Get(frame, eStatisticType.ATTACK_ENEMIES_PENETRATED) * penetrationDiminish
            : 0;

    public static FP CalculateDamageModifiedByDistance(Frame frame, EntityRef source, FP damage, FP ttlPercentage)
    {
        // A fused blast may outlive its source.
        if (!frame.Exists(source)) return damage;

        var atFullRange = StatsHelper.GetCurrentValueWithModifiers(frame, source, EStatType.AutoAttackDamageModifierByDistance);
        return atFullRange <= 0 ? 0 : damage * OperationsHelper.MultiplyLERP(atFullRange, ttlPercentage);
    }

    public static FP CalculateDamageModifiedByDefense(Frame frame, EntityRef target, FP damage) =>
        FPMath.Max(0, damage - StatsHelper.GetCurrentValueWithModifiers(frame, target, EStatType.Defense));

    public static FP CalculateDamageModifiedByMultiplierStat(Frame frame, EntityRef target, FP damage) =>
        damage * StatsHelper.GetCurrentValueWithModifiers(frame, target, EStatType.ReceivedDamageMultiplier);

    /// Call it before the damage is dealt: nobody can steal more than the target has.
    public static void TryApplyLifeSteal(Frame frame, in Attack attack, EntityRef target, FP damage)
    {
        if (attack.LifeSteal > 0) attack.ConvertDamageToHeal(frame, HealthHelpers.GetDamageAfterCurrentHealth(frame, damage, target));
    }
}

public static class HealthHelpers
{
    /// As much of the damage as the target has health for.
    public static FP GetDamageAfterCurrentHealth(Frame frame, FP damage, EntityRef target) =>
        FPMath.Min(damage, StatusStatsHelper.GetCurrentValue(frame, target, EStatusStatType.Health));
}
