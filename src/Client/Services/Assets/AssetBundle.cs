using System.IO.Compression;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Newtonsoft.Json;

namespace Gorvash.Client;

/// <summary>
/// A zip archive of pictures (.svg), lists of pictures (.atlas) and templates (.template).
/// It is read in memory and never unpacked, so a file name in it can't overwrite files elsewhere.
/// </summary>
public sealed class AssetBundle : IDisposable
{
    const int LargestAsset = 8 << 20;

    readonly ZipArchive _archive;
    readonly OrderedDictionary<string, ZipArchiveEntry> _entries = [];
    readonly Dictionary<string, object?> _loaded = [];

    AssetBundle(byte[] archive)
    {
        _archive = new ZipArchive(new MemoryStream(archive));
        foreach (var entry in _archive.Entries.Where(entry => entry.Name != "")) _entries.TryAdd(KeyOf(entry.FullName), entry);
    }

    /// <summary>The full paths of all assets, in lower case.</summary>
    public string[] AssetNames => [.. _entries.Values.Select(entry => entry.FullName.ToLowerInvariant())];

    /// <summary>Opens a bundle. Returns null if the data is no zip archive.</summary>
    public static AssetBundle? Open(byte[] archive)
    {
        try
        {
            return new AssetBundle(archive);
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    /// <summary>Returns the key of an asset: its file name without folders and extension, in lower case.</summary>
    public static string KeyOf(string path) => Path.GetFileNameWithoutExtension(path).ToLowerInvariant();

    public T? Load<T>(string name) where T : class
    {
        var key = _entries.ContainsKey(name) ? name : KeyOf(name);
        if (_loaded.TryGetValue(key, out var asset) || !_entries.TryGetValue(key, out var entry)) return asset as T;

        // Stored before reading, so that an atlas that lists itself doesn't cause an endless loop.
        _loaded[key] = null;
        return (_loaded[key] = TryRead(key, entry)) as T;
    }

    public T[] LoadAll<T>() where T : class => [.. _entries.Keys.Select(Load<T>).OfType<T>()];

    /// <summary>Closes the archive. Assets that were already loaded can still be used.</summary>
    public void Dispose()
    {
        _entries.Clear();
        _loaded.Clear();
        _archive.Dispose();
    }

    object? TryRead(string key, ZipArchiveEntry entry)
    {
        try
        {
            if (entry.Length > LargestAsset) throw new InvalidDataException("It is too large.");
            var bytes = new byte[entry.Length];
            using (var stream = entry.Open()) stream.ReadExactly(bytes);

            return Path.GetExtension(entry.Name).ToLowerInvariant() switch
            {
                ".svg" => Sprite.FromSvg(key, SelfContained(bytes)),
                ".atlas" => new SpriteAtlas(key, Parse<string[]>(bytes).Distinct().ToDictionary(name => name, Picture)),
                ".template" => new SceneTemplate(key, Prepare(Parse<TemplateNode>(bytes))),
                _ => null,
            };
        }
        catch (Exception error) when (error is IOException or InvalidDataException or XmlException or JsonException)
        {
            Log.Error($"#BUNDLE# The asset {key} can't be read. {error.Message}");
            return null;
        }
    }

    /// <summary>
    /// Returns the SVG unchanged, or throws if it refers to anything outside itself. `Sprite` ignores links to other pictures, but style
    /// sheets and fonts could still load something.
    /// </summary>
    static byte[] SelfContained(byte[] svg)
    {
        var document = XDocument.Load(XmlReader.Create(new MemoryStream(svg)));
        var attributes = document.Descendants().Attributes().ToList();
        var linksOut = attributes.Any(attribute => attribute.Name.LocalName == "href" && !attribute.Value.StartsWith('#'));
        var texts = attributes.Select(attribute => attribute.Value).Append(document.Root!.Value);
        return linksOut || texts.Any(text => Regex.IsMatch(text, @"url\((?!#)|@import|\\", RegexOptions.IgnoreCase))
            ? throw new InvalidDataException("It refers to something outside itself.")
            : svg;
    }

    static T Parse<T>(byte[] json) =>
        JsonConvert.DeserializeObject<T>(Encoding.UTF8.GetString(json)) ?? throw new InvalidDataException("It is empty.");

    Sprite Picture(string? name) => Load<Sprite>(name ?? "") ?? throw new InvalidDataException($"The bundle has no picture {name}.");

    /// <summary>Returns a function that creates the nodes. Loads the pictures now, so that it works after the bundle is closed.</summary>
    Func<Node> Prepare(TemplateNode? described)
    {
        if (described is null) throw new InvalidDataException("One of its nodes is empty.");

        var sprite = described.Picture is null ? null : Picture(described.Picture);
        var children = Array.ConvertAll(described.Children ?? [], Prepare);
        return () =>
        {
            var node = new Node(described.Name ?? "Node", Place.Centre(described.Width, described.Height).Moved(described.X, described.Y));
            if (sprite is not null) node.Add(new Image(sprite));
            foreach (var child in children) node.Add(child());
            return node;
        };
    }

    sealed record TemplateNode(string? Name, string? Picture, float X, float Y, float Width, float Height, TemplateNode?[]? Children);
}
