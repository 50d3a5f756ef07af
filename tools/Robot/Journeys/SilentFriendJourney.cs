namespace Gorvash.Robot;

/// <summary>
/// The line of one of three friends is cut while the others get ready. They must read that and wait, and all must start together once the
/// line is back. Later the line is cut again, and the player opens a screen that asks the server: the game must restart, and the player be
/// in the party again. Finally the player leaves the party while the line is cut. That must work at once, without an answer from the
/// others.
/// </summary>
sealed class SilentFriendJourney() : Journey("silent-friend")
{
    public override int Clients => 3;

    public override bool HasMishaps => true;

    public override async Task Walk(Player[] players)
    {
        players.BecomeFriends();
        await players.FormParty();
        var unlucky = players[2];
        await unlucky.Press("MatchControl/Ready");
        await players[0].See("Ready");
        unlucky.Machine.Cable.IsCut = true;
        await players[0].See("Has lost touch");
        await players[..2].Together(player => player.Press("MatchControl/Ready"));
        await players[0].Wait(20);
        players[0].Expect(players[0].Machine.Shows("Has lost touch"), "the party to wait where it is");

        unlucky.Machine.Cable.IsCut = false;
        await players.Together(player => player.Until(() => player.Machine.IsInMatch, "a match for all three", 60));
        await players.Together(player => player.Fight());
        await players.Together(player => player.GoToLobby());

        await unlucky.Until(() => unlucky.CanPress("LeaveParty"), "the party");
        unlucky.Machine.Cable.IsCut = true;
        await unlucky.Press("Ranking");
        await unlucky.See("Connection lost", 40);
        unlucky.Machine.Cable.IsCut = false;
        await unlucky.Until(() => unlucky.CanPress("LeaveParty"), "the party after a restart", 30);

        unlucky.Machine.Cable.IsCut = true;
        await players[0].See("Has lost touch");
        await unlucky.Press("LeaveParty");
        await unlucky.Until(() => !unlucky.CanPress("LeaveParty"), "the way out", 2);
        unlucky.Machine.Cable.IsCut = false;
        await unlucky.PlayMatch();
        players[0].Expect(players[0].CanPress("MatchControl/Ready"), "the others to be a party still");
    }
}
