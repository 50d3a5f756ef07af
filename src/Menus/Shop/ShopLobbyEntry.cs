using Gorvash.Client;

namespace Gorvash.Menus;

sealed class ShopLobbyEntry() : LobbyEntry<ShopMenuController>(LobbyPlace.Shop)
{
    protected override Node[] Alerts =>
    [
        Badges.Dot().When<ShopNewAlertIndicatorWidgetCondition>(),
        Badges.Word("UI_COST_FREE", Theme.Gain).When<ShopFreeAlertIndicatorWidgetCondition>(),
    ];

    public override void SubscribeToEvents() => RefreshOn<OffersRefreshedEvent>();
}

/// It gives way to the gift's mark, which takes the same corner.
sealed class ShopNewAlertIndicatorWidgetCondition(ShopAlertsIndicatorUIService alerts) : IAlertIndicatorCondition
{
    public bool ShouldIndicatorBeVisible => alerts.HasNewOffers && !alerts.HasFreeOffers;
}

sealed class ShopFreeAlertIndicatorWidgetCondition(ShopAlertsIndicatorUIService alerts) : IAlertIndicatorCondition
{
    public bool ShouldIndicatorBeVisible => alerts.HasFreeOffers;
}
