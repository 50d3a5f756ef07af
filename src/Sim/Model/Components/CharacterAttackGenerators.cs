namespace Gorvash.Sim;

/// The attack generators a hero owns, by creating entity.
[FrameData(659)]
public partial struct CharacterAttackGenerators : IComponent
{
    /// Attack generator entity by the entity that created it.
    [AllocatedOnAdd] public FrameDictionary<EntityRef, EntityRef> AttackGenerators;
}
