namespace Gorvash.Debug;

sealed class SeasonPassHacks(
    SeasonPassEventsSystem seasons,
    SeasonPassRemoteService remote,
    GorvashQuestsSystem quests,
    GorvashGameStaticModel game,
    ITimeProvider time,
    DebugOutput output) : ICheats
{
    public string RewardId { get; set; } = "PASS_FREE_0";
    public string QuestId { get; set; } = quests.GetAllQuests().FirstOrDefault()?.Id ?? "";

    /// <summary>In Unix seconds.</summary>
    public int Timestamp { get; set; } = time.Time;

    public void ClaimReward()
    {
        if (Season() is not { } season) return;

        if (season.Rewards.FindReward(RewardId) is { } reward && season.CanClaimReward(reward)) remote.ClaimReward(RewardId);
        else output.Info($"#SEASON PASS# {RewardId} is no reward of {season.Id}, or can't be claimed now");
    }

    /// <summary>
    /// Prints the season passes that run at `Timestamp`.
    /// It can't fake the time itself, since the server refuses a client whose clock is wrong.
    /// </summary>
    public void FakeTime()
    {
        var running = game.seasonPass.Values.Where(season => season.StartOfRunAt(Timestamp) is not null).Select(season => season.id);
        var date = DateTimeOffset.FromUnixTimeSeconds(Timestamp);
        output.Info($"#SEASON PASS# on going at {date:u}: {string.Join(", ", running.DefaultIfEmpty("none"))}");
    }

    public void ClearFakeTime() => Timestamp = time.Time;

    public void UnlockPremium() => remote.AsyncUnlockPremium();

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

    /// <summary>
    /// Claims a completed quest. Matches claim the quests that they complete, so this is for one whose reward was missed.
    /// </summary>
    public void ClaimQuest()
    {
        var id = QuestId;
        if (quests.GetAllQuests().Find(quest => quest.Id == id) is not { IsCompleted: true, IsClaimed: false })
        {
            output.Info($"#SEASON PASS# Quest {id} is unknown, unfinished or paid");
            return;
        }

        quests.ClaimQuest(id,
            () => output.Info($"#SEASON PASS# Quest {id} claimed"),
            () => output.Error($"#SEASON PASS# Quest {id} can't be claimed"));
    }

    SeasonPassEventController? Season()
    {
        if (!seasons.IsSeasonPassActive) output.Error("No season pass on going");
        return seasons.CurrentActiveSeasonPass;
    }
}

sealed class OffersHacks(OffersSystem offers, DebugOutput output) : ICheats
{
    public string OfferId { get; set; } = offers.Offers.Keys.FirstOrDefault() ?? "";

    public void PrintOffers()
    {
        foreach (var offer in offers.Offers.Values)
            output.Info($"#Offers# id --> {offer.Id} / purchased --> {offer.Purchased} / end time --> {offer.EndTime}");
    }

    public void PurchaseOffer()
    {
        var id = OfferId;
        if (offers.Offers.GetValueOrDefault(id) is not { } offer || !offers.CanBePurchased(offer))
        {
            output.Info($"#Offers# Offer {id} is unknown, over, bought or too dear");
            return;
        }

        offers.Purchase(id, onAnswer: call => output.Info(call.Succeeded
            ? $"#Offers# Offer {id} purchase success"
            : $"#Offers# Offer {id} purchase failed with error code {call.ErrorCode}"));
    }
}

sealed class CodexRewardsHacks(CodexRewardsSystem codex, GorvashGameStaticModel game, DebugOutput output) : ICheats
{
    public string RewardId { get; set; } = "CODEX_RELIC_026";
    public string AssociatedKey { get; set; } = "RELIC_001";

    public void ClaimReward() => Claim(game.codexRewards.Find(RewardId), RewardId);

    public void ClaimTroughAssoaciatedReward() => Claim(codex.FindCodexRewardByAssociatedKey(AssociatedKey), AssociatedKey);

    void Claim(GameCodexRewardsStaticModel? reward, string name)
    {
        if (reward is null) return;
        if (!codex.CanBeClaimed(reward)) Report("ERROR claimed", "it is claimed already, or not yet discovered");

        codex.ClaimReward(reward, () => Report("claimed", reward.id), () => Report("ERROR claimed", "the server has refused it"));

        void Report(string outcome, string result) => output.Info($"#CODEX REWARD HACK# Reward {name} {outcome}, result {result}");
    }
}

sealed class FriendshipRewardsHacks(FriendshipRewardsSystem rewards, DebugOutput output) : ICheats
{
    public string RewardId { get; set; } = "FRIENDS_01";

    public void ClaimReward()
    {
        if (rewards.FindFriendshipRewardById(RewardId) is not { } reward) return;

        if (!rewards.CanBeClaimed(reward)) Report("FAIL", "it is claimed already, or needs more friends");
        else rewards.ClaimReward(reward, () => Report("SUCCESS", reward.id), code => Report("FAIL", $"{code}"));
    }

    void Report(string outcome, string result) => output.Info($"#FRIENDSHIP_REWARDS_HACKS# reward claimed {outcome} {result}");
}
