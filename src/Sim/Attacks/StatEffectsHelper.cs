namespace Gorvash.Sim;

public static class StatEffectsHelper
{
    /// An effect with a negative amount is left out.
    public static void OnApply(Frame frame, EntityRef creator, EntityRef source, EntityRef target, in StatEffect effect)
    {
        if (effect.Amount >= 0) StatsHelper.AddModifier(frame, creator, target, source, effect);
    }
}
