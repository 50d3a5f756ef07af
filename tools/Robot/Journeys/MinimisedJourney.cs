namespace Gorvash.Robot;

/// <summary>
/// One of two friends leaves the game minimised for more than a minute, first in the lobby and then in a match. Neither the party nor the
/// match may end because of that.
/// </summary>
sealed class MinimisedJourney() : Journey("minimised")
{
    const float LongerThanAMinute = 70;

    public override int Clients => 2;

    public override async Task Walk(Player[] players)
    {
        var (ann, bob) = (players[0], players[1]);
        players.BecomeFriends();
        await players.FormParty();
        await bob.LeaveMinimised(LongerThanAMinute);
        await players.Together(player => player.Press("MatchControl/Ready"));

        await players.Together(player => player.WaitFor(Screens.Match, seconds: 120));
        await players.Together(async player =>
        {
            if (player == bob) await bob.LeaveMinimised(LongerThanAMinute);
            player.Expect(player.Machine.IsInMatch, "to be in the match still");
            await player.Fight();
            await player.GoToLobby();
        });
        await players.Together(player => player.Until(() => player.CanPress("MatchControl/Ready"), "the party to be whole again", 60));
        await ann.Press("LeaveParty");
    }
}
