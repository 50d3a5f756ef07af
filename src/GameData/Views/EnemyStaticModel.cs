using Gorvash.Sim;

namespace Gorvash.GameData;

/// One kind of enemy, with its stats.
public sealed class EnemyStaticModel(GameEnemyStaticModel record, StatsStaticModel? stats)
{
    public string Id => record.id;

    /// What the waves call it, and what its texts are found by.
    public string EnemyName => record.enemyName ?? "";

    public string Icon => record.icon ?? "";
    public int SoulsOnDefeat => record.soulsOnDefeat;
    public int PointsOnDefeat => record.pointsOnDefeat;
    public IReadOnlyList<string> SkillIds => record.skillIds ?? [];

    public float GetStatValue(EStatType stat) => stats?.GetStatValue(stat) ?? 0;
}
