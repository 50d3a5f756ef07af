namespace Gorvash.Sim;

/// <summary>Applies the level's effects to the owner for as long as the condition holds.</summary>
public class ApplyStatModifiersSkillApplicator : SkillApplicator
{
    public override bool Apply(Frame frame, in SkillUse use)
    {
        foreach (var effect in use.Level.statEffects) use.AddModifier(frame, effect);
        foreach (var effect in use.Level.statusStatEffects) use.AddModifier(frame, effect);
        return true;
    }

    public override void DeApply(Frame frame, in SkillUse use)
    {
        foreach (var effect in use.Level.statEffects) use.RemoveModifier(frame, effect.StatType);
        foreach (var effect in use.Level.statusStatEffects)
            StatusStatsHelper.TryRemoveModifier(frame, use.Skill, use.Owner, effect.StatusStatType);
    }
}

/// <summary>Saves the owner from defeat: the level's effects restore health before `HealthSystem` checks it.</summary>
public sealed class ResurrectSkillApplicator : ApplyStatModifiersSkillApplicator
{
    public override bool Apply(Frame frame, in SkillUse use)
    {
        base.Apply(frame, use);
        frame.Events.EntityResurrected(use.Owner);
        if (frame.TryGet<Statistics>(use.Owner, out var statistics)) statistics.Value.Add(frame, eStatisticType.RESURRECTS_USED, 1);
        return true;
    }
}

/// <summary>The level's first stat effect reduces a stat. Each further one adds a share of the amount taken to another stat.</summary>
public sealed class ApplyStatModifierLeechingFirstStat : SkillApplicator
{
    public override bool Apply(Frame frame, in SkillUse use)
    {
        if (use.Level.statEffects is not [var first, _, ..] effects) return false;

        foreach (var effect in effects) use.RemoveModifier(frame, effect.StatType);

        var taken = use.OwnerStat(frame, first.StatType);
        var max = StatsHelper.GetMaxValue(frame, use.Owner, first.StatType);
        OperationsHelper.ApplyOperation(ref taken, first.Operation, 1 - first.Amount, max);

        use.AddModifier(frame, first);
        foreach (var effect in effects.AsSpan(1)) use.AddModifier(frame, effect with { Amount = taken * effect.Amount });
        return true;
    }
}

/// <summary>
/// Applies the level's stat effects. Their amount starts at a base value and
/// changes with every full step of the owner's health or shield charges.
/// </summary>
public sealed class ApplyStatModifierBasedOnStatus : SkillApplicator
{
    const int Step = 0, Base = 1;

    public EStatusStatType StatusStat;

    public override int ValueCount() => 2;

    public override bool Apply(Frame frame, in SkillUse use)
    {
        var (step, start) = (use.Value(Step), use.Value(Base));
        foreach (var effect in use.Level.statEffects)
        {
            var steps = step == 0 ? 0 : (StatusStatsHelper.GetCurrentValue(frame, use.Owner, StatusStat) / step).AsInt;
            use.AddModifier(frame, effect with { Amount = start + (effect.Amount - start) * steps });
        }

        return true;
    }
}

/// <summary>Applies the level's stat effects once for every N souls or points that the owner has. N is the applicator value.</summary>
public sealed class ApplyStatModifiersMultipliedByCurrencySkillApplicator : SkillApplicator
{
    public eGameplayCurrencyType Currency;

    public override int ValueCount() => 1;

    public override bool Apply(Frame frame, in SkillUse use)
    {
        if (!frame.Has<Stats>(use.Owner) || !frame.TryGet<CharacterCurrencies>(use.Owner, out var purse)) return false;

        var divisor = use.Value(0) == 0 ? 1 : use.Value(0);
        var factor = (purse.Value.GetAmount(Currency) / divisor).AsInt;
        foreach (var effect in use.Level.statEffects) use.AddModifier(frame, effect with { Amount = effect.Amount * factor });
        foreach (var effect in use.Level.statusStatEffects) use.AddModifier(frame, effect);
        return factor > 0;
    }
}
