namespace Gorvash.Lockstep;

/// Bytes from outside that are not what they should be. Whoever reads them logs this and goes on without them.
public sealed class WireException(string message, Exception? cause = null) : Exception(message, cause);
