/*
 * Turns each wave record into an EnemyWavesData asset, which holds the Elo bounds, the end times
 * and one EnemyWaveData per wave.
 */
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

internal sealed class WaveDynamicAssetLoader(GorvashGameStaticModel data) : IDynamicAssetLoader<WaveStaticModel>
{
    public IEnumerable<(string, WaveStaticModel)> GetAllModels() =>
        data.waves.Values.Select(record => (record.id, new WaveStaticModel(record)));

    /// <summary>
    /// Waves are numbered from 0, so a WaveCount of 3 builds waves 0, 1 and 2, in that order.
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
