using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;
using Gorvash.Shell;
using Newtonsoft.Json.Linq;

namespace Gorvash.Game.Tests.Backend;

public sealed class ShopTests : IDisposable
{
    readonly TestServer _server = new();
    readonly HeardAnalytics _analytics = [];
    readonly List<PURCHASE_RESULT> _results = [];
    readonly TestClient _client;

    public ShopTests()
    {
        _server.Start(new GameDataDocument(JObject.Parse("""
            {
              "resources": {
                "gems": { "id": "gems", "initial": 100, "premium": true },
                "money": { "id": "money", "premium_conversion_range": [1, 1000], "premium_conversion_value": [10, 100] }
              },
              "inGames": {
                "POUCH": { "id": "POUCH", "resource": "gems", "amount": 20, "result_resource": "money", "amount_result": 500 },
                "HOARD": { "id": "HOARD", "resource": "gems", "amount": 101, "result_resource": "money", "amount_result": 9000 }
              }
            }
            """)));
        _client = TestClient.SignedIn(_server, adjust: _analytics.Into);
        _analytics.Clear();
    }

    (int Gems, int Money) Purse => (_client.User.Resources["gems"].Value, _client.User.Resources["money"].Value);

    public void Dispose()
    {
        _client.Dispose();
        _server.Dispose();
    }

    void Buy(string pack) =>
        _client.Resolve<IInGameSystem>().Purchase(_client.Resolve<IGameStaticModel>().GetInGame(pack)!, "Shop", _results.Add);

    [Theory]
    [InlineData(nameof(Fault.LoseReply))]
    [InlineData(nameof(Fault.CutOff))]
    [InlineData(nameof(Fault.Drop))]
    public void A_purchase_that_takes_three_tries_is_charged_once(string fault)
    {
        _server.Link.Spoil("Buy/InGame", Enum.Parse<Fault>(fault), times: 2);

        Buy("POUCH");
        Buy("POUCH");
        _client.Until(() => _results.Count > 0);

        Assert.Equal([PURCHASE_RESULT.SUCCESS], _results);
        Assert.Equal(((80, 500), 3), (Purse, _server.Link.Count("Buy/InGame")));
        Assert.Equal([("gems", 20f), ("money", 500f)], _analytics.OfType<ResourceEvent>().Select(e => (e.ResourceType, e.ResourceAmount)));
        _client.Restart();
        Assert.Equal((80, 500), Purse);
    }

    [Fact]
    public void A_purchase_whose_every_reply_is_lost_shows_once_after_the_restart()
    {
        _server.Link.Spoil("Buy/InGame", Fault.LoseReply);

        Buy("POUCH");
        _client.Until(() => _client.Trouble is not null);
        _client.Restart();

        Assert.Equal([PURCHASE_RESULT.ERROR], _results);
        Assert.Equal((80, 500), Purse);
    }

    [Fact]
    public void The_shop_works_again_after_a_refusal_and_after_a_restart_that_dropped_a_purchase()
    {
        Buy("HOARD");
        _client.Until(() => _results.Count == 1);
        Assert.Empty(_analytics.OfType<ResourceEvent>());

        _server.Link.Spoil("Buy/InGame", Fault.Stall, times: 1);
        Buy("HOARD");
        _client.Until(() => _server.Link.Count("Buy/InGame") == 2);
        _client.Restart();
        Buy("POUCH");
        _client.Until(() => _results.Count == 2);

        Assert.Equal([PURCHASE_RESULT.ERROR, PURCHASE_RESULT.SUCCESS], _results);
    }

    [Fact]
    public void A_command_that_the_server_does_not_know_is_shown_and_logged()
    {
        _client.Call<CallRefreshSales>();

        Assert.Equal(Economy.GameErrorCodes.UnknownCommand, _client.Trouble?.ErrorCode);
        Assert.Contains(_client.Log.Errors, line => line.Contains("does not know Sales/Refresh"));
    }

    [Fact]
    public void Client_and_server_agree_on_a_conversion()
    {
        var user = _client.Resolve<UserController>();
        Assert.True(user.ConvertResourcesFromPremium("gems", "money", 999));
        Assert.False(user.ConvertResourcesFromPremium("gems", "money", 1000));
        Assert.Equal((90, 999), Purse);
        _client.Call<CallEcho>();
        _client.Restart();

        Assert.Equal((90, 999), Purse);
    }
}
