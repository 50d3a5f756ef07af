namespace Gorvash.Sim;

[Event(16)]
public readonly partial record struct EventEnemySpawned(EntityRef enemy, QStringUtf8_27 DataId);

[Event(45)]
public readonly partial record struct EventBoosterPicked(EntityRef character, QStringUtf8_27 boosterID);

[Event(46)]
public readonly partial record struct EventBoosterSpawnerOnCooldown(EntityRef spawner, bool isOnCooldown);

[Event(47)]
public readonly partial record struct EventDoorSwitchTrigger(EntityRef doorCollider);

[Event(48)]
public readonly partial record struct EventDoorColliderOpened(EntityRef doorCollider, int colliderIndex);

[Event(49)]
public readonly partial record struct EventDoorColliderClosed(EntityRef doorCollider, int colliderIndex);

[Event(54)]
public readonly partial record struct EventTriggerAreaTriggered(QStringUtf8_27 triggerEvent);
