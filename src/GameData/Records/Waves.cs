using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>A plan of enemy waves; each list has one entry per wave.</summary>
public sealed class GameWaveStaticModel
{
    public string id = "";
    public string? map_id;
    public string? localization_key;
    public int elo_min;
    public int elo_max;
    public int[]? end_wave_times;
    public float[]?[]? enemies_probabilities;
    public string[]?[]? enemies_allowed;
    public int[]? max_enemy_count;
    public float[]? spawn_ratio;
}

/// <summary>A set of waves. If a list is too short for a wave, its last entry counts. A missing list gives an empty list or 0.</summary>
public sealed class WaveStaticModel(GameWaveStaticModel record)
{
    public string Id => record.id;
    public string? MapId => record.map_id;
    public string? LocalizationKey => record.localization_key;
    public int EloMin => record.elo_min;

    /// <summary>The lowest rating that is too high for these waves.</summary>
    public int EloMax => record.elo_max;

    public IReadOnlyList<int> EndWaveTimes => record.end_wave_times ?? [];
    public int WaveCount => EndWaveTimes.Count;

    public string[] GetEnemiesAllowed(int wave) => record.enemies_allowed.SafeGet(wave) ?? [];

    public float[] GetEnemyProbabilities(int wave) => record.enemies_probabilities.SafeGet(wave) ?? [];

    public float GetSpawnRatio(int wave) => record.spawn_ratio.SafeGet(wave);

    public int GetMaxEnemyCount(int wave) => record.max_enemy_count.SafeGet(wave);
}
