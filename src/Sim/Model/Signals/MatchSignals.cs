/*
 * Declares the signals of the match flow, from player data and readiness through phases to game
 * over, plus scheduled and tutorial signals.
 */
namespace Gorvash.Sim;

public interface ISignalOnDynamicAssetInjected : ISignal
{
    void OnDynamicAssetInjected(Frame frame, QStringUtf8_27 id, PlayerRef playerRef);
}

public interface ISignalOnPlayerAssetDataReceived : ISignal
{
    void OnPlayerAssetDataReceived(Frame frame, QStringUtf8_27 dataId, PlayerRef playerRef);
}

public interface ISignalOnAllPlayerAssetDataReceived : ISignal
{
    void OnAllPlayerAssetDataReceived(Frame frame);
}

public interface ISignalOnPlayerReady : ISignal
{
    /// <summary>
    /// Takes an int index, whereas the asset signals identify the player by PlayerRef.
    /// </summary>
    void OnPlayerReady(Frame frame, int playerIndex);
}

public interface ISignalCheckAllPlayersReady : ISignal
{
    /// <summary>
    /// Passes no player, so a receiver must work out readiness from the frame.
    /// </summary>
    void CheckAllPlayersReady(Frame frame);
}

public interface ISignalOnStartPhase : ISignal
{
    void OnStartPhase(Frame frame, ushort phase);
}

public interface ISignalOnGameOver : ISignal
{
    /// <summary>
    /// Gives neither the reason nor the player info that EventGameOver carries.
    /// </summary>
    void OnGameOver(Frame frame);
}

public interface ISignalOnScheduledSignal : ISignal
{
    /// <summary>
    /// One signal serves all schedules, so a receiver tells them apart by the string.
    /// </summary>
    void OnScheduledSignal(Frame frame, QStringUtf8_27 scheduledSignal);
}

public interface ISignalOnInitTutorial : ISignal
{
    void OnInitTutorial(Frame frame);
}

public interface ISignalOnTutorialStartEnemyWaves : ISignal
{
    void OnTutorialStartEnemyWaves(Frame frame);
}
