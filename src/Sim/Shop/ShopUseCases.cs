using static Gorvash.Sim.eGameplayCurrencyType;

namespace Gorvash.Sim;

/// <summary>Purchases in the relic shop, by players and bots. One that the hero can't pay or has no room for is silently ignored.</summary>
public static class ShopUseCases
{
    /// <summary>Price in souls of the relic, or of its next level if the hero has it. Null if there is no room or no next level.</summary>
    public static int? PriceOf(Frame frame, in QStringUtf8_27 id, EntityRef hero)
    {
        if (!frame.TryGet<Inventory>(hero, out var inventory) || !frame.TryFindDynamic<RelicData>(id, out var data)) return null;

        if (inventory.Value.TryGetRelic(frame, id, out var owned))
            return owned.Value.Level < data.maxLevel ? data.CostAt(owned.Value.Level) : null;
        return inventory.Value.IsThereFreeSpace(frame) ? data.CostAt(0) : null;
    }

    public static bool CanBuy(Frame frame, in QStringUtf8_27 id, EntityRef hero) => CanPay(frame, hero, PriceOf(frame, id, hero));

    /// <summary>Buys the relic, or its next level if the hero has it. Each purchase draws a new offer.</summary>
    public static bool TryBuy(Frame frame, QStringUtf8_27 id, EntityRef hero)
    {
        if (!frame.TryGetSingleton<Shop>(out var shop) || !TryPay(frame, hero, PriceOf(frame, id, hero))) return false;

        if (!frame.Get<Inventory>(hero).TryUpgradeRelic(frame, hero, id)) AddRelic(frame, id, hero);
        shop.Value.GenerateShopList(frame, hero, frame.Global.CurrentPhase);
        return true;
    }

    /// <summary>Gives the hero a new relic at no cost.</summary>
    public static bool AddRelic(Frame frame, in QStringUtf8_27 id, EntityRef hero) =>
        frame.TryGet<Inventory>(hero, out var inventory) && inventory.Value.TryAddRelic(frame, hero, id, Relic.Template);

    public static bool CanBuyAnything(Frame frame, EntityRef hero)
    {
        if (!Shop.TryGetOpen(frame, out var shop) || !shop.Value.TryGetStoreRelics(frame, hero, out var offer)) return false;

        foreach (var id in offer.Relics)
        {
            if (CanBuy(frame, id, hero)) return true;
        }

        return false;
    }

    public static bool CanBuyRefreshStore(Frame frame, EntityRef hero) => CanPay(frame, hero, RefreshPrice(frame, hero));

    public static bool BuyRefreshStore(Frame frame, EntityRef hero)
    {
        if (!frame.TryGetSingleton<Shop>(out var shop) || !TryPay(frame, hero, RefreshPrice(frame, hero))) return false;

        if (Shop.TryGetCharacterShopIndex(frame, hero, out var slot)) shop.Value.RefreshAttempts[slot]++;
        shop.Value.GenerateShopList(frame, hero, frame.Global.CurrentPhase);
        return true;
    }

    static int? RefreshPrice(Frame frame, EntityRef hero) =>
        frame.TryGetSingleton<Shop>(out var shop) ? shop.Value.GetRefreshCost(frame, hero, frame.Global.CurrentPhase) : null;

    static bool CanPay(Frame frame, EntityRef hero, int? price) =>
        price is { } souls && frame.TryGet<CharacterCurrencies>(hero, out var purse) && purse.Value.HasEnough(SOULS, souls);

    static bool TryPay(Frame frame, EntityRef hero, int? price)
    {
        if (price is not { } souls || !CanPay(frame, hero, souls)) return false;

        frame.Get<CharacterCurrencies>(hero).RemoveAmount(frame, SOULS, souls);
        return true;
    }
}
