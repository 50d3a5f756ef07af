namespace Gorvash.Sim;

public static class StatusStatEffectsHelper
{
    /// Applies an attack's effect to its target, unless it would do the opposite of what is meant.
    public static void OnApply(Frame frame, EntityRef creator, EntityRef source, EntityRef target, StatusStatEffect effect)
    {
        var factor = effect.StatusStatType == EStatusStatType.Health
            ? StatsHelper.GetCurrentValueOrZero(frame, source, EStatType.AutoAttackDamage)
            : 1;
        if (effect.Amount * factor >= 0) StatusStatsHelper.AddModifier(frame, creator, target, source, effect);
    }
}
