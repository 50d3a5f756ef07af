using System.Numerics;
using Gorvash.Engine;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView.Tests;

public sealed class AttackViewTests
{
    const string Feather = "DIZ_FEATHER";

    [Theory]
    [InlineData(0)]
    [InlineData(100)]
    public void A_shot_ends_where_it_got_to_however_slow_the_pictures(int lagMs)
    {
        using var match = Duel("HERO_DIZ", lagMs);
        Dictionary<Vector3, float> misses = [];
        Dictionary<EntityRef, Vector3> flying = [];
        match.Runner.Game.TickPlayed += frame =>
        {
            foreach (var shot in frame.With<Attack>()) flying[shot] = frame.Get<Transform2D>(shot).Position.ToWorld();
        };
        match.Runner.Subscribe<EventAttackEnd>(this, e =>
        {
            if (match.Effects is [.., (Feather + "_END", var shown)]) misses.TryAdd(shown, Vector3.Distance(shown, flying[e.attack]));
        });

        match.RunUntil(() => misses.Count >= 5, seconds: 60, step: 1f / 8);

        Assert.InRange(misses.Values.Max(), 0, 0.5f);
    }

    [Fact]
    public void A_stroke_goes_along_with_whoever_strikes_while_running()
    {
        using var match = Duel("HERO_ZODO");
        var hero = match.ViewOf(match.Hero(0));
        Vector3? struckAt = null;

        match.RunUntil(() =>
        {
            var stroke = match.Tree.Running<ParticleEffectView>().FirstOrDefault(effect => effect.ParticleType == "ZODO_FLAME_START");
            if (stroke is null)
            {
                struckAt = null;
                return false;
            }

            struckAt ??= hero.Position;
            Assert.InRange(Vector3.Distance(hero.Position, stroke.Node.Position), 0, 0.1f);
            return Vector3.Distance(hero.Position, struckAt.Value) > 0.3f;
        }, seconds: 60);
    }

    [Fact]
    public void The_landing_ring_follows_a_corrected_aim()
    {
        // There are no foes, since only the aim at another player can be predicted wrongly.
        using var match = Duel("HERO_DOVEDU", lagMs: 100, waves: false);
        var (views, frame) = (match.Resolve<EntityViewsManager>(), match.Runner.Game.Predicted);
        Dictionary<EntityRef, Vector3> firstGuess = [];
        var corrected = 0;

        match.RunUntil(() =>
        {
            foreach (var shell in frame.With<Attack, BallisticAttacksGenerator>())
            {
                var target = frame.Get<Attack>(shell).TargetPosition.ToWorld();
                if (!firstGuess.TryAdd(shell, target) && firstGuess[shell] != target) corrected++;
                Assert.Equal(target, views.Find(shell)!.Node.GetInChildren<LandingMark>()!.Place);
            }

            return corrected > 0;
        }, seconds: 60);
    }

    [Fact]
    public void What_was_only_guessed_vanishes_and_its_number_can_go_to_another_kind()
    {
        using var match = new ShownMatch(new() { LagMs = 100 }).Fighting();
        var (game, views) = (match.Runner.Game, match.Resolve<EntityViewsManager>());
        var entity = EntityRef.None;
        void Show(string? prototype)
        {
            void Guess(Frame frame)
            {
                if (prototype is null || frame.Number != game.Verified.Number + 6) return;
                var made = frame.Create(AssetRef<EntityPrototype>.Static(prototype));
                Assert.True(!entity.IsValid || made == entity);
                entity = made;
            }

            game.TickPlayed += Guess;
            match.Tree.Step(1f / 60);
            game.TickPlayed -= Guess;
        }

        (int Bars, int Foes, int Shots) Shown() => (match.Hud.EnemyHealthBarWidgetsPool.Live.Count,
            match.Tree.Running<EnemyViewData>().Count, match.Tree.Running<AttackViewData>().Count(shot => shot.AttackId == Feather));

        Show($"{Enemy.PrototypeFolder}Drip|EntityPrototype");
        Assert.Equal((1, 1, 0), Shown());
        Show($"Resources/DB/Attacks/{Feather}|EntityPrototype");
        Assert.Equal((0, 0, 1), Shown());
        Show($"{Enemy.PrototypeFolder}Rattle|EntityPrototype");
        Assert.Equal((1, 1, 0), Shown());
        Show(null);
        Assert.Equal((0, 0, 0), Shown());
        Assert.Null(views.Find(entity));
        Assert.DoesNotContain(match.Effects, effect => effect.Id == ParticleUtils.ENEMY_DEATH);
    }

    [Fact]
    public void An_impact_on_somebody_who_is_gone_shows_at_the_last_known_place()
    {
        using var match = Duel("HERO_DIZ");
        var shot = EntityRef.None;
        match.RunUntil(() =>
        {
            foreach (var attack in match.Frame.With<Attack>())
                if (match.Frame.Get<Attack>(attack).Source == match.Hero(0)) shot = attack;
            return shot.IsValid;
        });
        var victim = match.Hero(2);
        var place = match.ViewOf(victim).Position;
        match.Effects.Clear();

        HealthSystem.EntityDefeated(match.Frame, victim);
        match.Frame.Events.AttackImpact(shot, victim);
        match.Tree.Step(1f / 60);

        Assert.Contains(match.Effects, effect => effect.Id == Feather + "_IMPACT" && Vector3.Distance(effect.Position, place) < 0.6f);
    }

    [Fact]
    public void An_attack_without_a_template_gets_a_placeholder()
    {
        using var match = new ShownMatch { ExpectedProblems = ["'Match'"] }.Fighting();
        var shot = EntityRef.None;
        match.Runner.Game.TickVerified += frame =>
        {
            shot = frame.Create(AssetRef<EntityPrototype>.Static($"Resources/DB/Attacks/{Feather}|EntityPrototype"));
            frame.Get<View>(shot).Prototype = AssetRef<EntityPrototype>.Static("Maps/Match");
        };

        match.Tree.Step(1f / 60);

        Assert.True(match.ViewOf(shot).GetInChildren<AttackViewData>()!.IsRunning);
    }

    static ShownMatch Duel(string hero, int lagMs = 0, bool waves = true) =>
        new ShownMatch(new() { Hero = hero, LagMs = lagMs, AgainstPilots = lagMs > 0 }, new QuickMatch { Autopilot = new FighterPilot() })
            .Fighting(waves);
}
