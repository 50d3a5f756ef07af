using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.GameData;

/// <summary>One season of the pass. Dates are server time in whole seconds.</summary>
public sealed class GameSeasonPassEventStaticModel
{
    public string id = "";
    [JsonProperty("start_date")] public int startDate;
    [JsonProperty("end_date")] public int endDate;

    /// <summary>The number of days from one start of the season to the next. With 0, the season runs only once.</summary>
    [JsonProperty("repeat_days")] public int repeatDays;

    [JsonProperty("player_level")] public int playerNeededLevel;
    [JsonProperty("quests_amount")] public int questsAmount;
    [JsonProperty("daily_quests_amount")] public int dailyQuestsAmount;
    [JsonProperty("easy_daily_quests_amount")] public int easyDailyQuestsAmount;
    [JsonProperty("premium_quests_amount")] public int premiumQuestsAmount;
    [JsonProperty("new_quests_frequency")] public int newQuestsFrequency;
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

    const int SecondsADay = 24 * 60 * 60;

    /// <summary>Returns the start of the run that contains this time, or null if the season isn't on at that time.</summary>
    public int? StartOfRunAt(int time)
    {
        if (time < startDate) return null;

        var start = repeatDays > 0 ? time - (time - startDate) % (repeatDays * SecondsADay) : startDate;
        return time < EndOfRun(start) ? start : null;
    }

    public int EndOfRun(int start) => start + (endDate - startDate);

    /// <summary>Returns how many batches of season quests a run has brought by this time.</summary>
    public int BatchesAt(int start, int time) => newQuestsFrequency > 0 ? (time - start) / (newQuestsFrequency * SecondsADay) + 1 : 1;

    /// <summary>Returns the time at which the next batch of season quests comes, or at which the run ends if that is earlier.</summary>
    public int NextBatchAfter(int start, int time) => newQuestsFrequency > 0
        ? Math.Min(EndOfRun(start), start + BatchesAt(start, time) * newQuestsFrequency * SecondsADay)
        : EndOfRun(start);

    public IEnumerable<string> QuestGroupIds() =>
        new[] { dailyQuestsGroupId, easyDailyQuestsGroupId, questsGroupId, premiumQuestsGroupId, specialQuestsGroupId }.OfType<string>();
}

/// <summary>One step of a season's track. Its prizes are three parallel lists: kinds, ids and amounts.</summary>
public sealed class GameSeasonPassRewardStaticModel
{
    public string id = "";
    public int index;
    public string? type;
    public int points;
    [JsonProperty("buy_menu_index")] public int buyMenuIndex;
    public string? icon;
    public string[]? rewards;
    [JsonProperty("reward_ids")] public string[]? rewardIds;
    [JsonProperty("reward_amounts")] public int[]? rewardAmounts;

    [JsonIgnore] public bool IsPremium => type == "PREMIUM";

    /// <summary>True for the reward that repeats without end after the last level. Its points are those of one repetition.</summary>
    [JsonIgnore] public bool IsFinalReward => type == "FINAL";

    public IEnumerable<Prize> Prizes() => Prize.Zip(rewards, rewardIds, rewardAmounts);
}
