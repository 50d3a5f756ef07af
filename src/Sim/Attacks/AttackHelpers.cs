namespace Gorvash.Sim;

/// <summary>The steps from an attack's damage to the damage taken.</summary>
public static partial class AttackHelpers
{
    /// <summary>The damage lost by piercing earlier targets. The count is multiplied in first, so that the result is rounded once.</summary>
    public static FP CalculateDamageReductionByPenetration(Frame frame, EntityRef attackEntity, FP damage, FP penetrationDiminish) =>
        frame.TryGet<Statistics>(attackEntity, out var statistics)
            ? damage * statistics.Value.Get(frame, eStatisticType.ATTACK_ENEMIES_PENETRATED) * penetrationDiminish
            : 0;

    public static FP CalculateDamageModifiedByDistance(Frame frame, EntityRef source, FP damage, FP ttlPercentage)
    {
        // A blast that goes off with a delay may outlive its source.
        if (!frame.Exists(source)) return damage;

        var atFullRange = StatsHelper.GetCurrentValueWithModifiers(frame, source, EStatType.AutoAttackDamageModifierByDistance);
        return atFullRange <= 0 ? 0 : damage * OperationsHelper.MultiplyLERP(atFullRange, ttlPercentage);
    }

    public static FP CalculateDamageModifiedByDefense(Frame frame, EntityRef target, FP damage) =>
        FPMath.Max(0, damage - StatsHelper.GetCurrentValueWithModifiers(frame, target, EStatType.Defense));

    public static FP CalculateDamageModifiedByMultiplierStat(Frame frame, EntityRef target, FP damage) =>
        damage * StatsHelper.GetCurrentValueWithModifiers(frame, target, EStatType.ReceivedDamageMultiplier);

    /// <summary>Call it before the damage is dealt: nobody can steal more than the target has.</summary>
    public static void TryApplyLifeSteal(Frame frame, in Attack attack, EntityRef target, FP damage)
    {
        if (attack.LifeSteal > 0) attack.ConvertDamageToHeal(frame, HealthHelpers.GetDamageAfterCurrentHealth(frame, damage, target));
    }
}

public static class HealthHelpers
{
    /// <summary>The damage, but no more than the target has health.</summary>
    public static FP GetDamageAfterCurrentHealth(Frame frame, FP damage, EntityRef target) =>
        FPMath.Min(damage, StatusStatsHelper.GetCurrentValue(frame, target, EStatusStatType.Health));
}
