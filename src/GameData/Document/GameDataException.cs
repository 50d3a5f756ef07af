namespace Gorvash.GameData;

/// Game data that cannot be used; the message says where and why.
public sealed class GameDataException(string message, Exception? cause = null) : Exception(message, cause);
