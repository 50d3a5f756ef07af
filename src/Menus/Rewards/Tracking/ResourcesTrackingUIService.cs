using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// <summary>
/// Says how season points fill their progress bar. The season pass implements it: its folder depends on this one, so this one can't use it.
/// </summary>
interface ISeasonPoints
{
    /// <summary>Returns the stretches that the bar fills between two totals of points. The list is empty between seasons.</summary>
    List<BarStretch> GetStretches(int before, int now);
}

/// <summary>A screen that shows what came of a match. New heroes wait until it has closed.</summary>
interface ISumsUpMatch;

/// <summary>Shows gains as they fly to their counters and bars. Then unlocks the next hero of the hero road if its bar is full.</summary>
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

    /// <summary>True during tutorials, matches, their loading screens and summaries, and calls. A new hero must not interrupt these.</summary>
    bool IsPlayerBusy => tutorial.IsTutorialRunning || uiSystem.ScreenOnTop is null
        || uiSystem.MenusStack.Any(menu => menu is LoadingScreenMenuView or ISumsUpMatch) || loadingPopup.Value.IsWaiting;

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

    /// <summary>Returns null if there is no bar left to fill: at the end of the hero road, or between seasons.</summary>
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
