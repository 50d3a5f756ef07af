using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Client.UI;

/// Repeats the picture on its node and lets it drift, so many tiles a second.
public sealed class ParallaxEffect(Vector2 speed) : Component
{
    Image _image = null!;

    protected override void OnCreated() => (_image = Node.Require<Image>()).TileOffset = Vector2.Zero;

    protected override void OnUpdate() => _image.TileOffset = speed * (float)Clock.RealTime;
}
