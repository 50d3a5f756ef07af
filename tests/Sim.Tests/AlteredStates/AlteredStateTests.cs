using static Gorvash.Sim.eAlteredStateType;

namespace Gorvash.Sim.Tests;

public sealed class AlteredStateTests : IDisposable
{
    readonly TestMatch _match;
    readonly Frame _frame;
    readonly EntityRef _victim;
    readonly EntityRef _attacker;

    public AlteredStateTests()
    {
        var slow = new StatEffect
        {
            StatType = EStatType.MaxSpeed, Operation = EOperation.SubtractFlat, Amount = 2,
            IsStackable = true, MaxStacks = 3,
        };
        var flame = StatusStatsHelper.OneTime(EStatusStatType.Health, EOperation.SubtractFlat, 3) with
        {
            Application = EStatusStatModifierApplication.ContinuousFixed,
            Cadence = 1,
        };
        _match = new TestMatch(new StatusStatsSystem(), new AlteredStatesSystem())
        {
            DynamicAssets =
            [
                new AlteredStateData { Path = "ALTERED_COLD", canAttack = true, statModifiers = [slow] },
                new AlteredStateData { Path = "ALTERED_FROZEN", canAttack = true, statModifiers = [slow with { Amount = 5 }] },
                new AlteredStateData { Path = "ALTERED_PARALYZED" },
                new BurnAlteredStateData { Path = "ALTERED_BURN", canAttack = true,
                    statusStatModifiers = [flame, flame with { Amount = 50 }] },
            ],
        };
        _frame = _match.Frame;
        _victim = _match.Fighter((EStatType.MaxSpeed, 10));
        _attacker = _match.Fighter((EStatType.AlteredStateBonusBurn, 2));
    }

    FP Speed => _match.Stat(_victim, EStatType.MaxSpeed);

    ref AlteredStatesController Controller => ref _frame.Get<AlteredStatesController>(_victim);

    public void Dispose() => _match.Dispose();

    [Fact]
    public void One_attack_lays_each_type_once_for_its_longest_duration_and_tells_the_view_twice()
    {
        Apply(_attacker, (Burn, 2), (Cold, 1), (Burn, 3), (Burn, 1));

        Assert.Equal(
            [(Burn, 3), (Burn, 3), (Cold, 1), (Cold, 1)],
            _match.EventsOf<EventAlteredStateApplied>().Select(applied => (applied.type, applied.duration.AsInt)));
    }

    [Fact]
    public void The_same_creator_stacks_and_another_takes_over()
    {
        Apply(_attacker, (Cold, 1));
        Apply(_attacker, (Cold, 1));
        Assert.Equal(6, Speed);
        Assert.Empty(_match.EventsOf<EventAlteredStateDeapplied>());

        Apply(_frame.Create(), (Cold, 2));
        _match.Tick(120);
        Assert.Equal(8, Speed);

        _match.Tick();
        Assert.Equal(10, Speed);
        Assert.Equal(2, _match.EventsOf<EventAlteredStateDeapplied>().Count);
    }

    [Fact]
    public void The_first_of_two_states_to_end_leaves_the_others_effect()
    {
        Apply(_attacker, (Cold, 2), (Frozen, 1));
        Assert.Equal(3, Speed);

        _match.Tick(61);
        Assert.Equal(8, Speed);

        _match.Tick(60);
        Assert.Equal(10, Speed);
    }

    [Theory]
    [InlineData(true, 90)]
    [InlineData(false, 94)]
    public void A_burn_is_hotter_by_the_bonus_of_a_source_that_still_stands(bool stands, int health)
    {
        if (!stands) _frame.Destroy(_attacker);

        Apply(_attacker, (Burn, FP.Parse("1.5")));
        _match.Tick(300);

        Assert.Equal(health, _match.HealthOf(_victim));
        Assert.Empty(_match.Logs);
    }

    [Fact]
    public void Paralysis_forbids_attacks_while_it_lasts()
    {
        Apply(_attacker, (Cold, 5), (Paralyzed, 1));
        Assert.False(AlteredStatesHelper.CheckCanAttack(_frame, _victim));

        _match.Tick(61);

        Assert.True(AlteredStatesHelper.CheckCanAttack(_frame, _victim));
        Assert.Equal([Cold], Controller.GetActiveAlteredStates(_frame));
    }

    [Fact]
    public void Immunity_ends_all_states_and_keeps_new_ones_off()
    {
        Apply(_attacker, (Cold, 5), (Burn, 5));

        Controller.MakeImmune(_frame);
        Apply(_attacker, (Cold, 5));
        _match.Tick(10);
        Assert.Equal((10, 100), (Speed, _match.HealthOf(_victim)));

        Controller.RemoveImmunity();
        Apply(_attacker, (Cold, 5));
        Assert.True(Controller.IsAlteredStateActive(_frame, Cold));
    }

    [Fact]
    public void A_state_without_data_is_logged_and_left_out()
    {
        Apply(_attacker, (DoveduPsv, 5));

        Assert.Contains("ALTERED_DOVEDUPSV", Assert.Single(_match.Logs));
        Assert.Empty(_match.Events);
    }

    void Apply(EntityRef creator, params (eAlteredStateType Type, FP Duration)[] states) => AlteredStatesHelper.Apply(
        _frame, creator, _attacker, _victim,
        [.. states.Select(state => new AlteredStateConfiguration { Type = state.Type, Duration = state.Duration })]);
}
