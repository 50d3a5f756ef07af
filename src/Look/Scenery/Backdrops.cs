using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

public static class Backdrops
{
    /// <summary>The background of menus: violet, with faint pairs of eyes that drift by.</summary>
    public static Node Violet() => new Node("Backdrop") {
        new Curtain(),
        new Image { Stretches = true },
        new IconWidget("backdrop") { MaxPixels = 960 },
        Eyes(),
    };

    /// <summary>Only the drifting eyes, for a panel that has its own background colour.</summary>
    public static Node Eyes() => new("Eyes") { RowsOfEyes(shift: 0), RowsOfEyes(shift: .5f) };

    /// <summary>Rays of light behind something special. They turn slowly about the place's pivot.</summary>
    public static Node Rays(Place place, Colour? colour = null) =>
        new("Rays", place) { new Image(null, colour ?? Theme.Coins), new IconWidget("rays") { MaxPixels = 1000 }, new Turning() };

    static Node RowsOfEyes(float shift) => new("Rows") {
        new Image(null, new Colour(1, 1, 1, .035f)) { TileGap = new Vector2(108, 268), TileOffset = new Vector2(shift) },
        new IconWidget("eyes"),
        new ParallaxEffect(new Vector2(.05f, -.02f)),
    };

    sealed class Turning : Component
    {
        const float RadiansPerSecond = -.06f;

        protected override void OnUpdate() =>
            Node.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, (float)Clock.RealTime * RadiansPerSecond);
    }
}
