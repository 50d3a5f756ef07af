using Gorvash.Client;
using static Gorvash.GameData.AnalyticsConstants;

namespace Gorvash.Menus;

/// <summary>Makes purchases. The loading popup is shown meanwhile, so that the player can't press anything in the shop.</summary>
sealed class PurchaseService(
    GorvashGameStaticModel game,
    OffersSystem offers,
    SkinSystem skins,
    GemPackSystem gemPacks,
    IInGameSystem inGames,
    LoadingPopupMenuController loadingPopup,
    RewardOpeningMenuController rewards)
{
    /// <summary>Buys an offer. `UIOfferEventsListener` then presents the prizes.</summary>
    public void PurchaseOffer(string id, Action onEnded) => loadingPopup.While(() => offers.Purchase(id, onEnded));

    public void PurchaseSkin(string id) => loadingPopup.While(() => skins.TryBuySkin(id));

    public void PurchaseInApp(string id) => loadingPopup.While(() =>
    {
        if (game.GetInApp(id) is { } pack) gemPacks.Take(pack, () => rewards.Show([pack.ToPrize()], pack.icon));
    });

    public void PurchaseInGame(string id) => loadingPopup.While(() =>
    {
        if (game.GetInGame(id) is not { } pack) return;

        inGames.Purchase(pack, SHOP_CONTEXT, result =>
        {
            if (result == PURCHASE_RESULT.SUCCESS) rewards.Show([pack.ToPrize()], game.inGames[id].icon);
        });
    });
}
