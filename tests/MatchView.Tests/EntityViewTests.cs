using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView.Tests;

public sealed class EntityViewTests
{
    [Theory]
    [InlineData(Key.W, 0, 1, 0)]
    [InlineData(Key.Left, -1, 0, 100)]
    public void A_key_moves_the_hero_in_the_next_picture_whatever_the_lag(Key key, int x, int z, int lagMs)
    {
        using var match = new ShownMatch(new() { LagMs = lagMs }).Fighting();
        var view = match.ViewOf(match.Hero(0));
        var (start, way) = (view.Position, new Vector3(x, 0, z));

        match.Tree.Input.Press(key);
        match.Tree.Step(1f / 60);
        Assert.True(Vector3.Dot(view.Position - start, way) > 0.001f, $"It moved by {view.Position - start}.");
        match.Tree.Run(0.4f);

        Assert.True(Vector3.Dot(Vector3.Normalize(view.Position - start), way) > 0.99f && Vector3.Dot(view.Forward, way) > 0.9f);
    }

    [Fact]
    public void With_a_lag_every_tick_is_played_again_and_the_heroes_move_more_evenly_than_the_prediction()
    {
        using var match = new ShownMatch(new() { LagMs = 100 }, new QuickMatch { Autopilot = new FighterPilot() }).Fighting();
        var heroes = Enumerable.Range(1, 3).Select(match.Hero).ToArray();
        var (game, rerun) = (match.Runner.Game, match.Runner.Game.TicksRerun);
        List<Vector3[]> shown = [], predicted = [];

        for (var picture = 0; picture < 480; picture++)
        {
            match.Tree.Step(1f / 60);
            shown.Add([.. heroes.Select(hero => match.ViewOf(hero).Position)]);
            predicted.Add([.. heroes.Select(hero => game.Predicted.Get<Transform2D>(hero).Position.ToWorld())]);
        }

        static float LongestStep(List<Vector3[]> path) => path.Zip(path.Skip(1), (a, b) => a.Zip(b, Vector3.Distance).Max()).Max();
        Assert.InRange(game.TicksRerun - rerun, 480 * 4, 480 * 6);
        Assert.True(LongestStep(shown) < 0.6f * LongestStep(predicted), $"{LongestStep(shown)} against {LongestStep(predicted)}");
        Assert.All(shown.Zip(predicted), pair => Assert.True(pair.First.Zip(pair.Second, Vector3.Distance).Max() < 1.2f));
    }

    [Fact]
    public void Between_ticks_a_hero_moves_in_every_picture_of_a_fast_screen()
    {
        using var match = new ShownMatch().Fighting();
        var view = match.ViewOf(match.Hero(0));
        match.Tree.Input.Press(view.Position.X > 0 ? Key.A : Key.D);
        match.Tree.Run(0.3f);

        var steps = Enumerable.Range(0, 20).Select(_ =>
        {
            var before = view.Position;
            match.Tree.Step(1f / 144);
            return Vector3.Distance(before, view.Position);
        }).ToList();

        Assert.InRange(steps.Min() / steps.Max(), 0.9f, 1);
    }

    [Theory]
    [InlineData(1f / 60, 0)]
    [InlineData(1f / 8, 0)]
    [InlineData(1f / 8, 100)]
    public void No_swing_goes_unseen_however_slow_the_pictures(float step, int lagMs)
    {
        var piloted = new QuickMatch { Autopilot = new FighterPilot() };
        using var match = new ShownMatch(new() { Hero = "HERO_ZUVOD", LagMs = lagMs }, piloted).Fighting(waves: true);
        var swing = match.Resolve<AttackTemplates>().Make("ZUVOD_BASH").Require<AttackViewData>().StartParticles;
        var swings = 0;
        match.Runner.Game.TickVerified += frame =>
        {
            foreach (var attack in frame.With<Attack, View>()) swings += frame.Get<View>(attack).Name(frame) == "ZUVOD_BASH" ? 1 : 0;
        };

        match.RunUntil(() => swings >= 6, seconds: 60, step);

        // A wrong prediction may show a few swings too many.
        Assert.InRange(match.Effects.Count(effect => effect.Id == swing), swings, lagMs == 0 ? swings : swings + 3);
        Assert.DoesNotContain(match.Effects, effect => effect.Position == Vector3.Zero);
    }

    [Fact]
    public void What_a_match_leaps_over_to_catch_up_is_not_seen_all_at_once()
    {
        using var match = new ShownMatch().Fighting(waves: true);
        match.Tree.Run(10);
        var before = match.Tree.Running<ParticleEffectView>().ToHashSet();

        match.Effects.Clear();
        match.Runner.Game.Step(5 * Frame.TicksPerSecond);

        Assert.NotEmpty(match.Effects);
        var shown = match.Tree.Running<ParticleEffectView>().Except(before);
        Assert.DoesNotContain(shown, effect => !effect.Node.Require<Particles>().IsEndless);
    }

