namespace Gorvash.Sim;

[Event(28)]
public readonly partial record struct EventInventoryModifyCapacity(EntityRef Character, ushort OldCapacity, ushort NewCapacity);

[Event(29)]
public readonly partial record struct EventInventoryAddRelic(EntityRef Character, int Position, EntityRef Relic);

[Event(30)]
public readonly partial record struct EventInventoryUpgradeRelic(EntityRef Character, int Level, EntityRef Relic);

[Event(31, Synced = true)]
public readonly partial record struct EventShopOpen(ushort Phase);

[Event(32, Synced = true)]
public readonly partial record struct EventShopOpenForTutorial;

[Event(33, Synced = true)]
public readonly partial record struct EventShopTutorialStartTimer;

[Event(34, Synced = true)]
public readonly partial record struct EventShopClose;

[Event(35, Synced = true)]
public readonly partial record struct EventShopRefreshed(EntityRef Character, ushort Phase);

[Event(36)]
public readonly partial record struct EventShopReadyToFinish(EntityRef Character);
