namespace Gorvash.Sim;

/// <summary>An aura that deals no damage, but weakens everyone in it. Meanwhile the hero is stronger.</summary>
public sealed class VezevirDefinitiveTechniqueData : AuraDefinitiveTechniqueData
{
    /// <summary>Stat effects for everyone whom the aura hits.</summary>
    public StatEffect[] auraEffects = [];

    /// <summary>Stat effects for the hero while the aura lasts.</summary>
    public StatEffect[] statModifiers = [];

    public override void SetData(IReadOnlyDictionary<string, FP> values, StatEffect[] effects, AlteredStateConfiguration[] states)
    {
        base.SetData(values, effects, states);
        var forOthers = Named(values, "LIMIT_AURA_EFFECTS").AsInt;
        if (forOthers < 0 || forOthers > effects.Length)
            throw new ArgumentException($"\"LIMIT_AURA_EFFECTS\" must lie between 0 and the number of stat effects, {effects.Length}.");

        auraEffects = effects[..forOthers];
        statModifiers = effects[forOthers..];
    }

    /// <summary>Returns the range of the basic attack, because this ultimate mostly makes the hero's own attacks stronger.</summary>
    public override FP GetUsefulReach(Frame frame, EntityRef hero) => RangeOf(frame, hero);

    protected override void StartInternal(Frame frame, FPVector2 aim, ref DefinitiveTechnique technique)
    {
        Raise(frame, ref technique, AuraOf(damage: 0) with { StatModifiers = auraEffects });
        Grant(frame, technique.Source, statModifiers);
    }

    protected override void FinishInternal(Frame frame, ref DefinitiveTechnique technique)
    {
        Revoke(frame, technique.Source, statModifiers);
        base.FinishInternal(frame, ref technique);
    }
}
