namespace Gorvash.Sim;

/// <summary>Reads and changes health and shield charges. All other rules do that through this class.</summary>
public static class StatusStatsHelper
{
    /// <summary>Applies an effect to the target. Does nothing if the target doesn't have the effect's status stat.</summary>
    public static void AddModifier(
        Frame frame, EntityRef creator, EntityRef target, EntityRef source, StatusStatEffect effect,
        eAlteredStateType state = eAlteredStateType.None)
    {
        if (!TryGetData(frame, target, effect.StatusStatType, out var data)) return;

        data.Value.AddModifier(frame, new StatusStatModifier
        {
            MaxStacks = effect.MaxStacks, Stacks = 1, Creator = creator, Self = target, Source = source, State = state, Effect = effect,
        });
    }

    public static bool TryRemoveModifier(
        Frame frame, EntityRef creator, EntityRef entity, EStatusStatType type, eAlteredStateType state = eAlteredStateType.None)
    {
        if (!TryGetData(frame, entity, type, out var data)) return false;

        foreach (ref var modifier in frame.Resolve(data.Value.Modifiers).Span)
        {
            if (modifier.Creator != creator || modifier.Self != entity || modifier.State != state) continue;

            data.Value.RemoveModifier(frame, modifier);
            return true;
        }
        return false;
    }

    /// <summary>Damages the target at once, and credits `source` with it.</summary>
    public static void OnAttack(Frame frame, EntityRef attack, FP damage, EntityRef source, EntityRef target) =>
        AddModifier(frame, attack, target, source, OneTime(EStatusStatType.Health, EOperation.SubtractFlat, damage));

    public static StatusStatEffect OneTime(EStatusStatType type, EOperation operation, FP amount) =>
        new() { Application = EStatusStatModifierApplication.OneTime, StatusStatType = type, Operation = operation, Amount = amount };

    public static FP GetCurrentValue(Frame frame, EntityRef entity, EStatusStatType type)
    {
        if (TryGetData(frame, entity, type, out var data)) return data.Value.CurrentValue;

        Log.Warn($"#StatusStats# status stat {type} not found in Entity {entity} dictionary. Returning 0");
        return 0;
    }

    public static FP GetMaxValue(Frame frame, EntityRef entity, EStatusStatType type) =>
        TryGetData(frame, entity, type, out var data) ? StatsHelper.GetCurrentValueOrZero(frame, entity, data.Value.MaxValue) : 0;

    /// <summary>Current value in percent of the highest maximum that the stat's limits allow, not of the fighter's own maximum.</summary>
    public static FP GetPercentage(Frame frame, EntityRef entity, EStatusStatType type) =>
        TryGetData(frame, entity, type, out var data)
            ? StatsHelper.PercentOfLimit(frame, entity, data.Value.MaxValue, data.Value.CurrentValue)
            : 0;

    public static bool TryGetData(Frame frame, EntityRef entity, EStatusStatType type, out Ref<StatusStatData> data)
    {
        data = default;
        return frame.TryGet<StatusStats>(entity, out var statusStats)
            && frame.Resolve(statusStats.Value.DataDictionary).TryGet(type, out data);
    }
}

public static class StatusStatEffectsHelper
{
    /// <summary>
    /// Applies an attack's effect to its target. An effect with a negative amount
    /// is ignored, since it would heal instead of harm, or harm instead of heal.
    /// </summary>
    public static void OnApply(Frame frame, EntityRef creator, EntityRef source, EntityRef target, StatusStatEffect effect)
    {
        var factor = effect.StatusStatType == EStatusStatType.Health
            ? StatsHelper.GetCurrentValueOrZero(frame, source, EStatType.AutoAttackDamage)
            : 1;
        if (effect.Amount * factor >= 0) StatusStatsHelper.AddModifier(frame, creator, target, source, effect);
    }
}
