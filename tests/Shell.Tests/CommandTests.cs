/*
 * Sends commands to a test server through a wire client and checks replies, refusal codes and the
 * stored state. Most tests start with ShellPlayer, which restarts the server with the shell's demo
 * data and signs up a new player; the evolution test restarts it with an altered document instead.
 * Time passes only when a test moves Clock, so waiting periods are exact. A fresh SignIn serves to
 * read what the server has kept, as opposed to what a single reply says.
 */
using Gorvash.Economy;
using Gorvash.GameData;
using Gorvash.Load;
using Gorvash.Server;
using Gorvash.Server.Tests;
using Newtonsoft.Json.Linq;

namespace Gorvash.Shell.Tests;

/// <summary>Tests the commands on the shell's own demo data, also with calls that an unmodified client never sends.</summary>
public sealed class CommandTests : ServerTest
{
    const string Hall = "MAIN_BUILDING";

    /// <summary>
    /// The document is cleared before Adapt so that the shell's own data is used. The restart has
    /// to come before NewPlayer, since the player must be created on the server that holds this
    /// data.
    /// </summary>
    async Task<WireClient> ShellPlayer()
    {
        await Restart(ShellDemo.Adapt(Options with { Document = null }));
        return await NewPlayer();
    }

    [Fact]
    public async Task Untold_a_server_has_nothing_of_the_shell()
    {
        var client = await NewPlayer();

        // The paths are collected from the assembly, so a command added to the shell is covered
        // without a change here. Taking away the server's own commands leaves those that only the
        // shell brings.
        var withShell = new Repertoire(typeof(ShellDemo).Assembly).Commands.Keys;
        foreach (var path in withShell.Except(Repertoire.Own.Commands.Keys)) (await client.Call(path)).Refused(14);
        (await client.Call("Sales/Purchase", new { saleId = "SALE_HOARD" })).Refused(14);
        // The sign-in must not show tables of the shell either, even empty ones.
        var tables = (await client.SignIn())["dynamicData"]!.Children<JProperty>().Select(table => table.Name);
        Assert.Empty(tables.Intersect(["clans", "items", "sales", "playerChests", "characters"]));
    }

    [Fact]
    public async Task A_building_rises_one_level_at_a_time_and_each_is_paid()
    {
        var client = await ShellPlayer();
        // The gems left after the creation are the baseline for the price of the first level.
        var gems = (await client.Call("BuildingService/CreateInstantly", new { Id = Hall, templateId = Hall })).Purse().Gems;

        foreach (var level in new[] { 1, 2 })
        {
            // The level of 0 that the client sends has no effect: the replies say 1, then 2.
            var reply = await client.Call("BuildingService/LevelUpInstantly", new { Id = Hall, level = 0 });
            Assert.Equal(level, reply.At<int>($"dynamicData.buildings.{Hall}.level"));
            Assert.InRange(reply.Purse().Gems, 0, gems - 1);
            // Moving the baseline on makes the second level prove a price of its own; against the
            // first baseline it could pass for free.
            gems = reply.Purse().Gems;
        }

        (await client.Call("BuildingService/LevelUpInstantly", new { Id = Hall })).Refused(207);
        // The experience is read from a new sign-in, so the total of 80 is what the server kept.
        Assert.Equal(20 + 60, (await client.SignIn()).At<int>("dynamicData.characters.MAIN_PLAYER.xp"));
    }

    [Fact]
    public async Task A_build_goes_by_the_servers_clock_and_keeps_its_builder_until_then()
    {
        var client = await ShellPlayer();
        (await client.Call("BuildingService/Create", new { Id = Hall, templateId = "SAWMILL" })).Refused(214);

        // Neither this Time of 0 nor the far later one sent below moves the server's clock. One
        // builder is left while the work runs.
        var begun = await client.Call("BuildingService/CreateMainBuilding", new { Time = "0" });
        Assert.Equal((1, 1150), (begun.At<int>("player.resources.builders"), begun.At<int>("player.resources.wood")));
        Clock.Now += TimeSpan.FromSeconds(4);
        (await client.Call("BuildingService/FinishLevelUp", new { Id = Hall, Time = "2100000000" })).Refused(202);

        // This completes 4 + 1 = 5 seconds, the moment from which the build may be finished. The
        // second builder comes back with that reply, and then there is nothing left to cancel.
        Clock.Now += TimeSpan.FromSeconds(1);
        Assert.Equal(2, (await client.Call("BuildingService/FinishLevelUp", new { Id = Hall })).Ok().At<int>("player.resources.builders"));
        (await client.Call("BuildingService/CancelLevelUp", new { Id = Hall })).Refused(216);
    }

