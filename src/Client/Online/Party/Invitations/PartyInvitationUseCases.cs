namespace Gorvash.Client.Online;

public sealed class PartyInvitationUseCases(
    PartyService party,
    PartyInvitationSystem invitations,
    PartyNameGenerationService names,
    FriendsService friends)
{
    public bool CanInvite(string nick) =>
        friends.GetFriend(nick) is { IsConnected: true, IsInParty: false } && !invitations.IsInvitationAlreadySentTo(nick);

    /// The first invitation founds the party.
    public void SendInvitation(string reciever)
    {
        if (!CanInvite(reciever)) return;

        var roomName = party.CurrentRoomName ?? names.Generate();
        party.CreateParty(roomName);
        invitations.SendInvitation(reciever, roomName);
    }
}
