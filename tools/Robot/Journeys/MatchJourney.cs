namespace Gorvash.Robot;

/// <summary>Plays a whole match from the lobby, goes through its summaries, presses "Play again", and cancels that search.</summary>
sealed class MatchJourney() : SoloJourney("match")
{
    protected override async Task Walk(Player player)
    {
        var points = player.User.Resources["gorvash_points"].Value;
        await player.Press("Play");
        await player.Fight();
        await player.GoToSummary();
        player.Expect(player.User.Resources["gorvash_points"].Value > points, "season points for the match");

        await player.Press("PlayAgain");
        await player.Press("Cancel");
        await player.WaitFor(Screens.Lobby);
    }
}
