using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// A reward shows its first prize. It stays available when it has been claimed.
sealed record EloRewardUIModel(string EloRewardID, int RequiredTrophies, PrizeTypeUIModel Prize, string Name, string Description)
{
    public bool IsAvailable { get; init; }

    public bool IsClaimed { get; init; }

    public bool IsNextGoal { get; init; }
}

sealed record EloRewardsMenuUIModel(int CurrentTrophies, int MaxTrophies, IReadOnlyList<EloRewardUIModel> Rewards);

sealed class EloRewardsUIService(EloRewardsSystem road, GorvashHollowkinsUserModel user, Texts texts) : IAlertIndicatorCondition
{
    public bool ShouldIndicatorBeVisible => GetAlertAmount() > 0;

    /// None at the road's end.
    public GameEloRewardStaticModel? NextLockedReward => road.GetEloRewards().FirstOrDefault(reward => !road.IsReached(reward));

    public int CurrentTrophies => user.Elo.Value;

    /// Of the last reward that waits to be claimed, or else of the next to be reached.
    public string RewardIconName => (LastUnclaimedReward ?? NextLockedReward)?.Prizes().FirstOrDefault() switch
    {
        { Type: Prize.ResourceType, Id: var id } => id.ToResource().Look().MediumIcon,
        { Type: Prize.SkinType } => "icon_skins",
        _ => "icon_gift",
    };

    GameEloRewardStaticModel? LastUnclaimedReward => road.GetEloRewards().LastOrDefault(road.CanBeClaimed);

    public int GetAlertAmount() => road.GetEloRewards().Count(road.CanBeClaimed);

    public EloRewardsMenuUIModel GetEloRewardsMenuUIModel() =>
        new(CurrentTrophies, user.HighestElo, [.. road.GetEloRewards().Where(reward => reward.Prizes().Any()).Select(ModelOf)]);

    EloRewardUIModel ModelOf(GameEloRewardStaticModel reward)
    {
        var prize = reward.Prizes().First();
        var key = prize.Id.ToUpperInvariant();
        var isResource = prize.Type == Prize.ResourceType;
        var picture = prize.Type == Prize.FeatureType ? PrizeTypeUIModel.Feature(texts.Get($"UI_{key}_TITLE")) : prize.ToPicture(texts);
        var name = isResource ? texts.Get(key) : picture.Name;

        return new(reward.id, reward.threshold, picture, name, isResource ? texts.Get($"{key}_DESC") : "")
        {
            IsAvailable = road.IsReached(reward),
            IsClaimed = road.IsClaimed(reward),
            IsNextGoal = reward == NextLockedReward,
        };
    }
}
