/*
 * Wraps an altered state record: Id and CanAttack are read from it on each access, while the type
 * and both effect lists are converted once, at construction, so the record has to be filled by
 * then.
 */
using Gorvash.Sim;

namespace Gorvash.GameData;

/// An altered state, with its texts and lists in the simulation's types.
public sealed class AlteredStatesStaticModel(GameAlteredStatesStaticModel record)
{
    public string Id => record.id;
    public bool CanAttack => record.canAttack;
    /// <summary>
    /// An unknown or null text gives member 0 without an error.
    /// </summary>
    public eAlteredStateType Type { get; } = DataText.ToEnum<eAlteredStateType>(record.type);

    public IReadOnlyList<StatEffect> StatEffects { get; } = ParallelLists.StatEffects(
        record.statEffectApplication, record.statEffectStatType, record.statEffectOperation, record.statEffectAmount,
        record.statEffectDuration, record.statEffectIsStackable, record.statEffectMaxStacks);

    /// <summary>
    /// Entries here also have a cadence, and statusEffectApplication sets their count.
    /// </summary>
    public IReadOnlyList<StatusStatEffect> StatusStatEffects { get; } = ParallelLists.StatusStatEffects(
        record.statusEffectApplication, record.statusEffectStatusStatType, record.statusEffectOperation, record.statusEffectAmount,
        record.statusEffectCadence, record.statusEffectDuration, record.statusEffectIsStackable, record.statusEffectMaxStacks);
}
