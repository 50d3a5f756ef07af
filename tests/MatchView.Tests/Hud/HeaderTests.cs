using Gorvash.Engine.UI;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView.Tests.Hud;

public class HeaderTests : TestHud
{
    [Fact]
    public void Shows_only_the_elements_of_its_state()
    {
        Hud.Header.SetState(eGameplayHeaderState.TUTORIAL_SECOND);
        Run(.5f);
        Assert.Equal(["Souls", "Relics"], Hud.Header.Node.GetAllInChildren<GameplayHeaderElement>()
            .Where(element => element.Node.Require<CanvasGroup>().Alpha > 0).Select(element => element.Node.Name));
    }

    [Fact]
    public void Tells_time_and_ping()
    {
        Hud.Header.TimerWidget.Refresh(67);
        Hud.Header.TimerWidget.Refresh(-1);
        Assert.Equal(["01:07"], TextsOf(Hud.Header.TimerWidget));

        foreach (var (ping, colour) in new[] { (99, Theme.Gain), (100, Theme.Coins), (149, Theme.Coins), (150, Theme.Coral) })
        {
            Hud.Header.PingWidget.Refresh(ping);
            Assert.Equal(($"{ping} ms", colour), (TextsOf(Hud.Header.PingWidget).Last(), Hud.Header.PingWidget.PingImage.Colour));
        }
    }

    [Theory]
    [InlineData(11, false)]
    [InlineData(10, true)]
    [InlineData(0, true)]
    public void The_last_seconds_are_red_to_the_end(int secondsLeft, bool isRed)
    {
        Hud.Header.TimerWidget.Refresh(secondsLeft);
        Assert.Equal(isRed ? Theme.Coral : Theme.Cream, Hud.Header.TimerWidget.TimerLabel.Colour);
    }

    [Fact]
    public void Souls_count_up_and_a_new_pop_up_sends_the_last_away()
    {
        var souls = Hud.Header.SoulsCounter;
        souls.RefreshAnimated(200);
        souls.AddFreshNewSouls(200);
        Run(.1f);
        souls.RefreshAnimated(195);
        souls.AddFreshNewSouls(-5);
        Run(.4f);
        Assert.Equal(["195", "-5"], TextsOf(souls));

        Run(1.2f);
        Assert.Equal(["195"], TextsOf(souls));
    }

    [Fact]
    public void A_state_has_one_icon_from_first_applied_to_lifted()
    {
        var states = Hud.Header.AlteredStatesWidget;
        states.Show(eAlteredStateType.Burn, _ => 2);
        states.Show(eAlteredStateType.Burn, _ => 4.5f);
        states.Show(eAlteredStateType.VoziPsv, _ => 9);
        Run();
        Assert.Equal(["4s"], TextsOf(states));

        states.Hide(eAlteredStateType.Burn);
        Assert.False(states.Node.Active);
    }

    [Fact]
    public void A_banner_is_held_for_its_seconds_and_a_new_one_starts_over()
    {
        Hud.NotificationsWidget.Show("first", 1);
        Run(.9f);
        Hud.NotificationsWidget.ShowWithIcon("icon_burn", "second", 3.5f);
        Run(3.45f);
        Assert.Equal(("second", 1), (TextsOf(Hud.NotificationsWidget).Single(), Hud.NotificationsWidget.Group.Alpha));

        Run(.4f);
        Assert.False(Hud.NotificationsWidget.Node.Active);
    }
}
