using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client;

/// <summary>One invitation, sent or received. `IDMasterPlayer` and `Reciever` are unique names.</summary>
public sealed record PartyInvitationModel(string NickMasterPlayer, string IDMasterPlayer, string RoomName, string Reciever)
{
    /// <summary>In seconds, from the moment at which the invited could read it. Each side counts for itself.</summary>
    public float InvitationLife { get; internal set; }
}

/// <summary>An invitation has been sent, has come, or is gone.</summary>
public sealed record PartyInvitationsChangedEvent : IMessageBusEvent;

/// <summary>`IsPlaying` says that the friend will read it only after a match.</summary>
public sealed record OnInvitationSent(string Invited, bool IsPlaying) : IMessageBusEvent;

/// <summary>A friend's invitation has come. This is told before the list changes, and so before any popup opens for it.</summary>
public sealed record OnInvitationRecieved(string Inviter) : IMessageBusEvent;

/// <summary>A friend whom the player has invited has said no, is busy, or has let the time run out.</summary>
public sealed record OnInvitationDeclined(string Invited, bool HasExpired) : IMessageBusEvent;

/// <summary>The invitations that wait for an answer, the player's own and those to the player.</summary>
public sealed class PartyInvitationSystem(
    PartyService party,
    PartyChatService chat,
    FriendsService friends,
    MatchPresence presence,
    UserModel user,
    IMessageBus bus) : IGameService, IPartyInvitationReceiver
{
    public const float INVITATION_LIFETIME = 180;

    readonly List<PartyInvitationModel> _invitations = [];

    public GameFeature Feature => GameFeature.PartyInvitations;

    /// <summary>Oldest first.</summary>
    public IReadOnlyList<PartyInvitationModel> Invitations => _invitations;

    public PartyInvitationModel? FirstReceived => _invitations.Find(IsReceived);

    /// <summary>The room in which the player's own invitations say to meet.</summary>
    public string? OwnRoomName => _invitations.Find(IsSent)?.RoomName;

    string Nick => user.Nick.Value;

    public void Initialize()
    {
        bus.Subscribe<OnJoinedRoom>(AdmitInvited);
        bus.Subscribe<OnLeftRoom>(OnLeft);
    }

    public void Tick(float deltaTime)
    {
        if (_invitations is []) return;

        foreach (var invitation in _invitations)
        {
            invitation.InvitationLife = IsReaderPlaying(invitation) ? 0 : invitation.InvitationLife + deltaTime;
            if (invitation.InvitationLife >= INVITATION_LIFETIME && IsSent(invitation))
                bus.Notify(new OnInvitationDeclined(invitation.Reciever, HasExpired: true));
        }

        Remove(invitation => invitation.InvitationLife >= INVITATION_LIFETIME || NeedsNoAnswer(invitation));
        if (party.PlayersInRoomAmount == MatchmakingService.MaxPlayers) WithdrawAllInvitations();
        if (!party.CanGiveWay) DeclineAllInvitations();
    }

    public void Dispose()
    {
        bus.UnSubscribe<OnJoinedRoom>(AdmitInvited);
        bus.UnSubscribe<OnLeftRoom>(OnLeft);
        _invitations.Clear();
    }

    public bool IsInvitationAlreadySentTo(string nick) => _invitations.Exists(invitation => invitation.Reciever == nick);

    public PartyInvitationModel? GetInvitation(string leaderId) => _invitations.Find(invitation => invitation.IDMasterPlayer == leaderId);

    /// <summary>Who invites has chosen their own party, so the invitations to others are dropped.</summary>
    public void SendInvitation(string reciever, string roomName)
    {
        var invitation = new PartyInvitationModel(UserNameUtils.GetName(Nick), Nick, roomName, reciever);
        if (IsInvitationAlreadySentTo(reciever) || !chat.SendInvitationPrivateCommand(invitation)) return;

        party.GuestsToAdmit.Enqueue(reciever);
        _invitations.RemoveAll(IsReceived);
        bus.Notify(new OnInvitationSent(reciever, IsReaderPlaying(invitation)));
        Add(invitation);
    }

    /// <summary>
    /// Lets the player look for a match while friends have yet to answer. Whoever accepts afterwards still finds the party.
    /// False for somebody who belongs to others.
    /// </summary>
    public bool TryPutOff()
    {
        // Those in a room would be withdrawn with it.
        var open = _invitations.FindAll(IsSent);
        _invitations.RemoveAll(IsSent);
        var isFree = party.TryGiveWay();
        foreach (var invitation in open)
        {
            Add(invitation);
            if (isFree) chat.SendPlayingPrivateCommand(invitation);
        }

        return isFree;
    }

    /// <summary>It takes the place of an earlier one from the same friend, whose room is gone, and answers the player's own to them.</summary>
    public void RecieveInvitation(string leaderName, string leaderId, string roomName)
    {
        if (leaderId == Nick) return;

        var invitation = new PartyInvitationModel(leaderName, leaderId, roomName, Nick);
        if (!friends.IsFriend(leaderId))
        {
            chat.SendDeclinedPrivateCommand(invitation);
            return;
        }

        _invitations.RemoveAll(earlier => earlier.IDMasterPlayer == leaderId || earlier.Reciever == leaderId);
        friends.NoteSignOfLife(leaderId);
        bus.Notify(new OnInvitationRecieved(leaderId));
        Add(invitation);
    }

    /// <summary>
    /// Of two who invite each other at once, the later name goes to the earlier. The other one declines, and waits in the room.
    /// Nobody is taken along out of a match.
    /// </summary>
    public bool SettleIfCrossed(string leaderName, string leaderId, string roomName)
    {
        if (presence.IsPlaying || !IsInvitationAlreadySentTo(leaderId)) return false;

        var theirs = new PartyInvitationModel(leaderName, leaderId, roomName, Nick);
        if (string.CompareOrdinal(Nick, leaderId) > 0) return TryFollow(theirs);
        if (!party.IsEngaged) return false;

        chat.SendDeclinedPrivateCommand(theirs);
        return true;
    }

    /// <summary>Does nothing if the invitation has expired, like `Decline`.</summary>
    public void Accept(string leaderId)
    {
        if (GetInvitation(leaderId) is not { } invitation) return;

        if (TryFollow(invitation)) Remove(invitation.Equals);
        else Decline(leaderId);
    }

    public void Decline(string leaderId)
    {
        if (GetInvitation(leaderId) is not { } invitation) return;

        chat.SendDeclinedPrivateCommand(invitation);
        Remove(invitation.Equals);
    }

    public void RemoveInvitationByReciever(string reciever, bool hasDeclined)
    {
        if (_invitations.Find(invitation => invitation.Reciever == reciever) is not { } invitation) return;

        if (hasDeclined) bus.Notify(new OnInvitationDeclined(reciever, HasExpired: false));
        else LetIn(invitation);
        Remove(invitation.Equals);
    }

    public void RemoveInvitationByMaster(string leaderId) => Remove(invitation => invitation.IDMasterPlayer == leaderId);

    bool IsReceived(PartyInvitationModel invitation) => invitation.IDMasterPlayer != Nick;

    bool IsSent(PartyInvitationModel invitation) => !IsReceived(invitation);

    bool IsReaderPlaying(PartyInvitationModel invitation) =>
        IsReceived(invitation) ? presence.IsPlaying : friends.GetFriend(invitation.Reciever) is { IsInMatch: true };

    /// <summary>The guest is knocking already. After a match the party may be put off, and the relay have forgotten whom it awaits.</summary>
    void LetIn(PartyInvitationModel invitation)
    {
        if (!presence.IsPlaying) party.CreateParty(invitation.RoomName);
        party.GuestsToAdmit.Enqueue(invitation.Reciever);
    }

    /// <summary>
    /// A friend whose game was closed has forgotten it, and can be invited again on coming back. So has one who had invited the player.
    /// Coming in is answer enough.
    /// </summary>
    bool NeedsNoAnswer(PartyInvitationModel invitation) => IsSent(invitation)
        ? friends.GetFriend(invitation.Reciever) is not { IsConnected: true } || party.IsUserInParty(invitation.Reciever)
        : friends.HasGone(invitation.IDMasterPlayer);

    /// <summary>Out of a party in which nobody else is.</summary>
    bool TryFollow(PartyInvitationModel invitation)
    {
        if (!party.TryGiveWay()) return false;

        WithdrawAllInvitations();
        party.EnterParty(invitation.RoomName);
        chat.SendAcceptedPrivateCommand(invitation);
        return true;
    }

    void DeclineAllInvitations()
    {
        foreach (var invitation in _invitations.FindAll(IsReceived)) Decline(invitation.IDMasterPlayer);
    }

    void WithdrawAllInvitations()
    {
        foreach (var invitation in _invitations.FindAll(IsSent)) chat.SendWithdrawnPrivateCommand(invitation);
        Remove(IsSent);
    }

    /// <summary>The player's own invitations hold for each of the party's rooms.</summary>
    void AdmitInvited(OnJoinedRoom joined)
    {
        foreach (var invitation in _invitations.FindAll(IsSent)) party.GuestsToAdmit.Enqueue(invitation.Reciever);
    }

    void OnLeft(OnLeftRoom left) => WithdrawAllInvitations();

    void Add(PartyInvitationModel invitation)
    {
        _invitations.Add(invitation);
        bus.Notify(new PartyInvitationsChangedEvent());
    }

    void Remove(Predicate<PartyInvitationModel> isOver)
    {
        if (_invitations.RemoveAll(isOver) > 0) bus.Notify(new PartyInvitationsChangedEvent());
    }
}
