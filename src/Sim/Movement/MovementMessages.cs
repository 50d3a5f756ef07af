/*
 * Carries movement changes to other systems: `Movement` raises started and stopped only when a
 * steering tick flips `IsCurrentlyMoving` on a player.
 */
namespace Gorvash.Sim;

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
    void OnToggleControllers(Frame frame, bool value);
}
