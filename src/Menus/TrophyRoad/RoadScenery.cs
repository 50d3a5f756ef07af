using System.Numerics;

namespace Gorvash.Menus;

/// <summary>The background: a garden path under the stars. Like the road, the horizon is placed relative to the window's middle.</summary>
static class RoadScenery
{
    /// <summary>Distance of the horizon below the middle of the window.</summary>
    const float Horizon = 136;

    public static Node Build() => new Node("Garden") {
        new Curtain(),
        Pictures.Stretched("road_sky",
            Place.Between(0, .5f, 1, 1) with { SizeDelta = new(0, Horizon), Position = new(0, -Horizon / 2) }, 480),
        Tiled("road_stars", Place.Top(420)).With(new CanvasGroup(), new Swaying(4) { Dim = .3f }),
        Pictures.Stretched("road_floor",
            Place.Between(0, 0, 1, .5f) with { SizeDelta = new(0, -Horizon), Position = new(0, -Horizon / 2) }, 1280),
        Tiled("road_hedge", Place.Between(0, .5f, 1, .5f).Moved(0, 40 - Horizon) with { SizeDelta = new(0, 90) }),
        Pictures.Named("road_garland", Place.TopRight(420, 150)),
        Lantern(right: 288, top: 108, size: 164, phase: .1f),
        Lantern(right: 166, top: 162, size: 200, phase: .4f),
        Lantern(right: 52, top: 170, size: 164, phase: .7f),
        Pictures.Named("road_bush", Place.BottomLeft(420, 130).Moved(-120, -16)),
        Mirrored(Pictures.Named("road_bush", Place.BottomRight(420, 130).Pivoted(0, 0))),
    };

    /// <summary>Repeats a picture over the place.</summary>
    public static Node Tiled(string picture, Place place) =>
        new(picture, place) { new Image { TileOffset = Vector2.Zero }, new IconWidget(picture) };

    static Node Lantern(float right, float top, float size, float phase) =>
        Pictures.Named("lobby_lantern", Place.TopRight(size, size).Pivoted(.5f, .5f).Inset(right, top))
            .With(new Swaying(3.2f) { Swell = .03f, Phase = phase });

    static Node Mirrored(Node node)
    {
        node.LocalScale = new Vector3(-1, 1, 1);
        return node;
    }
}
