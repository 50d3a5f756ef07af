namespace Gorvash.Robot;

/// <summary>The game did not let a player take the next step.</summary>
sealed class JourneyException(string message) : Exception(message);
