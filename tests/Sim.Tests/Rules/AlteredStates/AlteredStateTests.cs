using static Gorvash.Sim.eAlteredStateType;

namespace Gorvash.Sim.Tests;

public sealed class AlteredStateTests : IDisposable
{
    readonly TestMatch match;
    readonly Frame frame;
    readonly EntityRef victim;
    readonly EntityRef attacker;

    public AlteredStateTests()
    {
        var slow = new StatEffect { StatType = EStatType.MaxSpeed, Operation = EOperation.SubtractFlat, Amount = 2,
            IsStackable = true, MaxStacks = 3 };
        var flame = StatusStatsHelper.OneTime(EStatusStatType.Health, EOperation.SubtractFlat, 3)
            with { Application = EStatusStatModifierApplication.ContinuousFixed, Cadence = 1 };
        match = new TestMatch(new StatusStatsSystem(), new AlteredStatesSystem())
        {
            DynamicAssets =
            [
                new AlteredStateData { Path = "ALTERED_COLD", canAttack = true, statModifiers = [slow] },
                new AlteredStateData { Path = "ALTERED_PARALYZED" },
                new BurnAlteredStateData { Path = "ALTERED_BURN", canAttack = true,
                    statusStatModifiers = [flame, flame with { Amount = 50 }] },
            ],
        };
        frame = match.Frame;
        victim = match.Fighter((EStatType.MaxSpeed, 10));
        attacker = match.Fighter((EStatType.AlteredStateBonusBurn, 2));
    }

    FP Speed => match.Stat(victim, EStatType.MaxSpeed);

    ref AlteredStatesController Controller => ref frame.Get<AlteredStatesController>(victim);

    public void Dispose() => match.Dispose();

    [Fact]
    public void OneAttackLaysEachTypeOnceForItsLongestDurationAndTellsTheViewTwice()
    {
        Apply(attacker, (Burn, 2), (Cold, 1), (Burn, 3), (Burn, 1));

        Assert.Equal(
            [(Burn, 3), (Burn, 3), (Cold, 1), (Cold, 1)],
            match.EventsOf<EventAlteredStateApplied>().Select(applied => (applied.type, applied.duration.AsInt)));
    }

    [Fact]
    public void TheSameCreatorStacksAndAnotherTakesOver()
    {
        Apply(attacker, (Cold, 1));
        Apply(attacker, (Cold, 1));
        Assert.Equal(6, Speed);
        Assert.Empty(match.EventsOf<EventAlteredStateDeapplied>());

        Apply(frame.Create(), (Cold, 2));
        match.Tick(120);
        Assert.Equal(8, Speed);

        match.Tick();
        Assert.Equal(10, Speed);
        Assert.Equal(2, match.EventsOf<EventAlteredStateDeapplied>().Count);
    }

    [Theory]
    [InlineData(true, 90)]
    [InlineData(false, 94)]
    public void ABurnIsHotterByTheBonusOfASourceThatStillStands(bool stands, int health)
    {
        if (!stands) frame.Destroy(attacker);

        Apply(attacker, (Burn, FP.Parse("1.5")));
        match.Tick(300);

        Assert.Equal(health, match.HealthOf(victim));
        Assert.Empty(match.Logs);
    }

    [Fact]
    public void ParalysisForbidsAttacksWhileItLasts()
    {
        Apply(attacker, (Cold, 5), (Paralyzed, 1));
        Assert.False(AlteredStatesHelper.CheckCanAttack(frame, victim));

        match.Tick(61);

        Assert.True(AlteredStatesHelper.CheckCanAttack(frame, victim));
        Assert.Equal([Cold], Controller.GetActiveAlteredStates(frame));
    }

    [Fact]
    public void ImmunityEndsAllStatesAndKeepsNewOnesOff()
    {
        Apply(attacker, (Cold, 5), (Burn, 5));

        Controller.MakeImmune(frame);
        Apply(attacker, (Cold, 5));
        match.Tick(10);
        Assert.Equal((10, 100), (Speed, match.HealthOf(victim)));

        Controller.RemoveImmunity();
        Apply(attacker, (Cold, 5));
        Assert.True(Controller.IsAlteredStateActive(frame, Cold));
    }

    [Fact]
    public void AStateWithoutDataIsLoggedAndLeftOut()
    {
        Apply(attacker, (DoveduPsv, 5));

        Assert.Contains("ALTERED_DOVEDUPSV", Assert.Single(match.Logs));
        Assert.Empty(match.Events);
    }

    void Apply(EntityRef creator, params (eAlteredStateType Type, FP Duration)[] states) => AlteredStatesHelper.Apply(
        frame, creator, attacker, victim,
        [.. states.Select(state => new AlteredStateConfiguration { Type = state.Type, Duration = state.Duration })]);
}
