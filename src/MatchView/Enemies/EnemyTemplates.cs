using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;
using static Gorvash.Look.Emitters;
using static Gorvash.Look.Palette;

namespace Gorvash.MatchView;

/// <summary>Foes' visuals by skin suffix, each with an `EnemyVisualData` at its root.</summary>
sealed class EnemyTemplates : Catalogue<Node>
{
    const float Scale = 1.1f;

    public EnemyTemplates() : base("enemy visual", () => Visual(FoeToy.All[0]))
    {
        foreach (var foe in FoeToy.All) Add(foe.Name, () => Visual(foe));
    }

    static Node Visual(FoeToy foe)
    {
        var toy = foe.Create();
        var data = new EnemyVisualData
        {
            TopWidgetOffset = Overhead.Above(foe.Height),
            EnemyAnimations = new EnemyAnimations(toy.Require<FoePuppet>()),
            EntityShaker = toy.Add(EntityShaker.ForToys()),
            ParticlesSpawnPosition = new Node("Middle") { LocalPosition = new Vector3(0, foe.Height / 2, 0) },
            Shield = Bubble(foe),
            DeathParticles = FoeEffects.DeathOf(foe),
        };
        Emitter[] arrival = [Wave(Smoke, foe.Radius * 2.4f, 0.5f), Puffs(Smoke, 5, 2.5f, 0.3f)];
        var air = new Particles([.. arrival, .. foe.Air]) { PlaysAtOnce = true };
        var visual = new Node(foe.Name) { data, data.EnemyAnimations, new Shadow(foe.Radius), air, toy };
        visual.Add(new Bulk(foe.Radius * Scale, foe.Height * Scale));
        visual.Add(data.ParticlesSpawnPosition);
        visual.Add(data.Shield);
        visual.LocalScale = new Vector3(Scale);
        return visual;
    }

    static Node Bubble(FoeToy foe)
    {
        var bubble = new Node("Shield") { Active = false, LocalPosition = new Vector3(0, foe.Height / 2, 0) };
        bubble.Add(new Halo(foe.Height * 0.72f, Sky.WithAlpha(0.6f)) { Motif = Motif.Bubble, Solid = 0.4f, Lift = 1 });
        return bubble;
    }
}

/// <summary>The effects of foes' deaths, and of hits that a shield stops.</summary>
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
