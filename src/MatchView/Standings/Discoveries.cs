using Gorvash.Client;

namespace Gorvash.MatchView;

/// As the player's statistics have them.
sealed class Discoveries(IStatisticsProvider? statistics = null) : IDiscoveries
{
    public bool IsDiscovered(string statisticId) => statistics?.GetProgressValue(statisticId, 0) > 0;
}
