using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// <summary>Buys heroes on the hero road, and presents them as rewards.</summary>
sealed class HeroPurchaseService(
    HeroRoadsSystem road,
    Lazy<LoadingPopupMenuController> loadingPopup,
    Lazy<RewardOpeningMenuController> rewards)
{
    /// <summary>Does nothing while another call is running, since that may be the automatic purchase of the same hero.</summary>
    public void Purchase(string heroId)
    {
        if (loadingPopup.Value.IsWaiting) return;

        loadingPopup.Value.While(() => road.PurchaseCharacter(
            heroId,
            _ => rewards.Value.Show(Prize.Hero(heroId)),
            message => Log.Error($"Error purchasing character {heroId} on road map {HeroRoadsSystem.RoadId} message: {message}")));
    }
}
