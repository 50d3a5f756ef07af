namespace Gorvash.Sim;

public static class HealthHelpers
{
    /// As much of the damage as the target has health for.
    public static FP GetDamageAfterCurrentHealth(Frame frame, FP damage, EntityRef target) =>
        FPMath.Min(damage, StatusStatsHelper.GetCurrentValue(frame, target, EStatusStatType.Health));
}
