using static Gorvash.Sim.EStatusStatModifierApplication;

namespace Gorvash.Sim.Tests;

public sealed class HealthTests : IDisposable
{
    readonly Witness witness = new();
    readonly TestMatch match;
    readonly Frame frame;
    readonly EntityRef victim;
    readonly EntityRef attacker;

    public HealthTests()
    {
        match = new TestMatch(new PresenceSystem(), new StatusStatsSystem(), new HealthSystem(), witness);
        frame = match.Frame;
        victim = match.Fighter((EStatType.AntiHeal, FP.Ratio(1, 4)));
        attacker = match.Fighter();
        frame.Set(victim, new Character());
        frame.Set(victim, new PlayerLink { PlayerRef = 2 });
    }

    FP Left => match.HealthOf(victim);

    public void Dispose() => match.Dispose();

    [Fact]
    public void TheViewSeesTheWholeBlowAndTheRulesOnlyWhatWasLeft()
    {
        frame.Set(attacker, new PlayerLink { PlayerRef = 0 });
        Hit(FP.Parse("69.5"));
        Hit(50);
        StatusStatsHelper.OnAttack(frame, default, 5, source: victim, victim);
        Assert.False(frame.Get<Health>(victim).IsDead);

        match.Tick(2);

        Assert.Equal(["damage 69.5", "damage 30.5", "zero 31", "defeated"], witness.Heard);
        Assert.Equal([FP.Parse("69.5"), 50], match.EventsOf<EventEntityDamaged>().Select(damaged => damaged.damage));
        Assert.Equal([new EventEntityDefeated(victim, attacker), new EventPlayerDefeatedByPlayer(2, 0)], match.Events.TakeLast(2));
    }

    [Fact]
    public void WhoeverIsHealedAtZeroLives()
    {
        witness.AtZero = () => Add(Heal(40));

        Hit(100);
        match.Tick();

        Assert.Equal(30, Left);
        Assert.Empty(match.EventsOf<EventEntityDefeated>());
    }

    [Fact]
    public void HealingReportsWhatItGaveAndNothingRunsBackwards()
    {
        Hit(10);
        Hit(-5);
        Add(Heal(-5));
        Add(Heal(20));

        Assert.Equal(100, Left);
        Assert.Equal([new EventEntityHealed(victim, 10, attacker)], match.EventsOf<EventEntityHealed>());
        Assert.Single(match.EventsOf<EventEntityDamaged>());
    }

    [Fact]
    public void DamageOverTimeStartsOnTheSecondTickAndEndsWithItsDuration()
    {
        Add(Heal(5) with { Operation = EOperation.SubtractFlat, Application = ContinuousTemporal, Cadence = FP.Half, Duration = 2 });

        match.Tick();
        Assert.Equal(100, Left);
        match.Tick();
        Assert.Equal(95, Left);

        // The fifth beat is flagged in the tick in which the modifier ends, and goes with it.
        match.Tick(300);
        Assert.Equal(80, Left);
        Assert.Single(match.EventsOf<EventStatusStatModifierRemoved>());
    }

    [Fact]
    public void RegenerationStacksAndStaysUntilItsCreatorTakesItBack()
    {
        Hit(90);
        var regeneration = Heal(4) with { Application = ContinuousFixed, Cadence = 1, Duration = 1, IsStackable = true, MaxStacks = 2 };
        for (var i = 0; i < 3; i++) Add(regeneration);

        match.Tick(170);
        Assert.Equal(10 + 3 * 6, Left);

        Assert.True(StatusStatsHelper.TryRemoveModifier(frame, attacker, victim, EStatusStatType.Health));
        match.Tick(170);
        Assert.Equal(10 + 3 * 6, Left);
    }

    [Fact]
    public void HealthFallsWithItsMaximumButDoesNotRiseWithIt()
    {
        var curse = new StatEffect { StatType = EStatType.MaxHealth, Operation = EOperation.SubtractFlat, Amount = 20 };
        StatsHelper.AddModifier(frame, attacker, victim, attacker, curse);
        match.Tick();
        StatsHelper.TryRemoveModifier(frame, attacker, victim, curse);
        match.Tick();

        Assert.Equal(80, Left);
    }

    [Fact]
    public void NobodyFallsWhileTheMatchRests()
    {
        frame.Global.IsGameOver = true;

        Hit(100);
        match.Tick();

        Assert.False(frame.Get<Health>(victim).IsDead);
    }

    [Theory]
    [InlineData(false, false, false)]
    [InlineData(true, false, true)]
    [InlineData(true, true, false)]
    public void LeavingIsADefeatOnlyInARunningMatchAndNobodysWin(bool started, bool over, bool defeated)
    {
        frame.Set(attacker, new PlayerLink { PlayerRef = 0 });
        Hit(10);
        match.Tick();
        (frame.Global.AllPlayersReady, frame.Global.IsGameOver) = (started, over);

        match.Players[2] = default;
        match.Tick();

        Assert.Equal(defeated, frame.Get<Health>(victim).IsDead);
        Assert.Equal(defeated ? [new EventPlayerDefeatedByEnemy(2)] : [], match.EventsOf<EventPlayerDefeatedByEnemy>());
    }

    static StatusStatEffect Heal(FP amount) => StatusStatsHelper.OneTime(EStatusStatType.Health, EOperation.AddFlat, amount);

    void Add(StatusStatEffect effect) => StatusStatsHelper.AddModifier(frame, attacker, victim, attacker, effect);

    void Hit(FP damage) => StatusStatsHelper.OnAttack(frame, default, damage, attacker, victim);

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
