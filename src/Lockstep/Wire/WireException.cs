namespace Gorvash.Lockstep;

/// Received bytes are malformed. The reader logs this and drops them.
public sealed class WireException(string message, Exception? cause = null) : Exception(message, cause);
