/*
 * Holds the settings of one season as plain data: its dates, quest counts, quest group ids,
 * rewards and costs. Newtonsoft.Json matches each field by the key in its attribute, or by the
 * field's own name where there is none, so renaming such a field changes the key it reads.
 */
using Newtonsoft.Json;

namespace Gorvash.GameData;

/// One season of the pass. Dates are server time in whole seconds.
public sealed class GameSeasonPassEventStaticModel
{
    public string id = "";
    [JsonProperty("start_date")] public int startDate;
    [JsonProperty("end_date")] public int endDate;
    [JsonProperty("player_level")] public int playerNeededLevel;
    [JsonProperty("quests_amount")] public int questsAmount;
    [JsonProperty("daily_quests_amount")] public int dailyQuestsAmount;
    [JsonProperty("easy_daily_quests_amount")] public int easyDailyQuestsAmount;
    [JsonProperty("premium_quests_amount")] public int premiumQuestsAmount;
    [JsonProperty("new_quests_frequency")] public int newQuestsFrequency;
    /// <summary>
    /// A group id that the JSON lacks stays null, whereas a missing quest count becomes 0 and looks
    /// the same as a count set to 0.
    /// </summary>
    [JsonProperty("quests_group_id")] public string? questsGroupId;
    [JsonProperty("premium_quests_group_id")] public string? premiumQuestsGroupId;
    [JsonProperty("daily_quests_group_id")] public string? dailyQuestsGroupId;
    [JsonProperty("easy_daily_quests_group_id")] public string? easyDailyQuestsGroupId;
    [JsonProperty("special_quests_group_id")] public string? specialQuestsGroupId;
    public string[]? rewards;
    [JsonProperty("skip_resource")] public string? skipResource;
    [JsonProperty("skip_cost")] public int skipCost;
    [JsonProperty("banner_icon")] public string? bannerIcon;
    [JsonProperty("premium_cost")] public int premiumCost;
}
