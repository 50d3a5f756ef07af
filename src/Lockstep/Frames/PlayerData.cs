using System.Buffers.Binary;

namespace Gorvash.Lockstep;

/// <summary>
/// Data that a player sent about itself. `Bytes` is what is sent over the network: the game's encoded record,
/// followed by the sender's actor id.
/// </summary>
public sealed record PlayerData(int ActorId, byte[] Bytes, object Record)
{
    public static byte[] Encode(ReadOnlySpan<byte> record, int actorId)
    {
        byte[] bytes = [.. record, 0, 0, 0, 0];
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(record.Length), actorId);
        return bytes;
    }

    public static PlayerData Decode(Ruleset rules, byte[] bytes)
    {
        if (bytes.Length < sizeof(int)) throw new WireException($"{bytes.Length} bytes are too few for a player's data.");
        if (bytes.Length > BitStream.DefaultCapacity + sizeof(int))
            throw new WireException($"{bytes.Length} bytes are too long for a player's data.");

        return new PlayerData(BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(^sizeof(int))), bytes,
            rules.ReadPlayerData(bytes[..^sizeof(int)]));
    }
}

/// <summary>The decoded input of one player for one tick, with the command and the player data that came with it, if any.</summary>
public readonly record struct PlayerTick(bool IsConnected, uint Input = 0, Command? Command = null, PlayerData? Data = null);
