using System.Numerics;

namespace Gorvash.Menus;

/// <summary>The lobby's background, a courtyard at dusk. Sky and floor reach to the edges of a window of any size.</summary>
static class LobbyScenery
{
    /// <summary>Distance of the horizon below the middle of the window.</summary>
    const float Horizon = 100;

    /// <summary>
    /// The friends' podiums on the stage, in the order in which they are taken. The toys on them have the size `FriendSize`.
    /// </summary>
    public static readonly Place[] FriendPodiums =
        [Place.At(1222, 680, 288, 112), Place.At(418, 680, 288, 112), Place.At(160, 672, 260, 100)];

    public const float FriendSize = 360;

    /// <summary>The tint of a podium that nobody stands on.</summary>
    public static readonly Colour Dusk = Colour.Rgb(0xA694C8);

    static readonly UIEmitter Fireflies = new("particle_glow")
    {
        Burst = 16, Rate = 5, Life = (4, 7), FillsArea = true, Speed = (4, 16), Size = (10, 26), Glow = .6f,
        Growth = new((0, 0), (.2f, 1), (.7f, 1), (1, 0)), Colours = Theme.Cream,
    };

    public static Node Build() => new Node("Courtyard") {
        new Curtain(),
        Pictures.Stretched("lobby_sky",
            Place.Between(0, .5f, 1, 1) with { SizeDelta = new(0, Horizon + 2), Position = new(0, -Horizon / 2 - 1) }, 480),
        Pictures.Named("lobby_moon", Place.Centre(600, 600).Moved(0, 140)),
        Pictures.Stretched("lobby_floor",
            Place.Between(0, 0, 1, .5f) with { SizeDelta = new(0, -Horizon), Position = new(0, -Horizon / 2) }, 1280),
        Side(1),
        Side(-1),
        new Node("Fireflies", Place.Between(0, .35f, 1, 1)) { new UIParticles(Fireflies) { PlaysAtOnce = true } },
    };

    /// <summary>Builds an unlit toy on a podium, for a place that no friend has taken.</summary>
    public static Node Vacancy(Place podium)
    {
        var node = Portraits.OnPodium(podium, FriendSize).With(new Unlit());
        node.Require<Image>().Colour = Dusk;
        node.GetInChildren<LiveImage>()!.Colour = Colour.Rgb(0xB4AEC0);
        return node;
    }

    /// <summary>Builds the left half of the courtyard if `facing` is 1, and its mirror image if it is -1.</summary>
    static Node Side(float facing)
    {
        var side = new Node("Side", Place.Centre(0, 0)) {
            Pictures.Stretched("lobby_arcade", Place.Centre(1280, 530).Moved(-640, 75), 1280),
            Lantern(-850, 186, 164, phase: .1f * facing),
            Lantern(-720, 160, 200, phase: .4f * facing),
            Lantern(-576, 200, 164, phase: .7f * facing),
        };
        side.LocalScale = new Vector3(facing, 1, 1);
        return side;
    }

    static Node Lantern(float x, float y, float size, float phase) =>
        Pictures.Named("lobby_lantern", Place.Centre(size, size).Moved(x, y)).With(new Swaying(3.2f) { Swell = .03f, Phase = phase });

    sealed class Unlit : Component
    {
        protected override void OnEnabled() => Node.Require<HeroPicture>().Show(null, ToyMood.Unlit);
    }
}
