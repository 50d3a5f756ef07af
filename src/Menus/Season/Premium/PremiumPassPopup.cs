using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// Offers the premium pass of the current season.
sealed class PremiumPassPopupMenuController(
    SeasonPassEventsSystem seasons,
    SeasonPassRemoteService remote,
    MissingResourcesService missing,
    PrizesUIService prizes,
    Lazy<IShopEntrance> shop,
    Lazy<LoadingPopupMenuController> loadingPopup) : GorvashMenuController<PremiumPassPopupMenuView>(PremiumPassPopupLayout.Build)
{
    const int MostPrizes = 5;

    protected override void SubscribeToEventsInternal()
    {
        On(Menu.BuyButton, () => HideMenu().AppendCallback(() => loadingPopup.Value.While(remote.AsyncUnlockPremium)));
        On(Menu.BuyButton.OnNotEnoughResources, _ =>
            missing.ShowMissing(Menu.BuyButton.Cost, "UI_MISSING_RESOURCES_UNLOCK_PREMIUM_PASS_FORMAT", Menu.BuyButton.Node,
                OnMissingResourcesButtonClicked));
        On<OnSeasonPassStarted>(_ => OnMenuShowStarted());
    }

    public override void OnMenuShowStarted()
    {
        if (seasons.CurrentActiveSeasonPass is not { } season) return;

        // Heroes and skins come first.
        var premium =
            from reward in season.Rewards.Values
            where reward.IsPremium
            from prize in season.PrizesOf(reward)
            group prize by prize.Id into same
            orderby same.First().Type == Prize.ResourceType
            select prizes.Of(same.First() with { Amount = same.Sum(prize => prize.Amount) });
        Menu.SetData(new(new BasicResourceUIModel(eResource.GEMS, season.StaticModel.premiumCost), [.. premium.Take(MostPrizes)]));
    }

    void OnMissingResourcesButtonClicked() => HideMenu().AppendCallback(shop.Value.ShowResources);
}

/// `Prizes` is the whole premium lane, added up.
sealed record PremiumPassUIModel(IResourceUIModel PremiumCost, IReadOnlyList<PrizeTypeUIModel> Prizes);

sealed class PremiumPassPopupMenuView : GorvashMenuView
{
    [Assigned] internal BuyButtonBasic BuyButton = null!;
    [Assigned] internal BatchedWidgetsPool<PrizeTypeWidget, PrizeTypeUIModel> Prizes = null!;

    public void SetData(PremiumPassUIModel model)
    {
        BuyButton.SetData([model.PremiumCost]);
        Prizes.Show(model.Prizes);
    }
}

static class PremiumPassPopupLayout
{
    public static Node Build()
    {
        var view = new PremiumPassPopupMenuView { Prizes = new(() => PrizeTypeWidget.Layout(Place.Item(208, 232)), initialSize: 0) };
        return Frames.Popup(view, "UI_PREMIUM_PASS_TITLE", Place.Centre(1280, 800),
            Panels.Plate("Lane", Theme.Berry, Place.Top(296)).Holding(
                Panels.Row("Prizes", Place.Within(new Edges(24, 16, 24, 0)), Theme.GapBetweenCards).With(view.Prizes)),
            Pictures.Named("icon_crown", Place.At(96, 324, 124, 124)).With(new Swaying(1.6f) { Up = 5 }),
            Labels.Sentence("Perks", Place.At(244, 324, 880, 124), Align.Left, Theme.Message, "UI_PREMIUM_PASS_PERKS"),
            Prices.Button("Buy", Theme.Gold, Place.BottomCentre(460, 124), style: Theme.Big).As(out view.BuyButton));
    }
}

sealed class TestPremiumPassUIModel() : MenuSample<PremiumPassPopupMenuView>("premium-pass", PremiumPassPopupLayout.Build)
{
    protected override void Fill(PremiumPassPopupMenuView view) => view.SetData(new(new BasicResourceUIModel(eResource.GEMS, 250), [
        PrizeTypeUIModel.Hero("HERO_ZUVOD", "SKIN_ZUVOD_DEFAULT", "Zuvod"),
        PrizeTypeUIModel.Of(new BasicResourceUIModel(eResource.GEMS, 150)),
        PrizeTypeUIModel.Of(new BasicResourceUIModel(eResource.MONEY, 9200)),
        PrizeTypeUIModel.Of(new BasicResourceUIModel(eResource.ESSENCE, 2350)),
        PrizeTypeUIModel.Of(new BasicResourceUIModel(eResource.POWER_TOKENS, 920)),
    ]));
}
