using Gorvash.Engine.World;
using Gorvash.Look;
using static Gorvash.Look.Palette;
using static Gorvash.MatchView.Emitters;

namespace Gorvash.MatchView;

/// How foes end, what their blows leave, and what a booster does when it is taken.
static class FoeEffects
{
    public const string ShieldHit = "ENEMY_SHIELD_HIT";

    public static string DeathOf(FoeToy foe) => $"{ParticleUtils.ENEMY_DEATH}_{foe.Name}";

    public static IEnumerable<ParticleSetup> All() =>
    [
        .. FoeToy.All.Select(foe => Effect(DeathOf(foe), 2, End(foe))),
        .. BoosterToy.All.Select(booster => Effect($"{booster.Name}_PICKED", 1, Picked(booster))),
        Effect(ShieldHit, 2, Sparks(Ice, 6, 6) with { Height = 0.7f, Radius = 0.6f }, Star(Sky, 0.55f) with { Height = 0.7f }),
    ];

    static ParticleSetup Effect(string id, int stock, params Emitter[] emitters) =>
        new(id, () => new ParticleEffectView().With(emitters), stock);

    static Emitter[] End(FoeToy foe) => foe.Name switch
    {
        // Its body stays for the burst.
        "Drip" => [],
        "Mite" => [Thrown(foe, 6), Bits(Motif.Disc, foe, 3)],
        "Skitter" => [Thrown(foe, 8), Stain(Ink.WithAlpha(0.4f), 0.6f, 2.5f), Bits(Motif.Drop, foe, 6)],
        "Thimble" => [Thrown(foe, 7), Bits(Motif.Spark, foe, 8)],
        "Sleet" => [Stain(Ice.WithAlpha(0.6f), 0.9f, 2.5f), Bits(Motif.Flake, foe, 12), Sparks(Ice, 8, 7) with { Height = 1 }],
        "Wick" =>
            [Thrown(foe, 4), Stain(Cream.WithAlpha(0.6f), 0.5f, 2.5f), Puffs(Smoke, 4, 0.6f, 0.3f) with { Height = 1.2f, Rise = (3, 5) }],
        "Puffcap" => [Puffs(foe.Colour, 8, 4, 0.45f) with { Height = 0.7f }, Bits(Motif.Bubble, foe, 8)],
        "Piggy" =>
            [Wave(Gold, 2.2f, 0.5f), Light(Gold, 3, 0.5f), Shards(6, 3), Bits(Motif.Disc, foe, 22) with { Rise = (5, 9), Life = 0.9f }],
        "Crock" => [Wave(Dust, 2), Puffs(foe.Colour, 7, 5, 0.5f), Thrown(foe, 3), Shards(9, 3.5f)],
        "Kiln" =>
        [
            Stain(Ink.WithAlpha(0.45f), 1.9f, 6), Wave(Fire, 4, 0.6f), Light(Fire, 6, 0.8f), Puffs(Smoke, 12, 8, 0.8f),
            Puffs(Fire, 8, 5, 0.7f) with { Height = 1 }, Shards(18, 5),
            Bits(Motif.Flame, foe, 12) with { Colours = Fire, Size = (0.25f, 0.4f) },
            Star(Gold, 1.8f, 0.3f) with { Height = 1.2f },
        ],
        "Lobber" => [Thrown(foe, 5), Shards(4, 2.6f), Bits(Motif.Disc, foe, 5)],
        _ => [Thrown(foe, 5), Shards(5, 2.6f)],
    };

    /// The empty toy is knocked over and away.
    static Emitter Thrown(FoeToy foe, float rise) => new()
    {
        Burst = 1, Life = 0.5f, Speed = (1, 2), Rise = rise, Gravity = 20, Model = foe.Model, Size = 1,
        Growth = new((0, 1), (0.5f, 0.75f), (1, 0)), Spin = (400, 700),
    };

    static Emitter Bits(Motif motif, FoeToy foe, int count) => Scatter(motif, foe.Colour, count, 3.5f) with { Height = foe.Height / 2 };

    static Emitter[] Picked(BoosterToy booster) =>
    [
        Wave(booster.Colour, 2.4f, 0.5f),
        Light(booster.Colour, 3.5f, 0.6f),
        Scatter(booster.Motif, booster.Colour, 12, 4.5f) with { Height = 1, Size = (0.22f, 0.34f), Spin = 0 },
        new()
        {
            Burst = 1, Life = 0.6f, Height = 1.6f, Rise = 5, Drag = 3, Model = booster.Model, Size = 1.4f, Growth = Pop, Spin = 240,
        },
    ];
}
