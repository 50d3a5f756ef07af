using Gorvash.GameData;

namespace Gorvash.Client;

/// Which relics the player has come across.
public sealed class RelicsService(IStatisticsProvider statistics)
{
    public bool IsRelicDiscovered(string relicId) => statistics.GetProgressValue(RelicStaticModel.DiscoveryStatistic(relicId), 0) > 0;
}
