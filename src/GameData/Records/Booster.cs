using Newtonsoft.Json;

namespace Gorvash.GameData;

/// A pick-up that puts an altered state on the hero who takes it.
public sealed class GameBoosterStaticModel
{
    public string id = "";
    [JsonProperty("altered_state_to_apply")] public string? alteredStateToApply;
    public float duration;
    [JsonProperty("life_time")] public int lifeTime;
}
