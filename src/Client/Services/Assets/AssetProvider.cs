using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Client;

/// When the bundle that served an asset may be closed.
public enum CleanType { ON_EXIT_SCENE, MANUAL }

/// Pictures, templates and atlases by name, wherever they live.
public interface IAssetProvider
{
    T? ProvideResourceByName<T>(string name, bool closeBundle = false, CleanType cleanType = CleanType.ON_EXIT_SCENE) where T : class;

    /// Whether a bundle has taken it back.
    bool UnloadResource(string name);
}

/// A link of the chain. By itself it passes everything on.
abstract class AssetProvider(AssetProvider? next) : IAssetProvider
{
    public virtual T? ProvideResourceByName<T>(string name, bool closeBundle, CleanType cleanType) where T : class =>
        next?.ProvideResourceByName<T>(name, closeBundle, cleanType);

    public virtual bool UnloadResource(string name) => next?.UnloadResource(name) ?? false;
}

/// A picture that is found ends the search, even if something else of that name was asked for.
sealed class FromAtlasProvider(Func<string, Sprite?> find, AssetProvider next) : AssetProvider(next)
{
    public override T? ProvideResourceByName<T>(string name, bool closeBundle, CleanType cleanType) where T : class =>
        find(name) is { } sprite ? sprite as T : base.ProvideResourceByName<T>(name, closeBundle, cleanType);
}

/// What comes with the game, under content/pictures. An atlas there is a JSON file that gives pictures further names.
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
