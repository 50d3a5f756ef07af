using Newtonsoft.Json;

namespace Gorvash.GameData;

/// A basic or definitive technique. Its named values, stat effects and altered states are sets of parallel lists.
public sealed class GameTechniqueStaticModel
{
    [JsonProperty("id")] public string Id = "";
    [JsonProperty("technique_type")] public string? TechniqueType;
    [JsonProperty("technique_subtype")] public string? TechniqueSubtype;
    [JsonProperty("delay_animation")] public float DelayAnimation;
    [JsonProperty("attack_prototype")] public string? AttackPrototype;
    [JsonProperty("projectile_speed")] public float ProjectileSpeed;
    [JsonProperty("projectile_acceleration")] public float ProjectileAcceleration;
    [JsonProperty("projectile_max_speed")] public float ProjectileMaxSpeed;
    [JsonProperty("keep_auto")] public bool KeepAutoAttack;
    [JsonProperty("block_movement")] public bool BlockMovementDuringDefinitive;
    [JsonProperty("unique_float_keys")] public string[]? UniqueFloatKeys;
    [JsonProperty("unique_float_values")] public float[]? UniqueFloatValues;
    [JsonProperty("stat_effect_amount")] public float[]? statEffectAmount;
    [JsonProperty("stat_effect_application")] public string[]? statEffectApplication;
    [JsonProperty("stat_effect_duration")] public float[]? statEffectDuration;
    [JsonProperty("stat_effect_operation")] public string[]? statEffectOperation;
    [JsonProperty("stat_effect_stat_type")] public string[]? statEffectStatType;
    [JsonProperty("stat_effect_is_stackable")] public bool[]? statEffectIsStackable;
    [JsonProperty("stat_effect_max_stacks")] public int[]? statEffectMaxStacks;
    [JsonProperty("altered_state_type")] public string[]? alteredStateType;
    [JsonProperty("altered_state_duration")] public float[]? alteredStateDuration;
}
