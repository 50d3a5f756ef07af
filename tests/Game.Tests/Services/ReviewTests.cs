/*
 * Decides when the game may ask for a review, by showing the match summary with chosen results and
 * looking for a popup once it is closed. IsAsked sets the elo and the outcome, and the client
 * reads the outcome from this very object. The order of the calls matters, as being asked once
 * rules out being asked again.
 */
using Autofac;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Game.Tests.Backend;
using Gorvash.Menus;

namespace Gorvash.Game.Tests.Services;

/// <summary>
/// Registered as the match service itself, so a test can change the outcome just before the summary
/// is shown.
/// </summary>
public sealed class ReviewTests : IMultiplayerMatchService
{
    const string Page = "http://store.invalid/gorvash";

    static readonly Dictionary<string, int> Nothing = [];

    public MatchOutcome? Outcome { get; private set; }

    [Theory]
    [InlineData(Page)]
    [InlineData("")]
    public void Only_a_seasoned_winner_is_asked_and_only_once_and_only_if_there_is_a_page(string page)
    {
        using var server = new TestServer();
        using var client = new TestClient(server, adjust: setup => setup with
        {
            Screens = new GameScreens(),
            Install = builder => builder.RegisterInstance<IMultiplayerMatchService>(this),
            Settings = setup.Settings with { URL_GOOGLE_PLAY = page },
        });
        var tree = client.Game.Tree;
        client.Boot().Until(() => LobbyScene.MenusOf(tree)?.ScreenOnTop is not null);
        tree.Run(2, step: .1f);
        var summary = LobbyScene.MenusOf(tree)!.Node.Scene!.Scope.Resolve<GameSummaryMenuController>();
        List<string> opened = [];
        tree.Main.Scope.Resolve<UrlOpener>().Opened += address => opened.Add($"{address}");

        // Both conditions are tried at their edge: 49 is too little even for a winner, and 50
        // doesn't help whoever comes second.
        Assert.False(IsAsked(elo: 49, position: 1));
        Assert.False(IsAsked(elo: 50, position: 2));
        Assert.Equal(page != "", IsAsked(elo: 50, position: 1));
        // Without a page there was no popup, so there is no button to press.
        if (page == "") return;

        tree.Running<GenericPopupMenuView>()[0].ConfirmButton.Invoke();
        tree.Run(1, step: .1f);
        Assert.Equal([Page], opened);
        // The same result that led to the question before no longer does.
        Assert.False(IsAsked(elo: 50, position: 1));

        bool IsAsked(int elo, int position)
        {
            client.User.Elo.Value = elo;
            Outcome = new MatchOutcome(position, Nothing, Nothing, Nothing);
            summary.ShowMenu();
            tree.Run(3, step: .1f);
            tree.Running<GameSummaryMenuView>()[0].CloseButton!.Invoke();
            tree.Run(1, step: .1f);
            return LobbyScene.MenusOf(tree)!.ScreenOnTop == "GenericPopupMenu";
        }
    }
}
