using Gorvash.Lockstep;
using Gorvash.Sim;
using static Gorvash.GameData.StatisticsConstants;

namespace Gorvash.GameData;

/// <summary>Copies what a match counts for each hero into the statistics of its player.</summary>
public static class MatchCounters
{
    static readonly (string Key, eStatisticType Type)[] Counted =
    [
        (DEFEAT_ENEMIES_PREFIX, eStatisticType.ENEMY_DEFEATED),
        (DEFEAT_BOSS_PREFIX, eStatisticType.ENEMY_BOSS_DEFEATED),
        (APPLY_DAMAGE_PREFIX, eStatisticType.DAMAGE_APPLIED),
        (TRIGGER_DEFINITIVE_PREFIX, eStatisticType.DEFINITIVE_ATTACKS_TRIGGERED),
        (BUY_GAMEPLAY_STORE_PREFIX, eStatisticType.RELIC_BOUGHT),
        (CHARACTER_KILLED, eStatisticType.CHARACTER_KILLED),
    ];

    /// <summary>Saves a hero's counters. To be called after each tick, since they are lost when the hero is defeated.</summary>
    public static void Save(Frame frame, EntityRef hero, Dictionary<string, int> statistics)
    {
        if (!frame.TryGet<Statistics>(hero, out var counted)) return;

        foreach (var (key, type) in Counted) statistics[key] = counted.Value.Get(frame, type);
    }
}
