/*
 * Turns the parallel arrays in the record of one skill level into lists of typed effects. These
 * conversions run once, at construction, while the id and the plain values are read from the
 * record on each access.
 */
using Gorvash.Sim;

namespace Gorvash.GameData;

/// One level of a skill, with its lists in the simulation's types.
public sealed class SkillLevelDataStaticModel(GameSkillLevelDataStaticModel record)
{
    public string Id => record.id;
    /// <summary>
    /// A missing list becomes empty; otherwise this is the record's own array, so writing to it
    /// changes the record.
    /// </summary>
    public float[] TriggerConditionValues => record.triggerConditionValues ?? [];
    public float[] ApplicatorValues => record.applicatorValues ?? [];
    public IReadOnlyList<eAttackType> ApplyAttackTypes { get; } = [.. (record.applyAttackTypes ?? []).Select(DataText.ToEnum<eAttackType>)];

    public IReadOnlyList<AlteredStateConfiguration> AlteredStates { get; } =
        ParallelLists.AlteredStates(record.alteredStatesType, record.alteredStatesDuration);

    public IReadOnlyList<StatEffect> StatEffects { get; } = ParallelLists.StatEffects(
        record.statEffectApplication, record.statEffectStatType, record.statEffectOperation, record.statEffectAmount,
        record.statEffectDuration, record.statEffectIsStackable, record.statEffectMaxStacks);

    /// <summary>
    /// Order matters here: amount, cadence and duration are all float arrays, so the compiler
    /// wouldn't notice if two were swapped.
    /// </summary>
    public IReadOnlyList<StatusStatEffect> StatusStatEffects { get; } = ParallelLists.StatusStatEffects(
        record.statusEffectApplication, record.statusEffectStatusStatType, record.statusEffectOperation, record.statusEffectAmount,
        record.statusEffectCadence, record.statusEffectDuration, record.statusEffectIsStackable, record.statusEffectMaxStacks);
}
