using Autofac;
using Gorvash.Client.Backend;
using Gorvash.Game.Tests.Backend;
using Gorvash.Menus;

namespace Gorvash.Game.Tests.Services;

public sealed class ReviewTests
{
    const string Page = "http://store.invalid/gorvash";

    [Theory]
    [InlineData(Page)]
    [InlineData("")]
    public void Only_a_seasoned_winner_is_asked_and_only_once_and_only_if_there_is_a_page(string page)
    {
        using var server = new TestServer();
        using var client = new TestClient(server, adjust: setup => setup with
        {
            Screens = new GameScreens(),
            Settings = setup.Settings with { URL_GOOGLE_PLAY = page },
        });
        var tree = client.Game.Tree;
        client.Boot().Until(() => LobbyScene.MenusOf(tree)?.ScreenOnTop is not null);
        tree.Run(2, step: .1f);
        var review = LobbyScene.MenusOf(tree)!.Node.Scene!.Scope.Resolve<ReviewUIService>();
        List<string> opened = [];
        tree.UrlOpener.Opened += address => opened.Add($"{address}");

        Assert.False(IsAsked(elo: 49, position: 1));
        Assert.False(IsAsked(elo: 50, position: 2));
        Assert.Equal(page != "", IsAsked(elo: 50, position: 1));
        if (page == "") return;

        tree.Running<GenericPopupMenuView>()[0].ConfirmButton.Invoke();
        tree.Run(1, step: .1f);
        Assert.Equal([Page], opened);
        Assert.False(IsAsked(elo: 50, position: 1));

        bool IsAsked(int elo, int position)
        {
            client.User.Elo.Value = elo;
            review.TryShowReviewPopup(position);
            tree.Run(1, step: .1f);
            return LobbyScene.MenusOf(tree)!.ScreenOnTop == "GenericPopupMenu";
        }
    }
}
