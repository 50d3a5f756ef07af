/*
 * Fills the premium pass offer from the active season and handles its button. Prizes of all
 * premium rewards are merged by id, and the first few go to the view with the price. A purchase
 * hides the menu before the request runs under the loading popup; too few gems lead to the shop
 * instead.
 */
using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// Offers the premium pass of the current season.
sealed class PremiumPassPopupMenuController(
    SeasonPassEventsSystem seasons,
    SeasonPassRemoteService remote,
    MissingResourcesService missing,
    Texts texts,
    Lazy<IShopEntrance> shop,
    Lazy<LoadingPopupMenuController> loadingPopup) : GorvashMenuController<PremiumPassPopupMenuView>(PremiumPassLayouts.Offer)
{
    const int MostPrizes = 5;

    protected override void SubscribeToEventsInternal()
    {
        On(Menu.BuyButton, () => HideMenu().AppendCallback(() => loadingPopup.Value.While(remote.UnlockPremiumPass)));
        On(Menu.BuyButton.OnNotEnoughResources, _ =>
            missing.ShowMissing(Menu.BuyButton.Cost, "UI_MISSING_RESOURCES_UNLOCK_PREMIUM_PASS_FORMAT", Menu.BuyButton.Node, GoToShop));
        On<SeasonPassStartedEvent>(_ => OnMenuShowStarted());
    }

    public override void OnMenuShowStarted()
    {
        if (seasons.CurrentActiveSeasonPass is not { } season) return;

        // Heroes and skins come first.
        var prizes =
            from reward in season.Rewards.Values
            where reward.IsPremium
            from prize in season.PrizesOf(reward)
            group prize by prize.Id into same
            orderby same.First().Type == Prize.ResourceType
            select (same.First() with { Amount = same.Sum(prize => prize.Amount) }).ToPicture(texts);
        // False sorts before true, so resources come last and are the first to be cut. With two
        // heroes and six resources, both heroes and three resources remain.
        Menu.SetData(new(new BasicResourceUIModel(eResource.GEMS, season.StaticModel.premiumCost), [.. prizes.Take(MostPrizes)]));
    }

    void GoToShop() => HideMenu().AppendCallback(shop.Value.ShowResources);
}
