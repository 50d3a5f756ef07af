/*
 * Declares the arena signals. A system receives one by implementing its interface, in the order
 * SystemSetup lists the systems, and gets the Frame, which the events do not carry.
 */
namespace Gorvash.Sim;

public interface ISignalOnForceSelectWave : ISignal
{
    void OnForceSelectWave(Frame frame, QStringUtf8_27 wave);
}

public interface ISignalOnSpawnEnemy : ISignal
{
    void OnSpawnEnemy(Frame frame, EntityRef enemy, EntityRef spawner);
}

public interface ISignalOnBoosterPicked : ISignal
{
    /// <summary>
    /// Booster comes first here, while EventBoosterPicked starts with the character and carries the
    /// booster's id.
    /// </summary>
    void OnBoosterPicked(Frame frame, EntityRef booster, EntityRef character);
}

public interface ISignalActivateSwitch : ISignal
{
    void ActivateSwitch(Frame frame, QStringUtf8_27 doorSwitchId);
}

public interface ISignalOnNavMeshRegionChanged : ISignal
{
    void OnNavMeshRegionChanged(Frame frame);
}

public interface ISignalPlayerWallOpen : ISignal
{
    void PlayerWallOpen(Frame frame);
}

public interface ISignalOnTriggerAreaTriggered : ISignal
{
    void OnTriggerAreaTriggered(Frame frame, QStringUtf8_27 triggerEvent);
}
