using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;
using static Gorvash.Look.Palette;
using static Gorvash.MatchView.Emitters;

namespace Gorvash.MatchView;

/// Foes' visuals by skin suffix, each with an `EnemyVisualData` at its root.
sealed class EnemyTemplates : Catalogue<Node>
{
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
        var air = new Particles([.. arrival, .. AirAround(foe)]) { PlaysAtOnce = true };
        var visual = new Node(foe.Name) { data, data.EnemyAnimations, new Shadow(foe.Radius), air, toy };
        visual.Add(data.ParticlesSpawnPosition);
        visual.Add(data.Shield);
        visual.LocalScale = new Vector3(1.1f);
        return visual;
    }

    static Node Bubble(FoeToy foe)
    {
        var bubble = new Node("Shield") { Active = false, LocalPosition = new Vector3(0, foe.Height / 2, 0) };
        bubble.Add(new Halo(foe.Height * 0.72f, Sky.WithAlpha(0.6f)) { Motif = Motif.Bubble, Solid = 0.4f, Lift = 1 });
        return bubble;
    }

    /// What a foe gives off for as long as it lives. The Sleet's ring is as wide as its chill reaches.
    static Emitter[] AirAround(FoeToy foe) => foe.Name switch
    {
        "Sleet" =>
        [
            Underfoot(Motif.Disc, Ice.WithAlpha(0.2f), 1.55f),
            Underfoot(Motif.Ring, Ice.WithAlpha(0.75f), 1.6f),
            Rising(Motif.Flake, Ice, 4, 0.16f) with { Radius = (0.5f, 1.4f), Height = 1, Rise = -1 },
        ],
        "Wick" => [Wake(Motif.Flame, Fire, 7, 0.14f) with { Height = 1.3f }],
        "Skitter" => [Wake(Motif.Puff, Dust, 9, 0.16f) with { Height = 0.1f }],
        "Piggy" =>
        [
            Underfoot(Motif.Soft, Gold.WithAlpha(0.7f), 1.2f) with { Solid = 0.2f },
            Rising(Motif.Spark, Gold, 5, 0.2f),
        ],
        "Kiln" =>
        [
            Underfoot(Motif.Ring, Coral.WithAlpha(0.7f), 1.4f),
            Wake(Motif.Puff, Smoke, 4, 0.42f) with { Height = 3, Life = (0.8f, 1.1f), Rise = (0.9f, 1.4f), Growth = Swell },
        ],
        _ => [],
    };
}
