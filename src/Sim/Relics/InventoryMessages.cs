/*
 * Announces changes to an inventory in two ways: signals hand their listeners the Frame, so these
 * can act on the simulation, while events carry just values. A higher level is told as an event by
 * its capacities, old and new.
 */
namespace Gorvash.Sim;

public interface ISignalOnInventoryIncreaseLevel : ISignal
{
    void OnInventoryIncreaseLevel(Frame frame, EntityRef character);
}

public interface ISignalOnInventoryAddRelic : ISignal
{
    void OnInventoryAddRelic(Frame frame, EntityRef character, EntityRef relic);
}

public interface ISignalOnInventoryUpgradeRelic : ISignal
{
    void OnInventoryUpgradeRelic(Frame frame, EntityRef character, EntityRef relic);
}

[Event(28)]
public readonly partial record struct EventInventoryModifyCapacity(EntityRef Character, ushort OldCapacity, ushort NewCapacity);

[Event(29)]
public readonly partial record struct EventInventoryAddRelic(EntityRef Character, int Position, EntityRef Relic);

[Event(30)]
public readonly partial record struct EventInventoryUpgradeRelic(EntityRef Character, int Level, EntityRef Relic);
