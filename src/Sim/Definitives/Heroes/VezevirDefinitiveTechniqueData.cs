namespace Gorvash.Sim;

/// <summary>An aura that does no harm, but weakens those in it while the hero grows stronger.</summary>
public sealed class VezevirDefinitiveTechniqueData : AuraDefinitiveTechniqueData
{
    /// <summary>For whoever the aura touches.</summary>
    public StatEffect[] auraEffects = [];

    /// <summary>For the hero, while the aura lasts.</summary>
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

    /// <summary>Most of its worth is in the hero's own attacks.</summary>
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
