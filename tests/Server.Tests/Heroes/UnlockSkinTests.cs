/*
 * Unlocks one skin twice and checks the codes, the purse and the stored skin. Each case writes its
 * own skin into Game, and Restart loads it before the player is made.
 */
using Newtonsoft.Json.Linq;

namespace Gorvash.Server.Tests;

/// <summary>A new player has 500 money, 100 gems and the hero FIRST.</summary>
public sealed class UnlockSkinTests : ServerTest
{
    /// <summary>
    /// A cost of 100 gems empties the purse and 101 is refused with nothing taken. A cost of 0 does
    /// not mean free: such a skin cannot be bought. DEAR is a hero the player does not start with.
    /// </summary>
    [Theory]
    [InlineData("FIRST", "gems", 100, 99, 0, 500)]
    [InlineData("FIRST", "money", 200, 99, 100, 300)]
    [InlineData("FIRST", "gems", 101, 2729, 100, 500)]
    [InlineData("FIRST", "gems", 0, 47984, 100, 500)]
    [InlineData("DEAR", "gems", 10, 3315, 100, 500)]
    public async Task A_skin_is_sold_once_for_its_price_and_a_prize_never(
        string hero, string resource, int cost, int code, int gems, int money)
    {
        Game["skins"]!["GOLD"] = JObject.FromObject(new { id = "GOLD", character_id = hero, resource, cost });
        await Restart();
        var client = await NewPlayer();

        Assert.Equal(code, await Unlock());
        Assert.Equal(code == 99 ? 23007 : code, await Unlock());

        // A new sign-in reads the state back, so the check does not rest on the reply to the
        // purchase.
        var stored = await client.SignIn();
        Assert.Equal((gems, money), stored.Purse());
        Assert.Equal(code == 99, stored.At<bool>("dynamicData.skins.GOLD.unlocked"));

        async Task<int> Unlock() => (await client.Call("GorvashHollowkinsSkin/Unlock", new { staticId = "GOLD" })).At<int>("errorCode");
    }
}
