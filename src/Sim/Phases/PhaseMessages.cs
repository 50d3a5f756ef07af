namespace Gorvash.Sim;

public interface ISignalOnStartPhase : ISignal
{
    void OnStartPhase(Frame frame, ushort phase);
}

/// <summary>The first fight is about to begin.</summary>
public interface ISignalPlayerWallOpen : ISignal
{
    void PlayerWallOpen(Frame frame);
}

/// <summary>The clock has run out.</summary>
public interface ISignalOnGameOver : ISignal
{
    void OnGameOver(Frame frame);
}

/// <summary>From the shop: it has closed, and that ends its phase.</summary>
public interface ISignalOnShopClose : ISignal
{
    void OnShopClose(Frame frame);
}

/// <summary>From the map: a hero has entered an area, and a phase may wait for that.</summary>
public interface ISignalOnTriggerAreaTriggered : ISignal
{
    void OnTriggerAreaTriggered(Frame frame, QStringUtf8_27 triggerEvent);
}

[Event(17, Synced = true)]
public readonly partial record struct EventStartPhasePreShop(ushort Phase);

[Event(18, Synced = true)]
public readonly partial record struct EventStartPhasePostShop(ushort Phase);

[Event(19, Synced = true)]
public readonly partial record struct EventStartGameplay;

[Event(20, Synced = true)]
public readonly partial record struct EventChangePhase(ushort NewPhase);