    /// <summary>
    /// Each case names a command, its parameters and the expected code. Among them are slots and
    /// amounts out of range, such as 13 whetstones when a new player holds 12, item ids the player
    /// cannot use in that way, and a clan id built on something other than the player's own id.
    /// </summary>
    [Theory]
    [InlineData("InventoryService/Move", "sourceSlotId: '0', targetInventoryId: 'EQUIPMENT', targetSlotId: '3'", 512)]
    [InlineData("InventoryService/Move", "sourceSlotId: '0', targetInventoryId: 'THEIRS', targetSlotId: '1'", 513)]
    [InlineData("InventoryService/Swap", "sourceSlotId: '0', targetSlotId: '15'", 512)]
    [InlineData("InventoryService/Swap", "sourceSlotId: '14', targetSlotId: '0'", 512)]
    [InlineData("InventoryService/Swap", "sourceSlotId: '0', targetSlotId: '-1'", 11)]
    [InlineData("InventoryService/Remove", "dynamicItemId: 'WHETSTONE-5', quantity: '13'", 304)]
    [InlineData("InventoryService/Remove", "dynamicItemId: 'WHETSTONE-5', quantity: '-5'", 11)]
    [InlineData("InventoryService/Remove", "dynamicItemId: 'POT_LID-9', quantity: '1'", 501)]
    [InlineData("Item/Craft", "item: 'CUP_OF_TEA', dynamic_id: 'new', craft_inventory: 'PLAYERBASE', quantity: 5", 351)]
    [InlineData("Item/Craft", "item: 'CUP_OF_TEA', dynamic_id: 'POT_LID-9', craft_inventory: 'PLAYERBASE', quantity: 1", 313)]
    [InlineData("Item/Craft", "item: 'WINTER_CROWN', dynamic_id: 'new', craft_inventory: 'PLAYERBASE', quantity: 1", 302)]
    [InlineData("ItemService/ImproveItem", "Id: 'WINGED_BOOT-3'", 302)]
    [InlineData("Spin/Launch", "spin: 'NO_SUCH'", 703)]
    [InlineData("Sales/Purchase", "saleId: 'GEMS_CHEST'", 1302)]
    [InlineData("Clan/CreateClan", "clanId: 'CLAN_another_1', name: 'Moths'", 11)]
    [InlineData("Clan/UpdateClanVisuals", "description: 'Ours'", 1707)]
    public async Task What_is_refused_changes_nothing(string path, string parameters, int code)
    {
        // The parameters are spliced into one object after the inventory id, which therefore goes
        // along with every command, even those for spins or clans. Json.NET accepts the unquoted
        // names and single quotes.
        var client = await ShellPlayer();
        var before = await client.SignIn();

        (await client.Call(path, JObject.Parse($"{{ dynamicInventoryId: 'PLAYERBASE', {parameters} }}"))).Refused(code);

        var after = await client.SignIn();
        Assert.Equal(before.Purse(), after.Purse());
        // Comparing the tables as text catches a change in any field, including a mere change of
        // order.
        Assert.Equal($"{before["dynamicData"]}", $"{after["dynamicData"]}");
    }

    [Fact]
    public async Task A_chest_opens_once_and_only_for_time_or_gems()
    {
        var client = await ShellPlayer();
        var chests = (await client.SignIn())["dynamicData"]!["playerChests"]!.Values();
        // The server gives the chest its id, so it is looked up by template. The object then
        // serves as the parameters of all the calls below.
        var chest = new { id = chests.Single(each => each.At<string>("templateId") == "MOON_CHEST").At<string>("id") };

        (await client.Call("ChestsService/FinishOpen", chest)).Refused(1816);
        (await client.Call("ChestsService/StartOpen", chest)).Ok();
        // The chest is still closed after 14 minutes, and the command for free chests does not
        // open it either.
        Clock.Now += TimeSpan.FromMinutes(14);
        (await client.Call("FreeChestsService/FinishOpen", chest)).Refused(1850);

        var opened = await client.Call("ChestsService/FinishOpenInstantly", chest);
        // Opening early costs 5 of the 800 gems. The prizes are drawn and may hold gems
        // themselves, so those are added; without such a prize the term is 0.
        Assert.Equal(800 - 5 + (opened.SelectToken("prizes[?(@.json == 'gems')].value")?.Value<int>() ?? 0), opened.Purse().Gems);
        (await client.Call("ChestsService/FinishOpenInstantly", chest)).Refused(1813);
    }

    [Fact]
    public async Task Sales_run_out_and_come_back_the_next_day()
    {
        var client = await ShellPlayer();
        (await client.Call("Sales/Purchase", new { saleId = "SALE_PURSE" })).Ok();
        (await client.Call("Sales/Purchase", new { saleId = "SALE_PURSE" })).Refused(1302);
        // From 800 gems the prices are 5, 10, 20 and 40, doubling with each purchase. A fifth
        // purchase on the same day is refused.
        foreach (var gems in new[] { 795, 785, 765, 725 })
            Assert.Equal(gems, (await client.Call("IncrementalSales/Purchase", new { incrementalSaleId = "MORE_WOOD" })).Purse().Gems);
        (await client.Call("IncrementalSales/Purchase", new { incrementalSaleId = "MORE_WOOD" })).Refused(1403);

        Clock.Now += TimeSpan.FromDays(1);
        // The gems stay at 725, so the purse is not paid with them.
        Assert.Equal((725, 5000), (await client.Call("Sales/Purchase", new { saleId = "SALE_PURSE" })).Purse());
    }

