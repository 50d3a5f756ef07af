namespace Gorvash.Sim;

/// A shot that follows its target.
public sealed class GuidedAutoTechniqueData : AutoTechniqueData
{
    public FP projectileAcceleration;
    public FP projectileMaxSpeed;

    protected override void Configure(Frame frame, EntityRef attack, in AutoTechnique technique)
    {
        var lifetime = StatsHelper.GetCurrentValueWithModifiers(frame, technique.Source, EStatType.AutoAttackTTL);
        AttackCreationHelpers.ConfigureGuidedAttack(frame, attack, technique.Source, technique.Self, technique.Source, technique.Target,
            GetConfiguration(frame, technique.Source), lifetime, projectileAcceleration, projectileMaxSpeed);
    }
}
