using System.Numerics;
using Autofac;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.World;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView.Tests.Looks;

/// <summary>The drawing alone under load, without a match: four heroes who never stop attacking, and fifty foes, all in sight.</summary>
sealed class Throng() : RehearsalSample("throng", 3.3f)
{
    private protected override void Cast(Rehearsal stage)
    {
        foreach (var (i, who) in new[] { 0, 2, 3, 8 }.Index())
        {
            var hero = stage.Hero(HeroToy.All[who], 0, 0, 0, local: i == 0);
            hero.Node.Add(new Circling(4.6f + i % 2, 3.5f, i * MathF.PI / 2));
            hero.CharacterAnimations.SetSpeed(3.5f);
            Every(who == 2 ? 0.8f : 0.25f, hero.Node, () => stage.Attack(hero, HeroAttacks.Of(HeroToy.All[who]).Sample, hostile: i > 0));
        }
        for (int i = 0; i < 50; i++)
        {
            var foe = stage.Foe(FoeToy.All[i % FoeToy.All.Count], 0, 0, 0);
            foe.Node.Add(new Circling(1.6f + i * 0.145f, i % 2 == 0 ? 1.8f : -1.8f, i * 2.4f));
            Every(5, foe.Node, () =>
            {
                foe.EntityShaker.Shake();
                foe.EntityHighlightEffect.HighlightPingPong(eEntityHightlightState.Damage);
                stage.Effects.SpawnAt(ParticleUtils.ENEMY_DEATH, foe.Node.Position).Play();
            }, i * 0.1f);
        }
    }

    /// <summary>Moves its node on an oval around the middle of the arena.</summary>
    sealed class Circling(float radius, float speed, float start) : Component
    {
        protected override void OnUpdate()
        {
            var (sin, cos) = MathF.SinCos(start + (float)Clock.Time * speed / radius);
            Node.Position = new Vector3(cos * 1.15f, 0, sin * 0.68f + 0.1f) * radius;
            Node.Yaw = MathF.Atan2(-sin * 1.15f * speed, cos * 0.68f * speed) / Sums.Degree;
        }
    }
}
