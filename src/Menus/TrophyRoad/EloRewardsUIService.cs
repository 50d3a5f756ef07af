using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>`Prize` is the reward's first prize. `IsAvailable` stays true once the reward has been claimed.</summary>
sealed record EloRewardUIModel(string EloRewardID, int RequiredTrophies, PrizeTypeUIModel Prize, bool IsClaimed)
{
    public bool IsAvailable { get; init; }

    public bool IsNextGoal { get; init; }
}

sealed record EloRewardsMenuUIModel(int CurrentTrophies, int MaxTrophies, IReadOnlyList<EloRewardUIModel> EloRewardsUIModels)
{
    /// <summary>Returns the rewards as they are for a player who has never had more than `maxTrophies`.</summary>
    public EloRewardUIModel[] RewardsAt(int maxTrophies)
    {
        var next = EloRewardsUIModels.FirstOrDefault(reward => reward.RequiredTrophies > maxTrophies);
        return
        [
            .. from reward in EloRewardsUIModels
               select reward with { IsAvailable = reward.RequiredTrophies <= maxTrophies, IsNextGoal = reward == next },
        ];
    }
}

sealed class EloRewardsUIService(EloRewardsSystem road, GorvashHollowkinsUserModel user, PrizesUIService prizes) : IAlertIndicatorCondition
{
    public bool ShouldIndicatorBeVisible => GetAlertAmount() > 0;

    /// <summary>Returns the next reward to be reached. Null at the end of the road.</summary>
    public GameEloRewardStaticModel? GetNextLockedReward() => road.GetEloRewards().FirstOrDefault(reward => !road.IsReached(reward));

    public int GetLastReachedReward() => road.GetEloRewards().LastOrDefault(road.IsReached)?.threshold ?? 0;

    public int GetCurrentTrophies() => user.Elo.Value;

    /// <summary>Returns the icon of the last reward that can be claimed, or else of the next one to be reached.</summary>
    public string GetCurrentClaimableRewardIconName() =>
        (GetLastUnclaimedReward() ?? GetNextLockedReward())?.Prizes().Select(prize => prizes.Of(prize).Icon).FirstOrDefault()
            ?? "icon_gift";

    GameEloRewardStaticModel? GetLastUnclaimedReward() => road.GetEloRewards().LastOrDefault(road.CanBeClaimed);

    public int GetAlertAmount() => road.GetEloRewards().Count(road.CanBeClaimed);

    public EloRewardsMenuUIModel GetEloRewardsMenuUIModel() =>
        new(GetCurrentTrophies(), user.HighestElo, [.. road.GetEloRewards().Where(reward => reward.Prizes().Any()).Select(ModelOf)]);

    EloRewardUIModel ModelOf(GameEloRewardStaticModel reward) =>
        new(reward.id, reward.threshold, prizes.Of(reward.Prizes().First()), road.IsClaimed(reward));
}
