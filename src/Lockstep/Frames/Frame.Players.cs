namespace Gorvash.Lockstep;

public sealed unsafe partial class Frame
{
    public bool IsConnected(PlayerRef player) => player.IsValid && (Root->ConnectedPlayers >> player & 1) != 0;

    /// <summary>Returns the player's command for the current tick, or null if there is none or the rules refused it.</summary>
    public Command? CommandOf(PlayerRef player) => _players[player].Command;

    /// <summary>Returns the latest data that the player sent about itself, or null.</summary>
    public PlayerData? PlayerData(PlayerRef player) => (uint)(int)player < PlayerCount ? _playerData[player] : null;

    /// <summary>
    /// Returns bytes that the rules collect for a player over several ticks. They are part of snapshots and checksums, but not of
    /// the frame's heap: they are large and short-lived, and every copy of the frame would have to copy them.
    /// </summary>
    public ReadOnlySpan<byte> Parcel(PlayerRef player) => _parcels[player];

    public void SetParcel(PlayerRef player, ReadOnlySpan<byte> bytes) => Replace(ref _parcels, player, bytes.ToArray());

    /// <summary>Raises the signals for players who connected or disconnected with this tick.</summary>
    internal void UpdatePresence()
    {
        for (int slot = 0; slot < PlayerCount; slot++)
        {
            if (_players[slot].IsConnected == IsConnected(slot)) continue;

            Root->ConnectedPlayers ^= 1u << slot;
            if (IsConnected(slot))
                foreach (var receiver in Signals.To<ISignalOnPlayerConnected>()) receiver.OnPlayerConnected(this, slot);
            else
                foreach (var receiver in Signals.To<ISignalOnPlayerDisconnected>()) receiver.OnPlayerDisconnected(this, slot);
        }
    }

    void Accept(ReadOnlySpan<PlayerTick> input)
    {
        for (int slot = 0; slot < PlayerCount; slot++)
        {
            var tick = slot < input.Length ? input[slot] : default;
            if (tick.Command != null && Context.Rules.Refusal(this, slot, tick.Command) is { } reason)
            {
                if (IsVerified) Log.Warn($"#Commands# Refused {tick.Command.GetType().Name} of player {slot} at tick {Number}: {reason}");
                tick = tick with { Command = null };
            }

            _players[slot] = tick;
            Context.Rules.ApplyInput(this, slot, tick.Input);
            if (tick.Data != null) Replace(ref _playerData, slot, tick.Data);
        }

        for (int slot = 0; slot < PlayerCount; slot++)
        {
            if (_players[slot].Data != null) SignalPlayerData(slot);
        }
    }

    void SignalPlayerData(int slot)
    {
        try
        {
            foreach (var receiver in Signals.To<ISignalOnPlayerDataSet>()) receiver.OnPlayerDataSet(this, slot);
        }
        catch (Exception failure)
        {
            Log.Error($"#Player Connection# A system failed on the data of player {slot}: {failure}");
        }
    }

    // Other frames may share the array.
    static void Replace<T>(ref T[] shared, int slot, T value)
    {
        shared = [.. shared];
        shared[slot] = value;
    }
}
