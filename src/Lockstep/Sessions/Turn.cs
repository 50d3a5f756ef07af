namespace Gorvash.Lockstep;

/// What one slot brings to one tick, as it travels: the input, and perhaps a message, which is a command or the
/// player's data.
public readonly record struct Turn(bool IsConnected, uint Input = 0, byte[]? Message = null, bool IsCommand = false);
