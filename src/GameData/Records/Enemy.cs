using Newtonsoft.Json;

namespace Gorvash.GameData;

/// One kind of enemy: its skills, and what it yields when defeated.
public sealed class GameEnemyStaticModel
{
    public string id = "";
    [JsonProperty("enemy_name")] public string? enemyName;
    public string? icon;
    [JsonProperty("souls_on_defeat")] public int soulsOnDefeat;
    [JsonProperty("points_on_defeat")] public int pointsOnDefeat;
    [JsonProperty("skill_ids")] public string[]? skillIds;
}
