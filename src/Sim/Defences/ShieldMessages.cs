/*
 * Declares the messages that tell of a shield's life. For a shield with one charge, a hit gives
 * OnShieldRemoveOne and then OnShieldDeactivate; OnShieldActivate follows when the cooldown has
 * run out. The events for these three steps are marked as synced, the one for a stopped attack
 * isn't.
 */
namespace Gorvash.Sim;

public interface ISignalOnShieldedAttack : ISignal
{
    void OnShieldedAttack(Frame frame, EntityRef shieldEntity, EntityRef shieldedAttack);
}

public interface ISignalOnShieldActivate : ISignal
{
    void OnShieldActivate(Frame frame, EntityRef shieldEntity);
}

public interface ISignalOnShieldRemoveOne : ISignal
{
    void OnShieldRemoveOne(Frame frame, EntityRef shieldEntity);
}

public interface ISignalOnShieldDeactivate : ISignal
{
    void OnShieldDeactivate(Frame frame, EntityRef shieldEntity);
}

[Event(50)]
public readonly partial record struct EventAttackStoppedByShield(EntityRef shieldEntity, EntityRef shieldedAttack);

[Event(51, Synced = true)]
public readonly partial record struct EventShieldActivated(EntityRef shieldEntity);

[Event(52, Synced = true)]
public readonly partial record struct EventShieldRemovedOne(EntityRef shieldEntity);

[Event(53, Synced = true)]
public readonly partial record struct EventShieldDeactivated(EntityRef shieldEntity);
