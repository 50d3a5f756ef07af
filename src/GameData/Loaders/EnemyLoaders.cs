/*
 * Builds the assets of a match's enemies: one for each enemy, one for the limits they share, and
 * one for each set of waves. DynamicAssetService takes the keyed models from GetAllModels, passes
 * each to Transform and sets the key as the asset's path.
 */
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

internal sealed class EnemyDynamicAssetLoader(GorvashGameStaticModel data) : IDynamicAssetLoader<EnemyStaticModel>
{
    /// <summary>
    /// The "!" relies on GetEnemy finding every key of this table. If an enemy has no stats under
    /// its id, FindEnemy logs an error and still returns a model.
    /// </summary>
    public IEnumerable<(string, EnemyStaticModel)> GetAllModels() => data.enemies.Keys.Select(id => (id, data.FindEnemy(id)!));

    public Asset Transform(EnemyStaticModel enemy) => new EnemyData
    {
        SoulsOnDefeat = enemy.SoulsOnDefeat,
        PointsOnDefeat = enemy.PointsOnDefeat,
        SkillDataIds = [.. enemy.SkillIds],
        InitialStatValues =
        [
            .. Enum.GetValues<EStatType>().Select(stat =>
                new InitialStatValue { Type = stat, InitialValue = enemy.GetStatValue(stat).ToFP() }),
        ],
    };
}

/// <summary>The limits of the enemies' stats. Game data without enemies needs none.</summary>
internal sealed class EnemyCommonDataDynamicLoader(GorvashGameStaticModel data) : IDynamicAssetLoader<StatsStaticModel>
{
    const string Limits = EnemyCommonData.ENEMY_COMMON_DATA_ID;

    /// <summary>
    /// The count is checked first, so that data without enemies logs no error about missing limits.
    /// If there are enemies but no limits, the error is logged and the asset is left out.
    /// </summary>
    public IEnumerable<(string, StatsStaticModel)> GetAllModels() =>
        data.enemies.Count > 0 && data.GetStatsLimits(Limits) is { } limits ? [(Limits, limits)] : [];

    public Asset Transform(StatsStaticModel limits) => new EnemyCommonData { StatLimits = limits.ToLimits() };
}

internal sealed class WaveDynamicAssetLoader(GorvashGameStaticModel data) : IDynamicAssetLoader<WaveStaticModel>
{
    public IEnumerable<(string, WaveStaticModel)> GetAllModels() =>
        data.waves.Values.Select(record => (record.id, new WaveStaticModel(record)));

    /// <summary>
    /// Waves are numbered from 0, so a WaveCount of 3 gives the waves 0, 1 and 2.
    /// </summary>
    public Asset Transform(WaveStaticModel waves) => new EnemyWavesData
    {
        id = waves.Id,
        minElo = waves.EloMin,
        maxElo = waves.EloMax,
        endWaveTimes = [.. waves.EndWaveTimes],
        enemyWaves = [.. Enumerable.Range(0, waves.WaveCount).Select(wave => GetEnemyWaveData(waves, wave))],
    };

    static EnemyWaveData GetEnemyWaveData(WaveStaticModel waves, int wave) => new()
    {
        enemiesAllowed = [.. waves.GetEnemiesAllowed(wave)],
        enemiesProbabilities = waves.GetEnemyProbabilities(wave).ToFPArray(),
        spawnRatio = waves.GetSpawnRatio(wave).ToFP(),
        maxEnemyCount = waves.GetMaxEnemyCount(wave),
    };
}
