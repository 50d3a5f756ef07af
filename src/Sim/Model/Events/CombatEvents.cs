namespace Gorvash.Sim;

[Event(0)]
public readonly partial record struct EventAttackCreated(EntityRef attack, EntityRef source);

[Event(1)]
public readonly partial record struct EventAttackDataChanged(EntityRef attack);

[Event(2)]
public readonly partial record struct EventAttackImpact(EntityRef attack, EntityRef target);

[Event(3)]
public readonly partial record struct EventAttackImpactStatic(EntityRef attack);

[Event(4)]
public readonly partial record struct EventAttackEnd(EntityRef attack, bool disabledByImpact);

[Event(5)]
public readonly partial record struct EventSkillApplied(EntityRef skill, EntityRef source);

[Event(6)]
public readonly partial record struct EventSkillAppliedTo(EntityRef skill, EntityRef source, EntityRef target);

[Event(14)]
public readonly partial record struct EventTargetDetected(EntityRef detector, EntityRef target);

[Event(15)]
public readonly partial record struct EventTargetRemoved(EntityRef detector, EntityRef targetRemoved);

[Event(38)]
public readonly partial record struct EventAutoTechniqueTrigger(EntityRef technique, EntityRef character, int AttackCounter);

[Event(39)]
public readonly partial record struct EventAutoTechniquePerform(EntityRef technique, EntityRef character);

[Event(40)]
public readonly partial record struct EventDefinitiveTechniqueTrigger(EntityRef technique, EntityRef character);

[Event(41)]
public readonly partial record struct EventDefinitiveTechniqueStart(EntityRef technique, EntityRef character);

[Event(42)]
public readonly partial record struct EventDefinitiveTechniqueFinish(EntityRef technique, EntityRef character);

[Event(50)]
public readonly partial record struct EventAttackStoppedByShield(EntityRef shieldEntity, EntityRef shieldedAttack);

[Event(51, Synced = true)]
public readonly partial record struct EventShieldActivated(EntityRef shieldEntity);

[Event(52, Synced = true)]
public readonly partial record struct EventShieldRemovedOne(EntityRef shieldEntity);

[Event(53, Synced = true)]
public readonly partial record struct EventShieldDeactivated(EntityRef shieldEntity);
