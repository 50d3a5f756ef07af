namespace Gorvash.Sim;

/// <summary>An ultimate with an aura that moves with the hero for as long as the ultimate is active.</summary>
public abstract class AuraDefinitiveTechniqueData : DefinitiveTechniqueData
{
    /// <summary>Seconds before the aura can hit the same entity again.</summary>
    public FP cooldownPerEntity;

    public FP auraSize;

    public override void SetData(IReadOnlyDictionary<string, FP> values, StatEffect[] effects, AlteredStateConfiguration[] states)
    {
        cooldownPerEntity = Named(values, "COOLDOWN_PER_ENTITY");
        auraSize = Named(values, "AURA_SIZE");
    }

    public override DefinitiveTechniqueShapeValues GetShapeValues(Frame frame, EntityRef hero) =>
        new(eDefinitiveTechniqueShape.Circle, auraSize);

    /// <summary>Returns how near a target must be to be worth the ultimate. Adds a step, because the aura moves with the hero.</summary>
    public override FP GetUsefulReach(Frame frame, EntityRef hero) => base.GetUsefulReach(frame, hero) + FP.Ratio(3, 2);

    public override void Dispose(Frame frame, ref DefinitiveTechnique technique)
    {
        var helpers = frame.Resolve(technique.SpawnedHelpers);
        foreach (var helper in helpers)
        {
            if (frame.Has<Attack>(helper)) frame.Destroy(helper);
        }
        helpers.Clear();
    }

    protected override void FinishInternal(Frame frame, ref DefinitiveTechnique technique) => Dispose(frame, ref technique);

    protected AttackConfiguration AuraOf(FP damage) =>
        AttackConfiguration.GenerateAuraBaseConfiguration(damage, auraSize, cooldownPerEntity);

    protected EntityRef Raise(Frame frame, ref DefinitiveTechnique technique, in AttackConfiguration configuration)
    {
        var hero = technique.Source;
        var aura = CreateAttack(frame, technique);
        AttackCreationHelpers.ConfigureAuraAttack(frame, aura, hero, technique.Self, hero, doCopyMovement: true, configuration,
            duration: 0);
        frame.Ensure(ref technique.SpawnedHelpers).Add(aura);
        return aura;
    }
}
