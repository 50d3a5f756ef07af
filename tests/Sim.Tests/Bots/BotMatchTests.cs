using Gorvash.GameData;

namespace Gorvash.Sim.Tests;

/// <summary>Tests bots in matches with the game's real content and their real behaviour tree.</summary>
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
        ref var shop = ref Offer(frame, hero, A, B, C);
        if (owned != "") ShopUseCases.AddRelic(frame, owned, hero);

        BotShopHelper.DecideShopAction(frame, hero, eShoppingStrategy.RANDOM);

        var relics = frame.Get<Inventory>(hero).GetRelics(frame).Span.ToArray().Select(relic => frame.Get<Relic>(relic));
        Assert.Equal(expected, string.Join(' ', relics.Select(relic => $"{relic.RelicDataId}{relic.Level}")));
        Assert.Equal(expected == "" ? 1 : 0, shop.RefreshAttempts[0]);
    }

    /// <summary>Opens the shop, offers the hero these three relics, and gives it enough souls for all of them.</summary>
    static ref Shop Offer(Frame frame, EntityRef hero, params QStringUtf8_27[] relics)
    {
        Assert.True(frame.TryGetSingleton<Shop>(out var shop));
        shop.Value.Open(frame, phase: 0);
        relics.CopyTo(shop.Value.StoreRelics[0].Relics);
        frame.Get<CharacterCurrencies>(hero).AddAmount(frame, eGameplayCurrencyType.SOULS, 1000);
        return ref shop.Value;
    }

    [Theory]
    [InlineData("", false)]
    [InlineData($"{A},{B},{C}", false)]
    [InlineData("", true)]
    public void A_player_who_is_ready_or_broken_waits_for_no_bot_and_each_has_bought_what_it_wanted(string banned, bool isBroken)
    {
        var content = ArenaMatch.Content;
        var drawn = LocalMatch.Bots(content, seed: 1, elo: 0, seats: 1, count: 3);
        BotModel[] bots = [.. drawn.Select(bot => bot with { BannedRelics = banned.Split(',') })];
        var rules = new MatchRules(content.Competitive(seed: 1, elo: 0, bots));
        using var session = LocalMatch.Start(content, rules, [new Seat("Bram", "HERO_DIZ")], bots: bots);
        var frame = session.Verified;
        session.Step(Frame.TicksPerSecond);
        session.SendCommand(0, new Game_PlayerReady { PlayerIndex = 0 });
        for (var tick = 0; tick < 10 * Frame.TicksPerSecond && !Shop.TryGetOpen(frame, out _); tick++) session.Step();
        foreach (var slot in new[] { 1, 2, 3 })
            frame.Get<CharacterCurrencies>(PlayerLink.HeroOf(frame, slot)).AddAmount(frame, eGameplayCurrencyType.SOULS, 100);

        var hero = PlayerLink.HeroOf(frame, 0);
        if (isBroken) frame.Destroy(hero);
        else session.SendCommand(0, new Shop_ReadyToFinish { Character = hero });
        session.Step(2 * Frame.TicksPerSecond);

        Assert.False(Shop.TryGetOpen(frame, out _));
        Assert.All([1, 2, 3], slot => Assert.InRange(frame.Get<Inventory>(PlayerLink.HeroOf(frame, slot)).GetRelicsCount(frame), 2, 4));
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

    [Fact]
    public void It_goes_past_a_plain_foe_for_a_prize()
    {
        using var session = StartFight(out var hero);
        var frame = session.Verified;
        var start = Lookout.PositionOf(frame, hero);
        Spawn(frame, "Rattle", start + start.Normalized * 3);
        Spawn(frame, "Piggy", FPVector2.Zero);

        session.Step(Frame.TicksPerSecond);

        Assert.True(Lookout.PositionOf(frame, hero).Magnitude < start.Magnitude - 2);
    }

    [Theory]
    [InlineData(30, 0, false)]
    [InlineData(180, 0, true)]
    [InlineData(180, 500, false)]
    public void Badly_hurt_it_runs_from_a_rival_except_in_its_last_stand_against_the_leader(int lastStandFrom, int points, bool stays)
    {
        using var session = StartFight(out var hero);
        var frame = session.Verified;
        var rival = PutRival(frame, FPVector2.Zero);
        frame.Get<Transform2D>(hero).Position = new(0, 2);
        frame.Get<CharacterCurrencies>(rival).AddAmount(frame, eGameplayCurrencyType.POINTS, 100);
        frame.Get<CharacterCurrencies>(hero).AddAmount(frame, eGameplayCurrencyType.POINTS, points);
        StatusStatsHelper.OnAttack(frame, EntityRef.None, Health.GetCurrentHealth(frame, hero) * 4 / 5, EntityRef.None, hero);
        frame.Get<AIBlackboard>(hero).Set(frame, BotBlackboard.LastStandFromSecondsLeft, lastStandFrom);

        session.Step(2 * Frame.TicksPerSecond);

        Assert.Equal(stays, DistanceBetween(frame, hero, rival) < Lookout.RangeOf(frame, hero) + 1);
    }

    [Theory]
    [InlineData(0, false, true)]
    [InlineData(1, false, false)]
    [InlineData(1, true, true)]
    public void With_patience_it_keeps_its_ultimate_for_a_rival_or_a_crowd(int patience, bool isRivalNear, bool fires)
    {
        using var session = StartFight(out var hero);
        var frame = session.Verified;
        frame.Get<BotBehaviour>(hero).definitiveStrategy = eDefinitiveTechniqueStrategy.ALWAYS;
        frame.Get<AIBlackboard>(hero).Set(frame, BotBlackboard.Patience, patience);
        frame.Get<DefinitiveTechnique>(frame.Get<CharacterTechniques>(hero).DefinitiveTechnique).Hasten(frame, 60);
        var place = Lookout.PositionOf(frame, hero);
        Spawn(frame, "Piggy", place - place.Normalized * 2);
        if (isRivalNear) PutRival(frame, place - place.Normalized);
        var hasFired = false;
        session.Events.Subscribe<EventDefinitiveTechniqueTrigger>(_ => hasFired = true);

        session.Step(Frame.TicksPerSecond);

        Assert.Equal(fires, hasFired);
    }

    static FP DistanceBetween(Frame frame, EntityRef a, EntityRef b) =>
        FPVector2.Distance(Lookout.PositionOf(frame, a), Lookout.PositionOf(frame, b));

    /// <summary>Moves the rival to this place and makes it stay there.</summary>
    static EntityRef PutRival(Frame frame, FPVector2 place)
    {
        var rival = PlayerLink.HeroOf(frame, 1);
        frame.Remove<BTAgent>(rival);
        frame.Get<NavMeshPathfinder>(rival).Stop();
        frame.Get<NavMeshNavigator>(rival).StopMovement(frame);
        frame.Get<Transform2D>(rival).Position = place;
        return rival;
    }

    static EntityRef Spawn(Frame frame, string name, FPVector2 place)
    {
        var foe = Enemy.Create(frame, frame.Find(AssetRef<EntityPrototype>.Static($"{Enemy.PrototypeFolder}{name}|EntityPrototype"))!);
        frame.Get<Transform2D>(foe).Position = place;
        return foe;
    }

    /// <summary>
    /// Runs a match up to the first tick of the fight. There are no enemy waves, and the heroes' attacks have a short range.
    /// </summary>
    static LocalSession StartFight(out EntityRef firstHero)
    {
        var session = Start(bot => bot with { Hero = new HeroLoadout("HERO_ZUVOD"), DefinitiveTechniqueStrategy = default });
        session.Verified.SetEnabled<EnemySpawnSystem>(false);
        do session.Step();
        while (GameHelper.ShouldBePaused(session.Verified));

        firstHero = PlayerLink.HeroOf(session.Verified, 0);
        return session;
    }

    static LocalSession Start(Func<BotModel, BotModel> change)
    {
        const int Seed = 1, Elo = 2000;
        var content = ArenaMatch.Content;
        BotModel[] bots = [.. LocalMatch.Bots(content, Seed, Elo, seats: 0, count: 4).Select(change)];
        return LocalMatch.Start(content, new MatchRules(content.Competitive(Seed, Elo, bots)), seats: [], bots: bots);
    }
}
