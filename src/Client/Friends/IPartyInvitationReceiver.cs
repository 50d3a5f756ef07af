namespace Gorvash.Client;

/// What the private commands about parties lead to. All names have been held against the real sender's.
public interface IPartyInvitationReceiver
{
    /// The player has invited somebody, and is not in the party's room yet.
    bool WaitingToEnterMyOwnParty { get; }

    void RecieveInvitation(string leaderName, string leaderId, string roomName);

    /// Whether the player had just invited this very leader, and goes to their party instead.
    bool AcceptIfCrossed(string leaderName, string leaderId, string roomName);

    /// The invited player has accepted or declined.
    void RemoveInvitationByReciever(string reciever, bool hasDeclined);
}
