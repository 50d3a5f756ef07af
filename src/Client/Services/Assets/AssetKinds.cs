using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Client;

/// Makes a new copy of some nodes each time.
public sealed record SceneTemplate(string Name, Func<Node> Make);

/// Pictures that belong together, by their exact names.
public sealed record SpriteAtlas(string Name, IReadOnlyDictionary<string, Sprite> Sprites);

/// Pictures under names of the author's choice. What is added can be found after the next `Setup`.
public sealed class Atlas
{
    readonly OrderedDictionary<string, Sprite> _spritesData = [];
    readonly Dictionary<string, Sprite> _atlasDict = [];

    /// The first of a name stays.
    public void AddSprite(string name, Sprite sprite) => _spritesData.TryAdd(name, sprite);

    public void Setup()
    {
        foreach (var (name, sprite) in _spritesData) _atlasDict.TryAdd(name, sprite);
    }

    public Sprite? GetSprite(string name) => _atlasDict.GetValueOrDefault(name);
}
