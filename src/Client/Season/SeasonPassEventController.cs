using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>A season with the player's progress. All values follow the latest server reply, and are valid only if `IsOnGoing`.</summary>
public sealed class SeasonPassEventController(
    GameSeasonPassEventStaticModel season, SeasonPassRewardsSubController track, GorvashGameDynamicModel records,
    PlayerResourcesService resources)
{
    public string Id => season.id;

    public GameSeasonPassEventStaticModel StaticModel => season;

    public SeasonPassRewardsSubController Rewards => track;

    public bool IsOnGoing => records.SeasonPass?.Id == season.id;

    public int StartDate => Record.StartDate;

    public int EndDate => season.EndOfRun(StartDate);

    public bool IsPremiumPassUnlocked => Record.IsPremiumPassUnlocked;

    /// <summary>The points at which the final reward can next be claimed.</summary>
    public int FinalRewardPoints => Record.FinalRewardPoints;

    public int CurrentPoints => resources.GetAmount(eResource.GORVASH_POINTS.ToStaticId());

    SeasonPassEventDynamicModel Record => records.SeasonPass ?? new();

    /// <summary>The first level that gives this hero or skin, if any does.</summary>
    public int? LevelOf(string prizeId) => track.Values.FirstOrDefault(reward => reward.rewardIds?.Contains(prizeId) == true)?.index;

    /// <summary>
    /// Returns the prizes to show for a reward. Seasons repeat, so the player may own a hero or skin
    /// from last time. That is left out if the reward is not claimed yet and has other prizes.
    /// </summary>
    public Prize[] PrizesOf(GameSeasonPassRewardStaticModel reward)
    {
        Prize[] lacking = [.. reward.Prizes().Where(prize => !records.Owns(prize))];
        return lacking.Length == 0 || IsClaimed(reward) ? [.. reward.Prizes()] : lacking;
    }

    /// <summary>
    /// Returns prizes that represent the season: first the heroes and then the skins that are the first prize of a reward.
    /// </summary>
    public IEnumerable<Prize> GetHeroesAndSkins() =>
        from reward in track.Values
        from prize in PrizesOf(reward).Take(1)
        where prize.Type is Prize.HeroType or Prize.SkinType
        orderby prize.Type == Prize.SkinType
        select prize;

    public bool IsClaimed(GameSeasonPassRewardStaticModel reward) => Record.Rewards.GetValueOrDefault(reward.id) is { IsClaimed: true };

    public bool CanClaimReward(GameSeasonPassRewardStaticModel reward) => !IsClaimed(reward)
        && (IsPremiumPassUnlocked || !reward.IsPremium)
        && CurrentPoints >= (reward.IsFinalReward ? FinalRewardPoints : reward.points);
}
