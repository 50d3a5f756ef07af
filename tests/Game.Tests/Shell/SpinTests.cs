using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Game.Tests.Backend;
using Gorvash.GameData;
using Gorvash.Shell;
using Newtonsoft.Json.Linq;

namespace Gorvash.Game.Tests.Shell;

public sealed class SpinTests : IDisposable
{
    readonly TestServer _server = new(new GameDataDocument(JObject.Parse("""
        {
          "resources": { "gems": { "id": "gems", "initial": 100 } },
          "inventories": { "BAG": { "id": "BAG" } },
          "spins": {
            "OPEN": { "id": "OPEN", "active": true, "start_date": 0, "end_date": 2100000000, "resource": "gems", "amount": 100 },
            "DEAR": { "id": "DEAR", "active": true, "start_date": 0, "end_date": 2100000000, "resource": "gems", "amount": 101 },
            "OVER": { "id": "OVER", "active": true, "start_date": 0, "end_date": 1000, "resource": "gems", "amount": 101 },
            "SHUT": { "id": "SHUT", "start_date": 0, "end_date": 1000, "resource": "gems", "amount": 101 }
          }
        }
        """)));

    readonly TestClient _client;

    public SpinTests() => _client = TestClient.SignedIn(_server, adjust: ShellDemo.WithoutScreens);

    public void Dispose()
    {
        _client.Dispose();
        _server.Dispose();
    }

    [Theory]
    [InlineData("NONE", ErrorCodes.SpinNotFound)]
    [InlineData("SHUT", ErrorCodes.SpinNotActive)]
    [InlineData("OVER", ErrorCodes.SpinInvalidDate)]
    [InlineData("DEAR", ErrorCodes.SpinNotEnoughResources)]
    public void A_spin_is_checked_before_it_is_sent(string spin, int expected)
    {
        int? code = null;
        _client.Resolve<GachaSpinSystem>().LaunchSpin(spin, onError: error => code = error);

        Assert.Equal(expected, code);
    }

    [Fact]
    public void A_spins_reply_is_announced_and_adds_to_the_game_data()
    {
        _server.Link.Rewrite("Spin/Launch", _ => """
            {"result":1,"prizes":[{"type":"SKINS"}],"player":{"resources":{"gems":0}},"gameData":{"spins":{"NEXT":{"end_date":60}}}}
            """);
        var heard = new List<GachaType>();
        _client.Resolve<IMessageBus>().Subscribe<EventGachaCallSuccessful>(spin => heard.Add(spin.Prizes[0].Type));

        _client.Resolve<GachaSpinSystem>().LaunchSpin("OPEN", prizes => heard.Add(prizes[0].Type), code => Assert.Fail($"Code {code}"));
        _client.Until(() => heard.Count == 2);

        Assert.Equal([GachaType.SKINS, GachaType.SKINS], heard);
        Assert.Equal(0, _client.User.Resources["gems"].Value);
        Assert.Equal(["OPEN", "DEAR", "OVER", "SHUT", "NEXT"], _client.Resolve<IGameStaticModel>().GachaSpins);
    }
}
