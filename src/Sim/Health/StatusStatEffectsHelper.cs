namespace Gorvash.Sim;

public static class StatusStatEffectsHelper
{
    /// Puts an attack's effect on its target, unless it would work backwards.
    public static void OnApply(Frame frame, EntityRef creator, EntityRef source, EntityRef target, StatusStatEffect effect)
    {
        var factor = effect.StatusStatType == EStatusStatType.Health
            ? StatsHelper.GetCurrentValueOrZero(frame, source, EStatType.AutoAttackDamage)
            : 1;
        if (effect.Amount * factor >= 0) StatusStatsHelper.AddModifier(frame, creator, target, source, effect);
    }
}
