namespace Gorvash.Sim;

/// <summary>An aura that damages everybody inside and pushes them out.</summary>
public sealed class ZuvodDefinitiveTechniqueData : AuraDefinitiveTechniqueData
{
    public FP recoil;

    /// <summary>Stat effects for the hero. They expire by themselves.</summary>
    public StatEffect[] statModifiers = [];

    public override void SetData(IReadOnlyDictionary<string, FP> values, StatEffect[] effects, AlteredStateConfiguration[] states)
    {
        base.SetData(values, effects, states);
        recoil = Named(values, "RECOIL");
        statModifiers = effects;
    }

    protected override void StartInternal(Frame frame, FPVector2 aim, ref DefinitiveTechnique technique)
    {
        Raise(frame, ref technique, AuraOf(DamageOf(frame, technique.Source)) with { Recoil = recoil });
        Grant(frame, technique.Source, statModifiers);
    }
}
