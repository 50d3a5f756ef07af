namespace Gorvash.Robot;

/// <summary>
/// An invited friend's line is down for so long that the host's game takes the friend for offline. The friend must still be able to join
/// afterwards, and must no longer read the invitation once the host has left the party.
/// </summary>
sealed class OutlivedInvitationJourney() : Journey("outlived-invitation")
{
    public override int Clients => 2;

    public override bool HasMishaps => true;

    public override async Task Walk(Player[] players)
    {
        var (host, friend) = (players[0], players[1]);
        players.BecomeFriends();
        await host.Press("Slot1/Invite");
        await host.Press("InviteFriend");
        await host.GoToLobby();
        await friend.Until(() => friend.CanPress("Accept"), "the invitation");

        friend.Machine.Cable.IsCut = true;
        await host.Until(() => !host.Machine.Shows("Invitation pending"), "the friend to be offline");
        friend.Machine.Cable.IsCut = false;
        await friend.Wait(6);
        friend.Expect(friend.CanPress("Accept"), "the invitation to hold while there is a party");

        await host.Press("LeaveParty");
        await friend.Until(() => !friend.CanPress("Accept"), "the end of the invitation");
    }
}
