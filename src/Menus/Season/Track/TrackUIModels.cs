namespace Gorvash.Menus;

enum eSeasonPassRewardWidgetState { CLAIMED, FREE_LOCKED, FREE_UNLOCKED, PREMIUM_LOCKED, PREMIUM_UNLOCKED }

sealed record SeasonPassRewardUIModel(string Id, eSeasonPassRewardWidgetState State, PrizeTypeUIModel Prize)
{
    public bool CanClaim => State is eSeasonPassRewardWidgetState.FREE_UNLOCKED or eSeasonPassRewardWidgetState.PREMIUM_UNLOCKED;
}

sealed record SeasonPassRewardLevelUIModel(
    int Level, int Points, bool IsLevelUnlocked, SeasonPassRewardUIModel FreeReward, SeasonPassRewardUIModel? PremiumReward)
{
    public bool CanClaim => FreeReward.CanClaim || PremiumReward is { CanClaim: true };
}

/// It repeats every `Step` points, and is next due at `Points`.
sealed record SeasonPassRewardFinalUIModel(string Id, int Points, int Step, IReadOnlyList<IResourceUIModel> FinalResources, bool CanClaim);

/// Without a `SkipCost` there is nothing left to skip to.
sealed record RewardsProgressBarUIModel(
    IReadOnlyList<SeasonPassRewardLevelUIModel> RewardLevels,
    SeasonPassRewardFinalUIModel? RewardFinalModel,
    int CurrentPoints,
    IResourceUIModel? SkipCost);
