using static Gorvash.GameData.StatisticsConstants;

namespace Gorvash.Server;

/// <summary>
/// Adds the match to the player's statistics: those for the hero, those for any hero, and those without a suffix. Only statistics that the
/// player has a record of are counted.
/// </summary>
sealed class StatisticsPayout : MatchPayout
{
    protected override void Pay(Call call, Player player, FinishedMatch match, MultiplayerMatchResultModel result)
    {
        var statistics = player.Data.Statistics;
        List<string> counted = [];

        Dictionary<string, int> sums = new(match.Statistics) { [PLAY_PREFIX] = 1, [WIN_PREFIX] = match.Place == 0 ? 1 : 0 };
        foreach (var (name, amount) in sums.Where(sum => sum.Value > 0))
            Change(IdsOf(name), value => (int)Math.Min(int.MaxValue, (long)value + amount));
        foreach (var (name, best) in match.StatisticsMax) Change(IdsOf(name), value => Math.Max(value, best));

        // Once a relic or foe is discovered, it stays so. Therefore only statistics that are still 0 change.
        var undiscovered = match.StatisticsRaw.Where(raw => statistics.GetValueOrDefault(raw.Key) is { IntValue: 0 });
        foreach (var (id, raw) in undiscovered) Change([id], _ => raw);
        result.statistics = [.. counted];

        string[] IdsOf(string name) => [$"{name}_{match.Entry.Hero}", name + ANY_SUFFIX, name];

        void Change(string[] ids, Func<int, int> change)
        {
            foreach (var id in ids.Where(statistics.ContainsKey))
            {
                statistics[id].IntValue = change(statistics[id].IntValue);
                counted.Add(id);
            }
        }
    }
}
