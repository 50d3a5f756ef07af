using Autofac;
using Gorvash.Client;
using Gorvash.Economy;
using R3;

namespace Gorvash.Menus.Tests;

public sealed class TroublePopupTests : TestMenus
{
    [Theory]
    [InlineData("https://gorvash.example/new")]
    [InlineData("")]
    public void An_old_game_is_led_to_the_page_with_the_new_one_where_there_is_one(string page)
    {
        var opened = "";
        Tree.Main.Scope.Resolve<UrlOpener>().Opened += address => opened = address.ToString();
        var scene = Tree.LoadScene("Trouble", SceneMode.Single, builder =>
            builder.RegisterInstance(new GameSettings { URL_GOOGLE_PLAY = page }));
        var trouble = new Trouble(ErrorCodes.ClientVersionRequireUpdate, "Too old", "");
        scene.Add(SplashLayout.Popup(new ReactiveProperty<Trouble?>(trouble), tryAgain: () => Heard.Add("again")));
        Settle();

        var popup = Tree.Running<TroublePopup>().Single();
        Assert.Equal(page != "", popup.DownloadButton.Node.Active);
        Tap(Key.Enter);
        if (page != "") Click(popup.TryAgainButton);

        Assert.Equal((page, "again"), (opened, Assert.Single(Heard)));
    }

    [Fact]
    public void Whoever_is_out_of_a_match_has_nothing_to_try_again()
    {
        var trouble = new ReactiveProperty<Trouble?>();
        Open(SplashLayout.Popup(trouble, tryAgain: () => { }));

        trouble.Value = new Trouble(ErrorCodes.ConnectionError, "Out", "") { IsOver = true };

        Assert.Equal("Okay", Tree.Running<TroublePopup>().Single().TryAgainButton.Node.GetInChildren<Label>()!.Text);
    }
}
