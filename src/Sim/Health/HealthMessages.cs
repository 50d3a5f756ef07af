/*
 * Declares the signals and events for changes to health and status stats. `StatusStatData` raises
 * a signal and then the matching event when a modifier is stored, applied or removed.
 * `HealthSystem.EntityDefeated` works the other way round: it queues its events first and raises
 * `OnEntityDefeated` last.
 */
namespace Gorvash.Sim;

/// <summary>
/// Raised once a lasting modifier is stored; a one-time modifier skips it and only raises the
/// applied signal. `modifier` is the copy from before `Init` and stacking, so its timers and
/// `Stacks` can differ from the stored one.
/// </summary>
public interface ISignalOnStatusStatModifierAdded : ISignal
{
    void OnStatusStatModifierAdded(Frame frame, EntityRef entity, EStatusStatType type, StatusStatModifier modifier);
}

/// <summary>
/// Raised after the modifier has left the list, on expiry as well as on explicit removal. Changes
/// it made to the value remain.
/// </summary>
public interface ISignalOnStatusStatModifierRemoved : ISignal
{
    void OnStatusStatModifierRemoved(Frame frame, EntityRef entity, EStatusStatType type, StatusStatModifier modifier);
}

/// <summary>
/// Raised after `CurrentValue` has changed: once for a one-time modifier, and at each trigger for a
/// continuous one.
/// </summary>
public interface ISignalOnStatusStatModifierApplied : ISignal
{
    void OnStatusStatModifierApplied(Frame frame, EntityRef entity, EStatusStatType type, StatusStatModifier modifier);
}

public interface ISignalOnEntityHealed : ISignal
{
    void OnEntityHealed(Frame frame, EntityRef target);
}

public interface ISignalOnEntityDamage : ISignal
{
    void OnEntityDamage(Frame frame, EntityRef target, FP damageApplied, EntityRef creator, EntityRef sourceOfDamage);
}

public interface ISignalOnEntityHealthReducedToZero : ISignal
{
    void OnEntityHealthReducedToZero(Frame frame, EntityRef target, FP damageApplied, EntityRef creator, EntityRef sourceOfDamage);
}

/// <summary>
/// `IsDead` is already true here. `sourceOfLastDamage` is `EntityRef.None` when the hero fell
/// because its player disconnected.
/// </summary>
public interface ISignalOnEntityDefeated : ISignal
{
    void OnEntityDefeated(Frame frame, EntityRef target, EntityRef sourceOfLastDamage);
}

[Event(22, Synced = true)]
public readonly partial record struct EventEntityDamaged(EntityRef target, FP damage, EntityRef sourceOfDamage);

[Event(23, Synced = true)]
public readonly partial record struct EventEntityHealed(EntityRef target, FP heal, EntityRef sourceOfHealing);

[Event(24, Synced = true)]
public readonly partial record struct EventEntityDefeated(EntityRef target, EntityRef sourceOfLastDamage);

[Event(25, Synced = true)]
public readonly partial record struct EventEntityResurrected(EntityRef target);

[Event(26, Synced = true)]
public readonly partial record struct EventPlayerDefeatedByEnemy(PlayerRef target);

[Event(27, Synced = true)]
public readonly partial record struct EventPlayerDefeatedByPlayer(PlayerRef target, PlayerRef sourceOfLastDamage);

[Event(55)]
public readonly partial record struct EventStatusStatModifierAdded(EntityRef entity, EStatusStatType type, StatusStatModifier modifier);

[Event(56)]
public readonly partial record struct EventStatusStatModifierApplied(EntityRef entity, EStatusStatType type, StatusStatModifier modifier);

[Event(57)]
public readonly partial record struct EventStatusStatModifierRemoved(EntityRef entity, EStatusStatType type, StatusStatModifier modifier);
