using Newtonsoft.Json;

namespace Gorvash.Economy;

/// A match as the backend knows it. The seed is the same in every reply about one match.
public sealed class MultiplayerMatchRemoteModel
{
    [JsonProperty("config_id")] public string configId = "";
    [JsonProperty("seed")] public int seed;
    [JsonProperty("creation_time")] public int creationTime;
    [JsonProperty("ready_to_start")] public bool readyToStart;
    [JsonProperty("start_time", NullValueHandling = NullValueHandling.Ignore)] public int startTime = -1;
    [JsonProperty("underdog")] public bool isUnderdog;
    [JsonProperty("underdog_victory_bonus")] public int underdogVictoryBonus;
    [JsonProperty("underdog_loss_bonus")] public int underdogLossBonus;
}
