namespace Gorvash.Sim;

/// A shot that flies as far as the hero can see.
public sealed class ProjectileAutoTechniqueData : AutoTechniqueData
{
    public FP projectileSpeed;

    protected override void Configure(Frame frame, EntityRef attack, in AutoTechnique technique) =>
        AttackCreationHelpers.ConfigureRangedAttack(frame, attack, technique.Source, technique.Self, technique.Source, technique.Target,
            GetConfiguration(frame, technique.Source), projectileSpeed, frame.Get<Detection>(technique.Source).Distance);
}
