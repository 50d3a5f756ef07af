namespace Gorvash.Sim;

public interface ISignalOnShopOpen : ISignal
{
    void OnShopOpen(Frame frame, ushort phase);
}

public interface ISignalOnShopRefreshed : ISignal
{
    void OnShopRefreshed(Frame frame, EntityRef character);
}

[Event(31, Synced = true)]
public readonly partial record struct EventShopOpen(ushort Phase);

[Event(32, Synced = true)]
public readonly partial record struct EventShopOpenForTutorial;

[Event(33, Synced = true)]
public readonly partial record struct EventShopTutorialStartTimer;

[Event(34, Synced = true)]
public readonly partial record struct EventShopClose;

[Event(35, Synced = true)]
public readonly partial record struct EventShopRefreshed(EntityRef Character, ushort Phase);

[Event(36)]
public readonly partial record struct EventShopReadyToFinish(EntityRef Character);
