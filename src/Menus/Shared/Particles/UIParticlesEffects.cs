using Gorvash.Engine.World;

namespace Gorvash.Menus;

/// <summary>The effects that screens can play, by name. Every currency has a burst and a flight, and so have trophies, as "CUPS".</summary>
static class UIParticlesEffects
{
    public const string Explosion = "_EXPLOSION", ToTarget = "_TO_TARGET", Sparks = "SPARKS";
    public const float FlightSeconds = .7f;

    public static readonly Dictionary<string, UIEmitter[]> All = [];

    static UIParticlesEffects()
    {
        foreach (var resource in Enum.GetValues<eResource>()) Add($"{resource}", resource.Look().Icon, resource.Look().Colour);
        Add("CUPS", "currency_trophy", Theme.Coins);
        All[Sparks] = Shower();
    }

    /// <summary>Sparks for the press of a button that starts something big.</summary>
    public static UIEmitter ClickSparks => new("particle_spark")
    {
        Burst = 18, Life = (.25f, .45f), Radius = (60, 160), Speed = (500, 1000), Drag = 5, Size = (24, 52), Spin = (-300, 300),
        Colours = Gradient.Fading(Theme.Cream),
    };

    static void Add(string name, string picture, Colour colour)
    {
        All[name + Explosion] = Burst(picture, colour);
        All[name + ToTarget] = Flight(picture, colour);
    }

    static UIEmitter[] Burst(string picture, Colour colour) =>
    [
        new("particle_ring") { Burst = 1, Life = .35f, Size = 300, Growth = new((0, .2f), (1, 1)), Colours = Gradient.Fading(colour, 0) },
        new("particle_spark")
        {
            Burst = 14, Life = (.3f, .6f), Speed = (400, 900), Drag = 5, Size = (20, 44), Spin = (-300, 300),
            Colours = Gradient.Fading(Theme.Cream),
        },
        new(picture)
        {
            Burst = 9, Life = (.55f, .8f), Spread = 130, Speed = (450, 850), Gravity = 2200, Size = (44, 64), Spin = (-360, 360),
            Colours = Gradient.Fading(Colour.White, .7f),
        },
    ];

    /// <summary>Sparks that spread widely enough to surround a hero.</summary>
    static UIEmitter[] Shower() =>
    [
        new("particle_ring")
        {
            Burst = 1, Life = .5f, Size = 760, Growth = new((0, .3f), (1, 1)), Colours = Gradient.Fading(Theme.Coins, 0),
        },
        new("particle_spark")
        {
            Burst = 36, Life = (.7f, 1.3f), Radius = (90, 170), Speed = (400, 1100), Drag = 3.5f, Gravity = -220, Size = (32, 76),
            Spin = (-200, 200), Colours = Gradient.Fading(Theme.Gilded.Top, .6f),
        },
    ];

    /// <summary>Icons that spread out as they fly, and are together again when they arrive.</summary>
    static UIEmitter[] Flight(string picture, Colour colour) =>
    [
        new("particle_spark") { Rate = 50, Life = .3f, Radius = (0, 40), Size = (16, 32), Colours = Gradient.Fading(colour, .2f) },
        new(picture)
        {
            Burst = 8, Life = FlightSeconds + .05f, Follows = true, Radius = (50, 130), Size = (56, 72), Turn = (-25, 25),
            Scatter = new((0, 0), (.25f, 1), (.6f, .85f), (1, 0)), Growth = new((0, .4f), (.2f, 1), (1, .75f)),
        },
    ];
}
