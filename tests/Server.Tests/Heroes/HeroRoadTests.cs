/*
 * Buys a hero from a road twice and compares the error codes and what is left in the purse. The
 * road and the heroes are written into Game before Restart, so that the server runs with the price
 * of the case.
 */
using Newtonsoft.Json.Linq;

namespace Gorvash.Server.Tests;

/// <summary>A new player has 500 money and 100 gems.</summary>
public sealed class HeroRoadTests : ServerTest
{
    /// <summary>
    /// Gems stand in for missing money at 20 to one: a price of 600 takes all 500 money and 5 gems.
    /// LATER, not yet next on the road, costs gems alone, 100 / 20 = 5. Where the gems fall short,
    /// nothing is taken.
    /// </summary>
    [Theory]
    [InlineData("NEXT", 300, 99, 100, 200)]
    [InlineData("NEXT", 600, 99, 95, 0)]
    [InlineData("NEXT", 9000, 2729, 100, 500)]
    [InlineData("LATER", 100, 99, 95, 500)]
    [InlineData("LATER", 9000, 2729, 100, 500)]
    [InlineData("ELSEWHERE", 100, 54690, 100, 500)]
    [InlineData("NO_SUCH", 100, 47984, 100, 500)]
    public async Task A_hero_is_paid_whole_or_not_at_all_and_only_once(string hollowkin, int price, int code, int gems, int money)
    {
        Game["heroRoads"] = JObject.Parse("""{ "ROAD": { "id": "ROAD", "characters": ["NEXT", "LATER"] } }""");
        foreach (var id in new[] { "NEXT", "LATER", "ELSEWHERE" })
            Game["gorvashCharacters"]![id] = JObject.FromObject(new { id, resource = "money", resource_amount = price });

        await Restart();
        var client = await NewPlayer();

        Assert.Equal(code, await Purchase());
        // A hero already bought gives a code of its own, while a refused purchase is refused again
        // in the same way.
        Assert.Equal(code == 99 ? 52286 : code, await Purchase());
        Assert.Equal((gems, money), (await client.SignIn()).Purse());

        async Task<int> Purchase() => (await client.Call("HeroRoads/Purchase", new { heroRoad = "ROAD", hollowkin })).At<int>("errorCode");
    }
}
