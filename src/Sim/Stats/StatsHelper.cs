namespace Gorvash.Sim;

/// <summary>Reads and changes stats. All other rules do that through this class.</summary>
public static class StatsHelper
{
    /// <summary>Gives a new fighter its stats.</summary>
    public static void SetUp(Frame frame, EntityRef entity, List<InitialStatValue> stats, Dictionary<EStatType, StatLimit> limits)
    {
        frame.GetOrAdd<Stats>(entity).Initialize(frame);
        foreach (var stat in stats)
        {
            if (!limits.TryGetValue(stat.Type, out var limit)) Log.Error($"Type limit not found for stat {stat.Type}");
            AddStat(frame, entity, stat.Type, stat.InitialValue, limit);
        }
    }

    /// <summary>Adds a stat. An existing stat of the same type is replaced, and its modifiers are dropped.</summary>
    public static void AddStat(Frame frame, EntityRef entity, EStatType type, FP initialValue, StatLimit limit)
    {
        var stats = frame.Ensure(ref frame.Get<Stats>(entity).DataDictionary);
        if (stats.TryGet(type, out var replaced)) replaced.Value.FreeCollections(frame);

        var stat = new StatData { Type = type, Entity = entity, BaseValue = initialValue, StatLimit = limit };
        stat.RefreshValueWithModifiers(frame);
        stats.Set(type, stat);
    }

    public static void AddModifier(
        Frame frame, EntityRef creator, EntityRef target, EntityRef source, StatEffect effect,
        eAlteredStateType state = eAlteredStateType.None)
    {
        if (TryGetStat(frame, target, effect.StatType, out var stat))
        {
            stat.Value.AddModifier(frame, new StatModifier
            {
                MaxStacks = effect.MaxStacks, Stacks = 1, Creator = creator, Self = target, Source = source, State = state, Effect = effect,
            });
        }
        else if (frame.IsVerified)
        {
            Log.Error($"#Stats# Trying to add a StatModifier to stat {effect.StatType} of {target}, but it doesn't exist. Ignoring.");
        }
    }

    public static bool TryRemoveModifier(
        Frame frame, EntityRef creator, EntityRef entity, EStatType type, eAlteredStateType state = eAlteredStateType.None)
    {
        if (!TryGetStat(frame, entity, type, out var stat) || !stat.Value.TryGetModifier(frame, creator, entity, out var modifier, state))
            return false;

        stat.Value.RemoveModifier(frame, modifier);
        return true;
    }

    public static bool TryRemoveModifier(Frame frame, EntityRef creator, EntityRef entity, StatEffect effect) =>
        TryRemoveModifier(frame, creator, entity, effect.StatType);

    public static bool Has(Frame frame, EntityRef entity, EStatType type) => TryGetStat(frame, entity, type, out _);

    /// <summary>Returns the creator's modifier on the stat, or `default` if there is none.</summary>
    public static StatModifier HasStatEffectFromCreator(Frame frame, EntityRef entity, EntityRef creator, EStatType type) =>
        TryGetStat(frame, entity, type, out var stat) && stat.Value.TryGetModifier(frame, creator, entity, out var found) ? found : default;

    public static FP GetCurrentValueWithModifiers(Frame frame, EntityRef entity, EStatType type)
    {
        if (TryGetStat(frame, entity, type, out var stat)) return stat.Value.CurrentValueWithModifiers;

        Log.Error($"Entity {entity} does not have type {type}");
        return 0;
    }

    /// <summary>
    /// Returns 0, without an error, if the stat is missing: an attacker may be defeated while its shot is still in the air.
    /// </summary>
    public static FP GetCurrentValueOrZero(Frame frame, EntityRef entity, EStatType type) =>
        TryGetStat(frame, entity, type, out var stat) ? stat.Value.CurrentValueWithModifiers : 0;

    /// <summary>The upper limit of the stat.</summary>
    public static FP GetMaxValue(Frame frame, EntityRef entity, EStatType type) =>
        TryGetStat(frame, entity, type, out var stat) ? stat.Value.StatLimit.Max : 0;

    public static FPVector2 GetCurrentSizeForRangedOrAuraAttack(Frame frame, EntityRef entity)
    {
        var size = GetCurrentValueWithModifiers(frame, entity, EStatType.AutoAttackBulletSize);
        return new FPVector2(size, size);
    }

    /// <summary>Returns the width of the attack as X and its reach as Y.</summary>
    public static FPVector2 GetCurrentSizeForMeleeAttack(Frame frame, EntityRef entity) => new(
        GetCurrentValueWithModifiers(frame, entity, EStatType.AutoAttackBulletSize),
        GetCurrentValueWithModifiers(frame, entity, EStatType.AutoAttackDetectionRange));

    public static FP GetPercentageWithBase(Frame frame, EntityRef entity, EStatType type) =>
        TryGetStat(frame, entity, type, out var stat) ? PercentOfLimit(frame, entity, type, stat.Value.BaseValue) : 0;

    public static FP GetPercentageWithModifiers(Frame frame, EntityRef entity, EStatType type) =>
        PercentOfLimit(frame, entity, type, GetCurrentValueOrZero(frame, entity, type));

    internal static FP PercentOfLimit(Frame frame, EntityRef entity, EStatType type, FP value)
    {
        var max = GetMaxValue(frame, entity, type);
        return max == 0 ? 0 : value / max * 100;
    }

    static bool TryGetStat(Frame frame, EntityRef entity, EStatType type, out Ref<StatData> stat)
    {
        stat = default;
        return frame.TryGet<Stats>(entity, out var stats) && frame.Resolve(stats.Value.DataDictionary).TryGet(type, out stat);
    }
}

public static class StatEffectsHelper
{
    /// <summary>Applies an attack's effect to its target. An effect with a negative amount is ignored.</summary>
    public static void OnApply(Frame frame, EntityRef creator, EntityRef source, EntityRef target, in StatEffect effect)
    {
        if (effect.Amount >= 0) StatsHelper.AddModifier(frame, creator, target, source, effect);
    }
}
