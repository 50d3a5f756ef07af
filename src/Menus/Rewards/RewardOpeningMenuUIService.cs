using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// Turns prizes, as the game data promises them, into what the player is shown.
sealed class RewardOpeningMenuUIService(
    GorvashGameStaticModel gameData, GorvashCharacterSystem heroes, HeroRoadsSystem road, PlayerResourcesService resources, Texts texts)
{
    public static Prize PrizeOf(InGameStaticModel pack) => Prize.Resource(pack.result_resource ?? "", pack.amount_result);

    public static Prize PrizeOf(InAppStaticModel pack) => Prize.Resource(pack.resource1 ?? "", pack.amount1);

    public RewardsOpeningListUIModel GetModel(IEnumerable<Prize> prizes)
    {
        var rewards = prizes.Select(RewardOf).OfType<RewardOpeningUIModel>().ToList();
        return new RewardsOpeningListUIModel(rewards, ConversionOf(rewards));
    }

    RewardOpeningUIModel? RewardOf(Prize prize)
    {
        if (prize.Type == Prize.FeatureType) return null;
        if (prize.Type == Prize.HeroType) return HeroReward(prize.Id);
        if (prize.Type == Prize.SkinType) return SkinReward(prize.Id);

        if (prize.Type != Prize.ResourceType) Log.Info($"#REWARD OPENING UI MODEL# Reward type \"{prize.Type}\" not supported.");
        return new RewardOpeningUIModel(ePrizeType.RESOURCE, new BasicResourceUIModel(prize.Id, prize.Amount));
    }

    RewardOpeningUIModel? HeroReward(string id)
    {
        if (heroes.FindCharacterById(id)?.Model.StaticModel is not { } hero)
        {
            Log.Error($"#REWARD OPENING UI MODEL# There is no hero \"{id}\" to show.");
            return null;
        }

        return new RewardOpeningUIModel(ePrizeType.HERO)
        {
            SkinId = hero.DefaultSkin ?? "",
            Name = texts.Get($"{id}_NAME"),
            Description = texts.Get($"{id}_LORE"),
            ArchetypeName = texts.Get($"{hero.ArchetypeId}_NAME"),
            ArchetypeIcon = GorvashArchetypeUISettings.IconOf(hero.ArchetypeId ?? ""),
        };
    }

    RewardOpeningUIModel SkinReward(string id) => new(ePrizeType.SKIN)
    {
        SkinId = id,
        Name = texts.Get($"{id}_NAME"),
        Description = gameData.skins.Find(id)?.ContentLocalizationKey is { } key ? texts.Get(key) : "",
    };

    /// Essence buys nothing once the road is at its end.
    ResourceConversionUIModel? ConversionOf(List<RewardOpeningUIModel> rewards)
    {
        var essence = rewards.Sum(reward => reward.ResourceModel is { Resource: eResource.ESSENCE } amount ? amount.Amount : 0);
        if (essence == 0 || !road.IsHeroRoadCompleted) return null;

        var coins = resources.ConvertToResource(eResource.ESSENCE.ToStaticId(), eResource.MONEY.ToStaticId(), essence);
        if (coins <= 0) return null;

        return new(new BasicResourceUIModel(eResource.ESSENCE, essence), new BasicResourceUIModel(eResource.MONEY, coins));
    }
}
