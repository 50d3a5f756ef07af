using Gorvash.Client.Kernel;
using Gorvash.Economy;
using static Gorvash.Client.ChatConstants;

namespace Gorvash.Client;

/// <summary>Handles the private commands about parties. The names in them were already compared with the real sender's.</summary>
public interface IPartyInvitationReceiver
{
    void RecieveInvitation(string leaderName, string leaderId, string roomName);

    /// <summary>
    /// Handles an invitation from a leader whom the player has invited too: brings both into one
    /// party without asking. Returns false if the invitation has to be handled like any other.
    /// </summary>
    bool SettleIfCrossed(string leaderName, string leaderId, string roomName);

    /// <summary>The invited player has accepted or declined.</summary>
    void RemoveInvitationByReciever(string reciever, bool hasDeclined);

    /// <summary>The leader's party is gone, or full.</summary>
    void RemoveInvitationByMaster(string leaderId);
}

/// <summary>Carries out the commands of other clients. One that is unknown, malformed or in somebody else's name is only logged.</summary>
sealed class ChatPrivateMessageHandler(
    ChatClient client,
    ChatService chat,
    FriendsService friends,
    UserModel user,
    MatchPresence presence,
    Lazy<ICheckPartyStateService> party,
    Lazy<IPartyInvitationReceiver> invitations) : IGameService
{
    public GameFeature Feature => GameFeature.Friends;

    /// <summary>
    /// True if the player is in a party with others. A player who is alone in
    /// a party's room can still be invited, and leaves it by accepting.
    /// </summary>
    bool IsInParty => !party.Value.CanGiveWay;

    public void Initialize() => client.Reported += OnReport;

    public void Dispose() => client.Reported -= OnReport;

    public void OnPrivateMessage(string sender, string message)
    {
        if (sender == user.Nick.Value) return;

        Log.Info($"#RELAY CHAT#: Private message {sender} message {ChatText.Plain(message)}");
        switch (message.Split(CMD_SEPARATOR))
        {
            case [PLAYER_STATE_CMD, ..]: OnAsked(sender); break;
            case [ALIVE_CMD or PLAYING_CMD or IN_PARTY_CMD, ..]: friends.GetUserStatePrivateResponse(sender, message); break;
            case [FRIEND_REMOVE_CMD, var nick] when nick == sender: friends.OnTurnedDown(sender); break;
            case [(PARTY_ACCEPTED_CMD or PARTY_DECLINED_CMD) and var answer, var nick] when nick == sender:
                invitations.Value.RemoveInvitationByReciever(sender, hasDeclined: answer == PARTY_DECLINED_CMD);
                break;
            case [PARTY_WITHDRAWN_CMD, var nick] when nick == sender: invitations.Value.RemoveInvitationByMaster(sender); break;
            case [PARTY_INVITATION_CMD, var name, var nick, not "" and var room] when nick == sender && name == UserNameUtils.GetName(nick):
                OnInvited(name, sender, room);
                break;
        }
    }

    void OnReport(ChatReport report)
    {
        if (report is ChatReport.PrivateMessage(var sender, var text)) OnPrivateMessage(sender, text);
        else if (report is ChatReport.Absent { User: var nick }) friends.GetUserStatePrivateResponse(nick, DEATH_CMD);
    }

    void OnAsked(string sender)
    {
        var answer = IsInParty ? IN_PARTY_CMD
            : presence.IsPlaying ? PLAYING_CMD
            : ALIVE_CMD;
        chat.SendPrivateCommand(sender, answer);

        // The question itself means that something may have changed. A sender who isn't in the
        // list has sent or accepted a friend request, or is a friend with a new name.
        if (friends.GetFriend(sender) is not { } friend) friends.RefreshSoon();
        else if (!friend.IsConnected) friends.GetUserState(sender);
    }

    void OnInvited(string name, string leader, string room)
    {
        if (invitations.Value.SettleIfCrossed(name, leader, room)) return;

        if (IsInParty)
            chat.SendPrivateCommand(leader, string.Format(PARTY_DECLINED_CMD_FORMAT, user.Nick.Value));
        else invitations.Value.RecieveInvitation(name, leader, room);
    }
}
