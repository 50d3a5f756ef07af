namespace Gorvash.Sim;

[Event(7, Synced = true)]
public readonly partial record struct EventStatModifierAdded(EntityRef entity, EStatType type, StatModifier modifier);

[Event(8, Synced = true)]
public readonly partial record struct EventStatModifierRemoved(EntityRef entity, EStatType type, StatModifier modifier);

[Event(22, Synced = true)]
public readonly partial record struct EventEntityDamaged(EntityRef target, FP damage, EntityRef sourceOfDamage);

[Event(23, Synced = true)]
public readonly partial record struct EventEntityHealed(EntityRef target, FP heal, EntityRef sourceOfHealing);

[Event(24, Synced = true)]
public readonly partial record struct EventEntityDefeated(EntityRef target, EntityRef sourceOfLastDamage);

[Event(25, Synced = true)]
public readonly partial record struct EventEntityResurrected(EntityRef target);

[Event(43)]
public readonly partial record struct EventAlteredStateApplied(EntityRef character, eAlteredStateType type, FP duration);

[Event(44)]
public readonly partial record struct EventAlteredStateDeapplied(EntityRef character, eAlteredStateType type);

[Event(55)]
public readonly partial record struct EventStatusStatModifierAdded(EntityRef entity, EStatusStatType type, StatusStatModifier modifier);

[Event(56)]
public readonly partial record struct EventStatusStatModifierApplied(EntityRef entity, EStatusStatType type, StatusStatModifier modifier);

[Event(57)]
public readonly partial record struct EventStatusStatModifierRemoved(EntityRef entity, EStatusStatType type, StatusStatModifier modifier);
