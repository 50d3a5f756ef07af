namespace Gorvash.Robot;

/// <summary>
/// The game is killed during a match. After a restart, the same player must read what the match has paid, and get to a lobby that works.
/// </summary>
sealed class CrashJourney() : SoloJourney("crash")
{
    protected override async Task Walk(Player player)
    {
        var id = player.User.Id;
        await player.Press("Play");
        await player.WaitFor(Screens.Match, seconds: 120);

        await player.KillAndRestart();
        await player.See("ended early for you: it paid nothing, and cost nothing");
        await player.GoToLobby();
        player.Expect(player.User.Id == id, "to be the same player as before");
    }
}
