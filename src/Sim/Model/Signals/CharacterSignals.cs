/*
 * Declares the signals for a hero's spawn, currencies, skills and movement. Adding and removing
 * currency are separate signals, so a receiver that tracks a balance needs both.
 */
namespace Gorvash.Sim;

public interface ISignalOnSpawnCharacter : ISignal
{
    void OnSpawnCharacter(Frame frame, EntityRef character);
}

public interface ISignalOnCharacterCurrencyAdded : ISignal
{
    /// <summary>
    /// Carries the same character, type and amount as EventCharacterCurrencyAdded, plus the frame.
    /// </summary>
    void OnCharacterCurrencyAdded(Frame frame, EntityRef character, eGameplayCurrencyType type, int amountAdded);
}

public interface ISignalOnCharacterCurrencyRemoved : ISignal
{
    void OnCharacterCurrencyRemoved(Frame frame, EntityRef character, eGameplayCurrencyType type, int amountRemoved);
}

public interface ISignalOnCharacterSkillAddedFromSpawn : ISignal
{
    void OnCharacterSkillAddedFromSpawn(Frame frame, EntityRef character, EntityRef relicAdded);
}

public interface ISignalOnCharacterMovementStopped : ISignal
{
    void OnCharacterMovementStopped(Frame frame, EntityRef character);
}

public interface ISignalOnCharacterMovementStarted : ISignal
{
    void OnCharacterMovementStarted(Frame frame, EntityRef character);
}

public interface ISignalOnToggleControllers : ISignal
{
    /// <summary>
    /// Names no entity, so a receiver gets one bool for the whole frame.
    /// </summary>
    void OnToggleControllers(Frame frame, bool value);
}
