using Gorvash.Client;
using Gorvash.Client.Kernel;
using static Gorvash.Menus.eSeasonPassRewardWidgetState;

namespace Gorvash.Menus;

/// <summary>Builds the models of the current season. Between seasons they are null.</summary>
sealed class SeasonPassMenuUIService(
    SeasonPassEventsSystem seasons,
    QuestsUIService quests,
    PrizesUIService prizes,
    CharacterSelectedService selection,
    ITimeProvider time,
    Texts texts)
    : ISeasonPassOwner, ISeasonPoints
{
    public bool IsSeasonPassActive => seasons.IsSeasonPassActive;

    public bool IsPremiumPassUnlocked => seasons.IsPremiumPassUnlocked;

    public bool HasClaimedAnyRewards => seasons.CurrentActiveSeasonPass is { } season && season.Rewards.Values.Any(season.IsClaimed);

    public int GetUnclaimedRewards() =>
        seasons.CurrentActiveSeasonPass is { } season ? season.Rewards.Values.Count(season.CanClaimReward) : 0;

    public SeasonPassUIModel? GetSeasonPassModel()
    {
        if (seasons.CurrentActiveSeasonPass is not { } season) return null;

        var end = season.EndDate;
        var name = texts.In("SEASONS").Get($"{season.Id}_NAME");
        var hero = selection.GetCharacterSelected().Model.SelectedSkin;
        SeasonQuestGroupUIModel[] groups =
        [
            quests.GetGroupModel(eQuestType.DAILY) with { AreMoreComing = true },
            quests.GetGroupModel(eQuestType.SEASON_STANDARD, eQuestType.SEASON_PREMIUM),
            quests.GetGroupModel(eQuestType.SPECIAL),
        ];
        var banner = new SeasonBannerUIModel(name, season.StaticModel.bannerIcon ?? "", hero, () => end - time.Time);
        return new(banner, PointsOf(season), TrackOf(season), groups, season.IsPremiumPassUnlocked);
    }

    public GorvashPointsProgressBarUIModel? GetPointsModel() => seasons.CurrentActiveSeasonPass is { } season ? PointsOf(season) : null;

    public int CurrentPoints => seasons.CurrentActiveSeasonPass?.CurrentPoints ?? 0;

    public int LevelAt(int points) => seasons.CurrentActiveSeasonPass?.Rewards.LevelAt(points) ?? 0;

    public List<BarStretch> GetStretches(int before, int now) => seasons.CurrentActiveSeasonPass is { } season
        ? [.. BarStretch.Between(Math.Max(0, before), now, points => PointsOf(season, points))]
        : [];

    static GorvashPointsProgressBarUIModel PointsOf(SeasonPassEventController season, int? withPoints = null)
    {
        var track = season.Rewards;
        var points = withPoints ?? season.CurrentPoints;
        var last = track.GetLastRewardReachedPoints(points);
        int? next = track.GetNextRewardToReach(points) is { IsFinalReward: false } ? track.LevelAt(points) + 1 : null;
        return new(points - last, track.GetNextRewardToReachPoints(points) - last, next);
    }

    static SeasonPassRewardFinalUIModel? FinalOf(SeasonPassEventController season)
    {
        if (season.Rewards.FinalReward is not { } final) return null;

        IResourceUIModel[] resources = [.. PrizesUIService.AmountsIn(final.Prizes())];
        return new(final.id, season.FinalRewardPoints, final.points, resources, season.CanClaimReward(final));
    }

    RewardsProgressBarUIModel TrackOf(SeasonPassEventController season)
    {
        var track = season.Rewards;
        var points = season.CurrentPoints;
        var levels = track.CommonRewards.Select((free, level) => new SeasonPassRewardLevelUIModel(
            level, free.points, points >= free.points, CardOf(free), track.PremiumBeside(free) is { } premium ? CardOf(premium) : null));
        var skip = new BasicResourceUIModel(season.StaticModel.skipResource ?? "", season.StaticModel.skipCost);
        return new([.. levels], FinalOf(season), points, track.CanSkip(points) ? skip : null);

        SeasonPassRewardUIModel CardOf(GameSeasonPassRewardStaticModel reward)
        {
            var locked = reward.IsPremium ? PREMIUM_LOCKED : FREE_LOCKED;
            var unlocked = reward.IsPremium ? PREMIUM_UNLOCKED : FREE_UNLOCKED;
            var state = season.IsClaimed(reward) ? CLAIMED
                : season.CanClaimReward(reward) ? unlocked
                : locked;
            return new(reward.id, state, prizes.Of(season.PrizesOf(reward).FirstOrDefault(), reward.icon));
        }
    }
}

sealed class SeasonRewardsAlertIndicatorCondition(SeasonPassMenuUIService season) : IAlertIndicatorCondition
{
    public bool ShouldIndicatorBeVisible => GetAlertAmount() > 0;

    public int GetAlertAmount() => season.GetUnclaimedRewards();
}
