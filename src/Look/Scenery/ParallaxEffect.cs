using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>Lets the tiled picture on its node drift, so many tiles a second.</summary>
public sealed class ParallaxEffect(Vector2 speed) : Component
{
    Image _image = null!;

    protected override void OnCreated() => _image = Node.Require<Image>();

    protected override void OnUpdate()
    {
        // Whole tiles are dropped, or after some hours a picture's small step would be lost to rounding.
        if (_image.TileOffset + speed * Clock.RealDelta is { } offset) _image.TileOffset = offset - Vector2.Truncate(offset);
    }
}
