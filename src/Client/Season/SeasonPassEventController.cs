using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>One season as the player sees it. Every answer follows the latest reply, and means something only while it is on going.</summary>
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

    /// <summary>Seasons come round again, so a reward's hero or skin may be the player's from last time. Then only the rest is promised.</summary>
    public Prize[] PrizesOf(GameSeasonPassRewardStaticModel reward)
    {
        Prize[] lacking = [.. reward.Prizes().Where(prize => !records.Owns(prize))];
        return lacking.Length == 0 || IsClaimed(reward) ? [.. reward.Prizes()] : lacking;
    }

    /// <summary>What is shown of a season: the heroes that lead a reward, and then the skins.</summary>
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
