using Gorvash.Client.Kernel;

namespace Gorvash.Client;

// How the screens learn of a match's course, in the order in which it happens.

/// Followed by `OnGameMatchStarted`, `MatchmakingCancelledEvent` or `MatchAbortedEvent`.
public sealed record MatchmakingStartedEvent : IMessageBusEvent;

/// The others in the room were not really there, or no longer knew of the player. It can be cancelled again.
public sealed record SearchBegunAnewEvent : IMessageBusEvent;

/// The room is complete, so the screen stops offering to cancel.
public sealed record GameStartLockedEvent : IMessageBusEvent;

public sealed record OnGameplaySceneLoaded : IMessageBusEvent;

/// The simulation runs.
public sealed record OnGameMatchStarted : IMessageBusEvent;

/// The backend has answered the report, or never will: see `RemoteMatchService.LastMatchResult`.
public sealed record OnMatchResultsReceived : IMessageBusEvent;

/// The player has left the ranking, perhaps before the results are in.
public sealed record GameFinishedEvent : IMessageBusEvent;

public sealed record OnGameplaySceneUnloaded : IMessageBusEvent;

public sealed record MatchmakingCancelledEvent : IMessageBusEvent;

/// The player has walked out, or searching or playing has failed. Then `ServerTrouble` says why, and its popup restarts the client;
/// in a party, `PartyTroubleEvent` does.
public sealed record MatchAbortedEvent : IMessageBusEvent;
