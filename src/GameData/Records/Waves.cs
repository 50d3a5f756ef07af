namespace Gorvash.GameData;

/// A plan of enemy waves; each list has one entry per wave.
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
