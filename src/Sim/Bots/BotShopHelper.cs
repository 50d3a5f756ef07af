namespace Gorvash.Sim;

/// <summary>How bots shop. All strategies but `NONE` buy alike: what they favour, and of that first upgrades, then anything.</summary>
public static class BotShopHelper
{
    /// <summary>Buys one relic or, failing that, a new offer.</summary>
    public static void DecideShopAction(Frame frame, EntityRef bot, eShoppingStrategy strategy)
    {
        if (strategy == eShoppingStrategy.NONE || !Shop.TryGetOpen(frame, out _)) return;

        var candidates = PreferUpgrades(frame, bot, GetAvailableRelics(frame, bot));
        if (candidates.IsEmpty) ShopUseCases.BuyRefreshStore(frame, bot);
        else ShopUseCases.TryBuy(frame, candidates[frame.RNG.Next(0, candidates.Length)], bot);
    }

    /// <summary>A banned relic that it can afford counts too, so such a bot may stay until the shop closes; but not while players wait for it.</summary>
    public static bool IsReadyToFinishShopPhase(Frame frame, EntityRef bot, eShoppingStrategy strategy)
    {
        if (strategy == eShoppingStrategy.NONE) return true;
        if (ShopUseCases.CanBuyRefreshStore(frame, bot)) return false;
        return IsKeepingPlayers(frame) ? GetAvailableRelics(frame, bot).IsEmpty : !ShopUseCases.CanBuyAnything(frame, bot);
    }

    /// <summary>Every player is done or watches after a defeat, and only bots are still choosing.</summary>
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

    /// <summary>What it can afford of the offer: the prioritized relics if there are any, or else those that are not banned.</summary>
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
