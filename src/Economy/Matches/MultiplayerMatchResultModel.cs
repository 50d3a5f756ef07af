using Newtonsoft.Json;

namespace Gorvash.Economy;

/// What the end of a match has paid.
public sealed class MultiplayerMatchResultModel
{
    /// The statistics to show with the completed quests.
    [JsonProperty("statistics")] public string[] statistics = [];
    [JsonProperty("completed_tasks")] public string[] completedTasks = [];
    [JsonProperty("tasks_prizes")] public GachaPrizesModel[] tasksPrizes = [];
    [JsonProperty("elo_rank_up_prizes")] public GachaPrizesModel[] eloRankUpPrizes = [];
    [JsonProperty("gorvash_points_reward")] public int gorvashPointsReward;
    [JsonProperty("coins_reward")] public int coinsReward;
    [JsonProperty("underdog_bonus")] public int underdogBonus;
    [JsonProperty("topdog_bonus")] public int topdogBonus;

    [JsonIgnore] public bool IsUnderdog => underdogBonus > 0;
    [JsonIgnore] public bool IsTopdog => topdogBonus > 0;
}
