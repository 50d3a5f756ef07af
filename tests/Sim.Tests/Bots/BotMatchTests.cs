using Gorvash.GameData;

namespace Gorvash.Sim.Tests;

/// Bots on the real content, with their real tree.
public class BotMatchTests
{
    const string A = "RELIC_001", B = "RELIC_002", C = "RELIC_008";

    [Theory]
    [InlineData("", "", $"{A},{B}", $"{C}1")]
    [InlineData("", B, B, $"{B}1")]
    [InlineData(A, "", "", $"{A}2")]
    [InlineData(A, C, "", $"{A}1 {C}1")]
    [InlineData("", "", $"{A},{B},{C}", "")]
    public void In_the_shop_it_takes_a_favourite_then_an_upgrade_and_never_what_is_banned(
        string owned, string favourites, string banned, string expected)
    {
        using var session = Start(bot => bot with { PrioritizedRelics = favourites.Split(','), BannedRelics = banned.Split(',') });
        var frame = session.Verified;
        var hero = PlayerLink.HeroOf(frame, 0);
        Assert.True(frame.TryGetSingleton<Shop>(out var shop));
        shop.Value.Open(frame, phase: 0);
        ((ReadOnlySpan<QStringUtf8_27>)[A, B, C]).CopyTo(shop.Value.StoreRelics[0].Relics);
        frame.Get<CharacterCurrencies>(hero).AddAmount(frame, eGameplayCurrencyType.SOULS, 1000);
        if (owned != "") ShopUseCases.AddRelic(frame, owned, hero);

        BotShopHelper.DecideShopAction(frame, hero, eShoppingStrategy.RANDOM);

        var relics = frame.Get<Inventory>(hero).GetRelics(frame).Span.ToArray().Select(relic => frame.Get<Relic>(relic));
        Assert.Equal(expected, string.Join(' ', relics.Select(relic => $"{relic.RelicDataId}{relic.Level}")));
        Assert.Equal(expected == "" ? 1 : 0, shop.Value.RefreshAttempts[0]);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void In_a_match_they_farm_fetch_boosters_and_by_their_strategies_shop_and_use_ultimates(bool hasStrategies)
    {
        using var session = Start(bot =>
            hasStrategies ? bot : bot with { ShoppingStrategy = default, DefinitiveTechniqueStrategy = default });
        var frame = session.Verified;
        var seen = new HashSet<string>();
        session.Events.Subscribe<EventDefinitiveTechniqueTrigger>(_ => seen.Add("ultimate"));
        session.Events.Subscribe<EventBoosterPicked>(_ => seen.Add("booster"));
        session.Events.Subscribe<EventEntityDefeatedProducedCurrency>(_ => seen.Add("souls"));
        session.Events.Subscribe<EventCharacterCurrencyRemoved>(_ => seen.Add("purchase"));
        session.Events.Subscribe<EventShopReadyToFinish>(_ => seen.Add("ready"));

        while (!frame.Global.IsGameOver && frame.Number < 600 * Frame.TicksPerSecond) session.Step();

        Assert.Equal(hasStrategies ? ["booster", "purchase", "ready", "souls", "ultimate"] : ["booster", "ready", "souls"], seen.Order());
    }

    static LocalSession Start(Func<BotModel, BotModel> change)
    {
        const int Seed = 1, Elo = 2000;
        var content = ArenaMatch.Content;
        BotModel[] bots = [.. LocalMatch.Bots(content, Seed, Elo, seats: 0, count: 4).Select(change)];
        return LocalMatch.Start(content, new MatchRules(content.Competitive(Seed, Elo, bots)), seats: [], bots: bots);
    }
}
