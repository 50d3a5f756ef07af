using System.Numerics;
using Autofac;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.GameData;

namespace Gorvash.MatchView.Tests.Hud;

public class MenuTests : TestHud
{
    [Theory]
    [InlineData(1, 1, false, true, "Victory!")]
    [InlineData(1, 1, true, false, "Defeat")]
    [InlineData(4, 1, false, true, "Place 1")]
    [InlineData(4, 2, false, true, "Place 2")]
    [InlineData(4, 3, false, false, "Place 3")]
    [InlineData(2, 2, false, false, "Defeat")]
    [InlineData(5, 1, false, true, "Place 1")]
    [InlineData(0, 2, false, false, "Place 2")]
    public void The_ranking_knows_a_victory_among_any_number_of_players(int players, int position, bool dead, bool wins, string header)
    {
        ShowRanking(players, position, dead);
        Run(.5f);
        Assert.Equal((wins, header), (Hud.LeaderboardMenu.HasLocalPlayerWin(), Hud.LeaderboardMenu.HeaderLabel.Text));
        Assert.Equal(players, Hud.LeaderboardMenu.LeaderboardWidgetsPool.Widgets.Count);
    }

    [Theory]
    [InlineData(Key.MouseLeft)]
    [InlineData(Key.Enter)]
    public void Play_again_answers_once_and_only_while_the_ranking_stands(Key key)
    {
        ShowRanking();
        Run(.1f);
        Point(Hud.LeaderboardMenu.ContinueButton.Node.Rect.InWindow.Centre);
        Tap(key);
        Assert.Equal(0, TimesLeft);

        ShowRanking();
        Run(1);
        Point(Hud.LeaderboardMenu.ContinueButton.Node.Rect.InWindow.Centre);
        Tap(key);
        Hud.LeaderboardMenu.Hide();
        Run();
        Tap(key);
        Assert.Equal(1, TimesLeft);
    }

    [Fact]
    public void Leaving_the_button_before_letting_go_is_no_click()
    {
        ShowRanking();
        Run(1);
        Point(Hud.LeaderboardMenu.ContinueButton.Node.Rect.InWindow.Centre);
        Tree.Input.Press(Key.MouseLeft);
        Run();
        Point(Vector2.One);
        Tree.Input.Release(Key.MouseLeft);
        Run();
        Assert.Equal(0, TimesLeft);
    }

    [Fact]
    public void The_sticks_are_hidden_for_as_long_as_any_menu_is_up()
    {
        ShowReady(ePhase.FIRST);
        Run(.1f);
        Hud.StartScreenMenu.Show();
        Hud.ReadyScreenMenu.Hide();
        Run(1);
        Assert.Equal((false, 0), (Hud.ReadyScreenMenu.Node.Active, Hud.MobileButtonsManager.Group.Alpha));

        Hud.StartScreenMenu.Hide();
        Run();
        Assert.Equal(1, Hud.MobileButtonsManager.Group.Alpha);
    }

    [Fact]
    public void Only_the_first_phase_presents_the_players()
    {
        ShowReady(ePhase.FIRST);
        Run();
        Assert.Contains("Marlow", TextsOf(Hud.ReadyScreenMenu));

        ShowReady(ePhase.SECOND);
        Run();
        Assert.Equal(["Phase 2", "Get ready"], TextsOf(Hud.ReadyScreenMenu));
    }

    void ShowReady(ePhase phase)
    {
        Hud.ReadyScreenMenu.SetData(new GameplayReadyScreenUIModel(phase, [new("HERO_DIZ", "Marlow", false, true)], "WAVE", false));
        Hud.ReadyScreenMenu.Show();
    }

    void ShowRanking(int players = 4, int position = 1, bool dead = false)
    {
        var rows = Enumerable.Range(1, players)
            .Select(row => new PlayerBattleResultUIModel($"{row}", "HERO_DIZ", "Name", "", "-", "0", row == position, dead, null, false));
        Hud.LeaderboardMenu.SetData(new UILeaderboardMenuModel([.. rows], position));
        Hud.LeaderboardMenu.Show();
    }
}
