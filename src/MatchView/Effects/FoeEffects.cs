using Gorvash.Engine.World;
using Gorvash.Look;
using static Gorvash.Look.Palette;
using static Gorvash.Look.Emitters;

namespace Gorvash.MatchView;

/// How foes end, what their blows leave, and what a booster does when it is taken.
static class FoeEffects
{
    public const string ShieldHit = "ENEMY_SHIELD_HIT";

    public static string DeathOf(FoeToy foe) => $"{ParticleUtils.ENEMY_DEATH}_{foe.Name}";

    public static IEnumerable<ParticleSetup> All() =>
    [
        .. FoeToy.All.Select(foe => Effect(DeathOf(foe), 2, foe.End(foe))),
        .. BoosterToy.All.Select(booster => Effect($"{booster.Name}_PICKED", 1, Picked(booster))),
        Effect(ShieldHit, 2, Sparks(Ice, 6, 6) with { Height = 0.7f, Radius = 0.6f }, Star(Sky, 0.55f) with { Height = 0.7f }),
    ];

    static ParticleSetup Effect(string id, int stock, params Emitter[] emitters) =>
        new(id, () => new ParticleEffectView().With(emitters), stock);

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
