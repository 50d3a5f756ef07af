namespace Gorvash.Sim.Tests;

public sealed class DefenceTests : IDisposable
{
    readonly TestMatch match = new(new InvincibilitySystem(), new ShieldSystem());

    public void Dispose() => match.Dispose();

    [Fact]
    public void AShieldTakesItsChargesInHitsAndComesBackFull()
    {
        var frame = match.Frame;
        var hero = Shielded(charges: 2);

        ShieldHelpers.RemoveOne(frame, hero);
        Assert.True(ShieldHelpers.HasShield(frame, hero));
        ShieldHelpers.RemoveOne(frame, hero);
        match.Tick(60);
        Assert.False(ShieldHelpers.HasShield(frame, hero));
        match.Tick();

        Assert.Equal("Shield is active. Remaining hits are 2 (MaxShieldCount: 2)", ShieldHelpers.ShieldToString(frame, hero));
        Assert.Equal(
            [
                new EventShieldActivated(hero), new EventShieldRemovedOne(hero), new EventShieldRemovedOne(hero),
                new EventShieldDeactivated(hero), new EventShieldActivated(hero),
            ],
            match.Events.Where(raised => raised is not EventStatusStatModifierApplied));
    }

    [Fact]
    public void AShieldWithoutChargesRisesAsSoonAsItGetsOne()
    {
        var hero = Shielded(charges: 0);
        match.Tick(5);
        Assert.False(ShieldHelpers.HasShield(match.Frame, hero));

        var relic = new StatEffect { StatType = EStatType.MaxShieldCount, Operation = EOperation.AddFlat, Amount = 1 };
        StatsHelper.AddModifier(match.Frame, hero, hero, hero, relic);
        match.Tick();

        Assert.True(ShieldHelpers.HasShield(match.Frame, hero));
    }

    [Fact]
    public void InvincibilityLastsUntilItsDelayRunsOutAndANewOneCancelsTheDelay()
    {
        ref var invincibility = ref match.Frame.GetOrAdd<Invincibility>(match.Fighter());
        invincibility.Activate();
        invincibility.DeactivateWithDelay(FP.Half);
        match.Tick(10);
        invincibility.Activate();
        match.Tick(100);

        invincibility.DeactivateWithDelay(FP.Half);
        match.Tick(30);
        Assert.True(invincibility.IsActive);
        match.Tick();
        Assert.False(invincibility.IsActive);
    }

    EntityRef Shielded(int charges)
    {
        var hero = match.Fighter((EStatType.MaxShieldCount, charges), (EStatType.ShieldCooldown, 1));
        match.Frame.GetOrAdd<Shield>(hero).Initialize(match.Frame, hero);
        return hero;
    }
}