    [Fact]
    public void The_rim_warns_of_the_own_heros_low_health_alone_and_ends_with_the_hero()
    {
        using var match = new ShownMatch().Fighting();
        bool WarnsAfterHurting(int slot, float share)
        {
            match.Hurt(match.Hero(slot), (int)(MaxHealth(match, match.Hero(slot)) * share), by: match.Hero(2));
            match.Tree.Run(0.1f);
            return match.Hud.Danger.IsOn;
        }

        Assert.False(WarnsAfterHurting(slot: 1, .85f));
        Assert.False(WarnsAfterHurting(slot: 0, .5f));
        Assert.True(WarnsAfterHurting(slot: 0, .35f));
        Assert.False(WarnsAfterHurting(slot: 0, 1));
    }

    [Fact]
    public void A_hit_is_felt_and_a_defeated_hero_leaves_nothing_behind()
    {
        using var match = new ShownMatch().Fighting();
        var (hero, view) = (match.Hero(0), match.ViewOf(match.Hero(0)));
        var bar = match.Hud.CharacterHudsPool.Live.Select(widget => widget.HealthBar).First(
            health => health.CurrentValue == MaxHealth(match, hero));

        match.Hurt(hero, 100, by: match.Hero(1));
        match.Frame.Events.AlteredStateApplied(hero, eAlteredStateType.Burn, 5);
        match.Frame.Events.ShieldActivated(hero);
        match.Tree.Run(0.05f);
        Assert.True(bar.CurrentValue < MaxHealth(match, hero));
        Assert.Contains("DamageReceived", match.Sounds);

        var lastPlace = view.Position;
        match.Defeat(0, by: 1);
        match.Tree.Run(0.05f);

        Assert.True(view.IsGone);
        Assert.Contains((ParticleUtils.CHARACTER_DEATH, lastPlace), match.Effects);
        Assert.Equal((3, 3), (match.Hud.CharacterHudsPool.Live.Count, match.Hud.NameWidgetsPool.Live.Count));
        Assert.DoesNotContain(Playing(match), id => id.Contains("SHIELD_IDLE") || id.Contains("BURN"));
    }

    [Fact]
    public void Healing_in_many_small_steps_shows_one_effect_at_a_time_and_one_sum()
    {
        using var match = new ShownMatch().Fighting();
        match.Hurt(match.Hero(0), 300, by: match.Hero(1));

        for (var step = 0; step < 4; step++)
        {
            match.Frame.Events.EntityHealed(match.Hero(0), 5, match.Hero(0));
            match.Tree.Run(0.05f);
        }

        Assert.Single(match.Effects, effect => effect.Id == ParticleUtils.HEAL);
        Assert.Equal("+20", Assert.Single(match.Hud.HealingWidgetsPool.Live).Label.Text);
    }

    [Fact]
    public void A_number_shows_only_what_the_player_has_dealt()
    {
        using var match = new ShownMatch().Fighting();
        match.Frame.SetEnabled<AutoAttackSystem>(false);

        match.Hurt(match.Hero(0), 100, by: match.Hero(1));
        match.Hurt(match.Hero(1), 9999, by: match.Hero(0));
        match.Tree.Run(0.05f);

        Assert.Single(match.Hud.DamageWidgetsPool.Live);
    }

    [Fact]
    public void An_altered_state_that_was_only_predicted_does_not_stay()
    {
        using var match = new ShownMatch(new() { LagMs = 100 }).Fighting();
        var hero = match.Hero(0);

        match.Runner.Game.Predicted.Events.AlteredStateApplied(hero, eAlteredStateType.Frozen, 5);
        match.Runner.Game.Predicted.Events.AlteredStateApplied(hero, eAlteredStateType.Frozen, 6);
        match.Tree.Run(0.05f);

        Assert.Single(match.Effects, effect => effect.Id == "ALTERED_STATE_FROZEN");
        Assert.DoesNotContain("ALTERED_STATE_FROZEN", Playing(match));
    }

    [Fact]
    public void An_altered_state_whose_end_was_only_predicted_is_still_shown()
    {
        using var match = new ShownMatch(new() { LagMs = 100 }).Fighting();
        var (hero, other) = (match.Hero(0), match.Hero(1));
        match.Frame.Get<AlteredStatesController>(hero).Apply(match.Frame, other, other, hero, eAlteredStateType.Cold, 5);
        match.Tree.Run(0.05f);

        match.Runner.Game.Predicted.Events.AlteredStateDeapplied(hero, eAlteredStateType.Cold);
        match.Tree.Run(0.3f);

        Assert.Single(Playing(match), "ALTERED_STATE_COLD");
    }

