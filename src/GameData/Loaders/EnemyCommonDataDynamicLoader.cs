using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// The limits of the enemies' stats. Game data without enemies needs none.
internal sealed class EnemyCommonDataDynamicLoader(GorvashGameStaticModel data) : IDynamicAssetLoader<StatsStaticModel>
{
    const string Limits = EnemyCommonData.ENEMY_COMMON_DATA_ID;

    public IEnumerable<(string, StatsStaticModel)> GetAllModels() =>
        data.enemies.Count > 0 && data.FindStats(Limits) is { } limits ? [(Limits, limits)] : [];

    public Asset Transform(StatsStaticModel limits) => new EnemyCommonData { StatLimits = limits.ToLimits() };
}
