namespace Gorvash.Sim;

public interface ISignalOnCharacterSkillAddedFromSpawn : ISignal
{
    void OnCharacterSkillAddedFromSpawn(Frame frame, EntityRef character, EntityRef relicAdded);
}

[Event(5)]
public readonly partial record struct EventSkillApplied(EntityRef skill, EntityRef source);

[Event(6)]
public readonly partial record struct EventSkillAppliedTo(EntityRef skill, EntityRef source, EntityRef target);
