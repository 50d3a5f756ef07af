namespace Gorvash.Robot;

/// <summary>
/// A player who is alone in the lobby can be invited, even after inviting somebody or leaving a party. An invitation must disappear when
/// its party no longer waits for the player: when the sender joins another party, leaves the party or closes the game, or when the party is
/// full.
/// </summary>
sealed class FreeFriendJourney() : Journey("free-friend")
{
    public override int Clients => 5;

    public override async Task Walk(Player[] players)
    {
        var (ann, bob, cat) = (players[0], players[1], players[2]);
        players.BecomeFriends();

        await Invite(ann, cat);
        await cat.See("An invitation!");
        await Invite(bob, ann);
        await ann.Press("Accept");
        await cat.Until(() => cat.Screen == Screens.Lobby, "an invitation to go with its party");
        await players[..2].Together(player => player.Until(() => player.CanPress("LeaveParty"), "a place in the party"));

        await ann.Press("LeaveParty");
        await Invite(cat, bob);
        await bob.See("An invitation!");
        cat.Quit();
        await bob.Until(() => bob.Screen == Screens.Lobby, "an invitation to go with its sender");
        await cat.Start();

        await players.Together(player => player.Until(() => player.CanPress("Play"), "Play"));
        foreach (var guest in players[1..]) await Invite(ann, guest);
        foreach (var guest in players[1..4]) await guest.Press("Accept");
        await players[4].Until(() => players[4].CanPress("Play"), "an invitation to a full party to go");
    }

    static async Task Invite(Player host, Player guest)
    {
        await host.Press("PartySlots/Invite");
        await host.Press($"{guest.User.Nick.Value}/InviteFriend");
        await host.GoToLobby();
    }
}
