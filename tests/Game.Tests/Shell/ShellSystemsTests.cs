using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Game.Tests.Backend;
using Gorvash.Shelf;
using Gorvash.Shell;
using ErrorEvent = Gorvash.Client.Kernel.ErrorEvent;

namespace Gorvash.Game.Tests.Shell;

/// <summary>The shell's systems in a real client, against a server that serves the shell.</summary>
public sealed class ShellSystemsTests : IDisposable
{
    const string Bag = Wire.Inventories.Bag, Equipment = Wire.Inventories.Equipment;

    readonly TestServer _server =
        new(adapt: options => ShellDemo.Adapt(options with { Features = [typeof(CombatLogSystem).Assembly] }));

    readonly HeardAnalytics _analytics = [];
    readonly TestClient _client;

    public ShellSystemsTests() => _client = TestClient.SignedIn(_server, adjust: setup => ShellDemo.WithoutScreens(_analytics.Into(setup)));

    IGameDynamicModel Records => _client.Resolve<IGameDynamicModel>();

    public void Dispose()
    {
        _client.Dispose();
        _server.Dispose();
    }

    void Settle() => _client.Until(() => !_client.Resolve<CallsUnderway>().Any);

    [Fact]
    public void An_item_that_is_moved_beside_another_of_its_kind_does_not_multiply()
    {
        var items = _client.Resolve<ItemSystem>();

        Assert.Equal(ErrorCodes.ItemsNone, items.MoveOrSwap(Equipment, 0, Bag, 10));
        Assert.Equal([1, 1], Records.Items.Values.Where(item => item.TemplateId == "KNITTING_NEEDLE").Select(item => item.Quantity));
        Assert.Equal(ErrorCodes.ItemsNoQuantity, items.Remove(Bag, 10, quantity: 2));
        Assert.Equal(ErrorCodes.InventoryInvalidSlot, items.Remove(Equipment, 0, quantity: 1));
        Settle();
        Assert.Empty(_client.Log.Errors);
    }

    [Fact]
    public void Incremental_sales_go_from_records_and_warehouse_when_the_server_has_none_left()
    {
        var sales = _client.Resolve<IWarehouse<IncrementalSale>>();
        _client.Call<CallRefreshIncrementalSales>();
        Assert.Single(sales);

        _server.Link.Rewrite(Wire.IncrementalSales.Refresh, _ => """{"result":1,"noIncrementalSales":true}""");
        _client.Call<CallRefreshIncrementalSales>();
        Assert.Empty(Records.IncrementalSales);
        Assert.Empty(sales);
    }

    [Fact]
    public void What_the_server_refuses_is_gone_after_the_restart_that_follows()
    {
        var before = Records.Items.Keys.ToList();
        var bag = _client.Resolve<IWarehouse<Inventory>>().Find(Bag)!;

        foreach (var material in (string[])["TOADSTOOL", "HONEY_POT"]) bag.GetitemByTemplate(material)!.Quantity = 100;
        Assert.Equal(ErrorCodes.ItemsNone, _client.Resolve<ItemSystem>().CraftItem("CUP_OF_TEA", bag, quantity: 50));
        Assert.NotEqual(before, Records.Items.Keys);
        _client.Until(() => !_client.IsSignedIn);
        _client.Until(() => _client.IsSignedIn);

        Assert.Equal(before, Records.Items.Keys);
        Assert.Equal(3000, _client.User.Resources["money"].Value);
    }

    [Theory]
    [InlineData(50, ErrorCodes.ItemsCraftingInsufficientItems)]
    [InlineData(200, ErrorCodes.ItemsCraftingNotEnoughResources)]
    public void Several_items_are_crafted_only_if_there_is_enough_for_all(int quantity, int refusal)
    {
        var bag = _client.Resolve<IWarehouse<Inventory>>().Find(Bag)!;

        Assert.Equal(refusal, _client.Resolve<ItemSystem>().CraftItem("CUP_OF_TEA", bag, quantity: quantity));
        Settle();
        Assert.Equal((true, 3000), (_client.IsSignedIn, _client.User.Resources["money"].Value));
    }

    [Fact]
    public void A_chest_is_checked_before_anything_is_sent()
    {
        var chests = _client.Resolve<ChestSystem>();
        var id = Records.PlayerChests.Values.Single(chest => chest.TemplateId == "MOON_CHEST").Id!;
        var codes = new List<int>();
        _client.User.Resources["gems"].Value = 1;

        chests.StartOpen("unknown", onError: codes.Add);
        chests.FinishOpen(id, id, onError: codes.Add);
        chests.OpenInstantly(id, id, onError: codes.Add);
        chests.FinishOpenFree(Records.FreeChests.Keys.Single(), onError: codes.Add);

        Assert.Equal([1813, 1816, 1801, 1850], codes);
        Assert.False(_client.Resolve<CallsUnderway>().Any);
    }

