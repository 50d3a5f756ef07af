using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client;

/// <summary>One invitation, sent or received. `IDMasterPlayer` and `Reciever` are unique names.</summary>
public sealed record PartyInvitationModel(string NickMasterPlayer, string IDMasterPlayer, string RoomName, string Reciever)
{
    /// <summary>Seconds since the invited player could first read the invitation. Each of the two clients counts for itself.</summary>
    public float InvitationLife { get; internal set; }

    /// <summary>Seconds since the invitation was sent or has come, even if the invited player can't read it yet.</summary>
    public float Age { get; internal set; }

    /// <summary>True once the invited player has said yes, and is on the way into the party.</summary>
    public bool IsAccepted { get; internal set; }
}

/// <summary>An invitation has been sent, has come, or is gone.</summary>
public sealed record PartyInvitationsChangedEvent : IMessageBusEvent;

/// <summary>The player has invited a friend. `IsPlaying` is true if the friend is in a match, and will only read it afterwards.</summary>
public sealed record OnInvitationSent(string Invited, bool IsPlaying) : IMessageBusEvent;

/// <summary>A friend has invited the player. Sent before `PartyInvitationsChangedEvent`, and so before a popup opens for it.</summary>
public sealed record OnInvitationRecieved(string Inviter) : IMessageBusEvent;

/// <summary>A friend whom the player has invited has said no, is busy, or has let the time run out.</summary>
public sealed record OnInvitationDeclined(string Invited, bool HasExpired) : IMessageBusEvent;

