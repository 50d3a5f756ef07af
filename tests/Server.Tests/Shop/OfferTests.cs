using Gorvash.Load;
using Newtonsoft.Json.Linq;

namespace Gorvash.Server.Tests;

public sealed class OfferTests : ServerTest
{
    const int Ok = 99, NotFound = 33524, AlreadyPurchased = 58016, Expired = 37958, TooDear = 2729;

    public OfferTests() => Game.Merge(JObject.Parse("""
        {
          "gorvashCharacters": {
            "DEAR": { "resource": "money", "resource_amount": 1000 },
            "OTHER": { "id": "OTHER", "resource": "gems", "resource_amount": 60 }
          },
          "skins": {
            "GOLD": { "character_id": "FIRST", "resource": "gems", "cost": 40 },
            "CAPE": { "id": "CAPE", "character_id": "OTHER", "resource": "gems", "cost": 20 }
          },
          "inApps": { "FEW": { "id": "FEW", "resource1": "gems", "amount1": 5, "every_days": 3 } },
          "offers": {
            "GIFT": { "id": "GIFT", "visual_type": "daily", "resources": ["money"], "amounts": [7] },
            "ALL": { "id": "ALL", "visual_type": "resources", "full_price": 200, "discount": 50, "resources": ["money"], "amounts": [1] },
            "MORE": { "id": "MORE", "visual_type": "resources", "full_price": 101, "resources": ["money"], "amounts": [1] },
            "BOTH": { "id": "BOTH", "visual_type": "heroAndSkin", "discount": 50 },
            "HERO": { "id": "HERO", "visual_type": "hero", "discount": 30, "every_days": 10, "lasts_days": 10 },
            "SKIN": { "id": "SKIN", "visual_type": "skin", "discount": 25 }
          }
        }
        """));

    [Theory]
    [InlineData("GIFT", Ok, 100, 507, null)]
    [InlineData("ALL", Ok, 0, 501, null)]
    [InlineData("MORE", TooDear, 100, 500, null)]
    [InlineData("HERO", Ok, 68, 500, "gorvashCharacters.DEAR")]
    [InlineData("SKIN", Ok, 70, 500, "skins.GOLD")]
    [InlineData("BOTH", Ok, 60, 500, "skins.CAPE")]
    public async Task An_offer_is_sold_once_at_its_price(string type, int code, int gems, int money, string? unlocked)
    {
        var client = await NewPlayer();
        var id = (await Offers(client))[type];

        Assert.Equal(code, await Purchase(client, id));
        Assert.Equal(code == Ok ? AlreadyPurchased : code, await Purchase(client, id));

        var account = await client.SignIn();
        Assert.Equal((gems, money), account.Purse());
        if (unlocked is not null) Assert.True(account.At<bool>($"dynamicData.{unlocked}.unlocked"));
    }

    [Fact]
    public async Task A_new_day_ends_the_gift_and_brings_one_more_even_if_the_clock_goes_back_across_midnight()
    {
        var client = await NewPlayer();
        var first = (await Offers(client))["GIFT"];

        Clock.Now += TimeSpan.FromDays(1);
        await client.SignIn();
        Assert.Equal(Expired, await Purchase(client, first));
        Assert.Equal(Ok, await Purchase(client, (await Offers(client))["GIFT"]));

        Clock.Now -= TimeSpan.FromDays(1);
        await client.SignIn();
        Assert.NotEqual(Ok, await Purchase(client, first));
        Assert.Equal(AlreadyPurchased, await Purchase(client, (await Offers(client))["GIFT"]));
        Assert.Equal(NotFound, await Purchase(client, "GIFT"));
    }

    [Theory]
    [InlineData(1100)]
    [InlineData(-1100)]
    public async Task A_clock_that_was_years_wrong_holds_back_no_gift_and_no_pack(int days)
    {
        var client = await NewPlayer();
        await client.Call("Buy/InApp", new { inApp = "FEW" });
        Clock.Now += TimeSpan.FromDays(days);
        await client.SignIn();
        var wrongGift = (await Offers(client))["GIFT"];
        await client.Call("Buy/InApp", new { inApp = "FEW" });

        Clock.Now -= TimeSpan.FromDays(days);
        await client.SignIn();
        Assert.NotEqual(Ok, await Purchase(client, wrongGift));
        Assert.Equal(Ok, await Purchase(client, (await Offers(client))["GIFT"]));

        Clock.Now += TimeSpan.FromDays(3);
        Assert.Equal(Ok, (await client.Call("Buy/InApp", new { inApp = "FEW" })).At<int>("errorCode"));
    }

    [Fact]
    public async Task What_is_owned_is_not_offered_again()
    {
        var client = await NewPlayer();
        var offers = await Offers(client);
        foreach (var type in new[] { "BOTH", "SKIN" }) Assert.Equal(Ok, await Purchase(client, offers[type]));

        Clock.Now += TimeSpan.FromDays(1);

        Assert.Equal(["ALL", "GIFT", "HERO", "MORE"], (await Offers(client)).Keys.Order());
    }

    [Fact]
    public async Task A_gem_pack_comes_back_at_its_own_midnight()
    {
        var client = await NewPlayer();
        async Task<int> Take(string inApp = "FEW") => (await client.Call("Buy/InApp", new { inApp })).At<int>("errorCode");

        Assert.Equal([Ok, AlreadyPurchased, AlreadyPurchased], (await Task.WhenAll(Take(), Take(), Take())).Order());
        Assert.Equal(NotFound, await Take("NO_SUCH"));

        Clock.Now += TimeSpan.FromHours(60) - TimeSpan.FromSeconds(1);
        await client.SignIn();
        Assert.Equal(AlreadyPurchased, await Take());

        Clock.Now += TimeSpan.FromSeconds(1);
        Assert.Equal(Ok, await Take());
        Assert.Equal((110, 500), (await client.SignIn()).Purse());
    }

    static async Task<int> Purchase(WireClient client, string id) => (await client.Call("Offer/Purchase", new { id })).At<int>("errorCode");

    /// <summary>Returns the ids of the player's offers, by the id of the template from which each was made.</summary>
    static async Task<Dictionary<string, string>> Offers(WireClient client) =>
        (await client.Call("Offer/Refresh", new { })).At<JObject>("dynamicData.offers").Properties()
            .ToDictionary(offer => (string)offer.Value["type"]!, offer => offer.Name);
}
