using Gorvash.Client.Kernel;

namespace Gorvash.Client;

// How the screens learn of a match's course, in the order in which it happens.

/// <summary>Followed by `OnGameMatchStarted`, `MatchmakingCancelledEvent` or `MatchAbortedEvent`.</summary>
public sealed record MatchmakingStartedEvent : IMessageBusEvent;

/// <summary>The others in the room were not really there, or no longer knew of the player. It can be cancelled again.</summary>
public sealed record SearchBegunAnewEvent : IMessageBusEvent;

/// <summary>The room is complete, so the screen stops offering to cancel.</summary>
public sealed record GameStartLockedEvent : IMessageBusEvent;

public sealed record OnGameplaySceneLoaded : IMessageBusEvent;

/// <summary>The simulation runs.</summary>
public sealed record OnGameMatchStarted : IMessageBusEvent;

/// <summary>The backend has answered the report, or never will: see `RemoteMatchService.LastMatchResult`.</summary>
public sealed record OnMatchResultsReceived : IMessageBusEvent;

/// <summary>The player has left the ranking, perhaps before the results are in.</summary>
public sealed record GameFinishedEvent : IMessageBusEvent;

public sealed record OnGameplaySceneUnloaded : IMessageBusEvent;

public sealed record MatchmakingCancelledEvent : IMessageBusEvent;

/// <summary>
/// The player has walked out, or searching or playing has failed. Then `ServerTrouble` says why, and its popup restarts the client;
/// in a party, `PartyTroubleEvent` does.
/// </summary>
public sealed record MatchAbortedEvent : IMessageBusEvent;
