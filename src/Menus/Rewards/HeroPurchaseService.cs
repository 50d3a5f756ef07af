using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// <summary>Takes a hero from the road, and shows it.</summary>
sealed class HeroPurchaseService(
    HeroRoadsSystem road,
    Lazy<LoadingPopupMenuController> loadingPopup,
    Lazy<RewardOpeningMenuController> rewards)
{
    /// <summary>While another call is awaited, the hero may be joining by itself.</summary>
    public void Purchase(string heroId)
    {
        if (loadingPopup.Value.IsWaiting) return;

        loadingPopup.Value.While(() => road.PurchaseCharacter(
            heroId,
            _ => rewards.Value.Show(Prize.Hero(heroId)),
            message => Log.Error($"Error purchasing character {heroId} on road map {HeroRoadsSystem.RoadId} message: {message}")));
    }
}