    [Fact]
    public async Task A_character_evolves_when_it_is_grown_and_for_its_price()
    {
        // Alters the character in the assembled document before the server loads it. Json.NET
        // appends arrays when merging unless told otherwise, which would leave earlier entries in
        // front of the prices given here; Replace drops them.
        var document = ShellContent.AssembleDocument().GameData;
        ((JObject)document["characters"]!["KEEPER"]!).Merge(JObject.Parse("""
            { "evolution_target": "MAYOR", "max_level": 2, "evolution_resources": ["wood"], "evolution_amounts": [200],
              "evolution_items": ["WHETSTONE"], "evolution_quantity": [12] }
            """), new() { MergeArrayHandling = MergeArrayHandling.Replace });
        // The second character has nothing but an id, hence no evolution target, which is why the
        // last call is refused.
        document["characters"]!["MAYOR"] = new JObject { ["id"] = "MAYOR" };
        await Restart(ShellDemo.Adapt(Options with { Document = new GameDataDocument(document) }));
        var client = await NewPlayer();
        // The command wants the id with the player's id behind it, while the table in the reply
        // uses the bare MAIN_PLAYER as its key.
        var keeper = new { id = $"MAIN_PLAYER-{client.PlayerId}" };

        (await client.Call("CharacterService/EvolveCharacter", keeper)).Refused(605);
        // Sets the level directly in the server's data to reach the max_level of 2; before that
        // the evolution is refused with 605.
        await Server.Dispatcher.Visit(client.PlayerId, (_, player) => player.Data.MainCharacter.Level = 2);
        var reply = (await client.Call("CharacterService/EvolveCharacter", keeper)).Ok();

        Assert.Equal((1000, "MAYOR"),
            (reply.At<int>("player.resources.wood"), reply.At<string>("dynamicData.characters.MAIN_PLAYER.templateId")));
        // The price takes all twelve whetstones, so no trace of the item may remain.
        Assert.DoesNotContain("WHETSTONE", $"{(await client.SignIn())["dynamicData"]!["items"]}");
        (await client.Call("CharacterService/EvolveCharacter", keeper)).Refused(607);
    }

    [Fact]
    public async Task A_task_that_the_client_counts_is_paid_at_its_word_but_only_once()
    {
        var client = await ShellPlayer();
        var dealt = (await client.SignIn())["dynamicData"]!["quests"]!.Values<JProperty>();
        // The name of a dealt quest is found by a part of it, and the full name then goes into the
        // claim.
        var claim = new { quest_group = "TOWN_TASKS", quest_id = dealt.First(quest => quest!.Name.Contains("PROUD_HALL"))!.Name };

        // The 20 gems on top of 800 come from the claim alone; no step of the task was reported
        // before.
        Assert.Equal(820, (await client.Call("Quests/Claim", claim)).Purse().Gems);
        (await client.Call("Quests/Claim", claim)).Refused(ErrorCodes.QuestsAlreadyClaimed);
    }

    [Fact]
    public async Task A_clan_has_one_name_one_leader_and_so_many_members()
    {
        var leader = await ShellPlayer();
        // The clan id carries the id of the player who founds it.
        var clanId = $"CLAN_{leader.PlayerId}_1";
        Assert.Equal(2900, (await leader.Call("Clan/CreateClan", new { clanId, name = "Moths" })).Purse().Money);
        // The leader, these four and the one called last make six members, which fills the clan,
        // so the next to join is refused with 1710.
        for (var count = 1; count < 5; count++) (await (await NewPlayer()).Call("Clan/JoinClan", new { clanId })).Ok();
        var (last, late) = (await NewPlayer(), await NewPlayer());
        (await last.Call("Clan/JoinClan", new { clanId })).Ok();

        (await late.Call("Clan/JoinClan", new { clanId })).Refused(1710);
        (await late.Call("Clan/CreateClan", new { clanId = $"CLAN_{late.PlayerId}_1", name = "MOTHS" })).Refused(1702);
        (await last.Call("Clan/KickPlayer", new { clanId, memberId = leader.PlayerId })).Refused(1708);
        (await leader.Call("Clan/KickPlayer", new { clanId, memberId = late.PlayerId })).Refused(1707);
        (await leader.Call("Clan/KickPlayer", new { clanId, memberId = last.PlayerId })).Ok();
        (await last.Call("Clan/JoinClan", new { clanId })).Refused(1706);
        // The percent sign is searched for as a plain character and not as a wildcard, so it finds
        // nothing.
        Assert.Empty((await late.Call("Clan/FindClan", new { fuzzyName = "%" })).At<string[]>("clanIds"));
        // A part from the middle of the name is enough. The name is also compared without regard
        // to case when a clan is founded, as MOTHS was refused above.
        Assert.Equal([clanId], (await late.Call("Clan/FindClan", new { fuzzyName = "oth" })).At<string[]>("clanIds"));
    }
}
