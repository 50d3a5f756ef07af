using Gorvash.Sim;
using Newtonsoft.Json;

namespace Gorvash.GameData;

/// <summary>One altered state, with its effects on stats and on health or shields as two sets of parallel lists.</summary>
public sealed class GameAlteredStatesStaticModel
{
    public string id = "";
    [JsonProperty("can_attack")] public bool canAttack;
    public string? type;
    public float duration;
    [JsonProperty("stat_amount")] public float[]? statEffectAmount;
    [JsonProperty("stat_application")] public string[]? statEffectApplication;
    [JsonProperty("stat_duration")] public float[]? statEffectDuration;
    [JsonProperty("stat_operation")] public string[]? statEffectOperation;
    [JsonProperty("stat_type")] public string[]? statEffectStatType;
    [JsonProperty("stat_is_stackable")] public bool[]? statEffectIsStackable;
    [JsonProperty("stat_max_stacks")] public int[]? statEffectMaxStacks;
    [JsonProperty("status_amount")] public float[]? statusEffectAmount;
    [JsonProperty("status_application")] public string[]? statusEffectApplication;
    [JsonProperty("status_cadence")] public float[]? statusEffectCadence;
    [JsonProperty("status_duration")] public float[]? statusEffectDuration;
    [JsonProperty("status_operation")] public string[]? statusEffectOperation;
    [JsonProperty("status_type")] public string[]? statusEffectStatusStatType;
    [JsonProperty("status_is_stackable")] public bool[]? statusEffectIsStackable;
    [JsonProperty("status_max_stacks")] public int[]? statusEffectMaxStacks;
}

/// <summary>An altered state, with its texts and lists in the simulation's types.</summary>
public sealed class AlteredStatesStaticModel(GameAlteredStatesStaticModel record)
{
    public string Id => record.id;
    public bool CanAttack => record.canAttack;
    public eAlteredStateType Type { get; } = DataText.ToEnum<eAlteredStateType>(record.type);

    public IReadOnlyList<StatEffect> StatEffects { get; } = ParallelLists.StatEffects(
        record.statEffectApplication, record.statEffectStatType, record.statEffectOperation, record.statEffectAmount,
        record.statEffectDuration, record.statEffectIsStackable, record.statEffectMaxStacks);

    public IReadOnlyList<StatusStatEffect> StatusStatEffects { get; } = ParallelLists.StatusStatEffects(
        record.statusEffectApplication, record.statusEffectStatusStatType, record.statusEffectOperation, record.statusEffectAmount,
        record.statusEffectCadence, record.statusEffectDuration, record.statusEffectIsStackable, record.statusEffectMaxStacks);
}
