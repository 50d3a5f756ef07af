/*
 * Declares the signals and events that `StatData` raises once a stat is recalculated; at
 * `MaxSignalDepth` nested changes, only the events still go out.
 */
namespace Gorvash.Sim;

public interface ISignalOnStatModifierAdded : ISignal
{
    /// <summary>
    /// `modifier` is as requested: its `Stacks` can be lower than the stored one's.
    /// </summary>
    void OnStatModifierAdded(Frame frame, EntityRef entity, EStatType type, StatModifier modifier);
}

public interface ISignalOnStatModifierRemoved : ISignal
{
    void OnStatModifierRemoved(Frame frame, EntityRef entity, EStatType type, StatModifier modifier);
}

[Event(7, Synced = true)]
public readonly partial record struct EventStatModifierAdded(EntityRef entity, EStatType type, StatModifier modifier);

[Event(8, Synced = true)]
public readonly partial record struct EventStatModifierRemoved(EntityRef entity, EStatType type, StatModifier modifier);
