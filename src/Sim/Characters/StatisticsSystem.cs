using static Gorvash.Sim.eStatisticType;

namespace Gorvash.Sim;

/// <summary>Counts what fighters do. This system receives signals before skills do, so that skills see the new count.</summary>
public sealed class StatisticsSystem : SignalSystem, ISignalOnAutoTechniqueStart, ISignalOnDefinitiveTechniqueStart,
    ISignalOnEntityDefeated, ISignalOnEntityDamage, ISignalOnAttackHitEntity, ISignalOnInventoryAddRelic, ISignalOnInventoryUpgradeRelic
{
    public void OnAutoTechniqueStart(Frame frame, EntityRef source, EntityRef technique, EntityRef target)
    {
        Count(frame, source, BASIC_ATTACK_COUNT);
        if (frame.Has<Character>(target)) Count(frame, source, BASIC_ATTACK_HERO_COUNT);
    }

    public void OnDefinitiveTechniqueStart(Frame frame, EntityRef source, EntityRef technique)
    {
        Count(frame, source, DEFINITIVE_ATTACK_COUNT);
        Count(frame, source, DEFINITIVE_ATTACKS_TRIGGERED);
    }

    public void OnEntityDefeated(Frame frame, EntityRef target, EntityRef sourceOfLastDamage)
    {
        if (frame.Has<Character>(target)) Count(frame, sourceOfLastDamage, CHARACTER_KILLED);
        if (frame.Has<Enemy>(target)) Count(frame, sourceOfLastDamage, ENEMY_DEFEATED);
    }

    public void OnEntityDamage(Frame frame, EntityRef target, FP damageApplied, EntityRef creator, EntityRef sourceOfDamage) =>
        Count(frame, sourceOfDamage, DAMAGE_APPLIED, damageApplied.AsInt);

    public void OnAttackHitEntity(Frame frame, EntityRef attack, EntityRef source, EntityRef target) =>
        Count(frame, target, RECEIVED_ATTACK_HIT);

    public void OnInventoryAddRelic(Frame frame, EntityRef character, EntityRef relic) => Count(frame, character, RELIC_BOUGHT);

    public void OnInventoryUpgradeRelic(Frame frame, EntityRef character, EntityRef relic) => Count(frame, character, RELIC_BOUGHT);

    static void Count(Frame frame, EntityRef entity, eStatisticType statistic, int amount = 1)
    {
        if (frame.TryGet<Statistics>(entity, out var statistics)) statistics.Value.Add(frame, statistic, amount);
    }
}
