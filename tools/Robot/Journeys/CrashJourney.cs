namespace Gorvash.Robot;

/// <summary>
/// The game is killed during a match: first during one against bots, and then during one with another player. After a restart, the same
/// player must read what the match has paid or cost, and get to a lobby that works and shows the trophies that are left.
/// </summary>
sealed class CrashJourney() : Journey("crash")
{
    const int Trophies = 437;

    public override int Clients => 2;

    public override async Task Walk(Player[] players)
    {
        var player = players[0];
        var id = player.User.Id;
        await player.Press("Play");
        await player.WaitFor(Screens.Match, seconds: 120);

        await player.KillAndRestart();
        await player.See("ended early for you: it paid nothing, and cost nothing");
        await player.GoToLobby();
        player.Expect(player.User.Id == id, "to be the same player as before");

        await player.ComeBackWith((_, account) => account.Data.Heroes["HERO_DIZ"].Elo = account.Account.Elo = Trophies);
        await players.Together(each => each.Press("Play"));
        await players.Together(each => each.WaitFor(Screens.Match, seconds: 120));
        await player.KillAndRestart();
        await player.See("went on without you: ", 120);
        player.Expect(!player.Machine.Shows($"{Trophies}"), "to see the trophies that are left");
    }
}
