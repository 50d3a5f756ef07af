/*
 * Raises combat and relic signals by hand, deals three blows, and compares the counters of both
 * sides after one tick. The rival counts as a hero because it has a Character, and the third
 * fighter as an enemy because it has an Enemy.
 */
using static Gorvash.Sim.eStatisticType;

namespace Gorvash.Sim.Tests;

public class StatisticsTests
{
    [Fact]
    public void A_fight_is_counted_for_whoever_did_it()
    {
        using var match = new TestMatch(new StatisticsSystem(), new HealthSystem());
        var frame = match.Frame;
        EntityRef hero = match.Fighter(), rival = match.Fighter(), enemy = match.Fighter((EStatType.MaxHealth, 10));
        frame.Set(rival, new Character());
        frame.Set(enemy, new Enemy());

        frame.Signals.OnAutoTechniqueStart(hero, default, enemy);
        frame.Signals.OnAutoTechniqueStart(hero, default, rival);
        frame.Signals.OnAttackHitEntity(default, hero, rival);
        // A hit on no entity must pass without an error and without a count.
        frame.Signals.OnAttackHitEntity(default, hero, EntityRef.None);
        frame.Signals.OnInventoryAddRelic(hero, default);
        frame.Signals.OnInventoryUpgradeRelic(hero, default);
        StatusStatsHelper.OnAttack(frame, default, FP.Parse("12.75"), hero, enemy);
        StatusStatsHelper.OnAttack(frame, default, FP.Half, hero, rival);
        StatusStatsHelper.OnAttack(frame, default, 500, hero, rival);
        match.Tick();

        // Lists all counters that are not 0, so an unexpected count fails the test too.
        IEnumerable<(eStatisticType, int)> CountsOf(EntityRef entity) => Enum.GetValues<eStatisticType>()
            .Select(type => (Type: type, Count: frame.Get<Statistics>(entity).Get(frame, type))).Where(counter => counter.Count != 0);

        // The damage of 109 fits blows that are capped at the remaining health and cut to whole
        // numbers one by one: 10 of 12.75, 0 of 0.5, and 99 of 500 if the rival began with 100.
        Assert.Equal(
            [(BASIC_ATTACK_COUNT, 2), (BASIC_ATTACK_HERO_COUNT, 1), (DAMAGE_APPLIED, 109),
                (ENEMY_DEFEATED, 1), (CHARACTER_KILLED, 1), (RELIC_BOUGHT, 2)],
            CountsOf(hero));
        Assert.Equal([(RECEIVED_ATTACK_HIT, 1)], CountsOf(rival));
    }
}
