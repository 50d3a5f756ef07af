namespace Gorvash.Robot;

/// <summary>The host closes the game during a match. The guests read what has happened, and that it has cost them nothing.</summary>
sealed class HostQuitsJourney() : Journey("host-quits")
{
    public override int Clients => 2;

    public override async Task Walk(Player[] players)
    {
        var server = players[0].Machine.World.Backstage;
        await players.Together(player => player.Press("Play"));
        await players.Together(player => player.WaitFor(Screens.Match, seconds: 60));

        server.Stop();
        await players.Together(async player =>
        {
            await player.See("The host has gone");
            await player.See("so the match is over for everybody. It costs nobody anything.");
        });

        server.Start();
        await players.Together(player => player.GoToLobby());
        foreach (var player in players) player.Expect(player.User.Elo.Value == 0, "the trophies to be as they were");
    }
}
