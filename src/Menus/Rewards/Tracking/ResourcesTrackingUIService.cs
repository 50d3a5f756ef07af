using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// How season points fill their bar. The season pass presents rewards itself, so they don't know it by name.
interface ISeasonPoints
{
    /// None between seasons.
    List<BarStretch> GetStretches(int before, int now);
}

/// Lets gains fly to their counters and bars. Essence that fills the road to the next hero brings that hero.
sealed class ResourcesTrackingUIService(
    GorvashUISystem uiSystem,
    IWallet wallet,
    ITutorialState tutorial,
    HeroRoadsSystem road,
    ISeasonPoints season,
    Lazy<LoadingPopupMenuController> loadingPopup,
    Lazy<RewardOpeningMenuController> rewards) : IResourcesTrackingUIService
{
    public Sequence ShowResourcesTracking(IReadOnlyList<IResourceUIModel> resources, Node source)
    {
        var gains = resources.Select((gain, index) => Track(gain, resources.Skip(index))).OfType<TrackedResourceUIModel>().ToList();
        if (gains.Count == 0) return uiSystem.UIContainer.Sequence();

        var timeline = ResourcesTrackingPopupWidget.Show(uiSystem.UIContainer, gains, source);
        if (gains.All(tracked => tracked.Gain.Resource != eResource.ESSENCE)) return timeline;

        var screen = uiSystem.ScreenOnTop;
        return timeline.AppendCallback(() =>
        {
            // Whoever has moved on, perhaps into a match, isn't interrupted: the hero's page has a button for it.
            if (uiSystem.ScreenOnTop == screen && !tutorial.IsTutorialRunning) TryUnlockNewHero();
        });
    }

    /// None where there is no bar left to fill: at the end of the road, or between seasons.
    TrackedResourceUIModel? Track(IResourceUIModel gain, IEnumerable<IResourceUIModel> fromThisOn)
    {
        if (gain.Resource is not (eResource.ESSENCE or eResource.GORVASH_POINTS)) return new(gain);

        // The wallet holds all of the gains already.
        var toCome = fromThisOn.Where(other => other.Resource == gain.Resource).Sum(other => other.Amount);
        var before = wallet.GetAmount(gain.Resource) - toCome;
        var after = before + gain.Amount;
        var stretches = gain.Resource == eResource.ESSENCE ? OnTheRoad(before, after) : season.GetStretches(before, after);
        var heroId = gain.Resource == eResource.ESSENCE ? road.GetCharacterInProgress() : null;
        return stretches.Count > 0 ? new(gain, stretches) { HeroId = heroId } : null;
    }

    List<BarStretch> OnTheRoad(int before, int after) =>
        NextHero()?.Price.Full.Amount is { } full ? [new(Math.Clamp(before, 0, full), Math.Clamp(after, 0, full), full)] : [];

    (string Id, HeroRoadPrice Price)? NextHero() =>
        road.GetCharacterInProgress() is { } id && road.GetPurchasePrice(id) is { } price ? (id, price) : null;

    void TryUnlockNewHero()
    {
        if (NextHero() is not { Price.Gems: 0, Id: var heroId }) return;

        loadingPopup.Value.While(() => road.PurchaseCharacter(heroId, _ => rewards.Value.Show(Prize.Hero(heroId))));
    }
}
