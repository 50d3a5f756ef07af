namespace Gorvash.Robot;

/// <summary>
/// Four friends play a match. One is defeated long before the others, and then another one leaves the match. The other three must all read
/// the same result.
/// </summary>
sealed class OneResultJourney() : Journey("one-result")
{
    public override int Clients => 4;

    public override async Task Walk(Player[] players)
    {
        players.BecomeFriends();
        await players.FormParty();
        await players.Together(player => player.Press("MatchControl/Ready"));

        var (idler, leaver) = (players[0], players[1]);
        await players.Together(player => player == idler ? StandStill(player) : FightUntil(player, () => idler.Screen == Screens.Ranking));
        await idler.See("So far");
        idler.Expect(leaver.IsFighting, "the others to fight on");

        await leaver.LeaveMatch();
        await leaver.WaitFor(Screens.Lobby);

        // Players who still fight read a notification, and the others the ranking.
        var witness = players[2];
        await witness.Until(() => witness.Machine.Shows("has left") || witness.Machine.Shows("is gone"), "word of who has left");
        await players[2..].Together(player => FightUntil(player, () => false));
        await idler.See("That's the result");

        Player[] witnesses = [idler, .. players[2..]];
        await witnesses.Together(player => player.Until(() => player.CanPress("Continue"), "the ranking"));
        idler.Expect(witnesses.ReadOneResult().Contains("is gone"), "the result to say who is gone");

        await witnesses.Together(async player =>
        {
            await player.Press("Continue");
            await player.GoToLobby();
        });
        await players.Together(player => player.Until(() => player.CanPress("MatchControl/Ready"), "the party to be whole again", 60));
    }

    static async Task StandStill(Player player)
    {
        await player.Until(() => player.Machine.IsInMatch, "a match", 60);
        await player.WaitFor(Screens.Ranking, 300);
    }

    static async Task FightUntil(Player player, Func<bool> isOver)
    {
        await player.Until(() => player.Machine.IsInMatch, "a match", 60);
        while (player.IsFighting && !isOver()) await player.FightAMoment();
        player.Hands.LetGo();
    }
}
