using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Client;

/// <summary>A template for some nodes. Each call of `Make` creates a new copy.</summary>
public sealed record SceneTemplate(string Name, Func<Node> Make);

/// <summary>Pictures that belong together, by their exact names.</summary>
public sealed record SpriteAtlas(string Name, IReadOnlyDictionary<string, Sprite> Sprites);

/// <summary>Pictures under freely chosen names. An added picture can be found after the next call of `Setup`.</summary>
public sealed class Atlas
{
    readonly OrderedDictionary<string, Sprite> _spritesData = [];
    readonly Dictionary<string, Sprite> _atlasDict = [];

    /// <summary>Adds a picture, unless there already is one with this name.</summary>
    public void AddSprite(string name, Sprite sprite) => _spritesData.TryAdd(name, sprite);

    public void Setup()
    {
        foreach (var (name, sprite) in _spritesData) _atlasDict.TryAdd(name, sprite);
    }

    public Sprite? GetSprite(string name) => _atlasDict.GetValueOrDefault(name);
}

/// <summary>When the bundle that served an asset may be closed.</summary>
public enum CleanType { ON_EXIT_SCENE, MANUAL }

/// <summary>Pictures, templates and atlases by name, wherever they live.</summary>
public interface IAssetProvider
{
    T? ProvideResourceByName<T>(string name, bool closeBundle = false, CleanType cleanType = CleanType.ON_EXIT_SCENE) where T : class;

    /// <summary>Gives an asset back to its bundle. Returns false if it didn't come from an open bundle.</summary>
    bool UnloadResource(string name);
}

/// <summary>Base class of the providers, which form a chain. By default, a provider passes each request on to the next one.</summary>
abstract class AssetProvider(AssetProvider? next) : IAssetProvider
{
    public virtual T? ProvideResourceByName<T>(string name, bool closeBundle, CleanType cleanType) where T : class =>
        next?.ProvideResourceByName<T>(name, closeBundle, cleanType);

    public virtual bool UnloadResource(string name) => next?.UnloadResource(name) ?? false;
}

/// <summary>Provides pictures from atlases. Returns null if the name belongs to a picture, but another type was requested.</summary>
sealed class FromAtlasProvider(Func<string, Sprite?> find, AssetProvider next) : AssetProvider(next)
{
    public override T? ProvideResourceByName<T>(string name, bool closeBundle, CleanType cleanType) where T : class =>
        find(name) is { } sprite ? sprite as T : base.ProvideResourceByName<T>(name, closeBundle, cleanType);
}

/// <summary>What comes with the game, under content/pictures. An atlas there is a JSON file that gives pictures further names.</summary>
sealed class FromResourcesFolderProvider(SpriteBook sprites, ContentFiles files) : AssetProvider(null)
{
    public override T? ProvideResourceByName<T>(string name, bool closeBundle, CleanType cleanType) where T : class =>
        typeof(T) == typeof(Atlas) ? ReadAtlas(name) as T : sprites.Has(name) ? sprites.Get(name) as T : null;

    Atlas? ReadAtlas(string name)
    {
        var path = files.PathOf(Path.Combine("pictures", Path.GetFileName(name) + ".json"));
        if (!File.Exists(path)) return null;

        var atlas = new Atlas();
        foreach (var (alias, picture) in ContentFiles.ReadEntries<string>(path)) atlas.AddSprite(alias, sprites.Get(picture));
        return atlas;
    }
}
