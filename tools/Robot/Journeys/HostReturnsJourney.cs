namespace Gorvash.Robot;

/// <summary>
/// The server stops while two friends are in a party, and starts again minutes later. Games that wait in the lobby or at the sign-in must
/// find it by themselves, and messages about the outage must disappear. If the server was killed, the party must be restored too.
/// </summary>
sealed class HostReturnsJourney() : Journey("host-returns")
{
    /// <summary>Seconds without a server. After such a time, the chat tries to reconnect less often.</summary>
    const float Absence = 200;

    public override int Clients => 2;

    public override async Task Walk(Player[] players)
    {
        var (ann, bob) = (players[0], players[1]);
        var server = ann.Machine.World.Backstage;
        players.BecomeFriends();
        await players.FormParty();

        server.Stop();
        await players.Together(player => player.See("The host has gone"));
        await ann.Wait(10);
        server.Start();
        await players.Together(player => player.Until(() => player.CanPress("Play"), "the news to go"));
        await players.FormParty();

        server.Stop();
        await players.Together(player => player.See("The host has gone"));
        await players.Together(player => player.GoToLobby());
        await players.Together(player => player.See("Looking for the host"));
        await bob.Press("Friends");
        await bob.See("as soon as your game has found the host");
        await bob.GoToLobby();
        await ann.Press("Slot1/Invite");
        await ann.See("The host can't be reached");
        await ann.Wait(Absence);
        server.Start();

        await ann.Press($"{bob.User.Nick.Value}/InviteFriend");
        await bob.Press("Accept");
        await players.Together(player => player.Until(() => player.CanPress("QuickChat"), "a party"));
        await bob.Press("QuickChat");
        await bob.Press("Let's go!");
        await ann.See("Let's go!");

        server.Kill();
        await players.Together(player => player.See("Looking for the host", seconds: 90));
        server.Start();
        await players.Together(player => player.See("You have lost touch", seconds: 90));
        await players.Together(player => player.Until(() => player.CanPress("MatchControl/Ready"), "the party to be back", 60));
        await players.Together(player => player.Press("LeaveParty"));

        bob.Quit();
        server.Kill();
        await bob.Start();
        await bob.See("No game answers at http://server.robot/", seconds: 30);
        await players.Together(player => player.Wait(Absence));
        server.Start();
        await bob.WaitFor(Screens.Lobby, seconds: 30);
        await players.Together(player => player.See("is online"));
    }
}
