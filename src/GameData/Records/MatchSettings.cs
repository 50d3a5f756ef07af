using Newtonsoft.Json;

namespace Gorvash.GameData;

/// Durations and limits that hold for all matches.
public sealed class GameMatchConfigStaticModel
{
    public string id = "";

    /// Rising: by how many trophies the rivals must lead on average. The two bonuses have a row for each.
    [JsonProperty("underdog_threshold")] public int[]? underdogThreshold;
    [JsonProperty("underdog_victory_bonus")] public int[]? underdogVictoryBonus;
    [JsonProperty("underdog_loss_bonus")] public int[]? underdogLossBonus;

    /// Season points and coins by place, the winner's first.
    [JsonProperty("gorvash_points")] public int[]? gorvashPoints;
    public int[]? coins;
    [JsonProperty("expiration_time")] public float expirationTime;
    [JsonProperty("match_duration")] public int matchDuration;
    [JsonProperty("gorvash_points_daily_limit")] public int gorvashPointsDailyLimit;
    [JsonProperty("party_recreation_wait_for_master_timeout")] public float partyRecreationWaitForMasterTimeout;
    [JsonProperty("party_recreation_wait_for_all_players")] public float partyRecreationWaitForAllPlayers;
}
