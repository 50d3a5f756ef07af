namespace Gorvash.Robot;

/// <summary>From the lobby through a whole match and its summaries, and back by way of Play again.</summary>
sealed class MatchJourney() : SoloJourney("match")
{
    protected override async Task Walk(Player player)
    {
        var points = player.User.Resources["gorvash_points"].Value;
        await player.Press("Play");
        await player.Fight();
        await player.WaitFor(Screens.Ranking);
        await player.Press("Continue");

        await player.WaitFor("EloRangeSummaryMenu");
        await player.Wait(3);
        await player.Press("Continue");
        await player.WaitFor("GameSummaryMenu");
        player.Expect(player.User.Resources["gorvash_points"].Value > points, "season points for the match");

        await player.Press("PlayAgain");
        await player.Press("Cancel");
        await player.WaitFor(Screens.Lobby);
    }
}
