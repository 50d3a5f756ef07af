using Gorvash.Client;

namespace Gorvash.Workshop;

sealed class SeasonPassHacks(
    SeasonPassEventsSystem seasons,
    SeasonPassRemoteService remote,
    GorvashQuestsSystem quests,
    GorvashGameStaticModel game,
    ITimeProvider time,
    DebugOutput output) : ICheats
{
    public string RewardId { get; set; } = "PASS_FREE_0";

    /// In Unix seconds.
    public int Timestamp { get; set; } = time.Time;

    public void ClaimReward()
    {
        if (Season() is not { } season) return;

        if (season.Rewards.FindReward(RewardId) is { } reward && season.CanClaimReward(reward)) remote.ClaimReward(RewardId);
        else output.Info($"#SEASON PASS# {RewardId} is no reward of {season.Id}, or can't be claimed now");
    }

    /// The calendar is the server's, which refuses a client whose clock has strayed. So this only tells what would be on.
    public void FakeTime()
    {
        var running = game.seasonPass.Values.Where(season => season.StartOfRunAt(Timestamp) is not null).Select(season => season.id);
        var date = DateTimeOffset.FromUnixTimeSeconds(Timestamp);
        output.Info($"#SEASON PASS# on going at {date:u}: {string.Join(", ", running.DefaultIfEmpty("none"))}");
    }

    public void ClearFakeTime() => Timestamp = time.Time;

    public void UnlockPremium() => remote.UnlockPremiumPass();

    public void PrintFinalRewardNeededPoints()
    {
        if (Season() is not { } season) return;

        output.Info("#SEASON PASS# next season pass final reward points needed are " + season.FinalRewardPoints);
    }

    public void PrintQuests()
    {
        if (Season() is not { } season) return;

        var groups = quests.GetAllQuests().ToLookup(quest => quest.GroupId);
        foreach (var group in season.StaticModel.QuestGroupIds())
        {
            output.Error($"#SEASON PASS# PRINTING {group} QUESTS");
            foreach (var quest in groups[group])
            {
                var template = quest.Definition;
                output.Error($"#SEASON PASS# quest -> {quest.Id} / template -> {template.id} / "
                    + $"parameter -> {template.goal_parameter?.FirstOrDefault()} / value -> {template.goal_value?.FirstOrDefault()}");
            }
        }
    }

    SeasonPassEventController? Season()
    {
        if (!seasons.IsSeasonPassActive) output.Error("No season pass on going");
        return seasons.CurrentActiveSeasonPass;
    }
}
