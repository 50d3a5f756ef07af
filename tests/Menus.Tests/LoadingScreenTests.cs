namespace Gorvash.Menus.Tests;

public sealed class LoadingScreenTests : TestMenus, IUILoadingScreenService, IGameplayLoadingScreenUIModel
{
    public LoadingScreenTests()
    {
        Screen.ShowMenu();
        Settle();
    }

    public int CurrentPlayers { get; private set; } = 1;

    public int MaxPlayers => 4;

    public string SkinId => "SKIN_DIZ_DEFAULT";

    LoadingScreenMenuController Screen => Resolve<LoadingScreenMenuController>();

    IGameplayLoadingScreenUIModel IUILoadingScreenService.GetModel() => this;

    void IUILoadingScreenService.ActivateSoloMode() => Heard.Add("solo");

    void IUILoadingScreenService.CancelMatchMaking() => Heard.Add("cancel");

    [Fact]
    public void The_search_can_be_left_only_until_a_second_player_has_been_seen()
    {
        Tap(Key.Escape);
        Click(Screen.Menu.CancelButton);
        CurrentPlayers = 2;
        Settle();
        Assert.Equal("2 of 4 players found", Screen.Menu.ProgressLabel.Text);

        CurrentPlayers = 1;
        Settle();
        Click(Screen.Menu.CancelButton);

        Assert.Equal(["cancel"], Heard);
        Assert.True(Screen.IsOpen);
    }

    [Fact]
    public void Playing_alone_is_asked_for_once()
    {
        Screen.Menu.ShowSoloModeOption();
        Settle();

        Click(Screen.Menu.SoloModeButton);
        Click(Screen.Menu.SoloModeButton);

        Assert.Equal(["solo"], Heard);
    }

    [Fact]
    public void It_can_be_hidden_and_shown_again_within_one_picture()
    {
        Screen.HideWhenPossible(instantly: true);
        Screen.ShowWhenPossible(() => Heard.Add("shown"));
        Settle();

        Assert.True(Screen.Menu.HasFocus);
        Assert.Equal(["shown"], Heard);
    }
}
