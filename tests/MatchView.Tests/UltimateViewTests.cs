using System.Numerics;
using Autofac;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.Lockstep;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView.Tests;

/// <summary>Tests ultimates as the player sees them. Each test ends before the ultimate of any other hero is ready.</summary>
public sealed class UltimateViewTests
{
    public static TheoryData<string> Heroes => [.. HeroToy.All.Select(toy => toy.Name.ToUpperInvariant())];

    [Theory]
    [MemberData(nameof(Heroes))]
    public void With_a_lag_each_moment_shows_once_and_nothing_stays(string hero)
    {
        using var match = Ready(hero, lagMs: 100);

        Tap(match, Key.Space);
        match.RunUntil(() => IsPosing(match), seconds: 1);
        match.RunUntil(() => !IsPosing(match), seconds: 6);
        match.Tree.Run(1.3f);

        var shown = match.Effects.Select(effect => effect.Id).Where(id => id.StartsWith($"DEFINITIVE_{hero}")).ToList();
        Assert.Contains($"DEFINITIVE_{hero}_START", shown);
        Assert.Distinct(shown);
        AssertNothingStays(match);
    }

    [Fact]
    public void A_use_that_was_only_predicted_leaves_no_pose_or_effect()
    {
        using var match = Ready("VOZI", lagMs: 100);
        ref var guess = ref TechniqueOf(match, match.Runner.Game.Predicted);
        guess.TTLTimer.SetMaxTime(guess.TTL = 5);
        guess.IsTriggered = true;

        match.Tree.Step(0);
        Assert.True(IsPosing(match));
        Assert.Contains("DEFINITIVE_VOZI_PERFORM", Playing(match));

        match.Tree.Run(0.3f);
        AssertNothingStays(match);
    }

    [Fact]
    public void A_trigger_that_a_correction_moves_is_seen_and_heard_once()
    {
        using var match = Ready("DIZ", lagMs: 100);
        var technique = TechniqueOf(match, match.Frame);

        for (var correction = 0; correction < 3; correction++)
        {
            match.Runner.Game.Predicted.Events.DefinitiveTechniqueTrigger(technique.Self, technique.Source);
            match.Tree.Run(0.1f);
        }

        Assert.Single(match.Effects, effect => effect.Id == "DEFINITIVE_DIZ_TRIGGER");
        Assert.Single(match.Sounds, sound => sound.Contains("DefinitiveTechniqueStart"));
    }

    [Fact]
    public void A_hero_who_falls_gives_its_lasting_effect_back()
    {
        using var match = Ready("VEZEVIR");
        Tap(match, Key.Space);
        match.RunUntil(() => Playing(match).Contains("DEFINITIVE_VEZEVIR_PERFORM"));

        match.Defeat(0, by: 1);
        match.Tree.Run(0.3f);

        Assert.DoesNotContain("DEFINITIVE_VEZEVIR_PERFORM", Playing(match));
    }

    [Fact]
    public void The_area_of_an_ultimate_shrinks_away_where_it_was()
    {
        using var match = Ready("VEZEVIR");
        Tap(match, Key.Space);
        AttackViewData? area = null;
        match.RunUntil(() => (area = match.Tree.Running<AttackViewData>().FirstOrDefault(a => a.AttackId == "VEZEVIR_HOUR")) is not null);
        match.RunUntil(() => area!.Node.GetInParents<AttackEntityView>() is null, seconds: 8);
        var (place, sizes) = (area!.Node.Position, new List<float>());
        while (area.IsRunning)
        {
            sizes.Add(area.Node.LocalScale.X);
            Assert.Equal(place, area.Node.Position);
            match.Tree.Step(1f / 60);
        }

        Assert.InRange(sizes.Count, 5, 12);
        Assert.Equal(sizes.OrderDescending(), sizes);
    }

    [Theory]
    [InlineData("RIDADEZ", true)]
    [InlineData("VEZEVIR", false)]
    public void What_lasts_stays_where_the_hero_stood_or_goes_along(string hero, bool stays)
    {
        using var match = Ready(hero);
        Tap(match, Key.Space);
        match.RunUntil(() => Playing(match).Contains($"DEFINITIVE_{hero}_PERFORM"));
        var lasting = match.Tree.Running<ParticleEffectView>().Single(effect => effect.ParticleType == $"DEFINITIVE_{hero}_PERFORM").Node;
        var start = match.ViewOf(match.Hero(0)).Position;

        match.Tree.Input.Press(Key.D);
        match.Tree.Run(1.5f);

        var end = match.ViewOf(match.Hero(0)).Position;
        Assert.True(Vector3.Distance(start, end) > 1);
        Assert.InRange(Vector3.Distance(stays ? start : end, lasting.Position), 0, 0.1f);
    }

