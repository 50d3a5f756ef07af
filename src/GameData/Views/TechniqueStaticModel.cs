/*
 * Gives read access to one technique's record. The delay and projectile numbers stay floats, as in
 * the record, while the named values and the amounts and durations of effects are converted to FP
 * once, at construction.
 */
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// A technique, with its lists in the simulation's types.
public sealed class TechniqueStaticModel(GameTechniqueStaticModel record)
{
    public const string AUTO_TYPE = "AUTO";
    public const string DEFINITIVE_TYPE = "DEFINITIVE";

    public string Id => record.Id;
    /// <summary>
    /// The match is exact and case-sensitive, so a missing or differently spelled type counts as
    /// not definitive.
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

    /// The values that only this kind of technique knows, by name.
    public IReadOnlyDictionary<string, FP> DictionaryFloats { get; } =
        ParallelLists.Pairs(record.UniqueFloatKeys, record.UniqueFloatValues.ToFPArray());

    public IReadOnlyList<StatEffect> StatEffects { get; } = ParallelLists.StatEffects(
        record.statEffectApplication, record.statEffectStatType, record.statEffectOperation, record.statEffectAmount,
        record.statEffectDuration, record.statEffectIsStackable, record.statEffectMaxStacks);

    /// <summary>
    /// The list of types sets the count, and a short list of durations repeats its last entry: 3
    /// types with durations 2 and 5 last 2, 5 and 5.
    /// </summary>
    public IReadOnlyList<AlteredStateConfiguration> AlteredStates { get; } =
        ParallelLists.AlteredStates(record.alteredStateType, record.alteredStateDuration);
}
