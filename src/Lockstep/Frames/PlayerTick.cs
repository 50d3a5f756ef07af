namespace Gorvash.Lockstep;

/// What one slot brings to one tick, decoded.
public readonly record struct PlayerTick(bool IsConnected, uint Input = 0, Command? Command = null, PlayerData? Data = null);
