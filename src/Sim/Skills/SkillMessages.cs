namespace Gorvash.Sim;

public interface ISignalOnCharacterSkillAddedFromSpawn : ISignal
{
    void OnCharacterSkillAddedFromSpawn(Frame frame, EntityRef character, EntityRef skill);
}

[Event(5)]
public readonly partial record struct EventSkillApplied(EntityRef skill, EntityRef source);

/// The skill answered a hit; the target is whoever was at its other end.
[Event(6)]
public readonly partial record struct EventSkillAppliedTo(EntityRef skill, EntityRef source, EntityRef target);
