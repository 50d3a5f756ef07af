using Newtonsoft.Json;

namespace Gorvash.GameData;

/// The combat stats of a hero or an enemy, each with one entry per level.
public sealed class GameStatsStaticModel
{
    [JsonProperty("id")] public string Id = "";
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
    [JsonProperty("altered_states_bonus_burn")] public float[]? alteredStatesBonusBurn;
    [JsonProperty("altered_states_bonus_cold")] public float[]? alteredStatesBonusCold;
    [JsonProperty("altered_states_bonus_paralyzed")] public float[]? alteredStatesBonusParalyzed;
    [JsonProperty("altered_states_bonus_duzi")] public float[]? alteredStatesBonusDuzi;
    [JsonProperty("altered_states_bonus_ridadez")] public float[]? alteredStatesBonusRidadez;
    [JsonProperty("conditional_auto_attack_counter_substract")] public float[]? conditionalAutoAttackCounterSubstract;
    [JsonProperty("anti_heal")] public float[]? antiHeal;
    [JsonProperty("max_shield_count")] public float[]? maxShieldCount;
    [JsonProperty("shield_cooldown")] public float[]? shieldCooldown;
    [JsonProperty("enemy_distance_multiplier")] public float[]? enemyDistanceMultiplier;
}
