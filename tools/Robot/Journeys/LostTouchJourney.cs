namespace Gorvash.Robot;

/// <summary>
/// The line of one of two friends is cut during their match. Both must read what has happened, and either must be able to leave.
/// </summary>
sealed class LostTouchJourney() : Journey("lost-touch")
{
    public override int Clients => 2;

    public override async Task Walk(Player[] players)
    {
        players.BecomeFriends();
        await players.FormParty();
        await players.Together(player => player.Press("MatchControl/Ready"));

        // The line is cut in the relic shop, and again in the fight after it.
        var (ann, bob) = (players[0], players[1]);
        foreach (var screen in new[] { "RelicShop", Screens.Match })
        {
            await players.Together(player => player.WaitFor(screen, 60));
            bob.Machine.Cable.IsCut = true;
            await players.Together(player => player.See(player == bob ? "Reconnecting…" : "has lost touch"));
            if (screen == Screens.Match) await bob.See("Esc leaves the match");

            bob.Machine.Cable.IsCut = false;
            await ann.See("is back");
            await bob.Until(() => !bob.Machine.Shows("Reconnecting…"), "the notice to go");
        }

        bob.Machine.Cable.IsCut = true;
        await bob.See("Reconnecting…");
        await bob.LeaveMatch();
        await bob.WaitFor(Screens.Lobby);
        await ann.Until(() => ann.Screen == Screens.Ranking, "a match without a rival to end", 90);
        await ann.See("is gone");
        bob.Machine.Cable.IsCut = false;
        await bob.GoToLobby();
        await ann.GoToLobby();

        // Now the line is cut for longer than the game waits. The message about it must disappear by itself once the line is back.
        await players.Together(player => player.Until(() => player.CanPress("MatchControl/Ready"), "the party to be whole again", 60));
        bob.Machine.Cable.IsCut = true;
        await ann.See("Has lost touch");
        await bob.See("You have lost touch", seconds: 70);
        bob.Machine.Cable.IsCut = false;
        await players.Together(player => player.Until(() => player.CanPress("MatchControl/Ready"), "the party again", 60));
    }
}