    [Fact]
    public void A_hero_who_fires_while_running_doesnt_run_on_the_spot()
    {
        using var match = Ready("DOVEDU");
        var legs = match.ViewOf(match.Hero(0)).GetInChildren<Animator>()!;
        match.Tree.Input.Press(Key.D);
        match.Tree.Run(0.3f);
        Assert.True(legs.GetFloat(HeroPuppet.Speed) > 1);

        Tap(match, Key.Space);
        match.RunUntil(() => legs.GetFloat(HeroPuppet.WindUp) > 0, seconds: 1);
        Assert.Equal(0, legs.GetFloat(HeroPuppet.Speed));

        match.RunUntil(() => legs.GetFloat(HeroPuppet.Speed) > 1, seconds: 1);
    }

    [Theory]
    [InlineData(4, 0)]
    [InlineData(-3, 4)]
    public void The_mouse_aims_a_leap_at_the_place_that_it_points_to(float x, float z)
    {
        using var match = Ready("VOZI");
        var way = new Vector3(x, 0, z);
        var point = match.Resolve<GameplayCameraService>().Camera.WorldToViewport(match.ViewOf(match.Hero(0)).Position + way);
        match.Tree.Input.MovePointer(point with { Y = 1 - point.Y } * match.Tree.ScreenSize);

        match.Tree.Input.Press(Key.MouseRight);
        match.Tree.Run(0.1f);
        Assert.True(match.Resolve<LocalIndicators>().IsAiming);
        Assert.True(match.Hud.MobileButtonsManager.Definitive.Joystick.IsPointerDown);

        match.Tree.Input.Release(Key.MouseRight);
        match.RunUntil(() => TechniqueOf(match, match.Frame).IsTriggered);
        Assert.False(match.Resolve<LocalIndicators>().IsAiming);

        var leap = TechniqueOf(match, match.Frame);
        var speed = ((VoziDefinitiveTechniqueData)leap.FindData(match.Frame)!).speedMultiplier;
        Assert.InRange(Vector3.Distance(way, (leap.Direction.Normalized * leap.TTL * speed).ToWorld()), 0, 0.3f);
    }

    [Theory]
    [InlineData(Key.MouseRight)]
    [InlineData(Key.Space)]
    [InlineData(Key.MouseLeft)]
    public void Escape_calls_an_aim_off_and_leads_nowhere_else(Key key)
    {
        using var match = Ready("ZUVOD", lagMs: 100);
        var escapes = match.Tree.Add(new Node("Ear")).Add(new EscapeEar());
        PointAtButton(match);

        match.Tree.Input.Press(key);
        match.Tree.Run(0.4f);
        Tap(match, Key.Escape);
        match.Tree.Run(0.4f);
        match.Tree.Input.Release(key);
        match.Tree.Run(0.5f);
        Assert.False(TechniqueOf(match, match.Frame).IsTriggered);
        Assert.Equal(0, escapes.Heard);

        Tap(match, Key.Escape);
        match.Tree.Run(0.1f);
        Assert.Equal(1, escapes.Heard);

        Tap(match, key);
        match.RunUntil(() => TechniqueOf(match, match.Frame).IsTriggered, seconds: 1);
    }

    [Fact]
    public void A_menu_that_moves_while_the_player_aims_by_key_doesnt_fire()
    {
        using var match = Ready("ZUVOD");
        var filter = match.Tree.Main.Scope.Resolve<UIStage>().Filter;
        match.Tree.Input.Press(Key.Space);
        match.Tree.Run(0.1f);

        filter.IsShut = true;
        match.Tree.Run(0.3f);
        filter.IsShut = false;
        match.Tree.Run(0.3f);
        Assert.False(TechniqueOf(match, match.Frame).IsTriggered);

        match.Tree.Input.Release(Key.Space);
        match.RunUntil(() => TechniqueOf(match, match.Frame).IsTriggered, seconds: 1);
    }

