namespace Gorvash.Sim;

/// <summary>The steps that turn an attack's damage into the damage that its target takes.</summary>
public static partial class AttackHelpers
{
    /// <summary>
    /// Returns the damage lost by passing through earlier targets. Multiplies
    /// by their count first, so that the result is rounded only once.
    /// </summary>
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

    /// <summary>
    /// Heals the source by its life-steal share. Call this before dealing
    /// the damage, because it can't steal more health than the target has.
    /// </summary>
    public static void TryApplyLifeSteal(Frame frame, in Attack attack, EntityRef target, FP damage)
    {
        if (attack.LifeSteal > 0) attack.ConvertDamageToHeal(frame, HealthHelpers.GetDamageAfterCurrentHealth(frame, damage, target));
    }
}

public static class HealthHelpers
{
    /// <summary>Returns the damage, limited to the target's current health.</summary>
    public static FP GetDamageAfterCurrentHealth(Frame frame, FP damage, EntityRef target) =>
        FPMath.Min(damage, StatusStatsHelper.GetCurrentValue(frame, target, EStatusStatType.Health));
}
