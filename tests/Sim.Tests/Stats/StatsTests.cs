using static Gorvash.Sim.EOperation;
using static Gorvash.Sim.EStatModifierApplication;
using static Gorvash.Sim.EStatType;

namespace Gorvash.Sim.Tests;

public sealed class StatsTests : IDisposable
{
    readonly Echo _echo = new();
    readonly TestMatch _match;
    readonly Frame _frame;
    readonly EntityRef _hero;
    readonly EntityRef _skill;

    public StatsTests()
    {
        _match = new TestMatch(new StatsSystem(), _echo);
        _frame = _match.Frame;
        _hero = _match.Fighter();
        _skill = _frame.Create();
        StatsHelper.AddStat(_frame, _hero, Defense, 10, new StatLimit { Min = 2, Max = 200 });
    }

    FP Value => _match.Stat(_hero, Defense);

    public void Dispose() => _match.Dispose();

    [Theory]
    [InlineData(Multiply, "2", AddFlat, "5", 30)]
    [InlineData(AddPercentage, "0.25", AddFlat, "5", 65)]
    [InlineData(Divide, "4", Multiply, "2", 5)]
    [InlineData(SubtractFlat, "30", AddPercentage, "0.25", 30)]
    [InlineData(AddFlat, "500", SubtractPercentage, "0.5", 200)]
    [InlineData(SubtractFlat, "9", EOperation.None, "7", 2)]
    public void Modifiers_apply_by_operation_and_are_clamped_only_at_the_end(
        EOperation first, string a, EOperation second, string b, int value)
    {
        Add(Effect(first, FP.Parse(a)));
        Add(Effect(second, FP.Parse(b)), _frame.Create());

        Assert.Equal(value, Value);
    }

    [Theory]
    [InlineData(AddFlat, "3", true, 2, 16)]
    [InlineData(AddFlat, "3", true, 0, 13)]
    [InlineData(AddFlat, "3", false, 5, 13)]
    [InlineData(Multiply, "1.5", true, 2, 20)]
    [InlineData(SubtractPercentage, "0.25", true, 2, 110)]
    public void One_creator_stacks_up_to_the_maximum_and_removes_all_at_once(EOperation operation, string amount,
        bool stackable, int maxStacks, int value)
    {
        for (var i = 0; i < 3; i++) Add(Effect(operation, FP.Parse(amount)) with { IsStackable = stackable, MaxStacks = maxStacks });

        Assert.Equal(value, Value);
        Assert.All(_match.EventsOf<EventStatModifierAdded>(), added => Assert.Equal(1, added.modifier.Stacks));
        Assert.False(StatsHelper.TryRemoveModifier(_frame, _hero, _hero, Defense));
        Assert.True(StatsHelper.TryRemoveModifier(_frame, _skill, _hero, Defense));
        Assert.Equal(10, Value);
    }

    [Fact]
    public void A_temporary_modifier_ages_only_in_play_and_starts_anew_when_renewed()
    {
        var effect = Effect(AddFlat, 5) with { Application = Temporary, Duration = FP.Half };
        Add(effect);
        _match.Tick(20);
        Add(effect);
        _frame.Global.IsGamePaused = true;
        _match.Tick(100);
        _frame.Global.IsGamePaused = false;

        _match.Tick(30);
        Assert.Equal(15, Value);

        _match.Tick();
        Assert.Equal(10, Value);
        Assert.Single(_match.EventsOf<EventStatModifierRemoved>());
    }

    [Fact]
    public void A_modifier_can_last_a_number_of_attacks()
    {
        ref var statistics = ref _frame.Get<Statistics>(_hero);
        statistics.Add(_frame, eStatisticType.BASIC_ATTACK_COUNT, 5);
        Add(Effect(AddFlat, 5) with { Application = TemporaryAttackNumber, Duration = 3 });

        statistics.Add(_frame, eStatisticType.BASIC_ATTACK_COUNT, 2);
        _match.Tick(600);
        Assert.Equal(15, Value);

        statistics.Add(_frame, eStatisticType.BASIC_ATTACK_COUNT, 1);
        _match.Tick();
        Assert.Equal(10, Value);
    }

    [Fact]
    public void Dividing_by_zero_changes_nothing_and_is_logged()
    {
        Add(Effect(Divide, 0));

        Assert.Equal(10, Value);
        Assert.Equal(["#Stats# Division by 0. Dividing by 1 instead."], _match.Logs);
    }

    [Fact]
    public void A_missing_stat_reads_as_zero_and_takes_no_modifier()
    {
        Assert.Equal(0, _match.Stat(_skill, Defense));
        StatsHelper.AddModifier(_frame, _skill, _skill, _skill, Effect(AddFlat, 1));
        _match.Tick(verified: false);
        StatsHelper.AddModifier(_frame, _skill, _skill, _skill, Effect(AddFlat, 1));

        Assert.Equal(2, _match.Logs.Count);
        Assert.False(StatsHelper.TryRemoveModifier(_frame, _skill, EntityRef.None, Defense));
    }

    [Fact]
    public void Changes_that_answer_changes_come_to_an_end()
    {
        _echo.Answer = () => Add(Effect(AddFlat, 1), _frame.Create());

        Add(Effect(AddFlat, 1));

        Assert.Equal(10 + 1 + StatData.MaxSignalDepth, Value);
        Assert.Contains("keep causing one another", Assert.Single(_match.Logs));
        Assert.Equal(0, _frame.Global.StatSignalDepth);
    }

    [Fact]
    public void Modifiers_may_vanish_while_others_expire()
    {
        Add(Effect(AddFlat, 1));
        Add(Effect(AddFlat, 2) with { Application = Temporary, Duration = FP.Ratio(3, 120) }, _frame.Create());
        Add(Effect(AddFlat, 4) with { Application = Temporary, Duration = FP.Epsilon }, _frame.Create());
        _echo.Answer = () => StatsHelper.TryRemoveModifier(_frame, _skill, _hero, Defense);

        _match.Tick();

        Assert.Equal(12, Value);
    }

    static StatEffect Effect(EOperation operation, FP amount) =>
        new() { StatType = Defense, Application = Permanent, Operation = operation, Amount = amount };

    void Add(StatEffect effect, EntityRef? creator = null) => StatsHelper.AddModifier(_frame, creator ?? _skill, _hero, _hero, effect);

    sealed class Echo : SignalSystem, ISignalOnStatModifierAdded, ISignalOnStatModifierRemoved
    {
        public Action? Answer;

        public void OnStatModifierAdded(Frame frame, EntityRef entity, EStatType type, StatModifier modifier) => Answer?.Invoke();

        public void OnStatModifierRemoved(Frame frame, EntityRef entity, EStatType type, StatModifier modifier) => Answer?.Invoke();
    }
}
