using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>Moves the tiled picture on its node by `speed`, in tiles a second.</summary>
public sealed class ParallaxEffect(Vector2 speed) : Component
{
    Image _image = null!;

    protected override void OnCreated() => _image = Node.Require<Image>();

    protected override void OnUpdate()
    {
        // Whole tiles are dropped from the offset. Otherwise it would grow so large after some
        // hours that rounding swallows the small steps.
        if (_image.TileOffset + speed * Clock.RealDelta is { } offset) _image.TileOffset = offset - Vector2.Truncate(offset);
    }
}
