using Gorvash.Sim;
using Newtonsoft.Json;

namespace Gorvash.GameData;

/// <summary>One kind of enemy: its skills, and what it yields when defeated.</summary>
public sealed class GameEnemyStaticModel
{
    public string id = "";
    [JsonProperty("enemy_name")] public string? enemyName;
    public string? icon;
    [JsonProperty("souls_on_defeat")] public int soulsOnDefeat;
    [JsonProperty("points_on_defeat")] public int pointsOnDefeat;
    [JsonProperty("skill_ids")] public string[]? skillIds;
}

/// <summary>One kind of enemy, with its stats.</summary>
public sealed class EnemyStaticModel(GameEnemyStaticModel record, StatsStaticModel? stats)
{
    public string Id => record.id;

    /// <summary>The name by which waves list the enemy, and by which its texts are found.</summary>
    public string EnemyName => record.enemyName ?? "";

    public string Icon => record.icon ?? "";
    public int SoulsOnDefeat => record.soulsOnDefeat;
    public int PointsOnDefeat => record.pointsOnDefeat;
    public IReadOnlyList<string> SkillIds => record.skillIds ?? [];

    public float GetStatValue(EStatType stat) => stats?.GetStatValue(stat) ?? 0;
}
