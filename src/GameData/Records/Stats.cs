/*
 * Turns a record of stat columns, read from JSON, into lookups by EStatType. GameStatsStaticModel
 * only carries the data; StatsStaticModel wraps one record, and its lookups use ListOf to pick the
 * list and SafeGet to pick the entry. The same record shape serves two kinds of table and nothing
 * in it tells which one it is, so the caller has to choose the matching methods. Lookups read the
 * record anew on each call and return floats; ToLimits converts to the simulation's numbers.
 */
using Gorvash.Sim;
using Newtonsoft.Json;

namespace Gorvash.GameData;

/// <summary>The combat stats of a hero or an enemy, each with one entry per level.</summary>
public sealed class GameStatsStaticModel
{
    [JsonProperty("id")] public string Id = "";
    /// <summary>
    /// Index 0 belongs to level 1 in a table by level, and to the minimum in a table of limits,
    /// where index 1 is the maximum. The list stays null if the JSON has no such key.
    /// </summary>
    [JsonProperty("max_health")] public float[]? MaxHealth;
    [JsonProperty("defense")] public float[]? Defense;
    [JsonProperty("received_damage_multiplier")] public float[]? ReceivedDamageMultiplier;
    [JsonProperty("recoil_resistance")] public float[]? RecoilResistance;
    [JsonProperty("max_speed")] public float[]? MaxSpeed;
    [JsonProperty("brake")] public float[]? Brake;
    [JsonProperty("rotation_speed")] public float[]? RotationSpeed;
    [JsonProperty("soul_bonus")] public float[]? SoulBonus;
    [JsonProperty("auto_attack_damage")] public float[]? AutoAttackDamage;
    [JsonProperty("auto_attack_damage_modifier_by_distance")] public float[]? AutoAttackDamageModifierByDistance;
    [JsonProperty("auto_attack_penetration_diminish")] public float[]? AutoAttackPenetrationDiminish;
    [JsonProperty("auto_attack_penetration")] public float[]? AutoAttackPenetration;
    [JsonProperty("auto_attack_recoil")] public float[]? AutoAttackRecoil;
    [JsonProperty("auto_attack_detection_range")] public float[]? AutoAttackDetectionRange;
    [JsonProperty("auto_attack_TTL")] public float[]? AutoAttackTTL;
    [JsonProperty("auto_attack_cooldown")] public float[]? AutoAttackCooldown;
    [JsonProperty("auto_attack_multiplier")] public float[]? AutoAttackMultiplier;
    [JsonProperty("auto_attack_bullet_size")] public float[]? AutoAttackBulletSize;
    [JsonProperty("auto_attack_life_steal")] public float[]? AutoAttackLifeSteal;
    [JsonProperty("definitive_attack_damage")] public float[]? DefinitiveAttackDamage;
    [JsonProperty("definitive_attack_TTL")] public float[]? DefinitiveAttackTTL;
    [JsonProperty("definitive_attack_cooldown")] public float[]? DefinitiveAttackCooldown;
    /// <summary>
    /// The key and the field say `states` where the EStatType member says `State`, so ListOf pairs
    /// them by hand; a match by name would miss them.
    /// </summary>
    [JsonProperty("altered_states_bonus_burn")] public float[]? alteredStatesBonusBurn;
    [JsonProperty("altered_states_bonus_cold")] public float[]? alteredStatesBonusCold;
    [JsonProperty("altered_states_bonus_paralyzed")] public float[]? alteredStatesBonusParalyzed;
    [JsonProperty("altered_states_bonus_duzi")] public float[]? alteredStatesBonusDuzi;
    [JsonProperty("altered_states_bonus_ridadez")] public float[]? alteredStatesBonusRidadez;
    /// <summary>
    /// The spelling `substract` is part of the JSON key; changing it here alone would leave the
    /// list null and the stat at 0.
    /// </summary>
    [JsonProperty("conditional_auto_attack_counter_substract")] public float[]? conditionalAutoAttackCounterSubstract;
    [JsonProperty("anti_heal")] public float[]? antiHeal;
    [JsonProperty("max_shield_count")] public float[]? maxShieldCount;
    [JsonProperty("shield_cooldown")] public float[]? shieldCooldown;
    [JsonProperty("enemy_distance_multiplier")] public float[]? enemyDistanceMultiplier;
}

/// <summary>
/// A table of stats. That of a hero or an enemy has an entry per level; a table of limits has a minimum and a maximum.
/// A stat that the table leaves out is 0.
/// </summary>
public sealed class StatsStaticModel(GameStatsStaticModel record)
{
    /// <summary>
    /// Takes the first entry, the same as GetStatValueByLevel at level 1: the list [100, 120, 150]
    /// gives 100.
    /// </summary>
    public float GetStatValue(EStatType stat) => ListOf(stat).SafeGet(0);

    /// <summary>Returns a stat's value at a level. Levels count from 1; one past the end of the list gives its last entry.</summary>
    public float GetStatValueByLevel(EStatType stat, int level) => ListOf(stat).SafeGet(level - 1);

    /// <summary>
    /// Reads index 0 as GetStatValue does, so on a table by level this is the value at level 1, not
    /// the smallest one.
    /// </summary>
    public float GetMinStatValue(EStatType stat) => ListOf(stat).SafeGet(0);

    /// <summary>
    /// Reads index 1, which is level 2 in a table by level. A list with one entry, such as [5],
    /// gives 5 here and in GetMinStatValue, so both limits are equal.
    /// </summary>
    public float GetMaxStatValue(EStatType stat) => ListOf(stat).SafeGet(1);

    /// <summary>Returns the limits of every stat, as a match keeps them. Only for a table of limits.</summary>
    internal Dictionary<EStatType, StatLimit> ToLimits() => Enum.GetValues<EStatType>().ToDictionary(
        stat => stat, stat => new StatLimit { Type = stat, Min = GetMinStatValue(stat).ToFP(), Max = GetMaxStatValue(stat).ToFP() });

    /// <summary>
    /// Links the enum to the lists by hand. A new stat needs a field in the record and an arm here;
    /// without the arm it falls through to null, which raises no error and reads as 0. ToLimits
    /// walks the whole enum, so such a stat gets the limits 0 and 0 there.
    /// </summary>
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
