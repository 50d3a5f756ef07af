using System.Numerics;
using Gorvash.Lockstep;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView.Tests;

public class FoeViewTests
{
    /// <summary>A missing toy, attack look or effect is logged, and `ShownMatch` fails on anything logged as a problem.</summary>
    [Fact]
    public void Every_foe_is_shown_from_its_arrival_through_its_blows_to_its_end()
    {
        using var match = new ShownMatch(new() { LagMs = 50 }).Fighting();
        match.Frame.SetEnabled<AutoAttackSystem>(false);
        string[] kinds = [.. QuickMatch.Content.Data.enemies.Keys];
        EntityRef[] foes = [.. kinds.Select(kind => Spawn(match, kind))];

        string[] blasts = ["DRIP_BURST_END", "CROCK_SLAM_END", "LOBBER_POT_END", "KILN_COAL_END"];
        match.RunUntil(() => !blasts.Except(match.Effects.Select(effect => effect.Id)).Any(), seconds: 20, step: 0.05f);
        foreach (var foe in foes) match.Hurt(foe, 9999, match.Hero(0));
        match.Tree.Run(0.3f);

        Assert.Empty(kinds.Select(kind => $"ENEMY_DEATH_{kind}").Except(match.Effects.Select(effect => effect.Id)));
        Assert.Empty(match.Tree.Running<EnemyEntityView>());
    }

    [Fact]
    public void A_foe_that_fell_frozen_hands_on_a_view_that_moves_but_no_effect()
    {
        using var match = new ShownMatch().Fighting();
        match.Frame.SetEnabled<AutoAttackSystem>(false);
        var first = Spawn(match, "Crock");
        match.Frame.Get<AlteredStatesController>(first).Apply(match.Frame, first, first, first, eAlteredStateType.Frozen, 10);
        match.Tree.Run(0.1f);
        var view = match.ViewOf(first);
        Assert.Equal(0, view.GetInChildren<FoePuppet>()!.Animator.Speed);

        Assert.True(match.Resolve<EnemyEventsService>().TryGet(first, out var foe));
        foe.Listener.OnSkillAppliedTo("RELIC_SKILL_014_SHOW");
        match.Hurt(first, 9999, match.Hero(0));
        match.Tree.Run(0.1f);
        var second = Spawn(match, "Crock", distance: 5);
        match.Tree.Run(0.1f);

        Assert.Same(view, match.ViewOf(second));
        Assert.Equal(1, view.GetInChildren<FoePuppet>()!.Animator.Speed);
        Assert.True(view.GetInChildren<EntityShaker>()!.Node.LocalRotation.IsIdentity);
        foreach (var id in new[] { "SKILL_POW", "ALTERED_STATE_FROZEN" })
        {
            var effect = match.Tree.Running<ParticleEffectView>().Single(effect => effect.ParticleType == id);
            Assert.True(Vector3.Distance(view.Position, effect.Node.Position) > 2);
        }
    }

    [Fact]
    public void A_booster_replaces_its_spawners_promise_and_is_seen_to_be_taken()
    {
        using var match = new ShownMatch().Fighting();
        var spawners = match.Tree.Running<BoosterSpawnerViewData>();
        Assert.All(spawners, spawner => Assert.True(spawner.IsInCooldown));

        match.Frame.Signals.OnScheduledSignal("BOOSTERS_SPAWN_1");
        match.Tree.Run(0.1f);
        Assert.DoesNotContain(spawners, spawner => spawner.IsInCooldown);

        var booster = match.Tree.Running<BoosterView>()[0].EntityRef;
        string kind = match.Frame.Get<Booster>(booster).DataId;
        match.Frame.Get<Transform2D>(match.Hero(0)).Position = match.Frame.Get<Transform2D>(booster).Position;
        match.Tree.Run(0.1f);

        Assert.Single(match.Effects, effect => effect.Id == $"{kind}_PICKED");
        Assert.Equal(spawners.Count - 1, match.Tree.Running<BoosterView>().Count);
        Assert.Single(spawners, spawner => spawner.IsInCooldown);
    }

    static EntityRef Spawn(ShownMatch match, string kind, int distance = 2)
    {
        var frame = match.Frame;
        var foe = Enemy.Create(frame, frame.FindPrototype(Enemy.PrototypeFolder, kind)!);
        var beside = frame.Get<Transform2D>(match.Hero(0)).Position + FPVector2.FromHeading(frame.Count<Enemy>()) * distance;
        frame.Get<Enemy>(foe).OnSpawn(frame, foe, new Transform2D { Position = beside });
        return foe;
    }
}
