namespace Gorvash.Sim;

/// <summary>An aura that heals the hero by a share of the damage it deals.</summary>
public sealed class ZovodoDefinitiveTechniqueData : AuraDefinitiveTechniqueData
{
    public FP recoil;
    public FP vampirism;

    public override void SetData(IReadOnlyDictionary<string, FP> values, StatEffect[] effects, AlteredStateConfiguration[] states)
    {
        base.SetData(values, effects, states);
        recoil = Named(values, "RECOIL");
        vampirism = Named(values, "VAMPIRISM");
    }

    protected override void StartInternal(Frame frame, FPVector2 aim, ref DefinitiveTechnique technique) =>
        Raise(frame, ref technique, AuraOf(DamageOf(frame, technique.Source)) with { Recoil = recoil, LifeSteal = vampirism });
}
