using Gorvash.Client.Kernel;
using Gorvash.Economy;
using static Gorvash.Client.ChatConstants;

namespace Gorvash.Client;

/// <summary>Joins and leaves the party's two chat channels, and sends the private commands of invitations.</summary>
public sealed class PartyChatService(ChatService chat, IMessageBus bus) : IGameService
{
    public GameFeature Feature => GameFeature.PartyInvitations;

    public void Initialize()
    {
        bus.Subscribe<OnJoinedRoom>(JoinChannels);
        bus.Subscribe<OnLeftRoom>(LeaveChannels);
    }

    public void Dispose()
    {
        bus.UnSubscribe<OnJoinedRoom>(JoinChannels);
        bus.UnSubscribe<OnLeftRoom>(LeaveChannels);
    }

    /// <summary>Returns whether the invitation was sent.</summary>
    internal bool SendInvitationPrivateCommand(PartyInvitationModel invitation) => chat.SendPrivateCommand(invitation.Reciever,
        string.Format(PARTY_INVITATION_CMD_FORMAT, invitation.NickMasterPlayer, invitation.IDMasterPlayer, invitation.RoomName));

    /// <summary>Tells a friend that the player is in a match, before the friend has asked.</summary>
    internal void SendPlayingPrivateCommand(PartyInvitationModel invitation) => chat.SendPrivateCommand(invitation.Reciever, PLAYING_CMD);

    /// <summary>Tells a friend that the player is no longer in a match, before the friend has asked.</summary>
    internal void SendAlivePrivateCommand(PartyInvitationModel invitation) => chat.SendPrivateCommand(invitation.Reciever, ALIVE_CMD);

    internal void SendAcceptedPrivateCommand(PartyInvitationModel invitation) => Answer(invitation, PARTY_ACCEPTED_CMD_FORMAT);

    internal void SendDeclinedPrivateCommand(PartyInvitationModel invitation) => Answer(invitation, PARTY_DECLINED_CMD_FORMAT);

    /// <summary>Tells the invited player that the invitation no longer holds.</summary>
    internal void SendWithdrawnPrivateCommand(PartyInvitationModel invitation) =>
        chat.SendPrivateCommand(invitation.Reciever, string.Format(PARTY_WITHDRAWN_CMD_FORMAT, invitation.IDMasterPlayer));

    void Answer(PartyInvitationModel invitation, string format) =>
        chat.SendPrivateCommand(invitation.IDMasterPlayer, string.Format(format, invitation.Reciever));

    void JoinChannels(OnJoinedRoom joined)
    {
        chat.SubscribeToChannel(joined.RoomName);
        chat.SubscribeToChannel(joined.RoomName + ChatProtocol.QuickChatSuffix, history: 0);
    }

    void LeaveChannels(OnLeftRoom left)
    {
        chat.UnsubscribeToChannel(left.RoomName);
        chat.UnsubscribeToChannel(left.RoomName + ChatProtocol.QuickChatSuffix);
    }
}
