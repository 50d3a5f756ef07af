using Gorvash.Sim;

namespace Gorvash.GameData;

/// A table of stats. That of a hero or an enemy has an entry per level; a table of limits has a minimum and a maximum.
/// A stat that the table leaves out is 0.
public sealed class StatsStaticModel(GameStatsStaticModel record)
{
    public float GetStatValue(EStatType stat) => ListOf(stat).SafeGet(0);

    /// Levels count from 1; one past the end of the list gives its last entry.
    public float GetStatValueByLevel(EStatType stat, int level) => ListOf(stat).SafeGet(level - 1);

    public float GetMinStatValue(EStatType stat) => ListOf(stat).SafeGet(0);

    public float GetMaxStatValue(EStatType stat) => ListOf(stat).SafeGet(1);

    /// For a table of limits: those of every stat, as a match keeps them.
    internal Dictionary<EStatType, StatLimit> ToLimits() => Enum.GetValues<EStatType>().ToDictionary(
        stat => stat, stat => new StatLimit { Type = stat, Min = GetMinStatValue(stat).ToFP(), Max = GetMaxStatValue(stat).ToFP() });

    float[]? ListOf(EStatType stat) => stat switch
    {
        EStatType.MaxHealth => record.MaxHealth,
        EStatType.Defense => record.Defense,
        EStatType.ReceivedDamageMultiplier => record.ReceivedDamageMultiplier,
        EStatType.RecoilResistance => record.RecoilResistance,
        EStatType.MaxSpeed => record.MaxSpeed,
        EStatType.Brake => record.Brake,
        EStatType.RotationSpeed => record.RotationSpeed,
        EStatType.SoulBonus => record.SoulBonus,
        EStatType.AutoAttackDamage => record.AutoAttackDamage,
        EStatType.AutoAttackDamageModifierByDistance => record.AutoAttackDamageModifierByDistance,
        EStatType.AutoAttackPenetrationDiminish => record.AutoAttackPenetrationDiminish,
        EStatType.AutoAttackPenetration => record.AutoAttackPenetration,
        EStatType.AutoAttackRecoil => record.AutoAttackRecoil,
        EStatType.AutoAttackDetectionRange => record.AutoAttackDetectionRange,
        EStatType.AutoAttackTTL => record.AutoAttackTTL,
        EStatType.AutoAttackCooldown => record.AutoAttackCooldown,
        EStatType.AutoAttackMultiplier => record.AutoAttackMultiplier,
        EStatType.AutoAttackBulletSize => record.AutoAttackBulletSize,
        EStatType.AutoAttackLifeSteal => record.AutoAttackLifeSteal,
        EStatType.DefinitiveAttackDamage => record.DefinitiveAttackDamage,
        EStatType.DefinitiveAttackTTL => record.DefinitiveAttackTTL,
        EStatType.DefinitiveAttackCooldown => record.DefinitiveAttackCooldown,
        EStatType.AlteredStateBonusBurn => record.alteredStatesBonusBurn,
        EStatType.AlteredStateBonusCold => record.alteredStatesBonusCold,
        EStatType.AlteredStateBonusParalyzed => record.alteredStatesBonusParalyzed,
        EStatType.AlteredStateBonusDuzi => record.alteredStatesBonusDuzi,
        EStatType.AlteredStateBonusRidadez => record.alteredStatesBonusRidadez,
        EStatType.ConditionalAutoAttackCounterSubstract => record.conditionalAutoAttackCounterSubstract,
        EStatType.AntiHeal => record.antiHeal,
        EStatType.MaxShieldCount => record.maxShieldCount,
        EStatType.ShieldCooldown => record.shieldCooldown,
        EStatType.EnemyDistanceMultiplier => record.enemyDistanceMultiplier,
        _ => null,
    };
}
