using System.Globalization;
using System.IO.Compression;
using Newtonsoft.Json.Linq;

namespace Gorvash.Server;

/// <summary>Packs each subfolder of `folder` as an archive that clients download. The subfolder's name is the bundle's id.</summary>
sealed class BundleShelf(string folder)
{
    /// <summary>The date of all files in an archive. If it changed at every start, all clients would download again.</summary>
    static readonly DateTimeOffset PackedAt = new(2020, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public Dictionary<string, byte[]> Archives { get; } =
        (Directory.Exists(folder) ? Directory.GetDirectories(folder) : []).Order().ToDictionary(path => Path.GetFileName(path), Pack);

    /// <summary>Returns the game data with a record for each archive. Their addresses are relative to the file host's.</summary>
    public GameDataDocument ListIn(GameDataDocument document)
    {
        if (Archives.Count == 0) return document;

        var records = Archives.Select(bundle => new JProperty(bundle.Key, JObject.FromObject(new
        {
            id = bundle.Key,
            group_id = bundle.Key,
            platform = "android",
            version = 1,
            url = "bundles",
            hash = BundleDigest.Hash(bundle.Value).ToString("x32"),
            crc = BundleDigest.Crc(bundle.Value).ToString(CultureInfo.InvariantCulture),
            size = (bundle.Value.Length + 1023) / 1024,
        })));
        var gameData = document.GameData;
        gameData.Merge(new JObject { ["bundles"] = new JObject(records) });
        return new GameDataDocument(gameData);
    }

    static byte[] Pack(string bundle)
    {
        var packed = new MemoryStream();
        using (var archive = new ZipArchive(packed, ZipArchiveMode.Create))
        {
            foreach (var file in Directory.GetFiles(bundle, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            {
                var entry = archive.CreateEntry(Path.GetRelativePath(bundle, file).Replace('\\', '/'));
                entry.LastWriteTime = PackedAt;
                using var content = entry.Open();
                content.Write(File.ReadAllBytes(file));
            }
        }
        return packed.ToArray();
    }
}
