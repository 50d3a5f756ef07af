namespace Gorvash.Sim;

[Event(17, Synced = true)]
public readonly partial record struct EventStartPhasePreShop(ushort Phase);

[Event(18, Synced = true)]
public readonly partial record struct EventStartPhasePostShop(ushort Phase);

[Event(19, Synced = true)]
public readonly partial record struct EventStartGameplay;

[Event(20, Synced = true)]
public readonly partial record struct EventChangePhase(ushort NewPhase);

[Event(21, Synced = true)]
public readonly partial record struct EventGameOver(PlayerInfoOnGameOver playerInfo, GameOverReason Reason);

[Event(58, Synced = true)]
public readonly partial record struct EventInitTutorial;

[Event(59, Synced = true)]
public readonly partial record struct EventTutorialStartLastPhase;
