namespace Gorvash.Sim.Tests;

public sealed class DefinitiveTechniqueTests : IDisposable
{
    const int CooldownTicks = 121;

    readonly HeroMatch heroes = new();
    readonly EntityRef hero;

    public DefinitiveTechniqueTests()
    {
        hero = heroes.Create();
        heroes.Match.Tick(CooldownTicks);
    }

    Frame Frame => heroes.Frame;

    bool IsReady => Frame.Get<CharacterTechniques>(hero).IsDefinitiveTechniqueReady(Frame);

    public void Dispose() => heroes.Dispose();

    [Fact]
    public void AUseWaitsForItsAnimationRunsItsTimeAndCoolsDownFromTheTrigger()
    {
        heroes.Ultimate.delayAnimation = FP.Half;
        heroes.Ultimate.blockMovementDuringDefinitiveDelay = true;
        var triggered = Tap();

        heroes.Hold(new Input { MovementDirection = FPVector2.Up }, ticks: 30);
        Assert.Equal(default, Frame.Get<Transform2D>(hero).Position);
        Assert.True(Character.IsAttackBlockedByDefinitive(Frame, hero));

        Tap();
        heroes.Match.Tick(CooldownTicks - 34);
        Assert.False(IsReady);
        heroes.Match.Tick();
        Assert.True(IsReady);
        Assert.Equal([(triggered + 30, "Start"), (triggered + 90, "Finish")], heroes.Ultimate.Calls);
    }

    [Fact]
    public void LettingGoFiresWhereTheStickLastPointed()
    {
        var aim = new Input { DefinitiveActionButton = true,
            DefinitiveActionDirection = new FPVector2(1, 1), DefinitiveActionMagnitude = 10 };
        heroes.Hold(aim, ticks: 5);
        Assert.Empty(heroes.Ultimate.Calls);

        heroes.Hold(default);

        Assert.Equal(aim.DefinitiveActionDirection * 10, heroes.Ultimate.Direction);
        Assert.Equal(heroes.Ultimate.Direction.Heading, Frame.Get<Transform2D>(hero).Rotation);
    }

    [Fact]
    public void ATapFiresStraightAheadAndAUseWithoutTimeNeverFinishes()
    {
        Frame.Get<Transform2D>(hero).Rotation = 2;
        heroes.SetStat(hero, EStatType.DefinitiveAttackTTL, FP.FromRaw(65));

        var triggered = Tap();
        heroes.Match.Tick(10);

        Assert.Equal(FPVector2.FromHeading(2), heroes.Ultimate.Direction);
        Assert.Equal([(triggered, "Start")], heroes.Ultimate.Calls);
    }

    [Fact]
    public void AParalysedHeroCannotFire()
    {
        AlteredStatesHelper.Apply(Frame, hero, hero, hero, [new() { Type = eAlteredStateType.Paralyzed, Duration = 5 }]);

        Tap();

        Assert.Empty(heroes.Ultimate.Calls);
        Assert.True(IsReady);
    }

    [Fact]
    public void AHeroWhoFallsTakesItsRunningTechniqueAlong()
    {
        Tap();

        HealthSystem.EntityDefeated(Frame, hero);

        Assert.Equal(["Start", "Dispose"], heroes.Ultimate.Calls.Select(call => call.Call));
    }

    /// Presses and lets go; yields the tick of the release.
    int Tap()
    {
        heroes.Hold(new Input { DefinitiveActionButton = true });
        heroes.Hold(default);
        return Frame.Number;
    }
}
