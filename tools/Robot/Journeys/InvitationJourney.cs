namespace Gorvash.Robot;

/// <summary>
/// A friend is invited during a match, and joins the party from the match's summary. After another invitation, the host doesn't wait for an
/// answer but plays a match, and joins the friend from the summary.
/// </summary>
sealed class InvitationJourney() : Journey("invitation")
{
    public override int Clients => 2;

    public override async Task Walk(Player[] players)
    {
        var (host, guest) = (players[0], players[1]);
        players.BecomeFriends();

        await guest.Press("Play");
        await guest.Until(() => guest.IsFighting, "the fight", 120);
        await host.See("is in a match");
        await host.Press("PartySlots/Invite");
        await host.Press("InviteFriend");
        await host.See("will read your invitation afterwards");
        await host.GoToLobby();
        await host.See("invited, in a match");
        host.Expect(host.CanPress("Play"), "an open invitation to leave Play alone");

        await guest.Fight();
        await guest.GoToSummary();
        await guest.See("invites you to a party");
        await guest.Press("JoinParty");
        await BeTogether(players);

        // If the host looks for a match and cancels the search, the invitation must stay.
        await InviteAndPlay(players);

        await host.Press("Cancel");
        await host.WaitFor(Screens.Lobby);
        await host.See("Invitation pending");
        await guest.Wait(6);
        await guest.Press("Accept");
        await BeTogether(players);

        await InviteAndPlay(players);
        await host.Until(() => host.IsFighting, "the fight", 120);
        await guest.See("has gone into a match meanwhile");
        await guest.Press("Accept");
        await guest.See("invited, in a match");
        await host.Fight();
        await host.GoToSummary();
        await host.Press("JoinParty");
        await BeTogether(players);
    }

    /// <summary>Ends the party. Then the host invites the guest again, and looks for a match without waiting for an answer.</summary>
    static async Task InviteAndPlay(Player[] players)
    {
        await players.Together(player => player.Press("LeaveParty"));
        await players.Together(player => player.Until(() => player.CanPress("Play"), "Play"));

        var host = players[0];
        await host.Press("PartySlots/Invite");
        await host.Press("InviteFriend");
        await host.GoToLobby();
        await host.Press("Play");
    }

    static Task BeTogether(Player[] players) =>
        players.Together(player => player.Until(() => player.CanPress("MatchControl/Ready"), "the party"));
}
