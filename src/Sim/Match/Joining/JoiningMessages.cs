/*
 * Declares joining signals; `Game_PlayerReady` raises `OnPlayerReady`, which
 * `PlayerConnectionSystem` counts per slot.
 */
namespace Gorvash.Sim;

public interface ISignalOnPlayerReady : ISignal
{
    void OnPlayerReady(Frame frame, int playerIndex);
}

public interface ISignalCheckAllPlayersReady : ISignal
{
    void CheckAllPlayersReady(Frame frame);
}
