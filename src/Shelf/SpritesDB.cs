using Newtonsoft.Json;

namespace Gorvash.Shelf;

/// <summary>The pictures of one packing tag: their ids by their names.</summary>
sealed record AtlasData(string Name)
{
    public OrderedDictionary<string, string> Sprites { get; } = [];

    public void Delete(params ReadOnlySpan<string> names)
    {
        foreach (var name in names) Sprites.Remove(name);
    }
}

/// <summary>For authors: which pictures are to be packed together. The game never reads it.</summary>
sealed class SpritesDB
{
    readonly OrderedDictionary<string, AtlasData> _atlases = [];

    public int AtlasCount => _atlases.Count;

    public int SpritesCount => _atlases.Values.Sum(atlas => atlas.Sprites.Count);

    /// <summary>Adds a picture. If its name is already taken, the first picture stays.</summary>
    public void Add(string packingTag, string name, string guid)
    {
        _atlases.TryAdd(packingTag, new AtlasData(packingTag));
        _atlases[packingTag].Sprites.TryAdd(name, guid);
    }

    public string[] GetAllPackingTags() => [.. _atlases.Keys];

    public string[] GetAllSprites() => [.. _atlases.Values.SelectMany(atlas => atlas.Sprites.Keys)];

    public AtlasData? GetAtlasAt(int index)
    {
        var atlas = _atlases.Values.ElementAtOrDefault(index);
        if (atlas is null) Log.Info($"There is no atlas {index}; there are {AtlasCount}.");
        return atlas;
    }

    public void DeleteAtlas(int index) => _atlases.RemoveAt(index);

    public void Save(string path = "Assets/Resources/Atlas.json")
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        File.WriteAllText(path, JsonConvert.SerializeObject(_atlases, Formatting.Indented));
    }
}
