namespace Gorvash.Robot;

/// <summary>Thrown when the game doesn't let a player take the next step.</summary>
sealed class JourneyException(string message) : Exception(message);
