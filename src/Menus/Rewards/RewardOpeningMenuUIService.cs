using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// <summary>An unwrapped prize. Only heroes have an archetype.</summary>
sealed record RewardOpeningUIModel : PrizeTypeUIModel
{
    public RewardOpeningUIModel(PrizeTypeUIModel prize) : base(prize) { }

    public string ArchetypeName { get; init; } = "";

    public string? ArchetypeIcon { get; init; }
}

/// <summary>`ResourceConversionModel` is set if the essence among the rewards has been paid out as coins.</summary>
sealed record RewardsOpeningListUIModel(
    IReadOnlyList<RewardOpeningUIModel> Rewards, ResourceConversionUIModel? ResourceConversionModel = null)
{
    /// <summary>Returns the currencies that the player really received: essence that was converted is replaced by the coins.</summary>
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

/// <summary>Turns prizes of the game data into models for the rewards screen.</summary>
sealed class RewardOpeningMenuUIService(
    PrizesUIService prizes, GorvashCharacterSystem heroes, HeroRoadsSystem road, PlayerResourcesService resources, Texts texts)
{
    /// <summary>`icon` replaces the usual picture of a currency if that is the only prize.</summary>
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

    /// <summary>
    /// Returns the coins into which essence is converted, because it buys nothing once the hero road is completed.
    /// Null if nothing is converted.
    /// </summary>
    ResourceConversionUIModel? ConversionOf(List<RewardOpeningUIModel> rewards)
    {
        var essence = rewards.Sum(reward => reward.ResourceModel is { Resource: eResource.ESSENCE } amount ? amount.Amount : 0);
        if (essence == 0 || !road.IsHeroRoadCompleted) return null;

        var coins = resources.ConvertToResource(eResource.ESSENCE.ToStaticId(), eResource.MONEY.ToStaticId(), essence);
        if (coins <= 0) return null;

        return new(new BasicResourceUIModel(eResource.ESSENCE, essence), new BasicResourceUIModel(eResource.MONEY, coins));
    }
}
