using Gorvash.Engine.World;
using Gorvash.Look;
using static Gorvash.Look.Palette;
using static Gorvash.Look.Emitters;

namespace Gorvash.MatchView;

/// How foes end, and what shows when a shield saves one.
static class FoeEffects
{
    public const string ShieldHit = "ENEMY_SHIELD_HIT";

    public static string DeathOf(FoeToy foe) => $"{ParticleUtils.ENEMY_DEATH}_{foe.Name}";

    public static IEnumerable<ParticleSetup> All() =>
    [
        .. FoeToy.All.Select(foe => Effect(DeathOf(foe), 2, foe.End(foe))),
        Effect(ShieldHit, 2, Sparks(Ice, 6, 6) with { Height = 0.7f, Radius = 0.6f }, Star(Sky, 0.55f) with { Height = 0.7f }),
    ];

    static ParticleSetup Effect(string id, int stock, params Emitter[] emitters) =>
        new(id, () => new ParticleEffectView().With(emitters), stock);
}
