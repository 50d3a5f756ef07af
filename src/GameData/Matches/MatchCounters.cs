using Gorvash.Lockstep;
using Gorvash.Sim;
using static Gorvash.GameData.StatisticsConstants;

namespace Gorvash.GameData;

/// <summary>What a match counts of each hero for its player's statistics.</summary>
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

    /// <summary>After each tick, since a defeated hero takes its counters with it.</summary>
    public static void Save(Frame frame, EntityRef hero, Dictionary<string, int> statistics)
    {
        if (!frame.TryGet<Statistics>(hero, out var counted)) return;

        foreach (var (key, type) in Counted) statistics[key] = counted.Value.Get(frame, type);
    }
}