    [Fact]
    public void An_upgrade_is_announced_once_and_not_before_its_own_time_is_up()
    {
        var (buildings, dispatcher) = (_client.Resolve<BuildingSystem>(), _client.Resolve<BuildingsEventsDispatcher>());
        var heard = new List<string>();
        _client.Resolve<IMessageBus>().Subscribe<BuildingCreatedEvent>(_ => heard.Add("created"));
        _client.Resolve<IMessageBus>().Subscribe<BuildingFinishedEvent>(finished => heard.Add($"level {finished.Building.Level}"));
        buildings.CreateInstantly("MAIN_BUILDING", "MAIN_BUILDING", spendResources: true);
        buildings.Build("MAIN_BUILDING", 0, spendResources: true);

        // The first level takes 5 seconds, this one 30. The server's clock may be some seconds ahead.
        foreach (var seconds in new[] { 0, 6, 60, 1 })
        {
            _client.Resolve<ServerTimeController>().ServerReferenceTime += seconds;
            heard.Add($"+{seconds}");
            dispatcher.CheckForEvents();
        }

        Assert.Equal(["+0", "created", "+6", "+60", "level 1", "+1"], heard);
    }

    [Fact]
    public void What_a_build_takes_and_its_cancelling_gives_back_is_reported()
    {
        const string Hall = "MAIN_BUILDING";
        var buildings = _client.Resolve<BuildingSystem>();
        Func<int>[] operations =
        [
            () => buildings.Create(Hall, Hall, spendResources: true),
            () => buildings.FinishBuildInstantly(Hall, spendResources: true),
            () => buildings.Build(Hall, 0, spendResources: true),
            () => buildings.CancelBuild(Hall),
        ];
        _analytics.Clear();
        foreach (var operate in operations)
        {
            Assert.Equal(ErrorCodes.BuildingsNone, operate());
            Settle();
        }

        var wood = _analytics.OfType<ResourceEvent>().Where(sent => sent.ResourceType == "wood");
        Assert.Equal(["Build 50", "Build 300", "Cancel 300"], wood.Select(sent => $"{sent.ItemType} {sent.ResourceAmount}"));
    }

    [Fact]
    public void Each_sale_is_reported_as_new_once()
    {
        string[] sales = ["SALE_PURSE", "SALE_TIMBER", "SALE_HOARD"];
        Assert.Equal(sales, Assigned());

        _client.Restart();
        Assert.Equal(sales, Assigned());

        IEnumerable<string> Assigned() =>
            _analytics.OfType<DesignEvent>().Where(sent => sent is { Categories: ["Sales", "Assigned"] }).Select(sent => sent.Name);
    }

    [Fact]
    public void A_purchase_is_reported_with_its_contents_and_a_failure_with_its_code()
    {
        var sales = _client.Resolve<SalesSystem>();
        _client.User.Funnel = 1;
        _analytics.Clear();
        sales.Purchase("SALE_TIMBER");
        sales.Purchase("SALE_TIMBER");
        Settle();

        Assert.Contains(_analytics, sent => sent is DesignEvent { Name: "SALE_TIMBER", Categories: ["Sales", "SPENDER", "Purchased"] });
        Assert.Equal(["100 gems", "800 wood"],
            _analytics.OfType<ResourceEvent>().Select(sent => $"{sent.ResourceAmount} {sent.ResourceType}"));
        Assert.Equal((SalesSystem.EError.SERVER_ERROR, ErrorCodes.SaleNotFound), (sales.LastOperationError, sales.LastServerErrorCode));
        Assert.Equal(["SALE_PURSE", "SALE_HOARD"], _client.Resolve<IWarehouse<Sale>>().Select(sale => sale.Id));
    }

    [Fact]
    public void A_clans_details_are_fetched_again_only_after_a_search()
    {
        var clans = _client.Resolve<ClanSystem>();
        var errors = new List<EClanOperationError>();
        Assert.False(clans.Leave("none", errors.Add));
        clans.Create("Moths", "We like lamps", new() { ["emblem"] = "lamp" }, Note);
        Settle();
        var clan = clans.OwnClan!;
        Assert.Equal(("We like lamps", "lamp", true), (clan.Description, clan.GetVisualValue("emblem"), clans.IsLeader()));
        Assert.False(clans.Create("More moths", "", [], Note));

        clans.GetClan(clan.Id, Note);
        Assert.Equal(0, _server.Link.Count("GetClanInfo"));
        clans.Find("moth", Note);
        Settle();
        clans.GetClan(clan.Id, Note);
        Settle();

        Assert.Equal(1, _server.Link.Count("GetClanInfo"));
        Assert.Equal(["NOT_IN_CLAN", "NONE", "ALREADY_IN_CLAN", "NONE", "NONE", "NONE"], errors.Select(error => error.FromErrorToString()));
        Assert.Contains(new ErrorEvent("CLAN_CREATION_FAILED", ESeverity.Debug, "Failed to create clan with error AlreadyInClan"),
            _analytics);

        void Note(object? result, EClanOperationError error) => errors.Add(error);
    }

