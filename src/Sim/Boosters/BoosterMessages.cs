namespace Gorvash.Sim;

public interface ISignalOnBoosterPicked : ISignal
{
    void OnBoosterPicked(Frame frame, EntityRef booster, EntityRef character);
}

[Event(45)]
public readonly partial record struct EventBoosterPicked(EntityRef character, QStringUtf8_27 boosterID);

[Event(46)]
public readonly partial record struct EventBoosterSpawnerOnCooldown(EntityRef spawner, bool isOnCooldown);