    [Theory]
    [InlineData(Key.MouseRight)]
    [InlineData(Key.MouseLeft)]
    public void Whoever_is_called_away_while_aiming_fires_only_after_aiming_again(Key key)
    {
        using var match = Ready("ZUVOD");
        PointAtButton(match);
        match.Tree.Input.Press(key);
        match.Tree.Run(0.1f);
        match.Tree.Input.Interrupt();
        match.Tree.Run(0.5f);
        Assert.False(TechniqueOf(match, match.Frame).IsTriggered);

        match.Tree.Input.Press(key);
        match.Tree.Run(0.1f);
        match.Tree.Input.Release(key);
        match.RunUntil(() => TechniqueOf(match, match.Frame).IsTriggered, seconds: 1);
    }

    [Fact]
    public void A_click_that_falls_between_two_ticks_still_fires()
    {
        using var match = Ready("ZUVOD");
        var tick = match.Frame.Number;

        match.Tree.Input.Press(Key.MouseRight);
        match.Tree.Step(0.001f);
        match.Tree.Input.Release(Key.MouseRight);
        match.Tree.Step(0.001f);
        Assert.Equal(tick, match.Frame.Number);

        match.RunUntil(() => TechniqueOf(match, match.Frame).IsTriggered, seconds: 1);
    }

    [Fact]
    public void The_button_fires_when_it_is_clicked_and_then_fills_up_and_takes_no_orders()
    {
        using var match = Ready("DIZ");
        var button = match.Hud.MobileButtonsManager.Definitive;

        match.Click(button.Node);
        ref var technique = ref TechniqueOf(match, match.Frame);
        Assert.True(technique.IsTriggered);

        technique.CooldownTimer.TimeLeft = technique.Cooldown / 2;
        match.Tree.Input.Press(Key.Space);
        match.Tree.Run(0.05f);

        Assert.False(button.Joystick.IsPointerDown);
        Assert.Equal(0.5f, button.Node.GetInChildren<DefinitiveInCooldownState>()!.CooldownBar.FillAmount, tolerance: 0.01f);
        Assert.Contains(button.Node.GetAllInChildren<Label>(), label => label is { IsRunning: true, Text: "7" });
    }

    [Fact]
    public void The_button_fills_up_until_a_use_that_outlasts_its_cooldown_is_over()
    {
        using var match = Ready("VEZEVIR");
        Tap(match, Key.Space);
        match.RunUntil(() => TechniqueOf(match, match.Frame).IsTriggered);

        TechniqueOf(match, match.Frame).CooldownTimer.Finish();
        match.Tree.Run(0.1f);

        var labels = match.Hud.MobileButtonsManager.Definitive.Node.GetAllInChildren<Label>();
        Assert.Contains(labels, label => label is { IsRunning: true, Text: "5" });
    }

    sealed class EscapeEar : Component, IKeyHandler
    {
        public int Heard { get; private set; }

        public void OnKeys(InputState keys) => Heard += keys.WasPressed(Key.Escape) ? 1 : 0;
    }

    static ShownMatch Ready(string hero, int lagMs = 0)
    {
        var match = new ShownMatch(new() { Hero = $"HERO_{hero}", LagMs = lagMs }).Fighting();
        TechniqueOf(match, match.Frame).CooldownTimer.Finish();
        match.Tree.Run(0.4f);
        return match;
    }

    static ref DefinitiveTechnique TechniqueOf(ShownMatch match, Frame frame) =>
        ref frame.Get<DefinitiveTechnique>(frame.Get<CharacterTechniques>(match.Hero(0)).DefinitiveTechnique);

    static void PointAtButton(ShownMatch match)
    {
        var button = match.Hud.MobileButtonsManager.Definitive.Node.Rect.InWindow.Centre;
        match.Tree.Input.MovePointer(button with { Y = match.Tree.ScreenSize.Y - button.Y });
    }

    static void Tap(ShownMatch match, Key key)
    {
        match.Tree.Input.Press(key);
        match.Tree.Input.Release(key);
    }

    static bool IsPosing(ShownMatch match)
    {
        var animator = match.ViewOf(match.Hero(0)).GetInChildren<Animator>()!;
        return animator.GetBool(HeroPuppet.InDefinitive) || animator.GetFloat(HeroPuppet.WindUp) > 0;
    }

    static List<string> Playing(ShownMatch match) => [.. match.Tree.Running<ParticleEffectView>().Select(effect => effect.ParticleType)];

    static void AssertNothingStays(ShownMatch match)
    {
        Assert.False(IsPosing(match));
        Assert.DoesNotContain(Playing(match), id => id.StartsWith("DEFINITIVE_") && id.EndsWith("_PERFORM"));
        Assert.Empty(match.Tree.Running<DefinitiveIndicatorWidget>());
    }
}
