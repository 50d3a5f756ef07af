using System.Numerics;
using Autofac;
using Gorvash.Engine;
using Gorvash.Sim;

namespace Gorvash.MatchView.Tests.Looks;

public sealed class ParticleEffectsTests : LooksFixture
{
    [Fact]
    public void An_effect_waits_until_it_is_played_and_goes_back_by_itself_unless_it_loops()
    {
        var waiting = Effects.Spawn(ParticleUtils.ENEMY_DEATH);
        var once = Effects.Spawn(ParticleUtils.ENEMY_DEATH);
        var looping = Effects.Spawn(ParticleUtils.ToAlteredState(eAlteredStateType.Burn));
        once.Play();
        looping.Play();

        Tree.Run(5);

        Assert.Equal((true, false), (waiting.IsSpawned, waiting.IsPlaying));
        Assert.True(looping.IsPlaying);
        Assert.Same(once, Effects.Spawn(ParticleUtils.ENEMY_DEATH));
    }

    [Fact]
    public void An_effect_outlives_its_hero_and_comes_back_without_its_old_pose_or_target()
    {
        var hero = Hero();
        (hero.Node.Yaw, hero.Node.Position) = (70, new Vector3(1, 0, 1));
        string id = hero.ParticlesShieldIdle;
        var shield = Effects.SpawnAsChild(id, hero.Node);
        shield.Node.LocalScale = new Vector3(3);
        shield.Play();
        hero.Node.Position = new Vector3(4, 0, 2);
        Tree.Step(0.01f);
        Assert.Equal(hero.Node.Position, shield.Node.Position);

        hero.Node.Destroy();
        Tree.Step(0.01f);
        Assert.False(shield.IsSpawned);
        shield.Stop();

        Assert.Same(shield, Effects.Spawn(id));
        shield.Play();
        Tree.Run(0.1f);
        Assert.True(shield.IsPlaying);
        Assert.Equal(Matrix4x4.Identity, shield.Node.WorldMatrix);
    }

    [Fact]
    public void An_unknown_id_is_logged_and_shown_by_the_default_effect()
    {
        using var log = Log.Capture();
        var view = Effects.Spawn("GLITTER");
        view.Play();
        Tree.Run(2);

        Assert.Collection(log.Lines,
            line => Assert.Contains("Particle GLITTER not found!! Changed particle for default.", line),
            line => Assert.Contains("Particle GLITTER not found!! Despawn at default.", line));
        Assert.Same(view, Effects.Spawn("TINSEL"));
    }

    [Fact]
    public void Every_soul_arrives_once_also_when_its_target_is_gone()
    {
        List<double> arrived = [];
        Scene.Scope.Resolve<GameplayParticleEffectEventsListener>().Arrived += view => arrived.Add(((ParticleEffectAmountView)view).Amount);
        Node target = Scene.Add(new Node("Hero")), doomed = Scene.Add(new Node("Doomed"));
        foreach (var (amount, far, to) in new[] { (1, 2, target), (2, 9, target), (3, 5, target), (4, 50, doomed) })
        {
            var soul = (ParticleEffectMagnetView)Effects.SpawnAt(ParticleUtils.ENEMY_SOUL_BLUE, new Vector3(far, 0, 0));
            soul.SetAmount(amount);
            soul.Play();
            soul.StartFollow(to);
        }

        doomed.Destroy();
        for (int i = 0; i < 120; i++) Effects.Tick(1 / 60f);

        Assert.Equal([4, 1, 3, 2], arrived);
    }

    [Fact]
    public void A_soul_that_is_near_its_hero_shrinks_on_the_way_and_not_all_at_once()
    {
        var soul = (ParticleEffectMagnetView)Effects.SpawnAt(ParticleUtils.ENEMY_SOUL_BLUE, new Vector3(0.8f, 0, 0));
        soul.Play();
        soul.StartFollow(Scene.Add(new Node("Hero")));

        Effects.Tick(1 / 60f);

        Assert.InRange(soul.Node.LocalScale.X, 0.65f, 0.8f);
    }

    [Theory]
    [InlineData(4, ParticleUtils.ENEMY_SOUL_BLUE)]
    [InlineData(5, ParticleUtils.ENEMY_SOUL_GREEN)]
    [InlineData(49, ParticleUtils.ENEMY_SOUL_PURPLE)]
    [InlineData(50, ParticleUtils.ENEMY_SOUL_GOLD)]
    public void An_amount_at_a_threshold_takes_the_next_colour(int amount, string id) =>
        Assert.Equal(id, new ParticleEffectSoulSettings().GetSoulType(amount));

    [Fact]
    public void Broken_settings_are_logged_and_stop_nothing()
    {
        using var log = Log.Capture();
        var good = new ParticleSetup("A", () => new ParticleEffectView().With());
        var effects = new ParticlesEffectsService(Scene, new([good, good, new("B", null)], null));

        effects.Initialize(new GameplayParticleEffectEventsListener(effects));

        Assert.Equal(3, log.Lines.Count);
        Assert.True(effects.Spawn("B").IsSpawned);
    }
}
