/*
 * Turns the JSON records of skills and their levels into objects that use the simulation's enums
 * and effect types. Building a SkillStaticModel looks up each level id through findLevel and wraps
 * the result in a SkillLevelDataStaticModel, so the level records must be available before the
 * skill is built. Converted lists are computed once, during construction, while the plain
 * properties read the record at each access; a later change to a record therefore shows in the
 * latter only.
 */
using Gorvash.Sim;
using Newtonsoft.Json;

namespace Gorvash.GameData;

/// <summary>One skill: what triggers it, the condition it checks and what it then applies.</summary>
public sealed class GameSkillStaticModel
{
    public string id = "";
    public int levels;
    public string[]? triggers;
    /// <summary>
    /// The order of these ids sets the order of the levels: the first id becomes LevelData[0].
    /// </summary>
    [JsonProperty("level_data_ids")] public string[]? levelDataIds;
    public string? conditional;
    public string? applicator;
    public string? icon;
    [JsonProperty("particle_on_apply")] public string? particleOnApply;
    [JsonProperty("particle_on_apply_target")] public string? particleOnApplyTarget;
}

/// <summary>A skill together with its levels.</summary>
public sealed class SkillStaticModel(GameSkillStaticModel record, Func<string, GameSkillLevelDataStaticModel?> findLevel)
{
    public string Id => record.id;
    /// <summary>
    /// Comes from the record and not from the length of LevelData. A record with levels = 3 and two
    /// level ids gives 3 here but only two entries there.
    /// </summary>
    public int Levels => record.levels;
    public string? Conditional => record.conditional;
    public string? Applicator => record.applicator;
    public string? IconName => record.icon;
    public string? ParticleOnApply => record.particleOnApply;
    public string? ParticleOnApplyTarget => record.particleOnApplyTarget;
    /// <summary>
    /// Keeps the order and any duplicates of the record's list; a null list gives an empty one.
    /// </summary>
    public IReadOnlyList<eSkillTrigger> Triggers { get; } = [.. (record.triggers ?? []).Select(DataText.ToEnum<eSkillTrigger>)];

    /// <summary>The skill's levels. One without a record is logged and left empty, so that the later ones keep their index.</summary>
    public IReadOnlyList<SkillLevelDataStaticModel> LevelData { get; } =
        [.. (record.levelDataIds ?? []).Select(id => new SkillLevelDataStaticModel(findLevel(id) ?? new() { id = id }))];
}

/// <summary>The values of one level of a skill. Its effects and altered states are sets of parallel lists.</summary>
public sealed class GameSkillLevelDataStaticModel
{
    /// <summary>
    /// SkillStaticModel fills in only this field when it finds no record for a level, so even an
    /// empty level can be named.
    /// </summary>
    public string id = "";
    [JsonProperty("trigger_condition_values")] public float[]? triggerConditionValues;
    [JsonProperty("applicator_values")] public float[]? applicatorValues;
    [JsonProperty("stat_effect_amount")] public float[]? statEffectAmount;
    [JsonProperty("stat_effect_application")] public string[]? statEffectApplication;
    [JsonProperty("stat_effect_duration")] public float[]? statEffectDuration;
    [JsonProperty("stat_effect_operation")] public string[]? statEffectOperation;
    [JsonProperty("stat_effect_stat_type")] public string[]? statEffectStatType;
    [JsonProperty("stat_effect_is_stackable")] public bool[]? statEffectIsStackable;
    [JsonProperty("stat_effect_max_stacks")] public int[]? statEffectMaxStacks;
    /// <summary>
    /// The statusEffect lists run in parallel, eight in all, and entry i of each describes one
    /// effect.
    /// </summary>
    [JsonProperty("status_effect_amount")] public float[]? statusEffectAmount;
    [JsonProperty("status_effect_application")] public string[]? statusEffectApplication;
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

/// <summary>One level of a skill, with its lists in the simulation's types.</summary>
public sealed class SkillLevelDataStaticModel(GameSkillLevelDataStaticModel record)
{
    public string Id => record.id;
    /// <summary>
    /// Returns the record's own array when there is one, so writing to an element changes the
    /// record too.
    /// </summary>
    public float[] TriggerConditionValues => record.triggerConditionValues ?? [];
    public float[] ApplicatorValues => record.applicatorValues ?? [];
    public IReadOnlyList<eAttackType> ApplyAttackTypes { get; } = [.. (record.applyAttackTypes ?? []).Select(DataText.ToEnum<eAttackType>)];

    /// <summary>
    /// Pairs type i with duration i. Null lists are passed on as they are, unlike the attack types
    /// above, which become an empty list first.
    /// </summary>
    public IReadOnlyList<AlteredStateConfiguration> AlteredStates { get; } =
        ParallelLists.AlteredStates(record.alteredStatesType, record.alteredStatesDuration);

    /// <summary>
    /// The arguments go by position, and their order differs from that of the record's fields. The
    /// first three are all string lists, so swapping two of them would still compile but mix up
    /// application, stat and operation.
    /// </summary>
    public IReadOnlyList<StatEffect> StatEffects { get; } = ParallelLists.StatEffects(
        record.statEffectApplication, record.statEffectStatType, record.statEffectOperation, record.statEffectAmount,
        record.statEffectDuration, record.statEffectIsStackable, record.statEffectMaxStacks);

    /// <summary>
    /// Takes a cadence between amount and duration, which the call for stat effects lacks. These
    /// three are all float lists, so the compiler won't notice if they change places.
    /// </summary>
    public IReadOnlyList<StatusStatEffect> StatusStatEffects { get; } = ParallelLists.StatusStatEffects(
        record.statusEffectApplication, record.statusEffectStatusStatType, record.statusEffectOperation, record.statusEffectAmount,
        record.statusEffectCadence, record.statusEffectDuration, record.statusEffectIsStackable, record.statusEffectMaxStacks);
}
