using static Gorvash.Sim.EStatusStatModifierApplication;

namespace Gorvash.Sim.Tests;

public sealed class HealthTests : IDisposable
{
    readonly Witness _witness = new();
    readonly TestMatch _match;
    readonly Frame _frame;
    readonly EntityRef _victim;
    readonly EntityRef _attacker;

    public HealthTests()
    {
        _match = new TestMatch(new PresenceSystem(), new StatusStatsSystem(), new HealthSystem(), _witness);
        _frame = _match.Frame;
        _victim = _match.Fighter((EStatType.AntiHeal, FP.Ratio(1, 4)));
        _attacker = _match.Fighter();
        _frame.Set(_victim, new Character());
        _frame.Set(_victim, new PlayerLink { PlayerRef = 2 });
    }

    FP Left => _match.HealthOf(_victim);

    public void Dispose() => _match.Dispose();

    [Fact]
    public void The_view_sees_the_whole_blow_and_the_rules_only_what_was_left()
    {
        _frame.Set(_attacker, new PlayerLink { PlayerRef = 0 });
        Hit(FP.Parse("69.5"));
        Hit(50);
        StatusStatsHelper.OnAttack(_frame, default, 5, source: _victim, _victim);
        Assert.False(_frame.Get<Health>(_victim).IsDead);

        _match.Tick(2);

        Assert.Equal(["damage 69.5", "damage 30.5", "zero 31", "defeated"], _witness.Heard);
        Assert.Equal([FP.Parse("69.5"), 50], _match.EventsOf<EventEntityDamaged>().Select(damaged => damaged.damage));
        Assert.Equal([new EventEntityDefeated(_victim, _attacker), new EventPlayerDefeatedByPlayer(2, 0)], _match.Events.TakeLast(2));
    }

    [Fact]
    public void Whoever_is_healed_at_zero_lives()
    {
        _witness.AtZero = () => Add(Heal(40));

        Hit(100);
        _match.Tick();

        Assert.Equal(30, Left);
        Assert.Empty(_match.EventsOf<EventEntityDefeated>());
    }

    [Fact]
    public void Healing_reports_what_it_gave_and_nothing_runs_backwards()
    {
        Hit(10);
        Hit(-5);
        Add(Heal(-5));
        Add(Heal(20));
        Add(Heal(FP.Half) with { Operation = EOperation.Multiply });

        Assert.Equal(50, Left);
        Assert.Equal([new EventEntityHealed(_victim, 10, _attacker)], _match.EventsOf<EventEntityHealed>());
        Assert.Single(_match.EventsOf<EventEntityDamaged>());
    }

    [Fact]
    public void Damage_over_time_starts_on_the_second_tick_and_ends_with_its_duration()
    {
        Add(Heal(5) with { Operation = EOperation.SubtractFlat, Application = ContinuousTemporal, Cadence = FP.Half, Duration = 2 });

        _match.Tick();
        Assert.Equal(100, Left);
        _match.Tick();
        Assert.Equal(95, Left);

        // The fifth application becomes due in the tick in which the modifier ends, so it never happens.
        _match.Tick(300);
        Assert.Equal(80, Left);
        Assert.Single(_match.EventsOf<EventStatusStatModifierRemoved>());
    }

    [Fact]
    public void Regeneration_stacks_and_stays_until_its_creator_takes_it_back()
    {
        Hit(90);
        var regeneration = Heal(4) with { Application = ContinuousFixed, Cadence = 1, Duration = 1, IsStackable = true, MaxStacks = 2 };
        for (var i = 0; i < 3; i++) Add(regeneration);

        _match.Tick(170);
        Assert.Equal(10 + 3 * 6, Left);

        Assert.True(StatusStatsHelper.TryRemoveModifier(_frame, _attacker, _victim, EStatusStatType.Health));
        _match.Tick(170);
        Assert.Equal(10 + 3 * 6, Left);
    }

    [Fact]
    public void Health_falls_with_its_maximum_but_does_not_rise_with_it()
    {
        var curse = new StatEffect { StatType = EStatType.MaxHealth, Operation = EOperation.SubtractFlat, Amount = 20 };
        StatsHelper.AddModifier(_frame, _attacker, _victim, _attacker, curse);
        _match.Tick();
        StatsHelper.TryRemoveModifier(_frame, _attacker, _victim, curse);
        _match.Tick();

        Assert.Equal(80, Left);
    }

    [Fact]
    public void Nobody_falls_while_the_match_rests()
    {
        _frame.Global.IsGameOver = true;

        Hit(100);
        _match.Tick();

        Assert.False(_frame.Get<Health>(_victim).IsDead);
    }

    [Theory]
    [InlineData(false, false, false)]
    [InlineData(true, false, true)]
    [InlineData(true, true, false)]
    public void Leaving_is_a_defeat_only_in_a_running_match_and_nobodys_win(bool started, bool over, bool defeated)
    {
        _frame.Set(_attacker, new PlayerLink { PlayerRef = 0 });
        Hit(10);
        _match.Tick();
        (_frame.Global.AllPlayersReady, _frame.Global.IsGameOver) = (started, over);

        _match.Players[2] = default;
        _match.Tick();

        Assert.Equal(defeated, _frame.Get<Health>(_victim).IsDead);
        Assert.Equal(defeated ? [new EventPlayerDefeatedByEnemy(2)] : [], _match.EventsOf<EventPlayerDefeatedByEnemy>());
    }

    static StatusStatEffect Heal(FP amount) => StatusStatsHelper.OneTime(EStatusStatType.Health, EOperation.AddFlat, amount);

    void Add(StatusStatEffect effect) => StatusStatsHelper.AddModifier(_frame, _attacker, _victim, _attacker, effect);

    void Hit(FP damage) => StatusStatsHelper.OnAttack(_frame, default, damage, _attacker, _victim);

    sealed class Witness : SignalSystem, ISignalOnEntityDamage, ISignalOnEntityHealthReducedToZero, ISignalOnEntityDefeated
    {
        public readonly List<string> Heard = [];
        public Action? AtZero;

        public void OnEntityDamage(Frame frame, EntityRef target, FP damage, EntityRef creator, EntityRef source) =>
            Heard.Add($"damage {damage}");

        public void OnEntityHealthReducedToZero(Frame frame, EntityRef target, FP damage, EntityRef creator, EntityRef source)
        {
            Heard.Add($"zero {damage}");
            AtZero?.Invoke();
        }

        public void OnEntityDefeated(Frame frame, EntityRef target, EntityRef source) => Heard.Add("defeated");
    }
}
