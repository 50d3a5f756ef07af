namespace Gorvash.Sim;

/// <summary>
/// How bots shop. All strategies but `NONE` do the same: they choose among the prioritized relics if they can, and buy upgrades first.
/// </summary>
public static class BotShopHelper
{
    /// <summary>Buys one relic or, if no offered one is suitable, refreshes the offer.</summary>
    public static void DecideShopAction(Frame frame, EntityRef bot, eShoppingStrategy strategy)
    {
        if (strategy == eShoppingStrategy.NONE || !Shop.TryGetOpen(frame, out _)) return;

        var candidates = PreferUpgrades(frame, bot, GetAvailableRelics(frame, bot));
        if (candidates.IsEmpty) ShopUseCases.BuyRefreshStore(frame, bot);
        else ShopUseCases.TryBuy(frame, candidates[frame.RNG.Next(0, candidates.Length)], bot);
    }

    /// <summary>
    /// Returns whether the bot has nothing left to buy. A banned relic that it can afford counts as something to buy,
    /// so the bot may stay until the shop closes. If players are waiting for the bots, banned relics don't count.
    /// </summary>
    public static bool IsReadyToFinishShopPhase(Frame frame, EntityRef bot, eShoppingStrategy strategy)
    {
        if (strategy == eShoppingStrategy.NONE) return true;
        if (ShopUseCases.CanBuyRefreshStore(frame, bot)) return false;
        return IsKeepingPlayers(frame) ? GetAvailableRelics(frame, bot).IsEmpty : !ShopUseCases.CanBuyAnything(frame, bot);
    }

    /// <summary>Returns whether players are waiting only for bots: each player has finished shopping or is defeated.</summary>
    public static bool IsKeepingPlayers(Frame frame)
    {
        if (!Shop.TryGetOpen(frame, out var shop)) return false;

        foreach (var hero in frame.With<PlayerLink>())
        {
            if (frame.TryGet<BotBehaviour>(hero, out var bot) && bot.Value.IsActive) continue;
            if (!shop.Value.IsPlayerReadyToFinish(frame, hero)) return false;
        }

        return frame.Global.ConnectedPlayersNumber > 0;
    }

    /// <summary>Returns the relics that the bot can buy: the prioritized ones or, if there are none, all that aren't banned.</summary>
    static Span<QStringUtf8_27> GetAvailableRelics(Frame frame, EntityRef bot)
    {
        if (!Shop.TryGetOpen(frame, out var shop) || !shop.Value.TryGetStoreRelics(frame, bot, out var offer)) return [];
        if (BotData.Of(frame, frame.Get<PlayerLink>(bot).PlayerRef) is not { } data) return [];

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
        var inventory = frame.Get<Inventory>(bot);
        var upgrades = frame.Scratch<QStringUtf8_27>(relics.Length);
        var count = 0;
        foreach (var id in relics)
        {
            if (inventory.ContainsRelic(frame, id)) upgrades[count++] = id;
        }

        return count > 0 ? upgrades[..count] : relics;
    }
}
