namespace Gorvash.Sim.Tests;

public sealed class DefinitiveTechniqueTests : IDisposable
{
    const int CooldownTicks = 121;

    readonly HeroMatch _heroes = new();
    readonly EntityRef _hero;

    public DefinitiveTechniqueTests()
    {
        _hero = _heroes.Create();
        _heroes.Match.Tick(CooldownTicks);
    }

    Frame Frame => _heroes.Frame;

    bool IsReady => Frame.Get<CharacterTechniques>(_hero).IsDefinitiveTechniqueReady(Frame);

    public void Dispose() => _heroes.Dispose();

    [Fact]
    public void A_use_waits_for_its_animation_runs_its_time_and_cools_down_from_the_trigger()
    {
        _heroes.Ultimate.delayAnimation = FP.Half;
        _heroes.Ultimate.blockMovementDuringDefinitiveDelay = true;
        var triggered = Tap();

        _heroes.Hold(new Input { MovementDirection = FPVector2.Up }, ticks: 30);
        Assert.Equal(default, Frame.Get<Transform2D>(_hero).Position);
        Assert.True(Character.IsAttackBlockedByDefinitive(Frame, _hero));

        Tap();
        _heroes.Match.Tick(CooldownTicks - 34);
        Assert.False(IsReady);
        _heroes.Match.Tick();
        Assert.True(IsReady);
        Assert.Equal([(triggered + 30, "Start"), (triggered + 90, "Finish")], _heroes.Ultimate.Calls);
    }

    [Fact]
    public void Letting_go_fires_where_the_stick_last_pointed_but_no_harder_than_a_stick_can()
    {
        var aim = new Input
        {
            DefinitiveActionButton = true,
            DefinitiveActionDirection = new FPVector2(1, 1), DefinitiveActionMagnitude = 10,
        };
        _heroes.Hold(aim, ticks: 5);
        Assert.Empty(_heroes.Ultimate.Calls);

        _heroes.Hold(default);

        Assert.Equal((aim.DefinitiveActionDirection * 10).Normalized, _heroes.Ultimate.Direction);
        Assert.Equal(_heroes.Ultimate.Direction.Heading, Frame.Get<Transform2D>(_hero).Rotation);
    }

    [Fact]
    public void A_tap_fires_straight_ahead_and_a_use_without_time_never_finishes()
    {
        Frame.Get<Transform2D>(_hero).Rotation = 2;
        _heroes.SetStat(_hero, EStatType.DefinitiveAttackTTL, FP.FromRaw(65));

        var triggered = Tap();
        _heroes.Match.Tick(10);

        Assert.Equal(FPVector2.FromHeading(2), _heroes.Ultimate.Direction);
        Assert.Equal([(triggered, "Start")], _heroes.Ultimate.Calls);
    }

    [Fact]
    public void A_paralysed_hero_cannot_fire()
    {
        AlteredStatesHelper.Apply(Frame, _hero, _hero, _hero, [new() { Type = eAlteredStateType.Paralyzed, Duration = 5 }]);

        Tap();

        Assert.Empty(_heroes.Ultimate.Calls);
        Assert.True(IsReady);
    }

    [Fact]
    public void A_hero_who_falls_takes_its_running_technique_along()
    {
        Tap();

        HealthSystem.EntityDefeated(Frame, _hero);

        Assert.Equal(["Start", "Dispose"], _heroes.Ultimate.Calls.Select(call => call.Call));
    }

    [Fact]
    public void A_hero_who_falls_in_the_wind_up_starts_nothing_and_leaves_no_technique_behind()
    {
        _heroes.Ultimate.delayAnimation = FP.Half;
        Tap();

        HealthSystem.EntityDefeated(Frame, _hero);
        _heroes.Match.Tick(60);

        Assert.Empty(_heroes.Ultimate.Calls);
        Assert.Equal(0, Frame.Count<DefinitiveTechnique>() + Frame.Count<AutoTechnique>());
    }

    /// <summary>Presses and releases the button. Returns the tick of the release.</summary>
    int Tap()
    {
        _heroes.Hold(new Input { DefinitiveActionButton = true });
        _heroes.Hold(default);
        return Frame.Number;
    }
}
