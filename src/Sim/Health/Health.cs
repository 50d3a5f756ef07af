namespace Gorvash.Sim;

/// <summary>Whether an entity is defeated and who damaged it last.</summary>
[FrameData(811)]
public partial struct Health : IComponent
{
    /// <summary>The entity is defeated.</summary>
    public bool IsDead;
    /// <summary>Entity that dealt the last damage.</summary>
    public EntityRef sourceOfLastDamage;

    public static FP GetCurrentHealth(Frame frame, EntityRef entity) =>
        StatusStatsHelper.GetCurrentValue(frame, entity, EStatusStatType.Health);

    /// <summary>Returns the current health as a share of its maximum, from 0 to 1.</summary>
    public static FP GetShareLeft(Frame frame, EntityRef entity) =>
        GetCurrentHealth(frame, entity) / FPMath.Max(1, StatusStatsHelper.GetMaxValue(frame, entity, EStatusStatType.Health));

    public static eHealthModifierType GetHealthModifierType(EOperation operation) =>
        operation is EOperation.SubtractFlat or EOperation.Divide or EOperation.SubtractPercentage
            ? eHealthModifierType.Damage
            : eHealthModifierType.Healing;

    /// <summary>
    /// Damages or heals an entity. Unlike most rules, this raises events before signals,
    /// so that the view learns of a hit before it learns of the skills that react to it.
    /// </summary>
    public static void ApplyStatusStatModifier(Frame frame, StatusStatModifier modifier, EOperation operation, ref FP health, FP max)
    {
        if (GetHealthModifierType(operation) == eHealthModifierType.Damage) Damage(frame, modifier, operation, ref health, max);
        else Heal(frame, modifier, operation, ref health, max);
    }

    static void Damage(Frame frame, in StatusStatModifier modifier, EOperation operation, ref FP health, FP max)
    {
        var target = modifier.Self;
        var damage = FPMath.Min(health, modifier.AmountToApply);
        if (damage <= 0) return;

        OperationsHelper.ApplyClamped(ref health, operation, damage, max);
        if (frame.TryGet<Health>(target, out var component)) component.Value.sourceOfLastDamage = modifier.Source;
        frame.Events.EntityDamaged(target, modifier.AmountToApply, modifier.Source);
        frame.Signals.OnEntityDamage(target, damage, modifier.Creator, modifier.Source);

        if (health <= 0) frame.Signals.OnEntityHealthReducedToZero(target, FPMath.Ceiling(damage), modifier.Creator, modifier.Source);
    }

    static void Heal(Frame frame, in StatusStatModifier modifier, EOperation operation, ref FP health, FP max)
    {
        var target = modifier.Self;
        var heal = modifier.AmountToApply;

        // A factor heals only by its part above 1, so `AntiHeal` reduces only that part.
        var gain = operation == EOperation.Multiply ? FPMath.Max(0, heal - 1) : heal;
        heal -= gain * StatsHelper.GetCurrentValueWithModifiers(frame, target, EStatType.AntiHeal);
        if (heal <= 0) return;

        var before = health;
        OperationsHelper.ApplyClamped(ref health, operation, heal, max);
        // A factor below 1 takes health. The view must not show that as healing, but skills that depend on health have to hear of it.
        if (health >= before) frame.Events.EntityHealed(target, health - before, modifier.Source);
        frame.Signals.OnEntityHealed(target);
    }
}

/// <summary>The direction of a change in health.</summary>
public enum eHealthModifierType
{
    Damage = 0,
    Healing = 1,
}
