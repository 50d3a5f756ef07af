using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// <summary>A prize out of its wrapping. A hero tells its archetype too.</summary>
sealed record RewardOpeningUIModel : PrizeTypeUIModel
{
    public RewardOpeningUIModel(PrizeTypeUIModel prize) : base(prize) { }

    public string ArchetypeName { get; init; } = "";

    public string? ArchetypeIcon { get; init; }
}

/// <summary>`Conversion` is there when the essence among the rewards has been paid out as coins.</summary>
sealed record RewardsOpeningListUIModel(
    IReadOnlyList<RewardOpeningUIModel> Rewards, ResourceConversionUIModel? ResourceConversionModel = null)
{
    /// <summary>What has really gone into the purse. A conversion covers all the essence, and so counts once.</summary>
    public List<IResourceUIModel> ResourcesObtained()
    {
        var resources = Rewards.Select(reward => reward.ResourceModel).OfType<IResourceUIModel>().ToList();
        if (ResourceConversionModel is null) return resources;

        bool IsConverted(IResourceUIModel amount) => amount.Resource == ResourceConversionModel.OriginResource.Resource;
        var first = resources.FindIndex(IsConverted);
        if (resources.RemoveAll(IsConverted) > 0) resources.Insert(first, ResourceConversionModel.ConvertedResource);
        return resources;
    }
}

/// <summary>Turns prizes, as the game data promises them, into what the player is shown.</summary>
sealed class RewardOpeningMenuUIService(
    PrizesUIService prizes, GorvashCharacterSystem heroes, HeroRoadsSystem road, PlayerResourcesService resources, Texts texts)
{
    /// <summary>The icon is for a single currency, in place of its heap.</summary>
    public RewardsOpeningListUIModel GetModel(IEnumerable<Prize> won, string? icon = null)
    {
        Prize[] all = [.. won];
        var rewards = all.Select(prize => RewardOf(prize, all.Length == 1 ? icon : null)).OfType<RewardOpeningUIModel>().ToList();
        return new RewardsOpeningListUIModel(rewards, ConversionOf(rewards));
    }

    RewardOpeningUIModel? RewardOf(Prize prize, string? icon)
    {
        if (prize.Type == Prize.FeatureType) return null;
        if (prize.Type == Prize.HeroType) return HeroReward(prize);

        if (prize.Type is not (Prize.ResourceType or Prize.SkinType))
            Log.Info($"#REWARD OPENING UI MODEL# Reward type \"{prize.Type}\" not supported.");
        return new RewardOpeningUIModel(prizes.Of(prize, icon));
    }

    RewardOpeningUIModel? HeroReward(Prize prize)
    {
        if (heroes.FindCharacterById(prize.Id)?.Model.StaticModel is not { } hero)
        {
            Log.Error($"#REWARD OPENING UI MODEL# There is no hero \"{prize.Id}\" to show.");
            return null;
        }

        return new RewardOpeningUIModel(prizes.Of(prize))
        {
            ArchetypeName = texts.Get($"{hero.ArchetypeId}_NAME"),
            ArchetypeIcon = GorvashArchetypeUISettings.GetArchetypeIcon(hero.ArchetypeId ?? ""),
        };
    }

    /// <summary>Essence buys nothing once the road is at its end.</summary>
    ResourceConversionUIModel? ConversionOf(List<RewardOpeningUIModel> rewards)
    {
        var essence = rewards.Sum(reward => reward.ResourceModel is { Resource: eResource.ESSENCE } amount ? amount.Amount : 0);
        if (essence == 0 || !road.IsHeroRoadCompleted) return null;

        var coins = resources.ConvertToResource(eResource.ESSENCE.ToStaticId(), eResource.MONEY.ToStaticId(), essence);
        if (coins <= 0) return null;

        return new(new BasicResourceUIModel(eResource.ESSENCE, essence), new BasicResourceUIModel(eResource.MONEY, coins));
    }
}
