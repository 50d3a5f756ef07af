namespace Gorvash.Sim;

/// How bots shop. All strategies but `NONE` buy alike: what they favour first, then upgrades, then anything.
public static class BotShopHelper
{
    /// Buys one relic or, failing that, a new offer.
    public static void DecideShopAction(Frame frame, EntityRef bot, eShoppingStrategy strategy)
    {
        if (strategy == eShoppingStrategy.NONE || !Shop.TryGetOpen(frame, out var shop)) return;
        if (!shop.Value.TryGetStoreRelics(frame, bot, out var offer)) return;
        if (BotData.Of(frame, frame.Get<PlayerLink>(bot).PlayerRef) is not { } data) return;

        var candidates = PreferUpgrades(frame, bot, GetAvailableRelics(frame, bot, data, offer));
        if (candidates.IsEmpty) ShopUseCases.BuyRefreshStore(frame, bot);
        else ShopUseCases.TryBuy(frame, candidates[frame.RNG.Next(0, candidates.Length)], bot);
    }

    /// A banned relic that it can afford counts too, so such a bot may stay until the shop closes.
    public static bool IsReadyToFinishShopPhase(Frame frame, EntityRef bot, eShoppingStrategy strategy) =>
        strategy == eShoppingStrategy.NONE || !(ShopUseCases.CanBuyAnything(frame, bot) || ShopUseCases.CanBuyRefreshStore(frame, bot));

    /// What it can afford of the offer: the prioritized relics if there are any, or else those that are not banned.
    static Span<QStringUtf8_27> GetAvailableRelics(Frame frame, EntityRef bot, BotData data, in ShopRelics offer)
    {
        ReadOnlySpan<QStringUtf8_27> offered = offer.Relics;
        var available = frame.Scratch<QStringUtf8_27>(offered.Length);
        var count = 0;
        var hasFavourite = false;
        foreach (var id in offered)
        {
            if (!ShopUseCases.CanBuy(frame, id, bot)) continue;

            var isFavourite = data.PrioritizedRelics.Contains(id);
            if (isFavourite && !hasFavourite) (hasFavourite, count) = (true, 0);
            if (isFavourite || (!hasFavourite && !data.BannedRelics.Contains(id))) available[count++] = id;
        }

        return available[..count];
    }

    static Span<QStringUtf8_27> PreferUpgrades(Frame frame, EntityRef bot, Span<QStringUtf8_27> relics)
    {
        var upgrades = 0;
        foreach (var id in relics)
        {
            if (frame.Get<Inventory>(bot).ContainsRelic(frame, id)) relics[upgrades++] = id;
        }

        return upgrades > 0 ? relics[..upgrades] : relics;
    }
}
