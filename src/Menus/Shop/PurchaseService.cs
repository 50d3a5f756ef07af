using Gorvash.Client;
using static Gorvash.GameData.AnalyticsConstants;

namespace Gorvash.Menus;

/// <summary>Buys behind the loading popup, so that the shop can't be touched meanwhile.</summary>
sealed class PurchaseService(
    GorvashGameStaticModel game,
    OffersSystem offers,
    SkinSystem skins,
    GemPackSystem gemPacks,
    IInGameSystem inGames,
    LoadingPopupMenuController loadingPopup,
    RewardOpeningMenuController rewards)
{
    /// <summary>What follows a purchase is up to `UIOfferEventsListener`.</summary>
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