    [Fact]
    public void The_souls_of_a_defeat_fly_once_however_often_they_are_predicted()
    {
        using var match = new ShownMatch(new() { LagMs = 100 }).Fighting();
        var (hero, rival) = (match.Hero(0), match.Hero(1));
        match.Frame.SetEnabled<AutoAttackSystem>(false);

        var before = Purse();
        match.Runner.Game.Predicted.Events.EntityDefeatedProducedCurrency(rival, hero, default, 6, eGameplayCurrencyType.SOULS);
        match.Hurt(rival, 9999, by: hero);
        match.Tree.Step(1f / 60);

        var flying = match.Tree.Running<ParticleEffectMagnetView>().Sum(soul => soul.Amount);
        Assert.NotEqual(0, flying);
        Assert.Equal(Purse() - before, flying);

        int Purse() => match.Frame.Get<CharacterCurrencies>(hero).GetAmount(eGameplayCurrencyType.SOULS);
    }

    [Fact]
    public void A_relic_that_gives_a_shield_brings_the_counter_of_its_charges()
    {
        using var match = new ShownMatch().Fighting();
        var counter = match.Hud.CharacterHudsPool.Live.Single(bars => bars.Follow.Target == match.ViewOf(match.Hero(0))).CounterBarWidget;
        Assert.False(counter.Node.Active);

        ShopUseCases.AddRelic(match.Frame, "RELIC_005", match.Hero(0));
        match.RunUntil(() => counter.Node.Active, seconds: 2);

        Assert.Equal(2, counter.SeparatorsPool.Widgets.Count);
    }

    [Fact]
    public void Most_pictures_of_a_crowded_fight_allocate_nothing()
    {
        var crowded = new QuickMatch { Autopilot = new FighterPilot(), Rules = config => new CrowdRules(config) };
        using var match = new ShownMatch(match: crowded).Fighting();

        // After this time, memory is only allocated for new foes, and when a pool or a list grows. Shots and hits allocate nothing.
        match.Tree.Run(24, step: 1f / 20);
        var (hits, births, pictures, clean) = (0, 0, 0, 0);
        match.Runner.Game.Events.Subscribe<EventAttackImpact>(_ => hits++);
        match.Runner.Game.Events.Subscribe<EventEnemySpawned>(_ => births++);
        for (var i = 0; i < 900; i++)
        {
            var (born, allocated) = (births, GC.GetAllocatedBytesForCurrentThread());
            match.Tree.Step(1f / 60);
            if (births > born) continue;

            pictures++;
            if (GC.GetAllocatedBytesForCurrentThread() == allocated) clean++;
        }

        Assert.InRange(hits, 60, int.MaxValue);
        Assert.InRange(pictures, 600, 900);
        Assert.InRange(clean, pictures * 9 / 10, pictures);
    }

    [Fact]
    public void Views_and_bars_keep_step_with_a_crowd_that_falls_and_is_replaced()
    {
        var crowd = new QuickMatch { Autopilot = new FighterPilot(), Rules = config => new CrowdRules(config) };
        using var match = new ShownMatch(new() { LagMs = 100 }, crowd).Fighting();

        match.RunUntil(() => match.Effects.Count(effect => effect.Id == ParticleUtils.ENEMY_DEATH) >= 5, seconds: 60, step: 0.05f);

        var foes = match.Tree.Running<EnemyEntityView>();
        Assert.InRange(foes.Count, CrowdRules.Size - 10, CrowdRules.Size + 4);
        Assert.InRange(match.Hud.EnemyHealthBarWidgetsPool.Live.Count, foes.Count - 4, foes.Count);
        var present = match.Runner.Game.Predicted;
        Assert.Equal(present.Count<Attack>() - present.Count<Enemy>(), match.Tree.Running<AttackViewData>().Count);
    }

    [Fact]
    public void An_enemy_without_a_template_gets_a_placeholder()
    {
        using var match = new ShownMatch { ExpectedProblems = ["'Match'"] }.Fighting();
        var foe = Enemy.Create(match.Frame, match.Frame.FindPrototype(Enemy.PrototypeFolder, "Drip")!);
        match.Frame.Get<Enemy>(foe).AI = default;
        match.Frame.Get<View>(foe).Prototype = AssetRef<EntityPrototype>.Static("Maps/Match");
        match.Frame.Get<Transform2D>(foe).Position = new(3, 4);

        match.Tree.Run(0.05f);

        Assert.Equal(new Vector3(3, 0, 4), match.ViewOf(foe).Position);
    }

    static float MaxHealth(ShownMatch match, EntityRef hero) =>
        StatusStatsHelper.GetMaxValue(match.Frame, hero, EStatusStatType.Health).ToFloat();

    static IEnumerable<string> Playing(ShownMatch match) => match.Tree.Running<ParticleEffectView>().Select(effect => effect.ParticleType);
}
