/*
 * Declares the signals for stat modifiers, status-stat modifiers, healing, damage and defeat.
 * Modifiers are record structs passed by value, so a receiver that edits its argument does not
 * change the caller's copy.
 */
namespace Gorvash.Sim;

public interface ISignalOnStatModifierAdded : ISignal
{
    void OnStatModifierAdded(Frame frame, EntityRef entity, EStatType type, StatModifier modifier);
}

public interface ISignalOnStatModifierRemoved : ISignal
{
    void OnStatModifierRemoved(Frame frame, EntityRef entity, EStatType type, StatModifier modifier);
}

public interface ISignalOnStatusStatModifierAdded : ISignal
{
    void OnStatusStatModifierAdded(Frame frame, EntityRef entity, EStatusStatType type, StatusStatModifier modifier);
}

public interface ISignalOnStatusStatModifierRemoved : ISignal
{
    void OnStatusStatModifierRemoved(Frame frame, EntityRef entity, EStatusStatType type, StatusStatModifier modifier);
}

public interface ISignalOnStatusStatModifierApplied : ISignal
{
    /// <summary>
    /// Status-stat modifiers have this third signal besides added and removed, because one modifier
    /// can be applied repeatedly on its TriggerTimer.
    /// </summary>
    void OnStatusStatModifierApplied(Frame frame, EntityRef entity, EStatusStatType type, StatusStatModifier modifier);
}

public interface ISignalOnEntityHealed : ISignal
{
    /// <summary>
    /// Carries no amount, unlike EventEntityHealed.
    /// </summary>
    void OnEntityHealed(Frame frame, EntityRef target);
}

public interface ISignalOnEntityDamage : ISignal
{
    /// <summary>
    /// Creator and source are separate entities, as in the modifiers, and both are EntityRef, so
    /// their order matters.
    /// </summary>
    void OnEntityDamage(Frame frame, EntityRef target, FP damageApplied, EntityRef creator, EntityRef sourceOfDamage);
}

public interface ISignalOnEntityHealthReducedToZero : ISignal
{
    /// <summary>
    /// Takes the same arguments as OnEntityDamage, whereas OnEntityDefeated drops the damage and
    /// the creator.
    /// </summary>
    void OnEntityHealthReducedToZero(Frame frame, EntityRef target, FP damageApplied, EntityRef creator, EntityRef sourceOfDamage);
}

public interface ISignalOnEntityDefeated : ISignal
{
    void OnEntityDefeated(Frame frame, EntityRef target, EntityRef sourceOfLastDamage);
}