    [Fact]
    public void Whoever_was_expelled_has_to_wait_before_joining()
    {
        var clans = _client.Resolve<ClanSystem>();
        _client.User.ClanExpelDate = _client.Resolve<ServerTimeController>().Time - 600;

        Assert.False(clans.Join("any", (_, error) => Assert.Equal(EClanOperationError.ExitDelayNotExpired, error)));
        Assert.InRange(clans.CalculateRemainigTimeToJoin(), 2900, 3000);
    }

    [Theory]
    [InlineData("CHECK_RESOURCE_AMOUNT", "wood", 1200)]
    [InlineData("CHECK_ARENA_LEVEL", "", 1)]
    [InlineData("CHECK_CHARACTER_LEVEL", "KEEPER", 2)]
    [InlineData("CHECK_BUILDING_LEVEL", "SAWMILL", 0)]
    [InlineData("CHECK_ITEM_QUANTITY", "KNITTING_NEEDLE", 2)]
    [InlineData("CHECK_RESOURCE_COLLECTION_AMOUNT", "wood", 7)]
    [InlineData("CHECK_PROGRESS_AMOUNT", "unknown", 0)]
    public void A_goal_is_met_when_its_measure_reaches_the_target(string check, string parameter, int measure)
    {
        var goals = _client.Resolve<QuestGoals>();
        _client.User.Elo.Value = 1000;
        Records.Progress["wood_COLLECTED"] = new() { CurrentLevel = 7 };

        Assert.Equal((true, false), (goals.CheckGoal(check, parameter, measure), goals.CheckGoal(check, parameter, measure + 1)));
        Assert.Equal(measure - 3, goals.GetCurrentProgress(check, Quest.EContext.LOCAL, parameter, initialValue: 3));
    }

    [Fact]
    public void A_claim_pays_ahead_and_stays_paid_when_it_is_refused()
    {
        var group = _client.Resolve<IWarehouse<QuestGroup>>().First(each => each.Quests.Values.Any(quest => quest.IsCheckedInServer));
        var quest = group.Quests.GetAt(0).Value;
        var balance = _client.User.Resources[quest.GetResourceRewardId(0)];
        var expected = balance.Value + quest.GetResourceRewardAmount(0);
        int? code = null;

        _client.Resolve<QuestsSystem>().Claim(group, quest, onFail: call => code = call.ErrorCode);
        Assert.False(group.Quests.ContainsKey(quest.Id) || Records.Quests.ContainsKey(quest.Id));
        Settle();

        Assert.Equal((ErrorCodes.QuestsNotComplete, expected), (code, balance.Value));
    }

    [Fact]
    public void A_claim_that_is_accepted_is_reported_with_its_reward()
    {
        _server.Link.Rewrite("Quests/Claim", _ => """{"result":1}""");
        var group = _client.Resolve<IWarehouse<QuestGroup>>().First(each => each.Quests.Count > 0);
        var quest = group.Quests.GetAt(0).Value;
        var wasAccepted = false;

        _client.Resolve<QuestsSystem>().Claim(group, quest, onOk: _ => wasAccepted = true);
        Settle();

        Assert.True(wasAccepted && !group.Quests.ContainsKey(quest.Id));
        Assert.Single(_analytics.OfType<DesignEvent>(), heard => heard.Name == quest.Template.id);
        Assert.Equal(quest.RewardsCount, _analytics.OfType<ResourceEvent>().Count(heard => heard.ItemId == quest.Template.id));
    }

    [Fact]
    public void The_combat_log_is_refreshed_and_filtered()
    {
        var entries = _client.Resolve<IWarehouse<CombatLogEntry>>();
        var log = new CombatLogSystem(entries, _client.Resolve<CallFactory>());
        foreach (var id in new[] { "won attack", "won defence", "lost defence", "won defence elsewhere" })
        {
            var context = id.EndsWith("elsewhere") ? "war" : "raid";
            var (won, defended) = (id.Contains("won"), id.Contains("defence"));
            entries.Register(id, new(new() { Id = id, Context = context, IsVictory = won, IsDefense = defended }));
        }

        bool? refreshed = null;
        log.RefreshData(succeeded => refreshed = succeeded);
        Settle();

        Assert.True(refreshed);
        Assert.Equal(4, log.FindEntries("", EVictoryFilter.None, ETypeFilter.None).Count());
        Assert.Equal("won defence", log.FindEntries("raid", EVictoryFilter.Victory, ETypeFilter.Defense).Single().Id);
    }
}
