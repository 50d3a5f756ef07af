namespace Gorvash.Sim;

/// <summary>Makes attack configurations from a fighter's stats and from what its skills add to its attacks.</summary>
public static partial class AttackHelpers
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

    /// <summary>Copies the configuration of an existing attack. Returns false if the entity isn't an attack.</summary>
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
}
