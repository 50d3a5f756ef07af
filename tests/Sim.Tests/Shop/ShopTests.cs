using Gorvash.GameData;
using static Gorvash.Sim.eGameplayCurrencyType;

namespace Gorvash.Sim.Tests;

public sealed class ShopTests : IDisposable
{
    readonly ArenaMatch _match = new(players: 3) { StaysInShops = true };

    public ShopTests()
    {
        _match.Join(0, 1, 2);
        _match.Wait(seconds: 2);
    }

    Frame Frame => _match.Frame;
    EntityRef Hero => _match.Hero(0);
    ref Inventory Bag => ref Frame.Get<Inventory>(Hero);
    ref Shop Store => ref (Frame.TryGetSingleton<Shop>(out var shop) ? shop : throw new InvalidOperationException("No shop.")).Value;

    int Souls
    {
        get => Frame.Get<CharacterCurrencies>(Hero).GetAmount(SOULS);
        set => Frame.Get<CharacterCurrencies>(Hero).Initialize(value, 0);
    }

    public void Dispose() => _match.Dispose();

    [Fact]
    public void Buying_pays_level_by_level_up_to_the_last_and_brings_a_fresh_offer()
    {
        var costs = ArenaMatch.Content.Data.GetRelicStaticModel("RELIC_001")!.CostByLevel;
        Souls = costs[0] - 1;
        Buy("RELIC_001");
        Assert.Equal(0, Bag.GetRelicsCount(Frame));

        Souls = 1000;
        for (var level = 1; level <= costs.Count; level++)
        {
            Buy("RELIC_001");
            Assert.True(Bag.TryGetRelic(Frame, "RELIC_001", out var relic));
            Assert.Equal((level, 1000 - costs.Take(level).Sum()), (relic.Value.Level, Souls));
            Assert.False(Store.StoreRelics[0].Relics[2].IsEmpty);
        }

        Buy("RELIC_001");
        Assert.Equal(1000 - costs.Sum(), Souls);
    }

    [Fact]
    public void Nothing_is_sold_from_an_empty_place_into_a_full_inventory_or_after_closing()
    {
        Souls = 1000;
        Buy("");
        _match.Send(0, new Shop_Buy { Character = Hero, Index = 3 });

        var level = Bag.Level;
        Fill();
        Buy("RELIC_048");
        Bag.IncreaseLevel(Frame, Hero);
        Assert.Equal((level + 1, true), (Bag.Level, Bag.IsThereFreeSpace(Frame)));

        _match.Wait(seconds: Store.Timer.TimeLeft.AsInt + 1);
        Buy("RELIC_048");
        _match.Send(0, new Shop_Refresh { Character = Hero });

        Assert.Equal(1000, Souls);
        Assert.Empty(_match.Logs);
    }

    [Fact]
    public void Refreshes_get_dearer_up_to_the_last_price_and_start_over_in_the_next_shop()
    {
        var costs = Frame.FindDynamic<ShopData>(Store.ShopDataId)!.RefreshCosts;
        Souls = 1000;
        for (var i = 0; i <= costs[0].Length; i++) _match.Send(0, new Shop_Refresh { Character = Hero });
        Assert.Equal(1000 - costs[0].Sum() - costs[0][^1], Souls);

        Store.Open(Frame, 1);
        Assert.Equal(costs[1][0], Store.GetRefreshCost(Frame, Hero, 1));
    }

    [Theory]
    [InlineData("", "RELIC_001", true)]
    [InlineData("", "RELIC_042", false)]
    [InlineData("RELIC_003", "RELIC_042", true)]
    [InlineData("", "RELIC_030", false)]
    [InlineData("RELIC_041", "RELIC_030", true)]
    [InlineData("RELIC_021", "RELIC_022", false)]
    [InlineData("", "RELIC_015", false)]
    [InlineData("", "RELIC_047", false)]
    public void Offers_heed_needs_bans_the_heros_list_and_the_league(string owned, string relic, bool offered)
    {
        if (owned != "") ShopUseCases.AddRelic(Frame, owned, Hero);

        Assert.Equal(offered, Offers().Contains(relic));
    }

    [Fact]
    public void A_full_inventory_is_offered_only_the_upgrades_that_are_left()
    {
        var owned = Fill();
        for (var i = 0; i < 5; i++) Bag.TryUpgradeRelic(Frame, Hero, owned[0]);

        Assert.Equal(owned.Skip(1).Order(), Offers().Order());
    }

    [Fact]
    public void One_who_was_ready_and_left_does_not_close_the_shop_on_one_who_is_choosing()
    {
        _match.Send(2, new Shop_ReadyToFinish { Character = _match.Hero(2) });
        _match.Leave(2);
        _match.Send(1, new Shop_ReadyToFinish { Character = _match.Hero(1) });
        Assert.True(Store.IsShopActive);

        _match.Send(0, new Shop_ReadyToFinish { Character = Hero });
        Assert.False(Store.IsShopActive);
    }

    [Fact]
    public void A_match_that_is_won_opens_no_further_shop()
    {
        var opened = 0;
        _match.Session.Events.Subscribe<EventShopOpen>(_ => opened++);
        _match.Leave(1);
        _match.Leave(2);

        _match.Wait(seconds: 100);

        Assert.Equal(0, opened);
    }

    [Fact]
    public void The_tutorials_shop_has_its_three_relics_and_waits_to_be_started()
    {
        new Tutorial_ShopOpen().Execute(Frame);
        _match.Wait(seconds: 30);
        Assert.Equal(("RELIC_002", true), (Store.StoreRelics[0].Relics[0].ToString(), Store.IsShopActive));

        new Tutorial_ShopStartTimer().Execute(Frame);
        _match.Wait(seconds: 30);
        Assert.False(Store.IsShopActive);
    }

    [Fact]
    public void Bad_data_and_inventory_commands_for_nobody_do_no_harm()
    {
        var greedy = new ShopListGenerator { RelicsToCreate = 9, RelicsAllowed = [.. ArenaMatch.Content.Data.relics.Keys] };
        Assert.False(greedy.GenerateShopList(Frame, Hero, phase: 7).Relics[2].IsEmpty);

        new Inventory_IncreaseLevel().Execute(Frame);
        new Inventory_AddOrUpgradeRelic { Relic = "RELIC_001", PrototypeRelic = Relic.Template }.Execute(Frame);
        Assert.Equal(2, _match.Logs.Count(line => line.Contains("no inventory")));
    }

    void Buy(string id)
    {
        Store.StoreRelics[0] = default;
        Store.StoreRelics[0].Relics[1] = id;
        _match.Send(0, new Shop_Buy { Character = Hero, Index = 1 });
    }

    List<string> Fill() => [.. ArenaMatch.Content.Data.relics.Keys.TakeWhile(id => ShopUseCases.AddRelic(Frame, id, Hero))];

    /// <summary>
    /// Draws many offers of the last shop and returns the ids of all relics in them. Checks that no offer has a relic twice.
    /// </summary>
    HashSet<string> Offers()
    {
        var seen = new HashSet<string>();
        for (var i = 0; i < 500; i++)
        {
            Store.GenerateShopList(Frame, Hero, phase: 2);
            var offer = Store.StoreRelics[0].Relics[..].ToArray().Where(id => !id.IsEmpty).Select(id => id.ToString()).ToList();
            Assert.Distinct(offer);
            seen.UnionWith(offer);
        }

        return seen;
    }
}
