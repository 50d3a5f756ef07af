using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>Fills the image on its node with a picture by name.</summary>
public sealed class IconWidget(string? iconName = null) : Component
{
    [Inject] readonly SpriteBook _sprites = null!;

    /// <summary>A sample has no profile, and so no bundles.</summary>
    [Inject(Optional = true)] readonly IAssetProvider? _assets = null;

    public Image Image => field ??= Node.Require<Image>();

    /// <summary>For a large, soft picture, which looks the same when painted with fewer.</summary>
    public int? MaxPixels { get; init; }

    /// <summary>An empty name leaves the picture as it is.</summary>
    public void Load(string? name)
    {
        if (string.IsNullOrEmpty(name)) return;
        iconName = name;
        var sprite = _assets?.ProvideResourceByName<Sprite>(name) ?? _sprites.Get(name);
        Image.Sprite = MaxPixels is { } most ? _sprites.Softened(sprite, most) : sprite;
    }

    protected override void OnCreated() => Load(iconName);
}
