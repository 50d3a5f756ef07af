using Gorvash.Client;

namespace Gorvash.Menus;

/// A reward shows its first prize. It stays available when it has been claimed.
sealed record EloRewardUIModel(string EloRewardID, int RequiredTrophies, PrizeTypeUIModel Prize)
{
    public bool IsAvailable { get; init; }

    public bool IsClaimed { get; init; }

    public bool IsNextGoal { get; init; }
}

sealed record EloRewardsMenuUIModel(int CurrentTrophies, int MaxTrophies, IReadOnlyList<EloRewardUIModel> Rewards);

sealed class EloRewardsUIService(EloRewardsSystem road, GorvashHollowkinsUserModel user, PrizesUIService prizes) : IAlertIndicatorCondition
{
    public bool ShouldIndicatorBeVisible => GetAlertAmount() > 0;

    /// None at the road's end.
    public GameEloRewardStaticModel? NextLockedReward => road.GetEloRewards().FirstOrDefault(reward => !road.IsReached(reward));

    public int LastReachedThreshold => road.GetEloRewards().LastOrDefault(road.IsReached)?.threshold ?? 0;

    public int CurrentTrophies => user.Elo.Value;

    /// Of the last reward that waits to be claimed, or else of the next to be reached.
    public string RewardIconName =>
        (LastUnclaimedReward ?? NextLockedReward)?.Prizes().Select(prize => prizes.Of(prize).Icon).FirstOrDefault() ?? "icon_gift";

    GameEloRewardStaticModel? LastUnclaimedReward => road.GetEloRewards().LastOrDefault(road.CanBeClaimed);

    public int GetAlertAmount() => road.GetEloRewards().Count(road.CanBeClaimed);

    public EloRewardsMenuUIModel GetEloRewardsMenuUIModel() =>
        new(CurrentTrophies, user.HighestElo, [.. road.GetEloRewards().Where(reward => reward.Prizes().Any()).Select(ModelOf)]);

    EloRewardUIModel ModelOf(GameEloRewardStaticModel reward) => new(reward.id, reward.threshold, prizes.Of(reward.Prizes().First()))
    {
        IsAvailable = road.IsReached(reward),
        IsClaimed = road.IsClaimed(reward),
        IsNextGoal = reward == NextLockedReward,
    };
}
