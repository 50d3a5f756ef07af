using Newtonsoft.Json;

namespace Gorvash.GameData;

/// The odds of each rarity in the three phases of the relic shop.
public sealed class GameRelicConstantsStaticModel
{
    public string id = "";
    [JsonProperty("probability_phase1")] public float[]? probabilityPhase1;
    [JsonProperty("probability_phase2")] public float[]? probabilityPhase2;
    [JsonProperty("probability_phase3")] public float[]? probabilityPhase3;
}
