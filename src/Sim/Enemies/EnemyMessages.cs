namespace Gorvash.Sim;

public interface ISignalOnForceSelectWave : ISignal
{
    void OnForceSelectWave(Frame frame, QStringUtf8_27 wave);
}

public interface ISignalOnSpawnEnemy : ISignal
{
    void OnSpawnEnemy(Frame frame, EntityRef enemy, EntityRef spawner);
}

[Event(16)]
public readonly partial record struct EventEnemySpawned(EntityRef enemy, QStringUtf8_27 DataId);
