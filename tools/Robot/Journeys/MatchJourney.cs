namespace Gorvash.Robot;

/// From the lobby through a whole match, and back.
sealed class MatchJourney() : SoloJourney("match")
{
    protected override async Task Walk(Player player)
    {
        await player.Press("Play");
        await player.Fight();
        await player.WaitFor(Screens.Ranking);
        await player.GoToLobby();
    }
}
