namespace Gorvash.Sim.Tests;

public sealed class DefenceTests : IDisposable
{
    readonly TestMatch _match = new(new InvincibilitySystem(), new ShieldSystem());

    public void Dispose() => _match.Dispose();

    [Fact]
    public void A_shield_takes_its_charges_in_hits_and_comes_back_full()
    {
        var frame = _match.Frame;
        var hero = Shielded(charges: 2);

        ShieldHelpers.RemoveOne(frame, hero);
        Assert.True(ShieldHelpers.HasShield(frame, hero));
        ShieldHelpers.RemoveOne(frame, hero);
        _match.Tick(60);
        Assert.False(ShieldHelpers.HasShield(frame, hero));
        _match.Tick();

        Assert.Equal("Shield is active. Remaining hits are 2 (MaxShieldCount: 2)", ShieldHelpers.ShieldToString(frame, hero));
        Assert.Equal(
            [
                new EventShieldActivated(hero), new EventShieldRemovedOne(hero), new EventShieldRemovedOne(hero),
                new EventShieldDeactivated(hero), new EventShieldActivated(hero),
            ],
            _match.Events.Where(raised => raised is not EventStatusStatModifierApplied));
    }

    [Fact]
    public void A_shield_without_charges_rises_as_soon_as_it_gets_one()
    {
        var hero = Shielded(charges: 0);
        _match.Tick(5);
        Assert.False(ShieldHelpers.HasShield(_match.Frame, hero));

        var relic = new StatEffect { StatType = EStatType.MaxShieldCount, Operation = EOperation.AddFlat, Amount = 1 };
        StatsHelper.AddModifier(_match.Frame, hero, hero, hero, relic);
        _match.Tick();

        Assert.True(ShieldHelpers.HasShield(_match.Frame, hero));
    }

    [Fact]
    public void Invincibility_lasts_until_its_delay_runs_out_and_a_new_one_cancels_the_delay()
    {
        ref var invincibility = ref _match.Frame.GetOrAdd<Invincibility>(_match.Fighter());
        invincibility.Activate();
        invincibility.DeactivateWithDelay(FP.Half);
        _match.Tick(10);
        invincibility.Activate();
        _match.Tick(100);

        invincibility.DeactivateWithDelay(FP.Half);
        _match.Tick(30);
        Assert.True(invincibility.IsActive);
        _match.Tick();
        Assert.False(invincibility.IsActive);
    }

    EntityRef Shielded(int charges)
    {
        var hero = _match.Fighter((EStatType.MaxShieldCount, charges), (EStatType.ShieldCooldown, 1));
        _match.Frame.GetOrAdd<Shield>(hero).Initialize(_match.Frame, hero);
        return hero;
    }
}
