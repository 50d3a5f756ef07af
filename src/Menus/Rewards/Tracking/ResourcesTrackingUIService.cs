using Gorvash.Client.Meta;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// Lets gains fly to their counters and bars. Essence that fills the road to the next hero brings that hero.
sealed class ResourcesTrackingUIService(
    GorvashUISystem uiSystem,
    IWallet wallet,
    HeroRoadsSystem road,
    SeasonPassMenuUIService season,
    Lazy<LoadingPopupMenuController> loadingPopup,
    Lazy<RewardOpeningMenuController> rewards) : IResourcesTrackingUIService
{
    public Sequence ShowResourcesTracking(IReadOnlyList<IResourceUIModel> resources, Node source)
    {
        TrackedResourceUIModel[] gains = [.. resources.Select(Track).OfType<TrackedResourceUIModel>()];
        if (gains.Length == 0) return uiSystem.UIContainer.Sequence();

        var timeline = ResourcesTrackingPopupWidget.Show(uiSystem.UIContainer, gains, source);
        if (gains.All(tracked => tracked.Gain.Resource != eResource.ESSENCE)) return timeline;

        var screen = uiSystem.ScreenOnTop;
        return timeline.AppendCallback(() =>
        {
            // Whoever has moved on, perhaps into a match, isn't interrupted: the hero's page has a button for it.
            if (uiSystem.ScreenOnTop == screen) TryUnlockNewHero();
        });
    }

    /// None where there is no bar left to fill: at the end of the road, or between seasons.
    TrackedResourceUIModel? Track(IResourceUIModel gain) => gain.Resource switch
    {
        eResource.ESSENCE => NextHero() is { } next
            ? new(gain, new ProgressBarUIModel(wallet.GetAmount(eResource.ESSENCE), next.Price.Full.Amount))
            : null,
        eResource.GORVASH_POINTS => season.GetPointsModel() is { } points ? new(gain, points) : null,
        _ => new(gain),
    };

    (string Id, HeroRoadPrice Price)? NextHero() =>
        road.GetCharacterInProgress() is { } id && road.GetPurchasePrice(id) is { } price ? (id, price) : null;

    void TryUnlockNewHero()
    {
        if (NextHero() is not { Price.Gems: 0, Id: var heroId }) return;

        loadingPopup.Value.While(() => road.PurchaseCharacter(heroId, _ => rewards.Value.Show(Prize.Hero(heroId))));
    }
}
