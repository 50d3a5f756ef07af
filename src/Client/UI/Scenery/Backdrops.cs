using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Client.UI;

public static class Backdrops
{
    /// What menus stand on: violet, with faint pairs of eyes drifting by. Nothing behind it can be touched.
    public static Node Violet() => new Node("Backdrop") {
        new PointerShield(),
        new Image { Stretches = true },
        new IconWidget("backdrop") { MaxPixels = 256 },
        new Node("Eyes") { new Image(null, new Colour(1, 1, 1, .035f)), new IconWidget("eyes"), new ParallaxEffect(new Vector2(.05f, -.02f)) },
    };

    /// Slowly turning light behind something to be proud of; tint its image.
    public static Node Rays(Place place) =>
        new("Rays", place) { new Image(null, Theme.Coins), new IconWidget("rays") { MaxPixels = 1000 }, new Turning() };

    sealed class Turning : Component
    {
        const float RadiansPerSecond = -.06f;

        protected override void OnUpdate() =>
            Node.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, (float)Clock.RealTime * RadiansPerSecond);
    }
}
