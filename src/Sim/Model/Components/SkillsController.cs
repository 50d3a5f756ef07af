namespace Gorvash.Sim;

/// The skills an entity owns.
[FrameData(941)]
public partial struct SkillsController : IComponent
{
    /// Skill entities of the entity.
    [AllocatedOnAdd] public FrameList<EntityRef> Skills;
}
