namespace Gorvash.Robot;

/// <summary>
/// A friend invites a newcomer during the first tutorial after a match, and they play together. No other tutorial may begin until the
/// friend has left the party.
/// </summary>
sealed class InvitedFirstHourJourney() : Journey("first-hour-invited")
{
    public override int Clients => 2;

    public override bool StartsAsNewcomer => true;

    public override bool IsLong => true;

    public override async Task Walk(Player[] players)
    {
        var (newcomer, friend) = (players[0], players[1]);
        await players.Together(player => player == friend ? friend.BecomeVeteran() : newcomer.PlayFirstMatch());
        players.BecomeFriends();

        var hour = new FirstHour(newcomer);
        await players.Together(player => player == friend ? Host(friend, newcomer) : hour.Live());
    }

    static async Task Host(Player friend, Player newcomer)
    {
        const float AMatch = 600, AWhile = 20;

        // Now and then the newcomer presses "Play again", and comes back to the lobby some matches later. Which tutorial comes first then
        // depends on what the newcomer has found without one.
        await friend.Until(() => newcomer.TimesPaid > 0 && newcomer.User.IsTutorialRunning, "the newcomer's return", 3 * AMatch);
        await friend.Press("Slot1/Invite");
        await friend.Press("InviteFriend");
        await friend.GoToLobby();
        await friend.Press("MatchControl/Ready", AMatch);
        await friend.Fight(AMatch);
        await friend.GoToLobby();

        await newcomer.Until(() => newcomer.Screen == Screens.Lobby, "the newcomer's return to the party", AMatch);
        for (var seconds = 0; seconds < AWhile; seconds++)
        {
            await friend.Wait(1);
            friend.Expect(!newcomer.User.IsTutorialRunning, "no tutorial within the party");
        }

        await friend.Press("LeaveParty");
    }
}
