/*
 * Announces a match's end: a signal for systems, an event with one player's result.
 */
namespace Gorvash.Sim;

public interface ISignalOnGameOver : ISignal
{
    void OnGameOver(Frame frame);
}

[Event(21, Synced = true)]
public readonly partial record struct EventGameOver(PlayerInfoOnGameOver playerInfo, GameOverReason Reason);
