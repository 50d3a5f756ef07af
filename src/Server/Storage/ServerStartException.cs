namespace Gorvash.Server;

/// The server could not start, for a reason that whoever started it can put right.
sealed class ServerStartException(string message, Exception? cause = null) : Exception(message, cause);
