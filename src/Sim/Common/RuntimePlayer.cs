namespace Gorvash.Sim;

/// <summary>What a client tells the match about its player, once.</summary>
public sealed class RuntimePlayer
{
    public int ELO;
    public string? PlayerName;
    public bool HasSeasonPass;

    public static byte[] ToByteArray(RuntimePlayer player) => player.Serialize(BitStream.Writer()).ToArray();

    /// <summary>Ignores extra bytes at the end. Throws a `WireException` for bytes that are cut short.</summary>
    public static RuntimePlayer FromByteArray(byte[] bytes)
    {
        var player = new RuntimePlayer();
        player.Serialize(BitStream.Reader(bytes));
        return player;
    }

    BitStream Serialize(BitStream stream)
    {
        stream.Serialize(ref ELO);
        stream.Serialize(ref PlayerName);
        stream.Serialize(ref HasSeasonPass);
        return stream;
    }
}
