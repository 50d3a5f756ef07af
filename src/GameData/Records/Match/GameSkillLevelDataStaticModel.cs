/*
 * Carries the values of one skill level just as the JSON gives them, with enum-like values still
 * as text and nothing checked or converted. Fields that share a prefix belong together by
 * position, so an entry added to or removed from one list must be matched in its siblings. A list
 * whose key is absent stays null, which readers must tell apart from an empty one.
 */
using Newtonsoft.Json;

namespace Gorvash.GameData;

/// The values of one level of a skill. Its effects and altered states are sets of parallel lists.
public sealed class GameSkillLevelDataStaticModel
{
    public string id = "";
    [JsonProperty("trigger_condition_values")] public float[]? triggerConditionValues;
    [JsonProperty("applicator_values")] public float[]? applicatorValues;
    /// <summary>
    /// Entry i of each statEffect list describes the same effect: its amount here, then its
    /// application, duration, operation, stat, stackability and stack limit.
    /// </summary>
    [JsonProperty("stat_effect_amount")] public float[]? statEffectAmount;
    [JsonProperty("stat_effect_application")] public string[]? statEffectApplication;
    [JsonProperty("stat_effect_duration")] public float[]? statEffectDuration;
    [JsonProperty("stat_effect_operation")] public string[]? statEffectOperation;
    [JsonProperty("stat_effect_stat_type")] public string[]? statEffectStatType;
    [JsonProperty("stat_effect_is_stackable")] public bool[]? statEffectIsStackable;
    [JsonProperty("stat_effect_max_stacks")] public int[]? statEffectMaxStacks;
    [JsonProperty("status_effect_amount")] public float[]? statusEffectAmount;
    [JsonProperty("status_effect_application")] public string[]? statusEffectApplication;
    /// <summary>
    /// This list has no counterpart among the statEffect lists, so the two sets can't be handled as
    /// one shape.
    /// </summary>
    [JsonProperty("status_effect_cadence")] public float[]? statusEffectCadence;
    [JsonProperty("status_effect_duration")] public float[]? statusEffectDuration;
    [JsonProperty("status_effect_operation")] public string[]? statusEffectOperation;
    [JsonProperty("status_effect_status_stat_type")] public string[]? statusEffectStatusStatType;
    [JsonProperty("status_effect_is_stackable")] public bool[]? statusEffectIsStackable;
    [JsonProperty("status_effect_max_stacks")] public int[]? statusEffectMaxStacks;
    [JsonProperty("altered_states_type")] public string[]? alteredStatesType;
    [JsonProperty("altered_states_duration")] public float[]? alteredStatesDuration;
    [JsonProperty("apply_attack_types")] public string[]? applyAttackTypes;
}
