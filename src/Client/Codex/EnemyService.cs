using Gorvash.GameData;

namespace Gorvash.Client;

/// The enemies of the game data, and which of them the player has met.
public sealed class EnemyService(GorvashGameStaticModel data, IStatisticsProvider statistics)
{
    public IReadOnlyList<EnemyStaticModel> GetAllModels() => [.. data.enemies.Keys.Select(id => data.FindEnemy(id)!)];

    public bool IsEnemyDiscovered(string enemyId) => statistics.GetProgressValue(enemyId + StatisticsConstants.DISCOVERED_SUFFIX, 0) > 0;
}
