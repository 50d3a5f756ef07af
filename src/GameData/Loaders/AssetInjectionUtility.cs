using System.IO.Compression;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>Sends an asset into a running match. It is compressed, and split into parts that each fit into a command.</summary>
public static class AssetInjectionUtility
{
    /// <summary>
    /// Returns the asset as a list of one. A map needs no nav mesh beside it, since whoever
    /// receives the map builds that from its colliders.
    /// </summary>
    public static byte[] SerializeAsset(Asset asset) => MatchRules.Assets.Serialize([asset]);

    /// <exception cref="WireException"/>
    public static Asset DeserializeAsset(byte[] payload) =>
        MatchRules.Assets.Deserialize(payload).FirstOrDefault() ?? throw new WireException("The payload holds no asset.");

    public static void InjectAsset(Session session, PlayerRef player, string path, byte[] payload)
    {
        foreach (var part in Parts(path, payload)) session.SendCommand(player, part);
    }

    /// <summary>Returns the commands that together send the asset into a match.</summary>
    /// <exception cref="GameDataException">The asset needs more parts than a command can count.</exception>
    public static InjectAssetCommand[] Parts(string path, byte[] payload)
    {
        var packed = Compress(payload);
        var slices = packed.Chunk(InjectAssetCommand.MAX_PART_SIZE).ToArray();
        if (slices.Length > byte.MaxValue)
            throw new GameDataException(
                $"The asset {path} needs {slices.Length} parts, and only {byte.MaxValue} can be sent. Make it smaller.");

        Log.Info(slices.Length == 1
            ? $"Created single InjectAssetCommand. Path: {path}. Data size: {payload.Length:N0} -> {packed.Length:N0}."
            : $"Created Multi InjectAssetCommand. Path: {path}. Parts: {slices.Length}. "
                + $"Data size {payload.Length:N0} -> {packed.Length:N0}.");
        return
        [
            .. slices.Select((slice, i) =>
                new InjectAssetCommand { Path = path, Data = slice, PartNumber = (byte)(i + 1), Parts = (byte)slices.Length }),
        ];
    }

    static byte[] Compress(byte[] payload)
    {
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal)) gzip.Write(payload);
        return packed.ToArray();
    }
}
