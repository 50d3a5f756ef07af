using Gorvash.Client.Kernel;

namespace Gorvash.Client;

// Events that tell the screens about the course of a match, in the order in which they occur.

/// <summary>Followed by `OnGameMatchStarted`, `MatchmakingCancelledEvent` or `MatchAbortedEvent`.</summary>
public sealed record MatchmakingStartedEvent : IMessageBusEvent;

/// <summary>
/// The search starts again, since others in the room didn't respond or this player was removed. It can be cancelled again.
/// </summary>
public sealed record SearchBegunAnewEvent : IMessageBusEvent;

/// <summary>The room is complete, so the screen stops offering to cancel.</summary>
public sealed record GameStartLockedEvent : IMessageBusEvent;

public sealed record OnGameplaySceneLoaded : IMessageBusEvent;

/// <summary>The simulation runs.</summary>
public sealed record OnGameMatchStarted : IMessageBusEvent;

/// <summary>The backend has answered the report of the match, or no answer will come. See `RemoteMatchService.LastMatchResult`.</summary>
public sealed record OnMatchResultsReceived : IMessageBusEvent;

/// <summary>The player has left the ranking, perhaps before the results are in.</summary>
public sealed record GameFinishedEvent : IMessageBusEvent;

public sealed record OnGameplaySceneUnloaded : IMessageBusEvent;

public sealed record MatchmakingCancelledEvent : IMessageBusEvent;

/// <summary>
/// The player has left early, or searching or playing has failed. A failure is explained by
/// `ServerTrouble`, whose popup restarts the client, or in a party by a `PartyTroubleEvent`.
/// </summary>
public sealed record MatchAbortedEvent : IMessageBusEvent;
