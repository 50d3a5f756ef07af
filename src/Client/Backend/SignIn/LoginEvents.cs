using Gorvash.Client.Kernel;

namespace Gorvash.Client;

/// The player is signed in, and the game data is in place.
public readonly record struct LoginOkEvent : IMessageBusEvent;

/// The boot goes no further until it is restarted.
readonly record struct LoginErrorEvent(int Result, int ErrorCode) : IMessageBusEvent;

/// Follows `LoginOkEvent`, once the login task has completed.
public readonly record struct EventUserLoaded : IMessageBusEvent;
