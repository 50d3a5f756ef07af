using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

internal sealed class EnemyDynamicAssetLoader(GorvashGameStaticModel data) : IDynamicAssetLoader<EnemyStaticModel>
{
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
