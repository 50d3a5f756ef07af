namespace Gorvash.Sim;

/// A swing towards the target.
public sealed class MeleeAutoTechniqueData : AutoTechniqueData
{
    protected override void Configure(Frame frame, EntityRef attack, in AutoTechnique technique) =>
        AttackCreationHelpers.ConfigureMeleeAttack(frame, attack, technique.Source, technique.Self, technique.Source, technique.Target,
            GetConfiguration(frame, technique.Source, isMelee: true));
}
