namespace Gorvash.Sim;

[Event(14)]
public readonly partial record struct EventTargetDetected(EntityRef detector, EntityRef target);

[Event(15)]
public readonly partial record struct EventTargetRemoved(EntityRef detector, EntityRef targetRemoved);
