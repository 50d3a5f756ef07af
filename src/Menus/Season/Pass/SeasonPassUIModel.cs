namespace Gorvash.Menus;

/// The hero is the player's own, who poses on the banner.
sealed record SeasonBannerUIModel(string SeasonName, string BackgroundIconName, string HeroSkinId, Func<int> TimeLeft);

/// The points since the last reward, of those between it and the next. There is no `NextLevel` on the way to a final reward.
sealed record GorvashPointsProgressBarUIModel(int CurrentAmount, int MaxAmount, int? NextLevel) : IProgressBarUIModel;

/// The quest groups are the daily, the season's and the special ones.
sealed record SeasonPassUIModel(
    SeasonBannerUIModel Banner,
    GorvashPointsProgressBarUIModel Points,
    RewardsProgressBarUIModel Track,
    IReadOnlyList<SeasonQuestGroupUIModel> QuestGroups,
    bool IsPremiumPassUnlocked);
