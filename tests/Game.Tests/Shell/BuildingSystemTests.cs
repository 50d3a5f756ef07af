/*
 * Tests the building rules of the shell against a small set of game data: costs, capacity, build
 * times, refunds and the objects made from a login's records. The client applies an allowed action
 * at once and hears the server's verdict later, so the tests use an echo call to bring that answer
 * in before they look at the analytics. The constructor starts the server, signs in and clears the
 * events. Its wood starts at 100, and the expected numbers follow from there.
 */
using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Game.Tests.Backend;
using Gorvash.GameData;
using Gorvash.Shell;
using Newtonsoft.Json.Linq;

namespace Gorvash.Game.Tests.Shell;

/// <summary>The server does not serve the shell: it refuses these calls, unless a test answers in its place.</summary>
public sealed class BuildingSystemTests : IDisposable
{
    const int Done = ErrorCodes.BuildingsNone;

    readonly TestServer _server = new();
    readonly HeardAnalytics _analytics = [];
    readonly TestClient _client;
    readonly BuildingSystem _buildings;
    readonly IGameDynamicModel _records;

    public BuildingSystemTests()
    {
        // The arrays hold one value for each level: the hall's first costs 10 wood and no time,
        // its second costs nothing, takes 900 and rewards 7.
        _server.Start(new GameDataDocument(JObject.Parse("""
            {
              "resources": { "wood": { "id": "wood", "initial": 100, "min_warehouse_capacity": 50 } },
              "buildings": {
                "hall": { "id": "hall", "name": "Hall", "build_resource_1": ["wood", "wood"], "build_cost_1": [10, 0],
                          "build_duration": [0, 900], "experience_reward": [0, 7], "resource_produced": ["wood"],
                          "resource_production": [0, 0], "resource_storage": [60, 200] },
                "shed": { "id": "shed", "build_resource_1": ["wood"], "build_cost_1": [20], "build_duration": [900],
                          "max_per_main_building_level": [1] }
              },
              "characters": { "knight": { "id": "knight", "hp": [10, 20] } },
              "items": { "hat": { "id": "hat" } },
              "inventories": { "worn": { "id": "worn", "affect_owner": true, "size": [1] } }
            }
            """)));
        _client = TestClient.SignedIn(_server, adjust: setup => ShellDemo.WithoutScreens(_analytics.Into(setup)));
        (_buildings, _records) = (_client.Resolve<BuildingSystem>(), _client.Resolve<IGameDynamicModel>());
        // Drops the events of signing in, so that a test finds only those it caused.
        _analytics.Clear();
    }

    int Wood => _client.User.Resources["wood"].Value;

    public void Dispose()
    {
        _client.Dispose();
        _server.Dispose();
    }

    [Fact]
    public void What_the_rules_allow_is_done_at_once_and_reported_when_confirmed()
    {
        _server.Link.Rewrite("BuildingService", _ => """{"result":1}""");
        // Refused by the client alone: the single BuildingService request counted below is the
        // hall's.
        Assert.Equal(ErrorCodes.BuildingsMainBuildingMissing, _buildings.Create("s", "shed", spendResources: true));
        Assert.Equal(50, _buildings.GetMaxCapacity("wood"));

        Assert.Equal(Done, _buildings.Create("MAIN_BUILDING", "hall", spendResources: true));
        // Wood falls from 100 to 90. The capacity is now the hall's 60, and not the sum of 60 and
        // the minimum of 50.
        Assert.Equal((90, 60, "Hall"), (Wood, _buildings.GetMaxCapacity("wood"), Assert.Single(_buildings.Buildings).Name));
        _client.Call<CallEcho>();
        // The event appears only once the answer is in, and it carries the hall's name, not its
        // id.
        Assert.Equal([new ResourceEvent(ResourceEvent.EType.Substraction, "Build", "Hall", 10, "wood")],
            _analytics.OfType<ResourceEvent>());
        Assert.Equal((1, 1), (_server.Link.Count("BuildingService"), _server.Link.Count("CreateMainBuilding")));

        Assert.Equal(Done, _buildings.Build("MAIN_BUILDING", 0, spendResources: true));
        Assert.Equal(ErrorCodes.BuildingsInvalidOperation, _buildings.FinishBuild("MAIN_BUILDING"));
        // Takes the clock past the 900 of the second level, which is why the same call succeeds
        // now.
        _client.Resolve<ServerTimeController>().ServerReferenceTime += 5000;
        Assert.Equal(Done, _buildings.FinishBuild("MAIN_BUILDING"));
        // Levels count from 0, so the second one is 1, and its experience goes to the main
        // character.
        Assert.Equal((1, 7), (_records.Buildings["MAIN_BUILDING"].Level, _records.GetMainCharacter()!.Xp));
    }

    [Fact]
    public void A_cancelled_first_build_leaves_no_building_and_refunds_down_to_the_capacity()
    {
        _buildings.Create("MAIN_BUILDING", "hall", spendResources: false);
        _buildings.Create("s", "shed", spendResources: true);
        // The hall was free, so only the shed's 20 are gone. The hall takes no time to build and
        // is already finished, which leaves nothing to cancel.
        Assert.Equal((80, ErrorCodes.BuildingStateInvalid), (Wood, _buildings.CancelBuild("MAIN_BUILDING")));

        Assert.Equal(Done, _buildings.CancelBuild("s"));
        _client.Call<CallEcho>();

        // The refund of 20 would make 100, but it ends at the hall's capacity of 60, below the 80
        // from before.
        Assert.Equal((60, 1, 1), (Wood, _records.Buildings.Count, _buildings.Buildings.Count()));
        // No answer was set up here, so the server refuses. The refusal is reported as an error,
        // while the shed stays gone.
        Assert.Contains(
            new Client.Kernel.ErrorEvent(
                "BUILDING_CANCEL_FAILED", ESeverity.Error, "Failed to cancel construction of building s(shed) with error code 14"),
            _analytics);
    }

    [Fact]
    public void The_logins_records_become_objects_that_know_each_other()
    {
        // Holds two loose ends on purpose: an item whose template is not in the game data, and an
        // owned character without a record.
        var given = JObject.Parse("""
            { "dynamicData": {
                "items": { "i": { "id": "i", "templateId": "hat", "stats_modified": ["MAX_HP"], "stats_modified_values": ["2.5"] },
                           "lost": { "id": "lost", "templateId": "gone" } },
                "inventories": { "v": { "id": "v", "templateId": "worn", "slots": [{ "position": 0, "itemId": "i" }] } },
                "main_player": { "id": "me", "templateId": "knight", "inventories": ["v"] },
                "players": { "p": { "ownedCharactersId": ["me", "missing"] } } } }
            """);
        _server.Link.Rewrite("User/Login", reply =>
        {
            var merged = JObject.Parse(reply);
            merged.Merge(given);
            return merged.ToString();
        });

        // The constructor has already signed in with the plain reply, so only a new login brings
        // these records in.
        _client.Restart();

        // The unknown character is left out, and the login succeeds without it.
        var owned = Assert.Single(_client.Resolve<IWarehouse<Player>>().Find("p")!.OwnedCharacters);
        // 12.5 is the knight's first hp value, 10, plus 2.5 from the hat, which lies in an
        // inventory that affects its owner.
        Assert.Equal(("me[knight]", 12.5f), (owned.ToString(), owned.GetStatValue(StatType.MAX_HP)));
    }
}
