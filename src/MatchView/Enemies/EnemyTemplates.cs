using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// Foes' visuals by skin suffix, each with an `EnemyVisualData` at its root.
public sealed class EnemyTemplates : Catalogue<Node>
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
            EnemyAnimations = new EnemyAnimations(toy.Require<FoePuppet>().Animator),
            EntityShaker = toy.Add(EntityShaker.ForToys()),
            ParticlesSpawnPosition = new Node("Middle") { LocalPosition = new Vector3(0, foe.Height / 2, 0) },
        };
        var arrival = new Particles(Emitters.Puffs(Palette.Smoke, 5, 2.5f, 0.3f)) { PlaysAtOnce = true };
        var visual = new Node(foe.Name) { data, data.EnemyAnimations, new Shadow(foe.Radius), arrival, toy, data.ParticlesSpawnPosition };
        visual.LocalScale = new Vector3(1.1f);
        return visual;
    }
}
