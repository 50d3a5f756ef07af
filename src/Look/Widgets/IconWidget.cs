using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>Fills the image on its node with a picture by name.</summary>
public sealed class IconWidget(string? iconName = null) : Component
{
    [Inject] readonly SpriteBook _sprites = null!;

    /// <summary>Null in a sample, which has no profile and so no asset bundles.</summary>
    [Inject(Optional = true)] readonly IAssetProvider? _assets = null;

    public Image Image => field ??= Node.Require<Image>();

    /// <summary>
    /// The greatest width at which the picture is painted. For a large, soft picture that looks the same with fewer pixels.
    /// </summary>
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
