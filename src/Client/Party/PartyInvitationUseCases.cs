using Gorvash.Economy;

namespace Gorvash.Client;

public sealed class PartyInvitationUseCases(
    PartyService party,
    PartyInvitationSystem invitations,
    PartyNameGenerationService names,
    FriendsService friends)
{
    public bool CanInvite(string nick) => party.MayInvite
        && friends.GetFriend(nick) is { IsConnected: true, IsInParty: false }
        && !invitations.IsInvitationAlreadySentTo(nick);

    /// <summary>The first invitation founds the party. Inviting a friend whose own invitation is waiting accepts that one.</summary>
    public void SendInvitation(string reciever)
    {
        party.StopReturning();
        if (party.CanGiveWay && !IsPlaying(reciever)) invitations.Accept(reciever);
        if (!CanInvite(reciever)) return;

        var roomName = party.CurrentRoomName ?? invitations.OwnRoomName ?? names.Generate();
        party.CreateParty(roomName);
        invitations.SendInvitation(reciever, roomName);
    }

    /// <summary>
    /// Accepts a friend's invitation. A friend who is now in a match can't be joined, and
    /// is invited by the player instead, to find that invitation after the match.
    /// </summary>
    public void Accept(string leader)
    {
        if (invitations.GetInvitation(leader) is null) return;

        if (IsPlaying(leader)) SendInvitation(leader);
        else invitations.Accept(leader);
    }

    bool IsPlaying(string nick) => friends.GetFriend(nick) is { IsInMatch: true };
}

/// <summary>Only the founder makes the name up, and the others learn it from their invitations.</summary>
public sealed class PartyNameGenerationService(MultiplayerClientService client, Random chance)
{
    public string Generate()
    {
        var name = FormattableString.Invariant($"{HashOf(client.GetClientId())}#{chance.Next(1_000_000):D6}");
        Log.Info("#Party# Generated room name: " + name);
        return name;
    }

    /// <summary>The same in every process, unlike .NET's own.</summary>
    static int HashOf(string text) => text.Aggregate(0, static (hash, letter) => unchecked(hash * 31 + letter));
}
