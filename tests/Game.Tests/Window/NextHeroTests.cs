using Autofac;
using Gorvash.Client;
using Gorvash.Economy;
using Gorvash.Engine;
using Gorvash.Game.Tests.Backend;
using Gorvash.MatchView;
using Gorvash.Menus;

namespace Gorvash.Game.Tests.Window;

/// <summary>Tests the hero that joins by itself once the player has enough essence.</summary>
public sealed class NextHeroTests : IDisposable
{
    readonly TestServer _server = new(TestServer.WithBrittleHero(game => game["resources"]!["essence"]!["initial"] = 5000));
    readonly TestClient _client;

    public NextHeroTests() => _client = TestClient.SignedIn(_server, adjust: setup => setup with { Screens = new GameScreens() });

    NodeTree Tree => _client.Game.Tree;

    public void Dispose()
    {
        _client.Dispose();
        _server.Dispose();
    }

    [Fact]
    public void Two_gains_that_end_while_a_call_does_ask_for_one_hero_each()
    {
        _client.Until(() => LobbyScene.MenusOf(Tree)?.MainMenu is { HasFocus: true });
        var road = _client.Resolve<HeroRoadsSystem>();
        var locked = road.GetHeroRoadLockedCharacters().ToList();
        var loading = InLobby<LoadingPopupMenuController>();
        loading.While(() => { });
        _client.Until(() => loading is { IsOpen: false, IsTransitioning: true });

        List<(string Command, bool HasSucceeded)> calls = [];
        _client.Resolve<ServerCallEvents>().Finished += (call, hasSucceeded) => calls.Add((call.Command, hasSucceeded));
        var gains = InLobby<IResourcesTrackingUIService>();
        for (var gain = 0; gain < 2; gain++) gains.ShowResourcesTracking([], LobbyScene.MenusOf(Tree)!.Node);
        _client.Until(() => road.GetCharacterInProgress() != locked[0]);
        Tree.Run(3);

        Assert.All(calls, call => Assert.True(call.HasSucceeded, call.Command));
        Assert.Contains(calls, call => call.Command == Wire.PurchaseHero.Path);
    }

    [Fact]
    public void The_next_hero_joins_in_the_lobby_and_not_over_the_summary_of_a_match()
    {
        _client.Until(() => LobbyScene.MenusOf(Tree)?.MainMenu is { HasFocus: true });
        var menus = LobbyScene.MenusOf(Tree)!;
        var summary = InLobby<GameSummaryMenuController>();
        summary.ShowMenu();
        InLobby<IResourcesTrackingUIService>().ShowResourcesTracking([], menus.Node);
        Tree.Run(2);
        Assert.Equal("GameSummaryMenu", menus.ScreenOnTop);

        // A popup over the summary doesn't change that.
        var popup = InLobby<GenericPopupMenuController>();
        popup.ShowMenu(new GenericPopupData("Title", "Message", "OK"));
        Tree.Run(2);
        Assert.Equal("GenericPopupMenu", menus.ScreenOnTop);

        popup.HideMenu();
        Tree.Run(1);
        summary.HideMenu();
        _client.Until(() => menus.ScreenOnTop == "RewardOpeningMenu");
    }

    T InLobby<T>() where T : notnull => Tree.FindScene(LobbyScene.Instance.Name)!.Scope.Resolve<T>();
}
