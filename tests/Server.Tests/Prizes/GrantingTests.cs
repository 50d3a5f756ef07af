/*
 * Grants prizes directly to a player through Call.Grant and checks what arrives, what is converted
 * and what is refused. The constructor prepares a temporary database, the small Game and a seeded
 * player for each case, and Dispose removes them.
 */
using Gorvash.Economy;
using Gorvash.GameData;
using Microsoft.Extensions.Logging.Abstractions;
using Newtonsoft.Json.Linq;

namespace Gorvash.Server.Tests;

public sealed class GrantingTests : IDisposable
{
    /// <summary>
    /// The conversion is JSON text inside the JSON, with its rate as a string: one essence is worth
    /// 5 money. LAST ends the only hero road.
    /// </summary>
    const string Game = """
        {
          "resources": { "money": { "id": "money" }, "essence": { "id": "essence", "conversions": "{\"money\":\"5\"}" } },
          "gorvashCharacters": { "FIRST": { "id": "FIRST" }, "LAST": { "id": "LAST" } },
          "heroRoads": { "road_0": { "id": "road_0", "characters": ["FIRST", "LAST"] } },
          "skins": { "GOLD": { "id": "GOLD" } }
        }
        """;

    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("gorvash-prizes-");
    readonly Call _call;
    readonly Player _player;

    public GrantingTests()
    {
        var database = Database.Open(Path.Combine(_folder.FullName, "server.db"));
        var content = GameContent.Load(new GameDataDocument(JObject.Parse(Game)));
        _call = new Call(new Parameters([]), null, 0, content, database, relay: null!, new Random(1));
        _player = _call.Players.Create("installation", "Moss#0001");
        Seeding.Complete(_player, _call.Content.Model);
    }

    public void Dispose()
    {
        _call.Database.Dispose();
        _folder.Delete(recursive: true);
    }

    [Fact]
    public void Every_kind_arrives_and_essence_turns_into_money_with_the_last_hero()
    {
        // LAST is not yet unlocked, so these 3 essence are kept as they are.
        _call.Grant(_player, Prize.Resource("essence", 3));
        // The three lists are matched by position. LAST comes in the same grant, so the 10 essence
        // become 10 * 5 = 50 money even though they are listed before the hero; the 3 held earlier
        // are not converted.
        var reported = _call.Grant(_player, Prize.Zip(["resource", "hero", "skin"], ["essence", "LAST", "GOLD"], [10, 1, 1]));

        Assert.Equal((3, 50), (_player.Account.Resources["essence"], _player.Account.Resources["money"]));
        Assert.True(_player.Data.Heroes["LAST"].Unlocked && _player.Data.Skins["GOLD"].IsUnlocked);
        // The converted essence is still reported as a resource, and the report keeps the order of
        // the grant.
        Assert.Equal([GachaType.RESOURCES, GachaType.CHARACTERS, GachaType.SKINS], reported.Select(prize => prize.Type));
    }

    /// <summary>
    /// The skin GOLD exists, so the second case fails on its type alone: the capital letter makes
    /// it an unknown kind.
    /// </summary>
    [Theory]
    [InlineData("hero", "NOBODY")]
    [InlineData("Skin", "GOLD")]
    [InlineData("resource", "pebbles")]
    public void A_prize_that_does_not_exist_refuses_the_call(string type, string id) =>
        Assert.Throws<Refusal>(() => _call.Grant(_player, new Prize(type, id, 1)));
}
