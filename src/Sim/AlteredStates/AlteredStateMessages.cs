namespace Gorvash.Sim;

[Event(43)]
public readonly partial record struct EventAlteredStateApplied(EntityRef character, eAlteredStateType type, FP duration);

[Event(44)]
public readonly partial record struct EventAlteredStateDeapplied(EntityRef character, eAlteredStateType type);
