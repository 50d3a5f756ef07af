using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// <summary>How season points fill their bar. The season pass presents rewards itself, so they don't know it by name.</summary>
interface ISeasonPoints
{
    /// <summary>None between seasons.</summary>
    List<BarStretch> GetStretches(int before, int now);
}

/// <summary>Lets gains fly to their counters and bars. After them comes the next hero, if the road to it is full.</summary>
sealed class ResourcesTrackingUIService(
    GorvashUISystem uiSystem,
    IWallet wallet,
    ITutorialState tutorial,
    HeroRoadsSystem road,
    ISeasonPoints season,
    HeroPurchaseService purchases,
    Lazy<LoadingPopupMenuController> loadingPopup) : IResourcesTrackingUIService
{
    bool _isHeroAwaited;

    /// <summary>Whoever has moved on, into a tutorial or a match, isn't interrupted.</summary>
    bool IsPlayerBusy => tutorial.IsTutorialRunning || uiSystem.ScreenOnTop is null || uiSystem.TopMostMenu is LoadingScreenMenuView
        || loadingPopup.Value.IsWaiting;

    public Sequence ShowResourcesTracking(IReadOnlyList<IResourceUIModel> resources, Node source)
    {
        var gains = resources.Select((gain, index) => Track(gain, resources.Skip(index))).OfType<ResourcesTrackingPopupUIModel>().ToList();
        var timeline = gains.Count > 0
            ? ResourcesTrackingPopupWidget.Show(uiSystem.UIContainer, gains, source, () => uiSystem.TopMostMenu is not null)
            : uiSystem.UIContainer.Sequence();
        return timeline.AppendCallback(() =>
        {
            if (!_isHeroAwaited) uiSystem.StartRoutine(UnlockNewHeroWhenPossible());
        });
    }

    /// <summary>None where there is no bar left to fill: at the end of the road, or between seasons.</summary>
    ResourcesTrackingPopupUIModel? Track(IResourceUIModel gain, IEnumerable<IResourceUIModel> fromThisOn)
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
        road.GetCharacterInProgress() is { } id && road.GetPurchasePrices(id) is { } price ? (id, price) : null;

    IEnumerator<Wait> UnlockNewHeroWhenPossible()
    {
        _isHeroAwaited = true;
        while (IsPlayerBusy) yield return Wait.Frame;
        _isHeroAwaited = false;
        if (NextHero() is { Price.Gems: 0, Id: var heroId }) purchases.Purchase(heroId);
    }
}
