namespace Gorvash.Sim;

/// The attack generators a hero owns, by creating entity.
[FrameData(659)]
public partial struct CharacterAttackGenerators : IComponent
{
    /// Attack generator entity by the entity that created it.
    [AllocatedOnAdd] public FrameDictionary<EntityRef, EntityRef> AttackGenerators;

    /// False when the creator has a generator already.
    public readonly bool Add(Frame frame, EntityRef creator, EntityRef generator) =>
        frame.Resolve(AttackGenerators).TryAdd(creator, generator);

    public readonly bool TryGet(Frame frame, EntityRef creator, out Ref<AttackGenerator> generator)
    {
        generator = default;
        return frame.Resolve(AttackGenerators).TryGet(creator, out var entity) && frame.TryGet(entity.Value, out generator);
    }

    /// Destroys the creator's generator.
    public readonly void Remove(Frame frame, EntityRef creator)
    {
        var generators = frame.Resolve(AttackGenerators);
        if (!generators.TryGet(creator, out var generator)) return;

        frame.Destroy(generator.Value);
        generators.Remove(creator);
    }
}
