namespace Gorvash.Sim;

public interface ISignalOnStartPhase : ISignal
{
    void OnStartPhase(Frame frame, ushort phase);
}

/// <summary>Raised when the first fight is about to begin.</summary>
public interface ISignalPlayerWallOpen : ISignal
{
    void PlayerWallOpen(Frame frame);
}

/// <summary>Raised when the match clock has run out.</summary>
public interface ISignalOnGameOver : ISignal
{
    void OnGameOver(Frame frame);
}

/// <summary>Raised when the shop has closed, which ends the shop phase.</summary>
public interface ISignalOnShopClose : ISignal
{
    void OnShopClose(Frame frame);
}

/// <summary>Raised when a hero has entered a trigger area of the map. A phase can wait for that.</summary>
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