/// <summary>The invitations that wait for an answer or for the friend to arrive, the player's own and those to the player.</summary>
public sealed class PartyInvitationSystem(
    PartyService party,
    PartyChatService chat,
    FriendsService friends,
    MatchPresence presence,
    UserModel user,
    IMessageBus bus) : IGameService, IPartyInvitationReceiver
{
    public const float INVITATION_LIFETIME = 180;

    /// <summary>Seconds in which a friend who has accepted arrives. The friend's game tries to get in for three seconds.</summary>
    const float ArrivalTime = 5;

    /// <summary>Seconds in which two invitations can cross. It is much longer than a message needs, even on a slow line.</summary>
    const float CrossingTime = 3;

    readonly List<PartyInvitationModel> _invitations = [];

    /// <summary>
    /// Sent invitations that were removed because the friend went offline, or this game has restarted. If only the line was down, the friend
    /// still has them, and can accept them as long as the party exists and has a free place.
    /// </summary>
    readonly List<PartyInvitationModel> _leftBehind = [];

    bool _wasPlaying;

    public GameFeature Feature => GameFeature.PartyInvitations;

    /// <summary>Oldest first.</summary>
    public IReadOnlyList<PartyInvitationModel> Invitations => _invitations;

    public PartyInvitationModel? FirstReceived => _invitations.Find(IsReceived);

    /// <summary>Name of the room to which the player has invited friends. Null without such invitations.</summary>
    public string? OwnRoomName => _invitations.Find(IsSent)?.RoomName;

    string Nick => user.Nick.Value;

    bool IsPartyFull => party.PlayersInRoomAmount == MatchmakingService.MaxPlayers;

    public void Initialize()
    {
        bus.Subscribe<OnJoinedRoom>(AdmitInvited);
        bus.Subscribe<OnLeftRoom>(OnLeft);
        bus.Subscribe<PartyChangedEvent>(ForgetArrived);
    }

    public void Tick(float deltaTime)
    {
        WithdrawLeftBehind();
        TellWhenBack();
        if (_invitations is []) return;

        foreach (var invitation in _invitations)
        {
            invitation.Age += deltaTime;
            invitation.InvitationLife = IsReaderPlaying(invitation) ? 0 : invitation.InvitationLife + deltaTime;
            if (invitation is { InvitationLife: >= INVITATION_LIFETIME, IsAccepted: false } && IsSent(invitation))
                bus.Notify(new OnInvitationDeclined(invitation.Reciever, HasExpired: true));
        }

        _leftBehind.AddRange(_invitations.Where(invitation => IsSent(invitation) && !IsReaderOnline(invitation)));
        Remove(invitation => invitation.InvitationLife >= INVITATION_LIFETIME || NeedsNoAnswer(invitation));
        if (IsPartyFull) WithdrawAllInvitations();
        if (!party.CanGiveWay) DeclineAllInvitations();
    }

    public void Dispose()
    {
        bus.UnSubscribe<OnJoinedRoom>(AdmitInvited);
        bus.UnSubscribe<OnLeftRoom>(OnLeft);
        bus.UnSubscribe<PartyChangedEvent>(ForgetArrived);

        // After a restart, the friends still have these. They are withdrawn then, unless the player is back in the same party.
        _leftBehind.AddRange(_invitations.Where(IsSent));
        _invitations.Clear();
    }

    public bool IsInvitationAlreadySentTo(string nick) => _invitations.Exists(invitation => invitation.Reciever == nick);

    public PartyInvitationModel? GetInvitation(string leaderId) => _invitations.Find(invitation => invitation.IDMasterPlayer == leaderId);

    /// <summary>Invites a friend. Declines all other invitations, since the player has now chosen their own party.</summary>
    public void SendInvitation(string reciever, string roomName)
    {
        var invitation = new PartyInvitationModel(UserNameUtils.GetName(Nick), Nick, roomName, reciever);
        if (IsInvitationAlreadySentTo(reciever) || !chat.SendInvitationPrivateCommand(invitation)) return;

        party.Admit(reciever);
        _invitations.RemoveAll(earlier => earlier.IDMasterPlayer == reciever);
        DeclineAllInvitations();
        _leftBehind.RemoveAll(earlier => earlier.Reciever == reciever);
        bus.Notify(new OnInvitationSent(reciever, IsReaderPlaying(invitation)));
        Add(invitation);
    }

    /// <summary>
    /// Gives up the party's room so that the player can search for a match while friends have yet to answer. A friend who
    /// accepts later still finds the party. Returns false if others are in the party, and nothing is given up.
    /// </summary>
    public bool TryPutOff()
    {
        // Take the invitations out first, or they would be withdrawn when the room is left.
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

    /// <summary>
    /// Adds a friend's invitation, and declines one from anybody else. It replaces an earlier
    /// invitation from that friend, whose room is gone, and any that the player has sent them.
    /// </summary>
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
        friends.NoteInvitation(leaderId);
        bus.Notify(new OnInvitationRecieved(leaderId));
        Add(invitation);
    }

    /// <summary>
    /// Handles two players who invite each other at once. The one whose name sorts later joins the other, who declines and waits in
    /// the room. Returns false if this isn't the case, or if the player is in a match, which an invitation must not end.
    /// </summary>
    public bool SettleIfCrossed(string leaderName, string leaderId, string roomName)
    {
        // A friend who has said yes, and invites the player all the same, didn't get in.
        if (presence.IsPlaying || _invitations.Find(sent => sent.Reciever == leaderId && !sent.IsAccepted) is not { } own) return false;

        var theirs = new PartyInvitationModel(leaderName, leaderId, roomName, Nick);
        if (string.CompareOrdinal(Nick, leaderId) > 0 && TryFollow(theirs)) return true;

        if (own.Age > CrossingTime)
        {
            // The other's game has given this invitation up to send its own, so nobody would answer it.
            Remove(own.Equals);
            return false;
        }

        if (!party.IsEngaged) return false;

        chat.SendDeclinedPrivateCommand(theirs);
        return true;
    }

    /// <summary>Joins the leader's party, or declines if others are in the player's own. Ignores an invitation that has expired.</summary>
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

        if (hasDeclined)
        {
            bus.Notify(new OnInvitationDeclined(reciever, HasExpired: false));
            Remove(invitation.Equals);
        }
        else LetIn(invitation);
    }

    public void RemoveInvitationByMaster(string leaderId) => Remove(invitation => invitation.IDMasterPlayer == leaderId);

    bool IsReceived(PartyInvitationModel invitation) => invitation.IDMasterPlayer != Nick;

    bool IsSent(PartyInvitationModel invitation) => !IsReceived(invitation);

    bool IsReaderPlaying(PartyInvitationModel invitation) => IsReceived(invitation)
        ? presence.IsPlaying
        : !invitation.IsAccepted && friends.GetFriend(invitation.Reciever) is { IsInMatch: true };

    bool IsReaderOnline(PartyInvitationModel sent) => friends.GetFriend(sent.Reciever) is { IsConnected: true };

    /// <summary>
    /// Lets in a guest who has accepted and is already trying to join. After a match, the party's
    /// room may have to be created again, and the relay's guest list may no longer contain them.
    /// The invitation stays until they have arrived, or the player would see them as free for a moment.
    /// </summary>
    void LetIn(PartyInvitationModel invitation)
    {
        invitation.IsAccepted = true;
        invitation.InvitationLife = INVITATION_LIFETIME - ArrivalTime;
        if (!presence.IsPlaying) party.CreateParty(invitation.RoomName);
        party.Admit(invitation.Reciever);
    }

    /// <summary>
    /// Returns whether an invitation can be removed without an answer. That is so if the invited friend has joined, or if
    /// the other player has closed their game, which forgets all invitations. They can then invite each other again.
    /// </summary>
    bool NeedsNoAnswer(PartyInvitationModel invitation) => IsSent(invitation)
        ? !IsReaderOnline(invitation) || party.IsUserInParty(invitation.Reciever)
        : friends.HasGone(invitation.IDMasterPlayer);

    /// <summary>Joins the party of an invitation. Returns false if the player can't leave their own, since others are in it.</summary>
    bool TryFollow(PartyInvitationModel invitation)
    {
        if (!party.TryGiveWay()) return false;

        WithdrawAllInvitations();
        party.EnterParty(invitation.RoomName);
        chat.SendAcceptedPrivateCommand(invitation);
        return true;
    }

    /// <summary>
    /// Tells invited friends that the player's search or match is over. They were told of its beginning, and would otherwise invite the
    /// player back for some seconds, instead of joining.
    /// </summary>
    void TellWhenBack()
    {
        var isBack = _wasPlaying && !presence.IsPlaying;
        _wasPlaying = presence.IsPlaying;
        if (!isBack || !party.CanGiveWay) return;

        foreach (var invitation in _invitations.FindAll(IsSent)) chat.SendAlivePrivateCommand(invitation);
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

    /// <summary>Withdraws the invitations to a party that is gone or full, from friends who are online again.</summary>
    void WithdrawLeftBehind()
    {
        for (var i = _leftBehind.Count - 1; i >= 0; i--)
        {
            var invitation = _leftBehind[i];
            var isOpen = invitation.RoomName == party.CurrentRoomName && !IsPartyFull;
            if (isOpen || !IsReaderOnline(invitation)) continue;

            chat.SendWithdrawnPrivateCommand(invitation);
            _leftBehind.RemoveAt(i);
        }
    }

    /// <summary>Puts all invited friends on the guest list of the party's new room, since their invitations are still valid.</summary>
    void AdmitInvited(OnJoinedRoom joined)
    {
        foreach (var invitation in _invitations.FindAll(IsSent)) party.Admit(invitation.Reciever);
    }

    void OnLeft(OnLeftRoom left) => WithdrawAllInvitations();

    /// <summary>Forgets the invitation of a friend who has just joined, before the screens show the next free place.</summary>
    void ForgetArrived(PartyChangedEvent change) =>
        _invitations.RemoveAll(invitation => IsSent(invitation) && party.IsUserInParty(invitation.Reciever));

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
