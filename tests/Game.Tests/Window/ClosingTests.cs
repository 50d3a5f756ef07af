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
        using var client = new TestClient(server, adjust: setup => setup with
        {
            Screens = new GameScreens(),
            Install = builder => builder.RegisterInstance(new OwnServer(() => guests)),
        });
        var tree = client.Boot().Game.Tree;
        client.Until(() => LobbyScene.MenusOf(tree)?.MainMenu is { HasFocus: true });

        tree.Close();
        var popup = tree.Running<LeavePopup>().Single();
        Assert.Equal((question is null, question is not null), (tree.QuitRequested, popup.IsAsking));
        if (question is null) return;

        Assert.Equal(question, popup.Price.Text);
        popup.LeaveButton.Invoke();
        Assert.True(tree.QuitRequested);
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
}
