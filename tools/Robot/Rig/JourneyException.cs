namespace Gorvash.Robot;

/// The game did not let a player take the next step.
sealed class JourneyException(string message) : Exception(message);
