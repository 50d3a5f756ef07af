namespace Gorvash.Sim;

/// What a client tells the match about its player, once.
public sealed class RuntimePlayer
{
    public int ELO;
    public string? PlayerName;
    public bool HasSeasonPass;

    public static byte[] ToByteArray(RuntimePlayer player) => player.Serialize(BitStream.Writer()).ToArray();

    /// Reads from the start and ignores what follows. Throws a `WireException` for bytes that are cut short.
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
