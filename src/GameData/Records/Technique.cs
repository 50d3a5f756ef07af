/*
 * Wraps a technique record, read from JSON, for the simulation. Plain fields are read from the
 * record on each access, while the named values, stat effects and altered states are built once by
 * ParallelLists, when the wrapper is constructed. The record must therefore be filled before it is
 * wrapped: later changes to its lists do not reach the built ones.
 */
using Gorvash.Lockstep;
using Gorvash.Sim;
using Newtonsoft.Json;

namespace Gorvash.GameData;

/// <summary>A basic or definitive technique. Its named values, stat effects and altered states are sets of parallel lists.</summary>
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
    /// <summary>
    /// Paired by index with UniqueFloatValues, only as far as the shorter list goes: 3 keys with 2
    /// values give 2 pairs. A repeated key keeps its first value.
    /// </summary>
    [JsonProperty("unique_float_keys")] public string[]? UniqueFloatKeys;
    [JsonProperty("unique_float_values")] public float[]? UniqueFloatValues;
    [JsonProperty("stat_effect_amount")] public float[]? statEffectAmount;
    /// <summary>
    /// This list sets how many stat effects there are. The other stat effect lists are read at the
    /// same index, so an entry removed here has to be removed there too.
    /// </summary>
    [JsonProperty("stat_effect_application")] public string[]? statEffectApplication;
    [JsonProperty("stat_effect_duration")] public float[]? statEffectDuration;
    [JsonProperty("stat_effect_operation")] public string[]? statEffectOperation;
    [JsonProperty("stat_effect_stat_type")] public string[]? statEffectStatType;
    [JsonProperty("stat_effect_is_stackable")] public bool[]? statEffectIsStackable;
    [JsonProperty("stat_effect_max_stacks")] public int[]? statEffectMaxStacks;
    [JsonProperty("altered_state_type")] public string[]? alteredStateType;
    [JsonProperty("altered_state_duration")] public float[]? alteredStateDuration;
}

/// <summary>A technique, with its lists in the simulation's types.</summary>
public sealed class TechniqueStaticModel(GameTechniqueStaticModel record)
{
    public const string AUTO_TYPE = "AUTO";
    public const string DEFINITIVE_TYPE = "DEFINITIVE";

    public string Id => record.Id;
    /// <summary>
    /// The comparison is exact, case included, and a null type gives false.
    /// </summary>
    public bool IsDefinitiveTechnique => record.TechniqueType == DEFINITIVE_TYPE;
    public string? TechniqueType => record.TechniqueType;
    public string? TechniqueSubtype => record.TechniqueSubtype;
    public float DelayAnimation => record.DelayAnimation;
    public string? AttackPrototype => record.AttackPrototype;
    public float ProjectileSpeed => record.ProjectileSpeed;
    public float ProjectileAcceleration => record.ProjectileAcceleration;
    public float ProjectileMaxSpeed => record.ProjectileMaxSpeed;
    public bool KeepAutoAttack => record.KeepAutoAttack;
    public bool BlockMovement => record.BlockMovementDuringDefinitive;

    /// <summary>The values that only this kind of technique knows, by name.</summary>
    public IReadOnlyDictionary<string, FP> DictionaryFloats { get; } =
        ParallelLists.Pairs(record.UniqueFloatKeys, record.UniqueFloatValues.ToFPArray());

    /// <summary>
    /// With 2 applications and the amounts [0.5], both effects get 0.5, held as the raw number
    /// 32768 because ToFP scales by 65536. Names that match no enum member become member 0 without
    /// an error.
    /// </summary>
    public IReadOnlyList<StatEffect> StatEffects { get; } = ParallelLists.StatEffects(
        record.statEffectApplication, record.statEffectStatType, record.statEffectOperation, record.statEffectAmount,
        record.statEffectDuration, record.statEffectIsStackable, record.statEffectMaxStacks);

    /// <summary>
    /// The types set the count; if the durations are missing, each state gets a duration of 0.
    /// </summary>
    public IReadOnlyList<AlteredStateConfiguration> AlteredStates { get; } =
        ParallelLists.AlteredStates(record.alteredStateType, record.alteredStateDuration);
}
