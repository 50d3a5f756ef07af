namespace Gorvash.Sim;

public interface ISignalOnStartPhase : ISignal
{
    void OnStartPhase(Frame frame, ushort phase);
}

[Event(17, Synced = true)]
public readonly partial record struct EventStartPhasePreShop(ushort Phase);

[Event(18, Synced = true)]
public readonly partial record struct EventStartPhasePostShop(ushort Phase);

[Event(19, Synced = true)]
public readonly partial record struct EventStartGameplay;

[Event(20, Synced = true)]
public readonly partial record struct EventChangePhase(ushort NewPhase);
