using Gorvash.Client;
using Gorvash.Game.Tests.Backend;
using Gorvash.MatchView;
using Gorvash.Menus;

namespace Gorvash.Game.Tests.Window;

public sealed class MatchRestartTests
{
    [Fact]
    public void A_restart_in_the_middle_of_a_match_leads_into_a_new_one()
    {
        using var server = new TestServer();
        var screens = new GameScreens { FirstScene = new MatchSample() };
        using var client = TestClient.SignedIn(server, adjust: setup => setup with { Screens = screens });
        var (runner, heroes) = (client.Resolve<SimulationRunner>(), client.Game.Tree.Running<CharacterEntityView>());
        client.Until(() => runner.IsSimRunning && runner.Game.Verified.Number > 240);
        var first = runner.Game;

        client.Restart();
        client.Until(() => runner.IsSimRunning && runner.Game != first && runner.Game.Verified.Number > 240);

        Assert.Equal(4, heroes.Count);
        Assert.Empty(client.Log.Problems);
    }
}
