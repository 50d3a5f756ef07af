using Autofac;
using Gorvash.Client;
using Gorvash.Game.Tests.Backend;
using Gorvash.Menus;

namespace Gorvash.Game.Tests.Window;

public sealed class ClosingTests
{
    [Theory]
    [InlineData(0, null)]
    [InlineData(1, "It costs nothing. But somebody else is on your server, and it stops with you.")]
    public void The_windows_cross_ends_the_game_at_once_unless_others_would_lose_their_server(int guests, string? question)
    {
        using var server = new TestServer();
        using var client = InLobbyWith(guests, server);
        var tree = client.Game.Tree;

        tree.Close();
        var popup = tree.Running<LeavePopup>().Single();
        Assert.Equal((question is null, question is not null), (tree.QuitRequested, popup.IsAsking));
        if (question is null) return;

        Assert.Equal(question, popup.Price.Text);
        popup.LeaveButton.Invoke();
        Assert.True(tree.QuitRequested);
    }

    [Fact]
    public void A_question_from_before_a_match_lets_the_match_be_seen()
    {
        using var server = new TestServer();
        using var client = InLobbyWith(guests: 1, server);
        var tree = client.Game.Tree;
        tree.Running<MatchControlWidget>().Single().PlayButton.Invoke();
        tree.Close();
        var popup = tree.Running<LeavePopup>().Single();
        var veilInLobby = popup.Veil.Colour.A;

        client.Until(() => client.Resolve<LeavingService>().IsPlaying);
        tree.Step(1 / 60f);

        Assert.True(popup.IsAsking);
        Assert.True(popup.Veil.Colour.A < veilInLobby);
    }

    [Fact]
    public void A_result_that_a_restart_has_cut_off_keeps_no_window_open()
    {
        using var server = new TestServer();
        using var client = new TestClient(server, adjust: setup => setup with { Screens = new GameScreens() }).Boot();
        client.Until(() => LobbyScene.MenusOf(client.Game.Tree)?.MainMenu is { HasFocus: true });
        var match = client.Resolve<MultiplayerMachine>();
        match.StartMultiplayer();
        match.FinishMultiplayer();
        Assert.True(client.Resolve<LeavingService>().IsResultUnderway);

        client.Restart();
        client.Game.Tree.Close();

        Assert.True(client.Game.Tree.QuitRequested);
    }

    static TestClient InLobbyWith(int guests, TestServer server)
    {
        var client = new TestClient(server, adjust: setup => setup with
        {
            Screens = new GameScreens(),
            Install = builder => builder.RegisterInstance(new OwnServer(() => guests)),
        }).Boot();
        client.Until(() => LobbyScene.MenusOf(client.Game.Tree)?.MainMenu is { HasFocus: true });
        return client;
    }
}
