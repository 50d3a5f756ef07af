using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

sealed record HeroRoadSlotUIModel(string HeroId, string HeroName, ResourceProgressBarUIModel ProgressBarModel, bool IsUnlocking)
{
    public bool IsReady => ProgressBarModel.CurrentAmount >= ProgressBarModel.MaxAmount;
}

/// <summary>
/// How the player can get a locked hero. Only the next hero on the road has a `HeroRoadProgressBarModel`. `HeroRoadUnlockCost` is in gems
/// until that bar is full. A hero that only the season pass gives has just a `GorvashPassIndex`, the level of the pass.
/// </summary>
sealed record HeroLockState(
    IResourceUIModel? HeroRoadUnlockCost, ResourceProgressBarUIModel? HeroRoadProgressBarModel, int? GorvashPassIndex = null)
{
    public static readonly HeroLockState Sample = new(new BasicResourceUIModel(eResource.GEMS, 48), new(eResource.ESSENCE, 620, 800));
}

sealed class HeroRoadUIService(
    HeroRoadsSystem road,
    SeasonPassEventsSystem seasons,
    CharactersUIService characters,
    MissingResourcesService missing,
    HeroPurchaseService purchases,
    Lazy<IShopEntrance> shop)
{
    /// <summary>Returns the heroes on the road that the player doesn't have yet, in the order in which they join.</summary>
    public HeroRoadSlotUIModel[] GetHeroRoadUIModel() =>
    [
        .. from heroId in road.GetHeroRoadLockedCharacters()
           let price = road.GetPurchasePrices(heroId)
           where price is not null
           let progress = new ResourceProgressBarUIModel(price.Full.Resource.ToResource(), price.Held, price.Full.Amount)
           select new HeroRoadSlotUIModel(heroId, characters.GetName(heroId), progress, price.IsInProgress),
    ];

    /// <summary>Returns null if the player has the hero, or if neither the road nor the season pass offers it.</summary>
    public HeroLockState? GetHeroLockState(string heroId)
    {
        if (characters.GetHero(heroId).Model.IsUnlocked) return null;
        if (road.GetPurchasePrices(heroId) is not { } price)
            return GetSeasonPassIndex(heroId) is { } level ? new(HeroRoadUnlockCost: null, HeroRoadProgressBarModel: null, level) : null;

        var currency = price.Full.Resource.ToResource();
        return new(
            price.Gems > 0 ? new BasicResourceUIModel(eResource.GEMS, price.Gems) : new BasicResourceUIModel(currency, price.Held),
            price.IsInProgress ? new ResourceProgressBarUIModel(currency, price.Held, price.Full.Amount) : null);
    }

    /// <summary>Returns the level of the running season pass that gives the hero, or null. The hero may be on the road too.</summary>
    public int? GetSeasonPassIndex(string heroId) => seasons.CurrentActiveSeasonPass?.LevelOf(heroId);

    /// <summary>Runs `purchase`. If the button's price is in gems, asks the player first.</summary>
    public void OnUnlockRoadInProgressButtonClicked(BuyButtonBasic button, Action purchase)
    {
        if (button.Cost is [{ Resource: eResource.GEMS } gems]) missing.ShowConfirm(gems, button.Node, purchase);
        else purchase();
    }

    public void UnlockHeroRoadCharacter(string heroId) => purchases.Purchase(heroId);

    public void OnUnlockRoadInProgressNoResourcesButtonClicked(BuyButtonBasic button) =>
        missing.ShowMissing(button.Cost, "UI_MISSING_RESOURCES_HERO_UNLOCK_FORMAT", button.Node, shop.Value.ShowResources);
}
